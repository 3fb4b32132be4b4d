#include "client/core/chat_filter.h"

#include "framework/text.h"

namespace pavrek {

void ChatFilter::loadWords(const std::vector<std::string>& words) {
  nodes_.assign(1, {});
  for (const std::string& word : words) {
    size_t node = 0;
    for (const char letter : lower(word)) {
      const auto [next, isNew] = nodes_[node].next.try_emplace(letter, nodes_.size());
      node = next->second;
      if (isNew) nodes_.emplace_back();
    }
    nodes_[node].endsWord = !word.empty();
  }
}

size_t ChatFilter::leadingWordLength(std::string_view text) const {
  size_t node = 0, longest = 0;
  for (size_t i = 0; i < text.size(); i++) {
    const bool isCapital = text[i] >= 'A' && text[i] <= 'Z';
    const auto next = nodes_[node].next.find(isCapital ? lower(text[i]) : text[i]);
    if (next == nodes_[node].next.end()) break;
    node = next->second;
    if (nodes_[node].endsWord) longest = i + 1;
  }
  return longest;
}

std::optional<std::string> ChatFilter::apply(std::string_view line) const {
  std::string result(line);
  if (mode == ChatFilterMode::DISABLED) return result;
  for (size_t i = 0; i < line.size();) {
    const size_t length = leadingWordLength(line.substr(i));
    if (length > 0 && mode == ChatFilterMode::EXCLUSIVE) return {};
    result.replace(i, length, length, '*');
    i += std::max<size_t>(length, 1);
  }
  return result;
}

}  // namespace pavrek
