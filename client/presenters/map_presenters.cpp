#include "client/presenters/map_presenters.h"

#include "client/ui/hud/hud_root.h"
#include "client/ui/toolkit/labels.h"
#include "client/world/events.h"
#include "framework/image.h"

namespace pavrek {

// Steps

WalkPresenter::WalkPresenter(WalkController& controller, HudRoot& hud)
    : hud_(hud), subscription_(controller.listeners.subscribe(*this)) {}

void WalkPresenter::showGhostNotice() { hud_.statusBar().show(UiText::ACTION, UiText::WALK_GHOST); }

void WalkPresenter::showLevelRequired(int level) {
  hud_.statusBar().showText(UiText::WARNING,
                            hud_.ui.texts.formatText("%s - LVL %s", UiText::LEVEL_REQUIRED, level));
}

void WalkPresenter::onAdminStep() { hud_.ui.playSound(SoundEffect::GHOST_WALK); }
void WalkPresenter::playSound() { hud_.ui.playSound(SoundEffect::FROZEN); }

// Warps

WarpPresenter::WarpPresenter(WarpController& controller, HudRoot& hud)
    : hud_(hud), subscription_(controller.listeners.subscribe(*this)) {}

void WarpPresenter::showMapDownload(int bytes) {
  const auto text = make<Label>(TextUtil::format("Loading world data [%s Kb]\nPlease wait", bytes / 1000),
                                textStyle(hud_.ui.skin));
  text->setAlignment(Align::CENTRE, Align::CENTRE);
  const auto content = make<Table>();
  content->add(make<Image>(hud_.ui.skin.drawable("MapTransferPicture"))).pad(10);
  content->add(text).size(140, 30);
  const auto cover = make<Container>(content);
  cover->name = "MapTransfer";
  cover->touchable = Touchable::ENABLED;
  cover->setBackground(hud_.ui.skin.newDrawable("PIXEL", {0, 0, 0, 1}));
  hud_.covers->show(CoverKind::MAP_TRANSFER, cover);
}

void WarpPresenter::showMapMutation() {
  const TextData& texts = hud_.ui.texts;
  const ChatLine line{.message = texts.getText(UiText::MAP_MUTATION),
                      .icon = MessageIcon::WARNING,
                      .sender = texts.getText(UiText::SERVER),
                      .kind = ChatLineKind::SERVER};
  for (const ChatTab tab : {ChatTab::SCR, ChatTab::SYS}) hud_.sidePanelHost->addChatLine(tab, line);
  hud_.ui.playSound(SoundEffect::RELOAD);
}

void WarpPresenter::onWarpArrived() { hud_.covers->end(CoverKind::MAP_TRANSFER); }

// Doors

DoorPresenter::DoorPresenter(DoorController& controller, HudRoot& hud)
    : hud_(hud), subscription_(controller.listeners.subscribe(*this)) {
  onEvent<DoorClickEvent>(*hud.world, [&controller](const DoorClickEvent& door) {
    controller.openDoor(door.tile);
    return true;
  });
}

void DoorPresenter::openDoor(TilePoint tile) { hud_.world->setDoorOpen(tile, true); }
void DoorPresenter::closeDoor(TilePoint tile) { hud_.world->setDoorOpen(tile, false); }

void DoorPresenter::showDoorLocked(int keyItemId) {
  hud_.showMessage(DialogMessage::DOOR_LOCKED);
  const std::string& key = hud_.ui.tables.getItem(keyItemId).name;
  const std::string& locked = hud_.ui.texts.getText(UiText::LOCKED_DOOR);
  hud_.statusBar().showText(UiText::WARNING, key.empty() ? locked : locked + " - " + key);
  hud_.ui.playSound(SoundEffect::CHEST_LOCKED);
}

// NPCs

NpcPresenter::NpcPresenter(NpcController& controller, HudRoot& hud)
    : hud_(hud), subscription_(controller.listeners.subscribe(*this)) {
  onEvent<NpcClickEvent>(*hud.world, [&controller](const NpcClickEvent& npc) {
    controller.interact(npc.index);
    return true;
  });
}

void NpcPresenter::showNpcName(const std::string& name) { hud_.statusBar().showRaw("Npc", name); }

// Emotes and effects

EmotePresenter::EmotePresenter(EmoteController& controller, HudRoot& hud)
    : hud_(hud), subscription_(controller.listeners.subscribe(*this)) {}

void EmotePresenter::showEmote(Emote emote, int playerId) {
  if (auto* player = hud_.world->getPlayer(playerId)) player->showEmote(emote);
}

EffectPresenter::EffectPresenter(EffectController& controller, HudRoot& hud)
    : hud_(hud), subscription_(controller.listeners.subscribe(*this)) {}

void EffectPresenter::showTileEffect(TilePoint tile, int effectId) { hud_.world->playEffect(effectId, tile); }
void EffectPresenter::showQuake(int strength) { hud_.world->quake(strength); }
void EffectPresenter::showReportEffect() { hud_.world->raiseSpikes(); }
void EffectPresenter::playSpikeSound() { hud_.ui.playSound(SoundEffect::SPIKES); }
void EffectPresenter::playHpDrainSound() { hud_.ui.playSound(SoundEffect::POISON); }
void EffectPresenter::playTpDrainSound() { hud_.ui.playSound(SoundEffect::VORTEX); }

// Blows

AttackPresenter::AttackPresenter(AttackController& controller, HudRoot& hud)
    : hud_(hud), subscription_(controller.listeners.subscribe(*this)) {}

void AttackPresenter::showOverWeight() { hud_.statusBar().show(UiText::WARNING, UiText::ATTACK_OVER_WEIGHT); }

void AttackPresenter::showNoArrows() {
  hud_.statusBar().show(UiText::WARNING, UiText::NO_ARROWS);
  hud_.ui.playSound(SoundEffect::NO_AMMO);
}

}  // namespace pavrek
