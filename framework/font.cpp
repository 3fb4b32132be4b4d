#include "framework/font.h"

#include <algorithm>

namespace pavrek {

const Font::Letter* Font::letter(char c) const {
  if (!letters_[static_cast<uint8_t>(c)]) c = substitute_;
  const auto& found = letters_[static_cast<uint8_t>(c)];
  return found ? &*found : nullptr;
}

bool Font::has(char c) const { return letters_[static_cast<uint8_t>(c)].has_value(); }

float Font::width(std::string_view line) const {
  int width = 0;
  for (char c : line)
    if (const Letter* l = letter(c)) width += l->advance;
  return static_cast<float>(width);
}

std::vector<TextLine> Font::layout(const std::string& text, float wrapWidth) const {
  std::vector<TextLine> lines;
  size_t start = 0;
  for (bool more = true; more;) {  // a line feed at the end gives one more, empty line
    const size_t feed = std::min(text.find('\n', start), text.size());
    more = feed < text.size();
    do {
      size_t end = start;
      for (float width = 0; end < feed; end++) {
        if (const Letter* l = letter(text[end])) width += static_cast<float>(l->advance);
        if (wrapWidth > 0 && width > wrapWidth) break;
      }
      size_t next = end;
      if (end < feed) {
        const size_t blank = std::string_view(text).substr(start, end + 1 - start).rfind(' ');
        if (blank != std::string::npos) {
          end = start + blank;
          next = end + 1;
        } else {
          end = next = std::max(end, start + 1);
        }
      }
      std::string line = text.substr(start, end - start);
      const float width = this->width(line);
      lines.push_back({std::move(line), width, static_cast<int>(start)});
      start = next;
    } while (start < feed);
    start = feed + 1;
  }
  return lines;
}

void Font::draw(Batch& batch, const std::string& line, float x, float baseline) const {
  x = roundHalfUp(x);
  baseline = roundHalfUp(baseline);
  for (char c : line) {
    const Letter* l = letter(c);
    if (!l) continue;
    batch.draw(l->region, x + static_cast<float>(l->x), baseline + static_cast<float>(l->y));
    x += static_cast<float>(l->advance);
  }
}

FontPtr pictureFont(const TextureRegion& picture, const std::vector<Glyph>& glyphs, float lineHeight,
                    float capHeight) {
  auto font = std::make_shared<Font>();
  font->lineHeight = lineHeight;
  font->capHeight = capHeight;
  for (const Glyph& g : glyphs)
    font->letters_[static_cast<uint8_t>(g.character)] = {
        .region = picture.sub(g.area.x, g.area.y, g.area.w, g.area.h), .advance = g.advance};
  return font;
}

}  // namespace pavrek
