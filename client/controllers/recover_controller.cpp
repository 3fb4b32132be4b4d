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
    player.setLevel(*packet.levelUp);
    player.setStatPoints(packet.statPoints ? *packet.statPoints : 0);
    player.setSkillPoints(packet.skillPoints ? *packet.skillPoints : 0);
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
