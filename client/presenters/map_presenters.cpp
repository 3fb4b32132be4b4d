#include "client/presenters/map_presenters.h"

#include "client/ui/hud/hud_root.h"
#include "client/ui/toolkit/labels.h"
#include "client/world/events.h"
#include "framework/image.h"

namespace pavrek {

// Steps

WalkPresenter::WalkPresenter(WalkController& controller, HudRoot& hud)
    : hud(hud), subscription(controller.listeners.subscribe(*this)) {}

void WalkPresenter::showGhostNotice() { hud.statusBar().show(UiText::ACTION, UiText::WALK_GHOST); }

void WalkPresenter::showLevelRequired(int level) {
  hud.statusBar().showText(UiText::WARNING,
                           hud.ui.texts.formatText("%s - LVL %s", UiText::LEVEL_REQUIRED, level));
}

void WalkPresenter::onAdminStep() { hud.ui.playSound(SoundEffect::GHOST_WALK); }
void WalkPresenter::playSound() { hud.ui.playSound(SoundEffect::FROZEN); }

// Warps

WarpPresenter::WarpPresenter(WarpController& controller, HudRoot& hud)
    : hud(hud), subscription(controller.listeners.subscribe(*this)) {}

void WarpPresenter::showMapDownload(int bytes) {
  const auto text = make<Label>(TextUtil::format("Loading world data [%s Kb]\nPlease wait", bytes / 1000),
                                textStyle(hud.ui.skin));
  text->setAlignment(Align::Centre, Align::Centre);
  const auto content = make<Table>();
  content->add(make<Image>(hud.ui.skin.drawable("MapTransferPicture"))).pad(10);
  content->add(text).size(140, 30);
  const auto cover = make<Container>(content);
  cover->name = "MapTransfer";
  cover->touchable = Touchable::Enabled;
  cover->setBackground(hud.ui.skin.newDrawable("PIXEL", {0, 0, 0, 1}));
  hud.covers->show(CoverKind::MAP_TRANSFER, cover);
}

void WarpPresenter::showMapMutation() {
  const TextData& texts = hud.ui.texts;
  const ChatLine line{.message = texts.getText(UiText::MAP_MUTATION),
                      .icon = MessageIcon::WARNING,
                      .sender = texts.getText(UiText::SERVER),
                      .kind = ChatLineKind::SERVER};
  for (const ChatTab tab : {ChatTab::SCR, ChatTab::SYS}) hud.sidePanelHost->addChatLine(tab, line);
  hud.ui.playSound(SoundEffect::RELOAD);
}

void WarpPresenter::onWarpArrived() { hud.covers->end(CoverKind::MAP_TRANSFER); }

// Doors

DoorPresenter::DoorPresenter(DoorController& controller, HudRoot& hud)
    : hud(hud), subscription(controller.listeners.subscribe(*this)) {
  onEvent<DoorClickEvent>(*hud.world, [&controller](const DoorClickEvent& door) {
    controller.openDoor(door.tile);
    return true;
  });
}

void DoorPresenter::openDoor(TilePoint tile) { hud.world->setDoorOpen(tile, true); }
void DoorPresenter::closeDoor(TilePoint tile) { hud.world->setDoorOpen(tile, false); }

void DoorPresenter::showDoorLocked(int keyItemId) {
  hud.showMessage(DialogMessage::DOOR_LOCKED);
  const std::string& key = hud.ui.tables.getItem(keyItemId).name;
  const std::string& locked = hud.ui.texts.getText(UiText::LOCKED_DOOR);
  hud.statusBar().showText(UiText::WARNING, key.empty() ? locked : locked + " - " + key);
  hud.ui.playSound(SoundEffect::CHEST_LOCKED);
}

// NPCs

NpcPresenter::NpcPresenter(NpcController& controller, HudRoot& hud)
    : hud(hud), subscription(controller.listeners.subscribe(*this)) {
  onEvent<NpcClickEvent>(*hud.world, [&controller](const NpcClickEvent& npc) {
    controller.interact(npc.index);
    return true;
  });
}

void NpcPresenter::showNpcName(const std::string& name) { hud.statusBar().showRaw("Npc", name); }

// Emotes and effects

EmotePresenter::EmotePresenter(EmoteController& controller, HudRoot& hud)
    : hud(hud), subscription(controller.listeners.subscribe(*this)) {}

void EmotePresenter::showEmote(Emote emote, int playerId) {
  if (auto* player = hud.world->getPlayer(playerId)) player->showEmote(emote);
}

EffectPresenter::EffectPresenter(EffectController& controller, HudRoot& hud)
    : hud(hud), subscription(controller.listeners.subscribe(*this)) {}

void EffectPresenter::showTileEffect(TilePoint tile, int effectId) { hud.world->playEffect(effectId, tile); }
void EffectPresenter::showQuake(int strength) { hud.world->quake(strength); }
void EffectPresenter::showReportEffect() { hud.world->raiseSpikes(); }
void EffectPresenter::playSpikeSound() { hud.ui.playSound(SoundEffect::SPIKES); }
void EffectPresenter::playHpDrainSound() { hud.ui.playSound(SoundEffect::POISON); }
void EffectPresenter::playTpDrainSound() { hud.ui.playSound(SoundEffect::VORTEX); }

// Blows

AttackPresenter::AttackPresenter(AttackController& controller, HudRoot& hud)
    : hud(hud), subscription(controller.listeners.subscribe(*this)) {}

void AttackPresenter::showOverWeight() { hud.statusBar().show(UiText::WARNING, UiText::ATTACK_OVER_WEIGHT); }

void AttackPresenter::showNoArrows() {
  hud.statusBar().show(UiText::WARNING, UiText::NO_ARROWS);
  hud.ui.playSound(SoundEffect::NO_AMMO);
}

}  // namespace pavrek
