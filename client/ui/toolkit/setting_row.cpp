#include "client/ui/toolkit/setting_row.h"

#include "framework/image.h"

namespace pavrek {

SettingRow::SettingRow(const UiContext& ui, ButtonStyle buttonStyle, int first, size_t count)
    : place_(make<Container>()), first_(first), count_(static_cast<int>(count)), shown_(first) {
  const auto stepButton = actionImageButton(ui, std::move(buttonStyle));
  stepButton->name = "stepButton";
  onChange(*stepButton, [this] { setValue(shown_ + 1); });
  add(place_).expand(1, 0).padRight(1);
  add(stepButton);
}

void SettingRow::setValue(int value) {
  const int index = (value - first_) % count_;
  shown_ = first_ + (index < 0 ? index + count_ : index);
  showValue_(shown_ - first_);
}

TextSettingRow::TextSettingRow(const UiContext& ui, const std::vector<UiText>& keys)
    : SettingRow(ui,
                 {.up = ui.skin.drawable("StepButton0"),
                  .down = ui.skin.drawable("StepButton1"),
                  .over = ui.skin.drawable("StepButton1")},
                 0, keys.size()) {
  const auto label = make<Label>("", textStyle(ui.skin));
  place_->setActor(label);
  showValue_ = [&texts = ui.texts, keys, label](size_t index) { label->setText(texts.getText(keys[index])); };
  setValue(0);
}

ImageSettingRow::ImageSettingRow(const UiContext& ui, const ImageSettingRowStyle& style, int firstValue)
    : SettingRow(ui, style.buttonStyle, firstValue, style.drawables.size()) {
  const auto image = make<Image>();
  place_->setActor(image);
  showValue_ = [pictures = style.drawables, image](size_t index) { image->setDrawable(pictures[index]); };
  setValue(firstValue);
}

}  // namespace pavrek
