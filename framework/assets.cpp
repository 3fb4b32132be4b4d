#include "framework/assets.h"

#include <algorithm>
#include <chrono>

#include "framework/base.h"

namespace pavrek {

AssetWorker::AssetWorker() : thread([this] { work(); }) {}

AssetWorker::~AssetWorker() {
  {
    const std::lock_guard lock(mutex);
    ending = true;
  }
  changed.notify_all();
  thread.join();
}

void AssetWorker::work() {
  std::unique_lock lock(mutex);
  while (true) {
    changed.wait(lock, [&] { return ending || !jobs.empty(); });
    if (ending) return;
    const Job job = std::move(jobs.front());
    jobs.pop_front();
    running = job.owner;
    lock.unlock();
    Call finish = job.compose();
    lock.lock();
    arrivals.push_back({job.owner, std::move(finish)});
    running = nullptr;
    changed.notify_all();
  }
}

void AssetWorker::add(Job job) {
  {
    const std::lock_guard lock(mutex);
    jobs.push_back(std::move(job));
  }
  changed.notify_all();
}

void AssetWorker::forget(Owner* owner) {
  std::erase(owners, owner);
  std::unique_lock lock(mutex);
  std::erase_if(jobs, [&](const Job& job) { return job.owner == owner; });
  changed.wait(lock, [&] { return running != owner; });
  std::erase_if(arrivals, [&](const Arrival& arrival) { return arrival.owner == owner; });
}

void AssetWorker::update(double milliseconds) {
  for (Owner* owner : owners) owner->markUnused();

  using Clock = std::chrono::steady_clock;
  const auto end = Clock::now() + std::chrono::duration<double, std::milli>(milliseconds);
  do {
    Call finish;
    {
      const std::lock_guard lock(mutex);
      if (arrivals.empty()) break;
      finish = std::move(arrivals.front().finish);
      arrivals.pop_front();
    }
    guard("An asset", finish);
  } while (Clock::now() < end);

  // Those that are asked for meanwhile come next time.
  for (size_t waiting = calls.size(); waiting > 0; waiting--) {
    const Call call = std::move(calls.front());
    calls.pop_front();
    guard("An asset's callback", call);
  }

  for (Owner* owner : owners) owner->dropUnused();
}

bool AssetWorker::idle() const {
  const std::lock_guard lock(mutex);
  return jobs.empty() && !running && arrivals.empty() && calls.empty();
}

void AssetWorker::logOnce(const std::string& failure) {
  if (logged.insert(failure).second) logLine(failure);
}

}  // namespace pavrek
