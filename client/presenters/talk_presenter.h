// Everything that is said: by the player, by others and by the server itself.
#pragma once
#include "client/controllers/message_controller.h"
#include "client/controllers/talk_controller.h"
#include "client/presenters/presenter.h"

namespace pavrek {

class ChatInputBar;
class ChatPanel;
struct SessionState;

class TalkPresenter : Presenter, TalkView {
public:
  TalkPresenter(TalkController&, const SessionState&, std::string graphicsDescription, HudRoot&);

private:
  void addPublicMessage(const std::string& name, const std::string& message, bool isOwn) override;
  void addPrivateMessage(const std::string& name, const std::string& message, bool isOwn) override;
  void addPartyMessage(const std::string& name, const std::string& message, bool isOwn) override;
  void addGuildMessage(const std::string& name, const std::string& message, bool isOwn) override;
  void addGlobalMessage(const std::string& name, const std::string& message, bool isOwn) override;
  void addAnnouncement(const std::string& name, const std::string& message, bool isOwn) override;
  void addAdminMessage(const std::string& name, const std::string& message, bool isOwn) override;
  void showMuted(const std::string& adminName) override;
  void showPlayerNotFound(const std::string& name) override;
  void showEngineInfo() override;

  TalkController& controller_;
  const SessionState& state_;
  ChatPanel& panel_;
  ChatInputBar& input_;
  const std::string graphics_;
  std::string lastWhisper_;  // as it was typed
};

class MessagePresenter : Presenter, MessageView {
public:
  MessagePresenter(MessageController& controller, HudRoot& hud) : Presenter(hud) {
    listenTo(controller.listeners, *this);
  }

private:
  void showServerText(const std::string& title, const std::vector<std::string>& lines) override {
    dialogs_.showText(title, lines);
  }
};

}  // namespace pavrek
