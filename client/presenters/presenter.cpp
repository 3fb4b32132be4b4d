#include "client/presenters/presenter.h"

#include "client/presenters/notices.h"
#include "client/state/pub_data_repository.h"
#include "client/ui/hud/chat_panel.h"
#include "client/ui/hud/hud_root.h"
#include "client/ui/hud/side_panel_host.h"
#include "client/ui/toolkit/status_bar.h"
#include "framework/text.h"

namespace pavrek {

Presenter::Presenter(HudRoot& hud) : hud_(hud), ui_(hud.ui), dialogs_(hud.dialogs) {}

void Presenter::tell(Notice notice, const std::string& detail) const { showNotice(hud_, notice, detail); }
void Presenter::status(UiText title, UiText message) const { hud_.statusBar().show(title, message); }
void Presenter::status(UiText title, const std::string& message) const {
  hud_.statusBar().showText(title, message);
}
void Presenter::chat(ChatTab tab, const ChatLine& line) const {
  hud_.sidePanelHost->chatPanel->addLine(tab, line);
}

std::string Presenter::gold(std::int64_t amount) const {
  return TextUtil::format("%s %s", amount, lower(ui_.tables.goldName()));
}

}  // namespace pavrek
