#include "sandbox/data/data_folder.h"

#include <atomic>
#include <cstdio>
#include <exception>
#include <mutex>
#include <thread>

#include "framework/files.h"
#include "sandbox/data/files.h"
#include "sandbox/data/libraries.h"
#include "sandbox/data/library_file.h"
#include "sandbox/data/sounds.h"
#include "sandbox/data/texts.h"
#include "sandbox/data/tunes.h"

namespace pavrek::sandbox {
namespace {

std::string fileName(const char* beginning, int number, const char* ending, int digits = 3) {
  char name[32];
  std::snprintf(name, sizeof name, "%s%0*d%s", beginning, digits, number, ending);
  return name;
}

std::string asText(const protocol::Bytes& bytes) { return {bytes.begin(), bytes.end()}; }

std::string library(int number) {
  std::map<int, std::string> bitmaps;
  for (const auto& [id, picture] : libraryPictures(number)) bitmaps[id] = bitmapResource(picture);
  return libraryFile(bitmaps);
}

}  // namespace

std::vector<DataFile> dataFiles() {
  std::vector<DataFile> files;
  const auto add = [&](std::string name, std::function<std::string()> contents) {
    files.push_back({std::move(name), std::move(contents)});
  };
  for (int n = 1; n <= libraries; n++) add(fileName("gfx/gfx", n, ".egf"), [n] { return library(n); });
  int number = 0;
  for (const std::string& text : textFiles())
    add(fileName("data/dat", ++number, ".edf"), [text] { return text; });
  for (const SoundEffect& effect : soundEffects())
    add(fileName("sfx/sfx", effect.number, ".wav"), [&effect] { return soundFile(effect); });
  for (int note = 1; note <= instrumentNotes; note++) {
    add(fileName("sfx/har", note, ".wav"), [note] { return harpNote(note); });
    add(fileName("sfx/gui", note, ".wav"), [note] { return guitarNote(note); });
  }
  for (const Tune& tune : tunes()) add(tune.file, [&tune] { return midiFile(tune); });
  for (const MapPlan& map : mapPlans())
    add(fileName("maps/", map.id, ".emf", 5), [&map] { return asText(writeFile(mapFile(map))); });
  number = 0;
  for (const auto& part : itemFiles(itemRecords()))
    add(fileName("pub/dat", ++number, ".eif"), [part] { return asText(writeFile(part)); });
  add("pub/dtn001.enf", [] { return asText(writeFile(npcFile(npcRecords()))); });
  add("pub/dsl001.esf", [] { return asText(writeFile(spellFile(spellRecords()))); });
  add("pub/dat001.ecf", [] { return asText(writeFile(classFile(classNames()))); });
  return files;
}

void writeDataFolder(const std::string& folder) {
  const std::vector<DataFile> files = dataFiles();
  std::atomic<std::size_t> next = 0;
  std::exception_ptr failure;
  std::mutex failureMutex;
  const auto work = [&] {
    try {
      for (std::size_t i = next++; i < files.size(); i = next++)
        File(std::filesystem::path(folder) / files[i].name).writeAll(files[i].contents());
    } catch (...) {
      const std::lock_guard lock(failureMutex);
      failure = std::current_exception();
    }
  };
  std::vector<std::thread> workers(std::max(1u, std::thread::hardware_concurrency()));
  for (std::thread& worker : workers) worker = std::thread(work);
  for (std::thread& worker : workers) worker.join();
  if (failure) std::rethrow_exception(failure);
}

}  // namespace pavrek::sandbox
