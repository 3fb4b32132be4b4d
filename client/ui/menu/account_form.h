// The page on which a new player asks for an account.
#pragma once
#include "client/ui/menu/menu_page.h"
#include "client/ui/toolkit/buttons.h"
#include "framework/text_field.h"

namespace pavrek {

class AccountCreationForm : public MenuPage {
public:
  explicit AccountCreationForm(const UiContext&);
  void reset() override;

  const std::shared_ptr<TextField> nameField, passwordField, repetitionField, detail1Field, detail2Field,
      emailField;
  const std::shared_ptr<Button> createButton, cancelButton;
};

}  // namespace pavrek
