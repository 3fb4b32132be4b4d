#include "client/net/connection.h"

#include "framework/base.h"

namespace pavrek {

namespace {

constexpr int patience = 3000;        // milliseconds for connecting
constexpr size_t room = 1024 * 1024;  // for what waits for the render thread

size_t sizeOf(const Connection::Arrival& arrival) { return sizeof arrival + arrival.body.size(); }

}  // namespace

Connection::Connection(const std::string& host, int port)
    : incoming(room, sizeOf), reader([this, host, port] { read(host, port); }) {}

Connection::~Connection() { close(); }

void Connection::close() {
  closed = true;
  current = ConnectionState::DISCONNECTED;
  socket.close();
  incoming.close();
  outgoing.close();
}

void Connection::read(const std::string& host, int port) {
  auto expected = ConnectionState::CONNECTING;
  if (!socket.connect(host, port, patience, closed) ||
      !current.compare_exchange_strong(expected, ConnectionState::CONNECTED)) {
    current = ConnectionState::DISCONNECTED;
    incoming.push({keyOf<ConnectFailedPacket>});
    return;
  }
  incoming.push({keyOf<ConnectedPacket>});

  std::jthread writer([this] { write(); });
  try {
    while (!closed) incoming.push({.body = readBody()});
  } catch (const NetError&) {}  // the other side has ended it, or we have
  current = ConnectionState::DISCONNECTED;
  socket.close();
  outgoing.close();
  writer.join();
  incoming.push({keyOf<ConnectionLostPacket>});
}

Bytes Connection::readBody() {
  char digits[2];
  socket.readExactly(digits, sizeof digits);
  const auto length = NumberCodec::decodeNumber({digits, sizeof digits});
  if (length < 0) throw NetError("A frame with a length below 0");
  Bytes body(static_cast<size_t>(length));
  socket.readExactly(body.data(), body.size());
  return body;
}

void Connection::write() {
  try {
    while (const auto frame = outgoing.take()) socket.writeAll(frame->data(), frame->size());
  } catch (const NetError&) {
    socket.close();  // the reader notices
  }
}

}  // namespace pavrek
