// How notices look and sound, and the presenter that shows those of the controllers.
#pragma once
#include "client/presenters/presenter.h"
#include "client/state/notice.h"

namespace pavrek {

void showNotice(HudRoot&, Notice, const std::string& detail);

class NoticePresenter : Presenter, NoticeListener {
public:
  NoticePresenter(ListenerRegistry<NoticeListener>& notices, HudRoot& hud) : Presenter(hud) {
    listenTo(notices, *this);
  }

private:
  void onNotice(Notice notice, const std::string& detail) override { tell(notice, detail); }
};

}  // namespace pavrek
