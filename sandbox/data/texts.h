// The text data files.
#pragma once
#include <array>
#include <string>
#include <vector>

namespace pavrek::sandbox {

inline constexpr int languages = 4;  // English, Dutch, Swedish, Portuguese

struct TranslatedLine {
  const char* name;
  std::array<const char*, languages> texts;  // UTF-8; what is missing is shown in English
};
const std::vector<TranslatedLine>& interfaceTexts();
const std::vector<TranslatedLine>& dialogTexts();

std::vector<std::string> textFiles();  // numbers 1 to 12

}  // namespace pavrek::sandbox
