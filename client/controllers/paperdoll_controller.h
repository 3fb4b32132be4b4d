// What characters wear: to look at, to put on and to take off.
#pragma once
#include "framework/listeners.h"
#include "protocol/files/item_table.h"
#include "protocol/packets/server/characters.h"
#include "protocol/packets/server/stats.h"

namespace pavrek {

class ClientSession;

struct PaperdollView {
  virtual ~PaperdollView() = default;
  virtual void openPaperdoll() {}  // of SessionState::viewedCharacter
  virtual void showPaperdoll() {}  // it has changed
  // Why an item stays where it is.
  virtual void levelRequired(int level) {}
  virtual void statsRequired(const PubItemRecord&) {}
  virtual void classRequired(int classId) {}
  virtual void wrongGender() {}
};

class PaperdollController {
public:
  explicit PaperdollController(ClientSession&);
  ListenerRegistry<PaperdollView> listeners;

  void requestPaperdoll(int playerId);

  // Rings, armlets and bracers are worn in pairs: `second` means the other one.
  void equip(int itemId, bool second);
  bool canUnequip(int itemId, bool second);  // tells the listeners of a curse
  bool unequip(int itemId, bool second);     // sent?

private:
  void setItem(int itemId, int wornId, bool second);
  void change(const AvatarChange&, const EquipmentChangeStats&);
  bool isOwnViewed() const;
  bool isFitFor(const PubItemRecord&);  // else the listeners are told

  ClientSession& session_;
};

}  // namespace pavrek
