#include "client/ui/toolkit/amount_dialog.h"

#include <algorithm>

#include "client/state/pub_data_repository.h"
#include "client/ui/toolkit/text_fields.h"

namespace pavrek {

namespace {

struct PurposeRow {
  UiText question;
  const char* banner;
};
const PurposeRow purposes[] = {
    // in the order of AmountPurpose
    {UiText::WOULD_YOU_LIKE_TO_DROP, "DropBanner"},    {UiText::WOULD_YOU_LIKE_TO_JUNK, "JunkBanner"},
    {UiText::WOULD_YOU_LIKE_TO_GIVE, "GiveBanner"},    {UiText::WOULD_YOU_LIKE_TO_OFFER, "TradeBanner"},
    {UiText::WOULD_YOU_LIKE_TO_BUY, "ShopBanner"},     {UiText::WOULD_YOU_LIKE_TO_SELL, "ShopBanner"},
    {UiText::WOULD_YOU_LIKE_TO_DEPOSIT, "BankBanner"}, {UiText::WOULD_YOU_LIKE_TO_WITHDRAW, "BankBanner"},
    {UiText::WOULD_YOU_LIKE_TO_DEPOSIT, "BankBanner"}, {UiText::WOULD_YOU_LIKE_TO_PUT_CHEST, "GiveBanner"},
};

}  // namespace

AmountDialog::AmountDialog(const UiContext& context)
    : OkDialog(context),
      purposeBanner(make<Image>()),
      questionLabel(make<Label>("", textStyle(ui.skin, TextColour::MESSAGE))),
      amountSlider(make<Slider>(
          1, 1, 1, false,
          SliderStyle{.knob = ui.skin.drawable("AmountKnob0"), .knobOver = ui.skin.drawable("AmountKnob1")})),
      amountField(newTextField(ui, plainFieldStyle(ui.skin))) {
  name = "AmountDialog";
  questionLabel->name = "questionLabel";
  questionLabel->setAlignment(Align::Top | Align::Left, Align::Left);

  amountSlider->name = "amountSlider";
  amountSlider->changeEventsFromCode = false;
  onChange(*amountSlider, [this] {
    const bool isFull = amountSlider->value() >= amountSlider->max();  // a float misses large numbers
    setAmount(isFull ? maximum : static_cast<std::int64_t>(amountSlider->value()));
  });

  amountField->name = "amountField";
  amountField->setMaxLength(10);
  amountField->setFilter(TextFieldFilters::DIGITS);
  onChange(*amountField, [this] {
    if (!amountField->text().empty()) setAmount(std::stoll(amountField->text()));
  });

  setPicture("AmountDialog");
  pad(10, 11, 16, 11);
  add(purposeBanner).span(2).padBottom(7).expand(1, 0);
  row();
  add(questionLabel).span(2).padLeft(10).grow().align(Align::Top | Align::Left);
  row();
  add(amountSlider).pad(0, 13, 12, 14).size(124, 19).align(Align::Left);
  add(amountField).padBottom(12).grow(1, 0);
  row();
  add(buttonRow).span(2).padRight(10).align(Align::Right);
}

void AmountDialog::ask(Actor& layer, AmountPurpose purpose, int itemId, std::int64_t available,
                       Callback<void(std::int64_t)> chosen) {
  if (available < 1) return;
  if (available == 1) return chosen(1);

  const PurposeRow& row = purposes[static_cast<int>(purpose)];
  purposeBanner->setDrawable(ui.skin.drawable(row.banner));
  const std::string& itemName = ui.tables.getItem(itemId).name;
  questionLabel->setText(ui.texts.formatText("%s %s\n%s", UiText::HOW_MUCH, itemName, row.question));
  maximum = available;
  amountSlider->setRange(1, static_cast<float>(available));
  setAmount(1);
  onConfirm = std::move(chosen);
  open(layer);
  amountField->takeKeyboardFocus();
}

void AmountDialog::setAmount(std::int64_t wanted) {
  amount = std::clamp<std::int64_t>(wanted, 1, maximum);
  amountSlider->setValue(static_cast<float>(amount));
  amountField->setText(std::to_string(amount));
  amountField->setCursor();
}

bool AmountDialog::accepted() {
  if (amountField->text().empty()) return false;
  const auto chosen = onConfirm;
  close();  // what comes now may open another window
  chosen(amount);
  return true;
}

}  // namespace pavrek
