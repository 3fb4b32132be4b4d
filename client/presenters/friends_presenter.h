// Friends, ignored players, and everybody who is online.
#pragma once
#include "client/presenters/presenter.h"
#include "client/state/friend_ignore_lists.h"

namespace pavrek {

class NameListDialog;
class PlayersController;
struct SessionState;

class FriendsPresenter : Presenter, FriendIgnoreListener {
public:
  FriendsPresenter(PlayersController&, SessionState&, HudRoot&);

private:
  void friendAdded(const std::string& name) override { tellAdded(name, UiText::WILL_BE_YOUR_FRIEND); }
  void friendRemoved(const std::string&) override { showLists(); }
  void ignoredAdded(const std::string& name) override { tellAdded(name, UiText::WILL_BE_IGNORED); }
  void ignoredRemoved(const std::string&) override { showLists(); }
  void onlineFriendsChanged() override { showLists(); }
  void onlinePlayersChanged() override { showPlayers(); }

  void tellAdded(const std::string& name, UiText);
  void open(NameListDialog&, UiText title);
  void showLists();
  void showPlayers();

  const PlayersController& players_;
  const SessionState& state_;
  const std::shared_ptr<NameListDialog> friendsDialog_, ignoreDialog_;
};

}  // namespace pavrek
