// Draws 2000 sprites from one atlas, with the batch and by handing the same vertices to OpenGL directly.
#include <benchmark/benchmark.h>
#include <epoxy/gl.h>

#include "tests/framework/allocations.h"
#include "tests/framework/test_window.h"

namespace pavrek {
namespace {

constexpr int spriteCount = 2000, spritesPerCall = 1000;

struct Scene {
  Batch& batch = testWindow().batch();
  std::vector<Sprite> sprites;
  FrameBuffer frame{640, 480};

  Scene() {
    Pixmap picture(1024, 1024);
    picture.fill({0, 0, 1024, 1024}, 0x80c040ff);
    const auto atlas = std::make_shared<Texture>(picture);
    for (int i = 0; i < spriteCount; i++) {
      sprites.emplace_back(TextureRegion{.texture = atlas, .area = {i % 60 * 16, i / 60 * 16, 16, 16}});
      sprites.back().translate(static_cast<float>(i * 37 % 620), static_cast<float>(i * 53 % 460));
    }
    frame.begin();
  }
  ~Scene() { frame.end(); }

  void draw(int from, int to) {
    batch.begin(640, 480);
    for (int i = from; i < to; i++) sprites[i].draw(batch, 0, 0);
    batch.end();
  }
};

void batch(benchmark::State& state) {
  Scene scene;
  scene.draw(0, spriteCount);
  const int64_t before = allocations;
  for (auto _ : state) {
    scene.draw(0, spriteCount);
    glFinish();
  }
  state.counters["allocations"] =
      static_cast<double>(allocations - before) / static_cast<double>(state.iterations());
}
BENCHMARK(batch)->Unit(benchmark::kMicrosecond)->UseRealTime();

void bareLoop(benchmark::State& state) {
  Scene scene;
  std::vector<std::vector<char>> calls;
  for (int first = 0; first < spriteCount; first += spritesPerCall) {
    // Leaves the vertices in the bound buffer, and OpenGL ready to draw them.
    scene.draw(first, first + spritesPerCall);
    int size = 0;
    glGetBufferParameteriv(GL_ARRAY_BUFFER, GL_BUFFER_SIZE, &size);
    glGetBufferSubData(GL_ARRAY_BUFFER, 0, size, calls.emplace_back(size).data());
  }
  for (auto _ : state) {
    for (const auto& vertices : calls) {
      glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(vertices.size()), vertices.data(),
                   GL_STREAM_DRAW);
      glDrawElements(GL_TRIANGLES, spritesPerCall * 6, GL_UNSIGNED_SHORT, nullptr);
    }
    glFinish();
  }
}
BENCHMARK(bareLoop)->Unit(benchmark::kMicrosecond)->UseRealTime();

}  // namespace
}  // namespace pavrek
