// Measures what the largest map costs when all nine layers are full: the time on the worker (and, to compare,
// just for reading its bitmaps), the time on the render thread, and the memory, together with 50 characters.
#include <benchmark/benchmark.h>

#include <algorithm>

#include "client/graphics/asset_service.h"
#include "framework/system.h"
#include "protocol/files/data_file.h"
#include "sandbox/data/files.h"
#include "sandbox/data/libraries.h"
#include "tests/framework/test_window.h"

namespace pavrek {
namespace {

constexpr GraphicsFile layers[] = {GraphicsFile::TILES, GraphicsFile::OBJECTS, GraphicsFile::OVERLAYS,
                                   GraphicsFile::WALLS, GraphicsFile::WALLS,   GraphicsFile::ROOFS,
                                   GraphicsFile::TILES, GraphicsFile::SHADOWS, GraphicsFile::OVERLAYS};

struct LargestMap {
  const DataFileResolver resolver{PAVREK_GAME_DATA, PAVREK_GAME_DATA};
  Bytes bytes;  // of its file
  LoadedMap map;
  GraphicsAtlasParameters bitmaps;

  explicit LargestMap(int size) {
    sandbox::MapPlan plan(1, "Full", size, size, 1);
    const int listed = std::min(size, 252);  // a file cannot list more columns or rows
    for (int layer = 0; layer < std::ssize(layers); layer++) {
      std::vector<int> graphics;
      for (const auto& [id, picture] : sandbox::libraryPictures(static_cast<int>(layers[layer]) + 1)) {
        if (id > 100) graphics.push_back(id - 100);
      }
      for (int graphic : graphics) bitmaps.add(layers[layer], withoutBlack(bitmapId(layers[layer], graphic)));
      size_t next = 0;
      for (int y = 0; y < listed; y++) {
        for (int x = 0; x < listed; x++)
          plan.graphic(sandbox::MapLayer(layer), x, y) = graphics[next++ % graphics.size()];
      }
    }
    for (int i = 0; i < listed * listed; i += 5) plan.spec(i % listed, i / listed) = TileSpec::WALL;
    bytes = writeFile(sandbox::mapFile(plan));
    map = LoadedMap(readFile<MapFile>(bytes));
  }
};

const LargestMap& largestMap() {
  static const LargestMap map(253);
  return map;
}

void parse(benchmark::State& state) {
  for (auto _ : state) benchmark::DoNotOptimize(LoadedMap(readFile<MapFile>(largestMap().bytes)));
}
BENCHMARK(parse)->Unit(benchmark::kMillisecond);

void copy(benchmark::State& state) {
  for (auto _ : state) benchmark::DoNotOptimize(MapSpritesRequest(largestMap().map));
}
BENCHMARK(copy)->Unit(benchmark::kMillisecond);

void readBitmapsOnly(benchmark::State& state) {
  for (auto _ : state) {
    GraphicsFileSet files(largestMap().resolver);
    benchmark::DoNotOptimize(readBitmaps(files, largestMap().bitmaps));
  }
}
BENCHMARK(readBitmapsOnly)->Unit(benchmark::kMillisecond);

void worker(benchmark::State& state) {
  const MapSpritesRequest request(largestMap().map);
  for (auto _ : state) {
    GraphicsFileSet files(largestMap().resolver);
    benchmark::DoNotOptimize(loadMapSprites(files, request));
  }
}
BENCHMARK(worker)->Unit(benchmark::kMillisecond);

void renderThread(benchmark::State& state) {
  testWindow();
  GraphicsFileSet files(largestMap().resolver);
  const auto finish = loadMapSprites(files, MapSpritesRequest(largestMap().map));
  for (auto _ : state) benchmark::DoNotOptimize(finish());
}
BENCHMARK(renderThread)->Unit(benchmark::kMillisecond);

void findVisible(benchmark::State& state) {  // in the middle of a map of 30 x 30 or 253 x 253
  testWindow();
  const int size = static_cast<int>(state.range(0));
  const LargestMap map(size);
  GraphicsFileSet files(map.resolver);
  const auto sprites = loadMapSprites(files, MapSpritesRequest(map.map))();
  WorldSpriteList list;
  list.setMap(&sprites->blocks());
  const WorldRect view{-309, static_cast<float>(-16 * size - 149), 618, 298};
  for (auto _ : state) benchmark::DoNotOptimize(list.visible(view));
  state.counters["sprites"] = static_cast<double>(list.visible(view).size());
}
BENCHMARK(findVisible)->Arg(30)->Arg(253)->Unit(benchmark::kMicrosecond);

void memory(benchmark::State& state) {
  testWindow();
  const LoadedMap& map = largestMap().map;
  for (auto _ : state) {
    const int64_t before = memoryInUse();
    AssetService assets(largestMap().resolver);
    const auto sprites = assets.maps.request(MapSpritesRequest(map));
    std::vector<AssetRef<CharacterSpriteSheet>> characters;
    for (int i = 0; i < 50; i++)
      characters.push_back(
          assets.characters.request({.hairStyle = i % 20 + 1, .hairColour = i % 7, .armor = i % 4}));
    while (!assets.worker.idle()) assets.worker.update();
    state.counters["megabytes"] = static_cast<double>(memoryInUse() - before) / 1e6;
    state.counters["program"] = static_cast<double>(memoryInUse()) / 1e6;
  }
}
BENCHMARK(memory)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace pavrek
