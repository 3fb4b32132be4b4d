// Marriages and divorces, weddings, and the inn with its register of citizens.
#pragma once
#include "client/controllers/citizen_controller.h"
#include "client/controllers/wedding_controllers.h"
#include "client/presenters/presenter.h"

namespace pavrek {

class CitizenshipDialog;
class MarriageDialog;
class PriestDialog;
struct SessionState;

class MarriagePresenter : Presenter, MarriageView {
public:
  MarriagePresenter(MarriageController&, const SessionState&, HudRoot&);

private:
  void showMarriageDialog() override;

  const SessionState& state_;
  const std::shared_ptr<MarriageDialog> dialog_;
};

class PriestPresenter : Presenter, PriestView {
public:
  PriestPresenter(PriestController&, HudRoot&);

private:
  void showPriestDialog() override;
  void showMarriageQuestion(const std::string& partnerName) override;
  void showDoYou() override;

  PriestController& controller_;
  const std::shared_ptr<PriestDialog> dialog_;
};

class CitizenPresenter : Presenter, CitizenView {
public:
  CitizenPresenter(CitizenController&, const SessionState&, HudRoot&);

private:
  void askQuestion(const std::vector<std::string>& answers);  // the next one
  void showCitizenDialog() override;
  void showSleepCost(std::int64_t cost) override;
  void showSleeping() override;

  CitizenController& controller_;
  const SessionState& state_;
  const std::shared_ptr<CitizenshipDialog> dialog_;
};

}  // namespace pavrek
