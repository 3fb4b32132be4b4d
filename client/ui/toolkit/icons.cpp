#include "client/ui/toolkit/icons.h"

#include "client/state/pub_data_repository.h"

namespace pavrek {

namespace {

template <class Kind> DrawablePtr cellOf(const Skin& skin, const std::string& sheet, Kind kind) {
  return skin.drawable(sheet + std::to_string(static_cast<int>(kind)));
}

}  // namespace

MessageIcon forCharacterIcon(CharacterIcon icon) {
  switch (icon) {
    case CharacterIcon::PARTY: return MessageIcon::PLAYER_PARTY;
    case CharacterIcon::GM: return MessageIcon::GAME_MASTER;
    case CharacterIcon::GM_PARTY: return MessageIcon::GAME_MASTER_PARTY;
    case CharacterIcon::HGM: return MessageIcon::HIGH_GAME_MASTER;
    case CharacterIcon::HGM_PARTY: return MessageIcon::HIGH_GAME_MASTER_PARTY;
    default: return MessageIcon::PLAYER;
  }
}

QuestMarker forRequirementIcon(QuestRequirementIcon icon) {
  switch (icon) {
    case QuestRequirementIcon::ITEM: return QuestMarker::ITEM;
    case QuestRequirementIcon::TALK: return QuestMarker::TALK;
    case QuestRequirementIcon::KILL: return QuestMarker::KILL;
    default: return QuestMarker::STEP;
  }
}

DrawablePtr iconOf(const Skin& skin, MessageIcon icon) { return cellOf(skin, "MessageIcon", icon); }
DrawablePtr iconOf(const Skin& skin, IndicatorKind kind) { return cellOf(skin, "Indicator", kind); }
DrawablePtr iconOf(const Skin& skin, DialogMenuIcon icon) { return cellOf(skin, "DialogMenuIcon", icon); }
DrawablePtr iconOf(const Skin& skin, QuestMarker marker) { return cellOf(skin, "QuestMarker", marker); }

DrawablePtr spellIcon(const Skin& skin, int icon, bool lit) {
  if (icon < 1 || icon > spellIcons) return nullptr;
  return cellOf(skin, "SpellIcon" + std::to_string(icon) + "-", lit);
}

DrawablePtr skillPicture(const UiContext& ui, int spellId, bool lit) {
  if (spellId < 1) return nullptr;
  const DrawablePtr own = spellIcon(ui.skin, ui.tables.getSpell(spellId).iconId, lit);
  return own ? own : iconOf(ui.skin, DialogMenuIcon::LEARN);
}

}  // namespace pavrek
