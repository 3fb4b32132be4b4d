// One of several values, and a button that goes on to the next. Whoever wants to hear of that listens to the
// row's change event.
#pragma once
#include <vector>

#include "client/ui/toolkit/buttons.h"
#include "framework/groups.h"
#include "framework/image.h"

namespace pavrek {

class SettingRow : public Table {
public:
  int value() const { return shown; }
  void setValue(int);  // beyond the last value it goes on with the first one

protected:
  SettingRow(const UiContext&, ButtonStyle, const ActorPtr& valueActor, int first, int last);
  virtual void showValue(int index) = 0;  // counted from 0

private:
  const int first, last;
  int shown;
};

class TextSettingRow : public SettingRow {  // its values begin with 0
public:
  TextSettingRow(const UiContext&, std::vector<UiText> keys);

private:
  TextSettingRow(const UiContext&, std::vector<UiText> keys, std::shared_ptr<Label>);
  void showValue(int index) override;

  const TextData& texts;
  const std::vector<UiText> keys;
  const std::shared_ptr<Label> label;
};

struct ImageSettingRowStyle {
  ButtonStyle buttonStyle;
  std::vector<DrawablePtr> drawables;  // one for each value
};

class ImageSettingRow : public SettingRow {
public:
  ImageSettingRow(const UiContext&, ImageSettingRowStyle, int firstValue = 0);

private:
  ImageSettingRow(const UiContext&, ImageSettingRowStyle, int firstValue, std::shared_ptr<Image>);
  void showValue(int index) override;

  const std::vector<DrawablePtr> drawables;
  const std::shared_ptr<Image> image;
};

}  // namespace pavrek
