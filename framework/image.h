// A picture in a layout.
#pragma once

#include "framework/actor.h"
#include "framework/drawable.h"

namespace pavrek {

class Image : public Actor {
public:
  explicit Image(DrawablePtr picture = nullptr, bool stretch = false, int align = Align::CENTRE);

  void setDrawable(DrawablePtr picture);

  float prefWidth() override;
  float prefHeight() override;
  float minWidth() override;  // 0: an image may shrink to nothing
  float minHeight() override;
  void draw(Batch& batch, float x, float y, float parentAlpha) override;

private:
  DrawablePtr picture_;
  bool stretch_;
  int align_;
};

}  // namespace pavrek
