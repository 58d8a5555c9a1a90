#pragma once

#include "core/state/operations.h"
#include "features/support/review/app_review_service.h"

namespace palindorvex::support {

/// The user's review of this program, which AppReviewCard shows and changes.
class AppReviewController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by appReviewProvider")
    Q_PROPERTY(palindorvex::LoadState loading READ loading NOTIFY changed)
    Q_PROPERTY(palindorvex::support::AppReview review READ review NOTIFY changed)
    Q_PROPERTY(bool isSubmitting READ isSubmitting NOTIFY changed)

public:
    explicit AppReviewController(std::shared_ptr<AppReviewService> service);

    /// Loads the review anew. Until the service has answered, the card shows its skeleton.
    Q_INVOKABLE void open();
    const LoadState& loading() const { return m_loading.state(); }
    const AppReview& review() const { return m_review; }
    bool isSubmitting() const { return busy().contains(change); }

    /// Posts or changes the review. It needs a name and a text.
    Q_INVOKABLE void submit(const QString& name, const QString& body, int rating);
    Q_INVOKABLE void remove() { removeReview(); }

private:
    static constexpr auto change = "change";

    void onReset() override;
    QCoro::Task<> load();
    QCoro::Task<ServiceResult<AppReviewService::Own>> ask();
    QCoro::Task<> save(AppReview written);
    QCoro::Task<> removeReview();
    /// After a lost answer, an Action calls this to see whether the review was changed.
    QCoro::Task<ServiceResult<std::optional<AppReview>>> look(Matches<AppReview> isDone);

    std::shared_ptr<AppReviewService> m_service;
    AppReview m_review;
    std::shared_ptr<UnconfirmedRecord<AppReview>> m_unconfirmed
        = std::make_shared<UnconfirmedRecord<AppReview>>();
    Loading m_loading;
};

inline const Provider<AppReviewController> appReviewProvider { "appReviewProvider",
    Lifetime::Session, [](Container& container) {
        return std::make_shared<AppReviewController>(container.read(appReviewServiceProvider));
    } };

}
