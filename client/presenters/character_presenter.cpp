#include "client/presenters/character_presenter.h"

#include "client/net/client_session.h"
#include "client/state/session_state.h"
#include "client/ui/menu/menu_root.h"

namespace pavrek {

using enum DialogMessage;

CharacterPresenter::CharacterPresenter(MenuRoot& root, ClientSession& clientSession,
                                       CharacterController& character, WelcomeController& welcome,
                                       Callback<void()> showGameScreen)
    : menu(root),
      session(clientSession),
      characterController(character),
      welcomeController(welcome),
      showGame(std::move(showGameScreen)),
      subscriptions{character.listeners.subscribe(*this), welcome.listeners.subscribe(*this)} {
  CharacterSelectionPanel& page = *menu.characterSelection;
  page.onLogin = [this](const CharacterListEntry& chosen) { enter(chosen); };
  page.onDelete = [this](const CharacterListEntry& chosen) { askToDelete(chosen); };
  onChange(*page.createButton, [this] { characterController.requestCreation(); });
  onChange(*menu.creationWindow->okButton, [this] { createCharacter(); });
}

void CharacterPresenter::showCharacters() {
  menu.characterSelection->show(session.state().characters.characters);
}

// Creating

void CharacterPresenter::createCharacter() {
  const CharacterAppearanceKey& look = menu.creationWindow->preview->appearance();
  characterController.createCharacter(menu.creationWindow->nameField->text(), look.gender, look.hairStyle,
                                      look.hairColour, look.skin);
}

void CharacterPresenter::showCharacterCreation() { menu.creationWindow->open(*menu.windows); }
void CharacterPresenter::showNameTooShort() {
  menu.askAgain(*menu.creationWindow->nameField, CHARACTER_NAME_SHORT);
}
void CharacterPresenter::showCharacterExists() {
  menu.askAgain(*menu.creationWindow->nameField, CHARACTER_EXISTS);
}
void CharacterPresenter::showNameNotApproved() { menu.tell(CHARACTER_NOT_APPROVED); }

void CharacterPresenter::showCharactersFull() {
  menu.creationWindow->close();
  menu.tell(CHARACTER_FULL);
}

void CharacterPresenter::showCharacterCreated() {
  showCharacters();
  menu.creationWindow->close();
  menu.tell(CHARACTER_CREATED);
}

// Deleting

void CharacterPresenter::askToDelete(const CharacterListEntry& character) {
  if (characterController.requestDeletion(character.id)) return;
  menu.tell(CHARACTER_DELETE);
  menu.messageBox->setMessageFormatted("'%s' %s", TextUtil::capitalize(*character.name), CHARACTER_DELETE);
}

void CharacterPresenter::confirmDeletion(const CharacterListEntry& character) {
  menu.messageBox->setType(MessageBoxType::CONFIRM)
      .setTitleByMessageKey(CHARACTER_DELETE_REQUEST)
      .setMessageFormatted("'%s' %s", TextUtil::capitalize(*character.name), CHARACTER_DELETE_REQUEST)
      .setOkAction([this, id = std::int64_t(character.id)] {
        characterController.deleteCharacter(id);
        return true;
      })
      .open(*menu.windows);
}

void CharacterPresenter::showCharacterDeleted() {
  menu.ui.playSound(SoundEffect::RELOAD);
  showCharacters();
}

// Into the game

void CharacterPresenter::enter(const CharacterListEntry& character) {
  if (!welcomeController.selectCharacter(character.id)) return;
  showLoadingState(LoadingState::LOADING);
  menu.loadingWindow->open(*menu.windows);
  menu.loadingWindow->setPosition(400, 20);
}

void CharacterPresenter::showLoadingState(LoadingState state) {
  using enum UiText;
  constexpr UiText lines[] = {DIALOG_TITLE_WELCOME_PLEASE_WAIT,     DIALOG_TITLE_WELCOME_UPDATING_MAP,
                              DIALOG_TITLE_WELCOME_UPDATING_ITEMS,  DIALOG_TITLE_WELCOME_UPDATING_NPCS,
                              DIALOG_TITLE_WELCOME_UPDATING_SKILLS, DIALOG_TITLE_WELCOME_UPDATING_CLASSES,
                              DIALOG_TITLE_WELCOME_LOADING_GAME};
  menu.loadingWindow->stateLabel->setText(menu.ui.texts.getText(lines[static_cast<int>(state)]));
}

void CharacterPresenter::showServerBusy() {
  menu.loadingWindow->close();
  menu.tell(WELCOME_BUSY);
}

void CharacterPresenter::showWelcomeLoggedIn() {
  menu.loadingWindow->close();
  menu.tell(WELCOME_LOGGED_IN);
}

}  // namespace pavrek
