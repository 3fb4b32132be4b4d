// Feeds the local server what no client would send, at every point of the way into the game and in it.
//   server_fuzz [SECONDS [SEED]]
#include <cstdio>
#include <cstdlib>

#include "protocol/packets/client_packets.h"
#include "sandbox/server/companions.h"
#include "sandbox/server/people.h"
#include "tests/end_to_end/headless_client.h"

namespace pavrek {
namespace {

std::mt19937 generator;
int random(int lowest, int highest) {
  return lowest + static_cast<int>(generator() % static_cast<unsigned>(highest - lowest + 1));
}

Bytes randomBytes(int size, int lowest, int highest) {
  Bytes bytes;
  for (int i = 0; i < size; i++) bytes.push_back(static_cast<std::uint8_t>(random(lowest, highest)));
  return bytes;
}

// Fills in what the server asks for, most of the time, so that a packet gets as far as possible.
void makePlausible(auto& packet, const sandbox::Player& player) {
  const auto set = [](auto& member, int value) {
    if (random(0, 9)) member = value;
  };
  if constexpr (requires { packet.sessionId; }) set(packet.sessionId, player.session);
  if constexpr (requires { packet.npcIndex; }) set(packet.npcIndex, random(0, 13));
  if constexpr (requires { packet.playerId; })
    set(packet.playerId, random(0, 1) ? sandbox::robin : player.id);
  if constexpr (requires { packet.itemId; }) set(packet.itemId, random(1, 40));
  if constexpr (requires { packet.item.amount; }) {
    set(packet.item.id, random(1, 40));
    set(packet.item.amount, random(1, 3));
  }
  if constexpr (requires { packet.coords.x; }) {
    if (!player.character) return;
    set(packet.coords.x, player.character->place.x + random(0, 1));
    set(packet.coords.y, player.character->place.y);
  }
}

// Any packet, mostly with small numbers, as a client would write it.
using Sender = void (*)(HeadlessClient&, const sandbox::Player&);
std::vector<Sender> senders() {
  std::vector<Sender> all;
  ClientPackets::forEach([&]<class P>() {
    all.push_back([](HeadlessClient& client, const sandbox::Player& player) {
      const Bytes bytes = randomBytes(random(0, 60), 1, random(0, 3) ? 40 : 253);
      DataReader reader(bytes);
      P packet;
      read(reader, packet);
      makePlausible(packet, player);
      try {
        client.send(packet);
      } catch (const std::exception&) {  // it cannot be written
      }
    });
  });
  return all;
}

const char* const orders[] = {
    "warp 2",      "warp 4",      "back",        "mutate",       "freeze",     "free",       "give 7 1",
    "take 1 100",  "lose 2",      "drop",        "drop 12",      "exp 5000",   "level 30",   "class 3",
    "hp 1",        "die",         "npc 3",       "clear 2",      "effects",    "spikes",     "drain hp",
    "robin look",  "robin blink", "robin party", "robin go",     "robin come", "robin join", "robin marry",
    "robin trade", "robin guild", "arena",       "bag robin",    "who sally",  "history",    "garbage 11",
    "garbage 13",  "garbage 15",  "garbage 16",  "fail Silent 3"};

// Beside chests, a locker, a jukebox and those who offer services.
const sandbox::MapPlace places[] = {{1, 13, 23}, {1, 13, 25}, {1, 15, 22}, {1, 15, 17}, {1, 27, 28},
                                    {1, 17, 20}, {1, 20, 19}, {1, 14, 32}, {1, 24, 26}, {1, 15, 20},
                                    {1, 30, 18}, {5, 7, 4},   {2, 9, 24},  {2, 4, 28},  {1, 22, 28}};

void check(const sandbox::Game& game) {
  for (const auto& [id, who] : game.characters)
    for (const auto& stacks : {who.items, who.locker})
      for (const sandbox::Stack& stack : stacks)
        if (stack.amount < 1 || stack.amount > sandbox::largestAmount)
          throw std::logic_error("An impossible amount");
  for (const auto& party : game.parties)
    if (party.members.size() < 2) throw std::logic_error("A party of one");
}

void play(sandbox::Server& server) {
  static const std::vector<Sender> all = senders();
  HeadlessClient client(server);
  const int depth = random(0, 7);  // how far it gets with good manners
  const bool enters = depth > 3;
  if (depth > 0 && !enters) client.greet();
  if (depth > 1 && !enters) client.login("tester", "tester1");
  if (depth == 3) {
    const int id = server.game.accounts.at("tester").characters.front();
    client.ask<WelcomeReplyServerPacket>(WelcomeRequestClientPacket{.characterId = id});
  }
  if (enters) client.enter(random(0, 2));
  const int packets = enters ? 200 : 20;
  for (int i = 0; i < packets && server.player(); i++) {
    all[static_cast<std::size_t>(random(0, static_cast<int>(all.size()) - 1))](client, *server.player());
    if (enters && random(0, 20) == 0)
      server.order(*server.player(), orders[random(0, std::ssize(orders) - 1)]);
    if (enters && random(0, 15) == 0 && server.player()->character)
      server.player()->character->place = places[random(0, std::ssize(places) - 1)];
    server.advance(random(0, 1000));
    server.step();
    check(server.game);
  }
  if (random(0, 1)) client.sendRaw(randomBytes(random(1, 100), 0, 255));
  if (random(0, 1)) client.sendRaw({20, 254, 1, 2, 3});  // half a frame
  for (int i = 0; i < 3; i++) server.step(1);
  client.disconnect();
  client.until([&] { return !server.player(); });
  server.game.failures.clear();
}

void run(int seconds, unsigned seed) {
  const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(seconds);
  sandbox::Server server({.port = 0, .quiet = true, .live = true});
  const auto characters = server.game.accounts.at("tester").characters;
  int rounds = 0;
  for (; std::chrono::steady_clock::now() < end; rounds++) {
    generator.seed(seed + static_cast<unsigned>(rounds));
    server.game.accounts.at("tester").password = "tester1";
    auto& own = server.game.accounts.at("tester").characters;
    while (own.size() < characters.size())  // some were deleted
      own.push_back(
          sandbox::createCharacter(server.game, server.game.nextCharacter++, "spare", Gender::MALE).id);
    play(server);
  }
  std::printf("%d players from seed %u\n", rounds, seed);
}

}  // namespace
}  // namespace pavrek

int main(int count, char** arguments) {
  const unsigned seed = count > 2 ? std::strtoul(arguments[2], nullptr, 10) : std::random_device()();
  try {
    pavrek::run(count > 1 ? std::atoi(arguments[1]) : 10, seed);
  } catch (const std::exception& error) {
    std::printf("Seed %u: %s\n", seed, error.what());
    return 1;
  }
}
