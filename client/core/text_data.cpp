#include "client/core/text_data.h"

#include "client/core/data_files.h"
#include "framework/base.h"
#include "protocol/data/byte_scrambler.h"
#include "protocol/data/protocol_constants.h"

namespace pavrek {

using namespace protocol;

namespace {

using Lines = std::vector<std::string>;

// Numbers of the files. Each language has two, the dialog messages first.
constexpr int creditsFile = 1, filteredWordsFile = 3, songTitlesFile = 4, firstLanguageFile = 5;

std::string unscrambled(std::string text) {
  ByteScrambler::deinterleave(bytesIn(text));
  ByteScrambler::swapMultiples(bytesIn(text), dataFileMultiple);
  return text;
}

std::string contentOf(const DataFileResolver& files, int number) {
  return files.resolve(TextUtil::format("data/dat%03d.edf", number)).readAll();
}

// Lines end with CR, LF or both; empty ones at the end do not count.
Lines linesIn(std::string_view text) {
  Lines lines;
  text = text.substr(0, text.find_last_not_of("\r\n") + 1);
  while (!text.empty()) {
    const size_t end = std::min(text.find_first_of("\r\n"), text.size());
    lines.emplace_back(text.substr(0, end));
    text.remove_prefix(std::min(end + (text.substr(end).starts_with("\r\n") ? 2 : 1), text.size()));
  }
  return lines;
}

Lines scrambledLines(const DataFileResolver& files, int number) {
  Lines lines = linesIn(contentOf(files, number));
  for (std::string& line : lines) line = unscrambled(std::move(line));
  return lines;
}

template <class Read> Lines linesOrNone(const Read& read) {
  try {
    return read();
  } catch (const FileError& error) {
    logLine(error.what());
    return {};
  }
}

const std::string& lineOrEmpty(const Lines& lines, size_t index) {
  static const std::string empty;
  return index < lines.size() ? lines[index] : empty;
}

}  // namespace

TextData::TextData(const DataFileResolver& files, Language language) : files_(files) {
  if (!setLanguage(language)) load(Language::ENGLISH);
}

void TextData::load(Language language) {
  const int file = firstLanguageFile + 2 * static_cast<int>(language);
  Lines dialogs = scrambledLines(files_, file), texts = scrambledLines(files_, file + 1);
  dialogLines_ = std::move(dialogs);
  textLines_ = std::move(texts);
  current_ = language;
}

bool TextData::setLanguage(Language language) {
  try {
    load(language);
    return true;
  } catch (const FileError& error) {
    logLine(error.what());
    return false;
  }
}

const std::string& TextData::getText(UiText key) const {
  return lineOrEmpty(textLines_, static_cast<size_t>(key));
}
const std::string& TextData::getDialogTitle(DialogMessage key) const {
  return lineOrEmpty(dialogLines_, 2 * static_cast<size_t>(key));
}
const std::string& TextData::getDialogMessage(DialogMessage key) const {
  return lineOrEmpty(dialogLines_, 2 * static_cast<size_t>(key) + 1);
}

Lines TextData::readCredits() const {
  return linesOrNone([&] { return linesIn(contentOf(files_, creditsFile)); });
}

Lines TextData::readJukeboxSongTitles() const {
  return linesOrNone([&] { return scrambledLines(files_, songTitlesFile); });
}

Lines TextData::readFilteredWords() const {
  return linesOrNone([&] {
    Lines words;
    std::string text = unscrambled(contentOf(files_, filteredWordsFile)) + ':';
    for (size_t start = 0, end; (end = text.find(':', start)) != std::string::npos; start = end + 1) {
      words.push_back(text.substr(start, end - start));
    }
    return words;
  });
}

}  // namespace pavrek
