#include "client/controllers/recover_controller.h"

#include "client/net/client_session.h"
#include "client/state/session_state.h"
#include "protocol/packets/server/skill.h"

namespace pavrek {

RecoverController::RecoverController(ClientSession& session) {
  session.on<RecoverPlayerServerPacket>([&session](const auto& packet) {
    session.state().player.setHp(packet.hp);
    session.state().player.setTp(packet.tp);
  });
  session.on<RecoverAgreeServerPacket>([&session](const auto& packet) {
    if (packet.healHp < 1) return;
    session.state().entities.healCharacter(packet.playerId, packet.healHp, packet.hpPercentage);
  });
  session.on<RecoverReplyServerPacket>([&session](const auto& packet) {
    PlayerCharacterModel& player = session.state().player;
    player.setExperience(packet.experience);
    player.setKarma(packet.karma);
    if (!packet.levelUp || *packet.levelUp < 1) return;
    if (packet.statPoints) player.setStatPoints(*packet.statPoints);
    if (packet.skillPoints) player.setSkillPoints(*packet.skillPoints);
    player.setLevel(*packet.levelUp);
    session.state().entities.characterLevelsUp(session.state().entities.ownPlayerId);
  });
  session.on<RecoverListServerPacket>([&session](const auto& packet) {
    session.state().player.classId = packet.classId;
    session.state().player.applyStats(packet.stats);
  });
  session.on<RecoverTargetGroupServerPacket>([&session](const auto& packet) {
    PlayerCharacterModel& player = session.state().player;
    player.setStatPoints(packet.statPoints);
    player.setSkillPoints(packet.skillPoints);
    player.setMaxHp(packet.maxHp);
    player.setMaxTp(packet.maxTp);
    player.setMaxSp(packet.maxSp);
    player.setSp(packet.maxSp);
  });
}

}  // namespace pavrek
