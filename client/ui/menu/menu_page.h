// One of the pages before the game. Beside what it asks stands a picture, each time another one.
#pragma once
#include <string>
#include <vector>

#include "client/ui/toolkit/ui_context.h"
#include "framework/image.h"
#include "framework/table.h"

namespace pavrek {

class MenuPage : public Table {
public:
  MenuPage(const Skin&, const std::string& pictures, int count);  // pictures0, pictures1, ...
  virtual void reset();  // forgets what was written on it, and shows another picture

protected:
  const std::shared_ptr<Image> picture_;

private:
  std::vector<DrawablePtr> pictures_;
};

}  // namespace pavrek
