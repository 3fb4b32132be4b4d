// The dialogs that everybody on a screen shares, and the layer in which its windows open.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "client/ui/toolkit/ui_context.h"
#include "framework/actor.h"

namespace pavrek {

class AmountDialog;
class GameWindow;
class MessageBox;
class TextDialog;
class TextInputDialog;
enum class AmountPurpose;

class Dialogs {  // a copy uses the same ones
public:
  Dialogs(const UiContext&, ActorPtr layer);

  bool closeOnWarp = false;  // whatever is opened and asked here

  void open(GameWindow&) const;  // any window
  // The window of an NPC, a chest or the like, when the server opens it: only one of them is open. It may be
  // open already, but for another merchant: what was asked there is not answered here.
  void visit(GameWindow&) const;
  void endVisit(const GameWindow* kept = nullptr) const;  // closes all that a warp closes

  // One box serves all messages and what is asked at a visit: a newer one replaces the one before. Other
  // questions, which may be those of other players, have a box of their own.
  void inform(const std::string& title, const std::string& message);
  void inform(DialogMessage);
  void ask(const std::string& title, const std::string& message, Callback<void()> yes);
  void ask(DialogMessage, Callback<void()> yes);
  void withdraw(DialogMessage);  // such a question, if it is still asked
  void askAtLength(const std::string& title, const std::string& message,
                   Callback<void()> yes);  // a larger box

  // Of none, nothing happens; one is chosen at once; of more the player is asked how many.
  void askAmount(AmountPurpose, int itemId, std::int64_t available, Callback<void(std::int64_t)> chosen);
  // The answer says whether the question is done with. Rules for the field are set on the dialog that comes
  // back.
  TextInputDialog& askText(const std::string& prompt, Callback<bool(const std::string&)> answered);
  void askName(UiText prompt, Callback<bool(const std::string&)> answered);        // of a player
  void showText(const std::string& title, const std::vector<std::string>& lines);  // one at a time

private:
  void show(MessageBox&, const std::string& title, const std::string& message, Callback<void()> yes);

  const UiContext& ui_;
  const ActorPtr layer_;
  const std::shared_ptr<MessageBox> messageBox_, questionBox_, largeMessageBox_;
  const std::shared_ptr<AmountDialog> amountDialog_;
  const std::shared_ptr<TextDialog> textDialog_;
};

}  // namespace pavrek
