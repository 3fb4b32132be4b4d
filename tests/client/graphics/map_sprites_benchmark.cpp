// What the largest map costs, full on all its nine layers: on the worker beside reading its bitmaps alone, on
// the render thread, and in memory together with 50 characters.
#include <benchmark/benchmark.h>

#include <filesystem>

#include "client/graphics/asset_service.h"
#include "framework/system.h"
#include "sandbox/data/data_folder.h"
#include "sandbox/data/libraries.h"
#include "tests/framework/test_window.h"

namespace pavrek {
namespace {

constexpr GraphicsFile layers[] = {GraphicsFile::TILES, GraphicsFile::OBJECTS, GraphicsFile::OVERLAYS,
                                   GraphicsFile::WALLS, GraphicsFile::WALLS,   GraphicsFile::ROOFS,
                                   GraphicsFile::TILES, GraphicsFile::SHADOWS, GraphicsFile::OVERLAYS};

struct LargestMap {
  const std::filesystem::path folder = std::filesystem::temp_directory_path() / "pavrek_map_benchmark";
  const DataFileResolver resolver{folder, folder};
  LoadedMap map;
  GraphicsAtlasParameters bitmaps;

  explicit LargestMap(int size) {
    if (!std::filesystem::exists(folder)) sandbox::writeDataFolder(folder.string());
    auto file = blank<MapFile>();
    file.width = file.height = size - 1;
    for (int layer = 0; layer < 9; layer++) {
      std::vector<int> graphics;
      for (const auto& [id, picture] : sandbox::libraryPictures(int(layers[layer]) + 1)) {
        if (id > 100) graphics.push_back(id - 100);
      }
      for (int graphic : graphics) bitmaps.add(layers[layer], withoutBlack(bitmapId(layers[layer], graphic)));
      int next = 0;
      for (int y = 0; y < size; y++) {
        MapGraphicRow row{.y = y};
        for (int x = 0; x < size; x++)
          row.tiles.value.push_back({.x = x, .graphic = graphics[next++ % graphics.size()]});
        file.graphicLayers.value[layer].graphicRows.value.push_back(std::move(row));
      }
    }
    map = LoadedMap(file);
  }
};

const LargestMap& largestMap() {
  static const LargestMap map(253);
  return map;
}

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
  const int size = int(state.range(0));
  const LargestMap map(size);
  GraphicsFileSet files(map.resolver);
  const auto sprites = loadMapSprites(files, MapSpritesRequest(map.map))();
  WorldSpriteList list;
  list.setMap(&sprites->blocks());
  const WorldRect view{-309, float(-16 * size - 149), 618, 298};
  for (auto _ : state) benchmark::DoNotOptimize(list.visible(view));
  state.counters["sprites"] = double(list.visible(view).size());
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
    state.counters["megabytes"] = double(memoryInUse() - before) / 1e6;
    state.counters["program"] = double(memoryInUse()) / 1e6;
  }
}
BENCHMARK(memory)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace pavrek
