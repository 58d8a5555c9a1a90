#include "features/support/review/app_review_controller.h"

#include "core/design/toasts.h"
#include "core/text/text.h"
#include "features/support/telling.h"

namespace palindorvex::support {

AppReviewController::AppReviewController(std::shared_ptr<AppReviewService> service)
    : m_service(std::move(service))
{
}

void AppReviewController::open()
{
    m_loading.forget();
    load();
}

QCoro::Task<> AppReviewController::load()
{
    Load load(this, m_loading);
    if (const auto answer = co_await load.answer([this] { return ask(); }))
        m_review = answer->data.value_or(AppReview());
}

QCoro::Task<ServiceResult<AppReviewService::Own>> AppReviewController::ask()
{
    // A change that was begun before the user left the card may still be on its way.
    while (isSubmitting())
        co_await NextSignal { this, &Controller::changed };
    co_return co_await m_service->own();
}

void AppReviewController::submit(const QString& name, const QString& body, int rating)
{
    const AppReview written {
        .id = m_review.id, .name = name.trimmed(), .body = body.trimmed(), .rating = rating
    };
    if (written.name.isEmpty() || written.body.isEmpty())
        failedDialog(text("نام نمایشی و نظرت رو بنویس.", "Write a display name and a review."));
    else
        save(written);
}

QCoro::Task<> AppReviewController::save(AppReview written)
{
    Action action(this, change);
    if (action.isRepeated())
        co_return;
    const auto isWritten = [=](const AppReview& review) { return review.saysTheSameAs(written); };
    const auto save = [=, this](qint64 id) {
        auto numbered = written;
        numbered.id = id;
        return m_service->save(numbered);
    };
    const auto answer = co_await action.store<AppReview>(written.id, m_unconfirmed, isWritten,
        isWritten, save, [this](auto matches) { return look(matches); });
    if (action.accepts(answer)) {
        m_review = answer->data;
        m_loading.outdate();
    }
    if (!action.isOver())
        tell(action.outcome(), text("نظرت ثبت شد.", "Your review was posted."));
}

QCoro::Task<> AppReviewController::removeReview()
{
    Action action(this, change);
    const auto id = m_review.id;
    if (action.isRepeated() || !id)
        co_return;
    const auto isGone = [](const AppReview& review) { return !review.id; };
    const auto answer = co_await action.answer(
        [=, this] { return m_service->remove(id); }, [=, this] { return look(isGone); });
    if (action.accepts(answer)) {
        m_review = {};
        m_loading.outdate();
    }
    if (!action.isOver())
        tell(action.outcome(), text("نظرت حذف شد.", "Your review was deleted."));
}

QCoro::Task<ServiceResult<std::optional<AppReview>>> AppReviewController::look(
    Matches<AppReview> isDone)
{
    // This may run long after the answer was lost, and the user may have changed the review since:
    // the Load drops an answer that is older than such a change.
    Load load(this, m_loading);
    const auto answer = co_await load.answer([this] { return m_service->own(); });
    if (!answer)
        co_return Failure { load.outcome().message, nullptr };
    m_review = answer->data.value_or(AppReview());
    co_return isDone(m_review) ? std::optional(m_review) : std::nullopt;
}

void AppReviewController::onReset()
{
    m_review = {};
    m_unconfirmed = std::make_shared<UnconfirmedRecord<AppReview>>();
    m_loading.forget();
}

}
