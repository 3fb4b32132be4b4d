// Things to read: the boards of the towns, and the books of other characters.
#pragma once
#include <string>
#include <vector>

#include "framework/listeners.h"
#include "protocol/files/tile_point.h"
#include "protocol/packets/server/services.h"

namespace pavrek {

class ClientSession;

struct BoardView {
  virtual ~BoardView() = default;
  virtual void showPostList(const std::vector<BoardPostListing>&) {}
  virtual void showPost(const BoardPostListing&, const std::string& text) {}
};

class BoardController {
public:
  explicit BoardController(ClientSession&);
  ListenerRegistry<BoardView> listeners;

  void openBoard(TilePoint);  // if there is one
  void readPost(int postId);
  bool canPost();                                                        // else the player is told why not
  bool createPost(const std::string& subject, const std::string& text);  // true: it was sent
  bool canRemovePosts() const;
  void removePost(int postId);

private:
  ClientSession& session_;
};

struct BookView {
  virtual ~BookView() = default;
  virtual void showBook(const BookReplyServerPacket&) {}
};

class BookController {
public:
  explicit BookController(ClientSession&);
  ListenerRegistry<BookView> listeners;

  void requestBook(int playerId);

private:
  ClientSession& session_;
};

}  // namespace pavrek
