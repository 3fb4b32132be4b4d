#include <epoxy/gl.h>

#include <stdexcept>

#include "framework/graphics.h"

namespace pavrek {

FrameBuffer::FrameBuffer(int width, int height, Filter min, Filter mag)
    : texture(new Texture(width, height, nullptr, min, mag)) {
  glGenFramebuffers(1, &id);
  begin();
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture->id, 0);
  const bool complete = glCheckFramebufferStatus(GL_FRAMEBUFFER) == GL_FRAMEBUFFER_COMPLETE;
  end();
  if (complete) return;
  glDeleteFramebuffers(1, &id);
  throw std::runtime_error("No frame buffer of " + std::to_string(width) + " x " + std::to_string(height));
}

FrameBuffer::~FrameBuffer() { glDeleteFramebuffers(1, &id); }

void FrameBuffer::begin() {
  glGetIntegerv(GL_FRAMEBUFFER_BINDING, &formerId);
  glGetIntegerv(GL_VIEWPORT, formerViewport);
  glBindFramebuffer(GL_FRAMEBUFFER, id);
  glViewport(0, 0, texture->width(), texture->height());
}

void FrameBuffer::end() {
  glBindFramebuffer(GL_FRAMEBUFFER, formerId);
  glViewport(formerViewport[0], formerViewport[1], formerViewport[2], formerViewport[3]);
}

TextureRegion FrameBuffer::region() const {
  return {.texture = texture, .area = {0, 0, texture->width(), texture->height()}, .flipY = true};
}

Pixmap FrameBuffer::read() const {
  const int w = texture->width(), h = texture->height();
  std::vector<uint32_t> pixels(size_t(w) * h);  // from the bottom row upwards
  int bound = 0;
  glGetIntegerv(GL_READ_FRAMEBUFFER_BINDING, &bound);
  glBindFramebuffer(GL_READ_FRAMEBUFFER, id);
  glReadPixels(0, 0, w, h, GL_RGBA, GL_UNSIGNED_INT_8_8_8_8, pixels.data());
  glBindFramebuffer(GL_READ_FRAMEBUFFER, bound);

  Pixmap picture(w, h, false);
  picture.setBlending(false);
  for (int y = 0; y < h; y++)
    for (int x = 0; x < w; x++) picture.drawPixel(x, y, pixels[size_t(h - 1 - y) * w + x]);
  return picture;
}

void clearTarget(const Colour& colour) {
  glDisable(GL_SCISSOR_TEST);
  glClearColor(colour.r, colour.g, colour.b, colour.a);
  glClear(GL_COLOR_BUFFER_BIT);
}

}  // namespace pavrek
