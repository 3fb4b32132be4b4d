#include "client/ui/toolkit/amount_dialog.h"

#include <algorithm>

#include "client/state/pub_data_repository.h"
#include "client/ui/toolkit/text_fields.h"
#include "protocol/data/enum_table.h"

namespace pavrek {

namespace {

struct PurposeRow {
  UiText question;
  const char* banner;
};
using enum AmountPurpose;
constexpr EnumTable<AmountPurpose, PurposeRow> purposes{{
    {DROP, {UiText::WOULD_YOU_LIKE_TO_DROP, "DropBanner"}},
    {JUNK, {UiText::WOULD_YOU_LIKE_TO_JUNK, "JunkBanner"}},
    {GIVE, {UiText::WOULD_YOU_LIKE_TO_GIVE, "GiveBanner"}},
    {TRADE, {UiText::WOULD_YOU_LIKE_TO_OFFER, "TradeBanner"}},
    {BUY, {UiText::WOULD_YOU_LIKE_TO_BUY, "ShopBanner"}},
    {SELL, {UiText::WOULD_YOU_LIKE_TO_SELL, "ShopBanner"}},
    {DEPOSIT, {UiText::WOULD_YOU_LIKE_TO_DEPOSIT, "BankBanner"}},
    {WITHDRAW, {UiText::WOULD_YOU_LIKE_TO_WITHDRAW, "BankBanner"}},
    {LOCKER, {UiText::WOULD_YOU_LIKE_TO_DEPOSIT, "BankBanner"}},
    {CHEST, {UiText::WOULD_YOU_LIKE_TO_PUT_CHEST, "GiveBanner"}},
}};

}  // namespace

AmountDialog::AmountDialog(const UiContext& context)
    : OkDialog(context),
      purposeBanner_(make<Image>()),
      questionLabel_(make<Label>("", textStyle(ui.skin, TextColour::MESSAGE))),
      amountSlider_(make<Slider>(
          1, 1, 1, false,
          SliderStyle{.knob = ui.skin.drawable("AmountKnob0"), .knobOver = ui.skin.drawable("AmountKnob1")})),
      amountField_(newTextField(ui, plainFieldStyle(ui.skin))) {
  name = "AmountDialog";
  questionLabel_->name = "questionLabel";
  questionLabel_->setAlignment(Align::TOP | Align::LEFT, Align::LEFT);

  amountSlider_->name = "amountSlider";
  amountSlider_->changeEventsFromCode = false;
  onChange(*amountSlider_, [this] {
    const bool isFull = amountSlider_->value() >= amountSlider_->max();  // a float rounds large numbers
    setAmount(isFull ? maximum_ : static_cast<std::int64_t>(amountSlider_->value()));
  });

  amountField_->name = "amountField";
  amountField_->setMaxLength(10);
  amountField_->setFilter(TextFieldFilters::DIGITS);
  onChange(*amountField_, [this] {
    if (!amountField_->text().empty()) setAmount(std::stoll(amountField_->text()));
  });

  setPicture("AmountDialog");
  pad(10, 11, 16, 11);
  add(purposeBanner_).span(2).padBottom(7).expand(1, 0);
  row();
  add(questionLabel_).span(2).padLeft(10).grow().align(Align::TOP | Align::LEFT);
  row();
  add(amountSlider_).pad(0, 13, 12, 14).size(124, 19).align(Align::LEFT);
  add(amountField_).padBottom(12).grow(1, 0);
  row();
  add(buttonRow_).span(2).padRight(10).align(Align::RIGHT);
}

void AmountDialog::ask(Actor& layer, AmountPurpose purpose, int itemId, std::int64_t available,
                       Callback<void(std::int64_t)> chosen) {
  if (available < 1) return;
  if (available == 1) return chosen(1);

  purpose_ = purpose;
  const PurposeRow& row = purposes[purpose];
  purposeBanner_->setDrawable(ui.skin.drawable(row.banner));
  const std::string& itemName = ui.tables.getItem(itemId).name;
  questionLabel_->setText(ui.texts.formatText("%s %s\n%s", UiText::HOW_MUCH, itemName, row.question));
  maximum_ = available;
  amountSlider_->setRange(1, static_cast<float>(available));
  setAmount(1);
  onConfirm_ = std::move(chosen);
  open(layer);
  amountField_->takeKeyboardFocus();
  amountField_->select(0, static_cast<int>(amountField_->text().size()));  // typing replaces it
}

void AmountDialog::setAmount(std::int64_t wanted) {
  amount_ = std::clamp<std::int64_t>(wanted, 1, maximum_);
  amountSlider_->setValue(static_cast<float>(amount_));
  amountField_->setText(std::to_string(amount_));
  amountField_->setCursor();
}

bool AmountDialog::accepted() {
  if (amountField_->text().empty()) return false;
  const auto chosen = onConfirm_;
  close();  // first, since the callback may open another window
  chosen(amount_);
  return true;
}

}  // namespace pavrek
