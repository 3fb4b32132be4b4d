#include "client/ui/windows/office_dialogs.h"

namespace pavrek {

using enum UiText;

MarriageDialog::MarriageDialog(const UiContext& context) : PagedDialog(context) { name = "MarriageDialog"; }

void MarriageDialog::writeTexts() {
  enum { HOME, REGISTRATION, MARRIAGE, DIVORCE };
  const auto info = [this](UiText title, UiText first, UiText second) {
    return newTextRow(ui.texts.formatText("%s\n\n%s\n\n%s\n", title, first, second));
  };
  setPages({
      {columnOf({entryTo(REGISTRATION, DialogMenuIcon::GROUP, BUTTON_TITLE_MARRIAGE_REGISTRATION,
                         BUTTON_MESSAGE_MARRIAGE_REGISTRATION)})},
      {columnOf({entryTo(MARRIAGE, DialogMenuIcon::GROUP, BUTTON_TITLE_MARRIAGE_REQUEST,
                         BUTTON_MESSAGE_MARRIAGE_REQUEST),
                 entryTo(DIVORCE, DialogMenuIcon::GROUP, BUTTON_TITLE_MARRIAGE_DIVORCE,
                         BUTTON_MESSAGE_MARRIAGE_DIVORCE)}),
       HOME},
      {columnOf({info(BUTTON_TITLE_MARRIAGE_REQUEST, DIALOG_MESSAGE_MARRIAGE_REQUEST_INFO_1,
                      DIALOG_MESSAGE_MARRIAGE_REQUEST_INFO_2),
                 newLinkRow(LINK_LABEL_MARRIAGE_REQUEST, [this] { onMarry(); })}),
       REGISTRATION},
      {columnOf({info(BUTTON_TITLE_MARRIAGE_DIVORCE, DIALOG_MESSAGE_MARRIAGE_DIVORCE_INFO_1,
                      DIALOG_MESSAGE_MARRIAGE_DIVORCE_INFO_2),
                 newLinkRow(LINK_LABEL_MARRIAGE_DIVORCE, [this] { onDivorce(); })}),
       REGISTRATION},
  });
}

CitizenshipDialog::CitizenshipDialog(const UiContext& context) : PagedDialog(context) {
  name = "CitizenshipDialog";
}

void CitizenshipDialog::writeTexts() {
  enum { HOME, REGISTRATION, SUBSCRIBE, UNSUBSCRIBE };
  const auto sleepEntry = make<MenuEntryButton>(ui, DialogMenuIcon::SLEEP, BUTTON_TITLE_CITIZEN_SLEEP,
                                                BUTTON_MESSAGE_CITIZEN_SLEEP);
  onChange(*sleepEntry, [this] { onSleep(); });
  setPages({
      {columnOf({entryTo(REGISTRATION, DialogMenuIcon::GROUP, BUTTON_TITLE_CITIZEN_REGISTRATION,
                         BUTTON_MESSAGE_CITIZEN_REGISTRATION),
                 sleepEntry})},
      {columnOf({entryTo(SUBSCRIBE, DialogMenuIcon::SUBSCRIBE, BUTTON_TITLE_CITIZEN_SUBSCRIBE,
                         BUTTON_TITLE_MESSAGE_CITIZEN_SUBSCRIBE),
                 entryTo(UNSUBSCRIBE, DialogMenuIcon::UNSUBSCRIBE, BUTTON_TITLE_CITIZEN_UNSUBSCRIBE,
                         BUTTON_MESSAGE_CITIZEN_UNSUBSCRIBE)}),
       HOME},
      {columnOf({newTextRow(ui.texts.formatText("%s\n\n%s\n\n%s\n", BUTTON_TITLE_CITIZEN_SUBSCRIBE,
                                                DIALOG_MESSAGE_CITIZEN_SUBSCRIBE_INFO_1,
                                                DIALOG_MESSAGE_CITIZEN_SUBSCRIBE_INFO_2)),
                 newLinkRow(CITIZEN_SUBSCRIBE_LINK, [this] { onSubscribe(); })}),
       REGISTRATION},
      {columnOf({newTextRow(ui.texts.formatText("%s\n\n%s\n", BUTTON_TITLE_CITIZEN_UNSUBSCRIBE,
                                                DIALOG_MESSAGE_CITIZEN_UNSUBSCRIBE_INFO)),
                 newLinkRow(CITIZEN_UNSUBSCRIBE_LINK, [this] { onUnsubscribe(); })}),
       REGISTRATION},
  });
}

}  // namespace pavrek
