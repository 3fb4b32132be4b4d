#include "client/presenters/character_presenter.h"

#include "client/net/client_session.h"
#include "client/state/session_state.h"
#include "client/ui/menu/menu_root.h"
#include "protocol/data/enum_table.h"

namespace pavrek {

using enum DialogMessage;

CharacterPresenter::CharacterPresenter(MenuRoot& root, ClientSession& clientSession,
                                       CharacterController& character, WelcomeController& welcome,
                                       Callback<void()> showGameScreen)
    : menu_(root),
      session_(clientSession),
      characterController_(character),
      welcomeController_(welcome),
      showGame_(std::move(showGameScreen)),
      subscriptions_{character.listeners.subscribe(*this), welcome.listeners.subscribe(*this)} {
  CharacterSelectionPanel& page = *menu_.characterSelection;
  page.onLogin = [this](const CharacterListEntry& chosen) { enter(chosen); };
  page.onDelete = [this](const CharacterListEntry& chosen) { askToDelete(chosen); };
  onChange(*page.createButton, [this] { characterController_.requestCreation(); });
  onChange(*menu_.creationWindow->okButton, [this] { createCharacter(); });
}

void CharacterPresenter::showCharacters() {
  menu_.characterSelection->show(session_.state().characters.characters);
}

// Creating

void CharacterPresenter::createCharacter() {
  const CharacterAppearanceKey& look = menu_.creationWindow->preview->appearance();
  characterController_.createCharacter(menu_.creationWindow->nameField->text(), look.gender, look.hairStyle,
                                       look.hairColour, look.skin);
}

void CharacterPresenter::showCharacterCreation() { menu_.creationWindow->open(*menu_.windows); }
void CharacterPresenter::showNameTooShort() {
  menu_.askAgain(*menu_.creationWindow->nameField, CHARACTER_NAME_SHORT);
}
void CharacterPresenter::showCharacterExists() {
  menu_.askAgain(*menu_.creationWindow->nameField, CHARACTER_EXISTS);
}
void CharacterPresenter::showNameNotApproved() { menu_.tell(CHARACTER_NOT_APPROVED); }

void CharacterPresenter::showCharactersFull() {
  menu_.creationWindow->close();
  menu_.tell(CHARACTER_FULL);
}

void CharacterPresenter::showCharacterCreated() {
  showCharacters();
  menu_.creationWindow->close();
  menu_.tell(CHARACTER_CREATED);
}

// Deleting

void CharacterPresenter::askToDelete(const CharacterListEntry& character) {
  if (characterController_.requestDeletion(character.id)) return;
  menu_.tell(CHARACTER_DELETE);
  menu_.messageBox->setMessageFormatted("'%s' %s", TextUtil::capitalize(*character.name), CHARACTER_DELETE);
}

void CharacterPresenter::confirmDeletion(const CharacterListEntry& character) {
  menu_.messageBox->setType(MessageBoxType::CONFIRM)
      .setTitleByMessageKey(CHARACTER_DELETE_REQUEST)
      .setMessageFormatted("'%s' %s", TextUtil::capitalize(*character.name), CHARACTER_DELETE_REQUEST)
      .setOkAction([this, id = *character.id] {
        characterController_.deleteCharacter(id);
        return true;
      })
      .open(*menu_.windows);
}

void CharacterPresenter::showCharacterDeleted() {
  menu_.ui.playSound(SoundEffect::RELOAD);
  showCharacters();
}

// Into the game

void CharacterPresenter::enter(const CharacterListEntry& character) {
  if (!welcomeController_.selectCharacter(character.id)) return;
  showLoadingState(LoadingState::LOADING);
  menu_.loadingWindow->open(*menu_.windows);
  menu_.loadingWindow->setPosition(400, 20);
}

void CharacterPresenter::showLoadingState(LoadingState state) {
  using enum LoadingState;
  using enum UiText;
  constexpr EnumTable<LoadingState, UiText> lines{{{LOADING, DIALOG_TITLE_WELCOME_PLEASE_WAIT},
                                                   {UPDATE_MAP, DIALOG_TITLE_WELCOME_UPDATING_MAP},
                                                   {UPDATE_ITEMS, DIALOG_TITLE_WELCOME_UPDATING_ITEMS},
                                                   {UPDATE_NPCS, DIALOG_TITLE_WELCOME_UPDATING_NPCS},
                                                   {UPDATE_SKILLS, DIALOG_TITLE_WELCOME_UPDATING_SKILLS},
                                                   {UPDATE_CLASSES, DIALOG_TITLE_WELCOME_UPDATING_CLASSES},
                                                   {LOADING_GAME, DIALOG_TITLE_WELCOME_LOADING_GAME}}};
  menu_.loadingWindow->stateLabel->setText(menu_.ui.texts.getText(lines[state]));
}

void CharacterPresenter::showServerBusy() {
  menu_.loadingWindow->close();
  menu_.tell(WELCOME_BUSY);
}

void CharacterPresenter::showWelcomeLoggedIn() {
  menu_.loadingWindow->close();
  menu_.tell(WELCOME_LOGGED_IN);
}

}  // namespace pavrek
