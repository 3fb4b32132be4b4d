#include "client/presenters/service_presenters.h"

#include <algorithm>

#include "client/graphics/music_player.h"
#include "client/state/notice.h"
#include "client/state/session_state.h"
#include "client/ui/hud/hud_root.h"
#include "client/ui/windows/barber_window.h"
#include "client/ui/windows/jukebox_window.h"
#include "client/ui/windows/town_board_window.h"

namespace pavrek {

// The barber

BarberPresenter::BarberPresenter(BarberController& controller, const SessionState& state, HudRoot& hud)
    : Presenter(hud),
      controller_(controller),
      state_(state),
      window_(make<BarberWindow>(ui_, BarberController::lastHairStyle)) {
  dialogs_.closeOnWarp = true;
  window_->onBuy = [this] { askToBuy(); };
  listenTo(controller.listeners, *this);
}

void BarberPresenter::showBarberWindow() {
  const MapCharacter* own = state_.entities.getOwnCharacter();
  if (!own) return;
  window_->setPrice(ui_.texts.formatText("%s: %s", UiText::CURRENT, gold(controller_.haircutPrice())));
  window_->show(CharacterAppearanceKey::of(*own));
  dialogs_.visit(*window_);
}

void BarberPresenter::askToBuy() {
  if (!controller_.canPayForHaircut()) return tell(Notice::NOT_ENOUGH_GOLD);
  const int price = controller_.haircutPrice();
  dialogs_.ask(ui_.texts.getText(UiText::BUY_HAIR_STYLE),
               ui_.texts.formatText("%s %s?", UiText::DIALOG_MESSAGE_BARBER_BUY, gold(price)),
               [this, price, style = window_->hairStyle(), colour = window_->hairColour()] {
                 controller_.buyHaircut(style, colour, price);
               });
}

void BarberPresenter::showHaircutDone() {
  window_->close();
  ui_.playSound(SoundEffect::TRANSACTION);
}

// Jukeboxes, music and sounds

JukeboxPresenter::JukeboxPresenter(JukeboxController& controller, MusicPlayer& music, HudRoot& hud)
    : Presenter(hud),
      controller_(controller),
      music_(music),
      window_(make<JukeboxWindow>(ui_, JukeboxController::songs)) {
  dialogs_.closeOnWarp = true;
  window_->onPlay = [this](int song) { askToPlay(song); };
  listenTo(controller.listeners, *this);
}

void JukeboxPresenter::showJukeboxWindow() {
  window_->setPrice(ui_.texts.formatText("%s : %s", UiText::CURRENT, gold(JukeboxController::songPrice)));
  dialogs_.visit(*window_);
  status(UiText::INFORMATION, UiText::OPENED_JUKEBOX);
}

void JukeboxPresenter::showJukebox(const std::string& requesterName) {
  window_->statusLabel->setText(
      requesterName.empty()
          ? ui_.texts.getText(UiText::JUKEBOX_IS_READY)
          : ui_.texts.formatText("%s (%s)", UiText::PLAYING_REQUEST, TextUtil::capitalize(requesterName)));
}

void JukeboxPresenter::askToPlay(int song) {
  dialogs_.ask(
      ui_.texts.getText(UiText::REQUEST_SONG),
      ui_.texts.formatText("%s %s?", UiText::REQUEST_THIS_SONG_FOR, gold(JukeboxController::songPrice)),
      [this, song] { controller_.requestSong(song); });
}

void JukeboxPresenter::showSongRequested() {
  window_->close();
  ui_.playSound(SoundEffect::TRANSACTION);
}

void JukeboxPresenter::playSong(int track) {
  music_.play(MusicKind::JBOX, MapMusicControl::INTERRUPT_IF_DIFFERENT_PLAY_ONCE, track);
}
void JukeboxPresenter::playMusic(int track) {
  music_.play(MusicKind::MFX, MapMusicControl::INTERRUPT_IF_DIFFERENT_PLAY_ONCE, track);
}
void JukeboxPresenter::playSound(int soundId) { ui_.playSound(static_cast<SoundEffect>(soundId)); }

// Boards

BoardPresenter::BoardPresenter(BoardController& controller, HudRoot& hud)
    : Presenter(hud), controller_(controller), window_(make<TownBoardWindow>(ui_)) {
  dialogs_.closeOnWarp = true;
  window_->canPost = [&controller] { return controller.canPost(); };
  window_->onRead = [&controller](int postId) { controller.readPost(postId); };
  window_->onRemove = [&controller](int postId) { controller.removePost(postId); };
  window_->onPost = [&controller](const std::string& subject, const std::string& text) {
    return controller.createPost(subject, text);
  };
  listenTo(controller.listeners, *this);
}

void BoardPresenter::showPostList(const std::vector<BoardPostListing>& posts) {
  window_->showPosts(posts);
  dialogs_.visit(*window_);
  status(UiText::ACTION, UiText::OPENED_BOARD);
}

void BoardPresenter::showPost(const BoardPostListing& post, const std::string& text) {
  std::string lines = text;
  std::ranges::replace(lines, '\r', '\n');
  window_->showPost(post, lines, controller_.canRemovePosts());
}

}  // namespace pavrek
