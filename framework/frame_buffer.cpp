#include <epoxy/gl.h>

#include <stdexcept>

#include "framework/graphics.h"

namespace pavrek {

FrameBuffer::FrameBuffer(int width, int height, Filter min, Filter mag)
    : texture_(new Texture(width, height, nullptr, min, mag)) {
  glGenFramebuffers(1, &id_);
  begin();
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture_->id_, 0);
  const bool complete = glCheckFramebufferStatus(GL_FRAMEBUFFER) == GL_FRAMEBUFFER_COMPLETE;
  end();
  if (complete) return;
  glDeleteFramebuffers(1, &id_);
  throw std::runtime_error("Cannot create a frame buffer of " + std::to_string(width) + " x " +
                           std::to_string(height));
}

FrameBuffer::~FrameBuffer() { glDeleteFramebuffers(1, &id_); }

void FrameBuffer::begin() {
  glGetIntegerv(GL_FRAMEBUFFER_BINDING, &formerId_);
  glGetIntegerv(GL_VIEWPORT, formerViewport_);
  glBindFramebuffer(GL_FRAMEBUFFER, id_);
  glViewport(0, 0, texture_->width(), texture_->height());
}

void FrameBuffer::end() {
  glBindFramebuffer(GL_FRAMEBUFFER, formerId_);
  glViewport(formerViewport_[0], formerViewport_[1], formerViewport_[2], formerViewport_[3]);
}

TextureRegion FrameBuffer::region() const {
  return {.texture = texture_, .area = {0, 0, texture_->width(), texture_->height()}, .flipY = true};
}

Pixmap FrameBuffer::read() const {
  const int w = texture_->width(), h = texture_->height();
  std::vector<uint32_t> pixels(static_cast<size_t>(w) * h);  // from the bottom row upwards
  int bound = 0;
  glGetIntegerv(GL_READ_FRAMEBUFFER_BINDING, &bound);
  glBindFramebuffer(GL_READ_FRAMEBUFFER, id_);
  glReadPixels(0, 0, w, h, GL_RGBA, GL_UNSIGNED_INT_8_8_8_8, pixels.data());
  glBindFramebuffer(GL_READ_FRAMEBUFFER, bound);

  Pixmap picture(w, h, false);
  picture.setBlending(false);
  for (int y = 0; y < h; y++)
    for (int x = 0; x < w; x++) picture.drawPixel(x, y, pixels[static_cast<size_t>(h - 1 - y) * w + x]);
  return picture;
}

void clearTarget(const Colour& colour) {
  glDisable(GL_SCISSOR_TEST);
  glClearColor(colour.r, colour.g, colour.b, colour.a);
  glClear(GL_COLOR_BUFFER_BIT);
}

}  // namespace pavrek
