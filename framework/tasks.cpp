#include "framework/tasks.h"

#include <utility>

#include "framework/base.h"
#include "framework/clock.h"

namespace pavrek {

namespace {

int64_t afterNow(int milliseconds) { return FrameClock::get().nanos + milliseconds * int64_t{1'000'000}; }

}  // namespace

TimerTask::TimerTask(std::function<void()> action, int delay, int interval, int count)
    : action(std::move(action)), delay(delay), interval(interval), count(count) {}

void TimerTask::reset() {
  done = false;
  runs = 0;
  nextTime = 0;
}

void TimerTask::start() { nextTime = afterNow(delay); }

void TimerTask::update() {
  if (done || FrameClock::get().nanos < nextTime) return;
  runs++;  // all before the action, which may start this task again
  nextTime = afterNow(interval);
  done = count >= 0 && runs >= count;
  guard("A task", action);
}

TaskGroup::TaskGroup(std::vector<TaskPtr> tasks) : tasks(std::move(tasks)) {}

void TaskGroup::reset() {
  for (const auto& task : tasks) task->reset();
}

void TaskGroup::start() {
  if (!tasks.empty()) tasks.front()->start();
}

void TaskGroup::update() {
  for (size_t i = 0; i < tasks.size(); i++) {
    if (tasks[i]->isDone()) continue;
    tasks[i]->update();
    if (!tasks[i]->isDone()) return;
    if (i + 1 < tasks.size()) tasks[i + 1]->start();
  }
}

void TaskGroup::cancel() {
  for (const auto& task : tasks) task->cancel();
}

bool TaskGroup::isDone() const { return tasks.empty() || tasks.back()->isDone(); }

void TaskList::add(TaskPtr task) {
  task->reset();
  task->start();
  tasks.push_back(std::move(task));
}

void TaskList::update() {
  updating = true;
  for (size_t i = 0; i < tasks.size(); i++) {
    const TaskPtr task = tasks[i];  // its action may add tasks
    task->update();
  }
  updating = false;
  tasks.erase(tasks.begin(), tasks.begin() + static_cast<std::ptrdiff_t>(std::exchange(cleared, 0)));
  std::erase_if(tasks, [](const TaskPtr& task) { return task->isDone(); });
}

void TaskList::clear() {
  if (updating) {
    cleared = tasks.size();
  } else {
    tasks.clear();
  }
}

}  // namespace pavrek
