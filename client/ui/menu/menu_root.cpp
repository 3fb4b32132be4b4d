#include "client/ui/menu/menu_root.h"

namespace pavrek {

MenuRoot::MenuRoot(const UiContext& context)
    : ui(context),
      mainMenu(make<MainMenu>(ui)),
      windows(make<Actor>()),
      messageBox(make<MenuMessageBox>(ui)),
      corner(make<TwoStateImagePanel>(ui)),
      pages(make<Container>(mainMenu)) {
  fillParent = true;
  setBackground(ui.skin.drawable("MenuBackground"));
  pad(10, 11, 10, 11);
  pages->fill(1, 1);
  add(pages).grow();

  corner->visible = false;
  corner->pack();
  addActor(corner);
  windows->fillParent = true;
  windows->touchable = Touchable::ChildrenOnly;
  addActor(windows);
}

void MenuRoot::layout() {
  Table::layout();
  corner->setPosition(width() - corner->width(), height() - corner->height());
}

void MenuRoot::show(const std::shared_ptr<MenuPage>& page) {
  std::static_pointer_cast<MenuPage>(pages->actor())->reset();
  pages->setActor(page);
  corner->visible = page != mainMenu;
}

void MenuRoot::tell(DialogMessage key) {
  messageBox->setType(MessageBoxType::INFO).setTitleAndMessage(key).open(*windows);
}

void MenuRoot::askAgain(TextField& field, DialogMessage reason) {
  field.setText("");
  field.takeKeyboardFocus();
  tell(reason);
}

}  // namespace pavrek
