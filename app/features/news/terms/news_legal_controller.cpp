#include "features/news/terms/news_legal_controller.h"

#include "config/build_settings.h"
#include "core/system/addresses.h"
#include "core/text/text.h"
#include "features/news/news_failure.h"

#include <QCoroFuture>

namespace palindorvex::news {

namespace {

QString changedTermsText()
{
    return text("شرایط کوروان تغییر کرده است. نسخه تازه را بخوانید و دوباره تأیید کنید.",
        "The Quorvane terms have changed. Read the new version and accept it again.");
}

QString notSavedText()
{
    return text("ثبت تأیید انجام نشد. دوباره تلاش کنید.",
        "Acceptance could not be saved. Please try again.");
}

QUrl section(QUrl page, const char* name)
{
    page.setFragment(name);
    return page;
}

}

NewsLegalController::NewsLegalController(std::shared_ptr<NewsService> service)
    : m_service(std::move(service))
{
}

void NewsLegalController::setStatus(const std::optional<NewsLegalStatus>& status)
{
    if (version() != (status ? status->version : QString()))
        m_isTicked = false;
    m_status = status;
    m_isOutdated = false;
    touch();
}

void NewsLegalController::setTicked(bool isTicked)
{
    m_isTicked = isTicked;
    touch();
}

QCoro::Task<bool> NewsLegalController::ensureAcknowledged()
{
    if (!m_status || !m_status->needsAcceptance())
        co_return true;
    if (!m_question) {
        m_question.emplace();
        m_question->start();
        m_isTicked = false;
        touch();
    }
    co_return co_await m_question->future();
}

QCoro::Task<QString> NewsLegalController::readChangedTerms()
{
    const Call call(this);
    m_isTicked = false;
    m_isOutdated = true;
    m_error = changedTermsText();
    const auto answer = co_await m_service->legal();
    if (answer && answer->status && !call.isOver())
        setStatus(answer->data);
    co_return changedTermsText();
}

void NewsLegalController::decline()
{
    m_error.clear();
    answerQuestion(false);
}

QCoro::Task<Outcome> NewsLegalController::acceptShown()
{
    Action action(this, "accept");
    if (action.isRepeated() || !m_isTicked)
        co_return {};
    if (m_isOutdated)
        co_return Outcome { false, co_await readChangedTerms() };
    m_error.clear();
    const auto shown = version();
    const auto answer = co_await action.answer([=, this] { return m_service->acknowledge(shown); },
        [=, this] { return findAccepted(shown); });
    const bool isAccepted = action.accepts(answer);
    if (action.isOver())
        co_return action.outcome();
    if (isAccepted && answer->data.accepted && answer->data.version == shown) {
        setStatus(answer->data);
        answerQuestion(true);
        co_return action.outcome();
    }
    if (isAccepted || (!answer && haveTermsChanged(answer.error())))
        co_return Outcome { false, co_await readChangedTerms() };
    const bool isUnreadable = !answer && !answer.error().transport;
    m_isTicked = isUnreadable;
    m_error = isUnreadable ? failureOf(action.outcome(), notSavedText()) : action.outcome().message;
    co_return Outcome { false, m_error };
}

QCoro::Task<ServiceResult<std::optional<NewsLegalStatus>>> NewsLegalController::findAccepted(
    QString version)
{
    const Call call(this);
    const auto answer = co_await m_service->legal();
    if (call.isOver() || !answer || !answer->status)
        co_return Failure { refusalOf(answer), nullptr };
    setStatus(answer->data);
    const bool matches = answer->data.accepted && answer->data.version == version;
    co_return matches ? std::optional(answer->data) : std::nullopt;
}

void NewsLegalController::answerQuestion(bool isAccepted)
{
    if (!m_question)
        return;
    m_question->addResult(isAccepted);
    m_question->finish();
    m_question.reset();
    touch();
}

QUrl NewsLegalController::termsUrl() { return section(palindorvex::termsUrl(), "quorvane-rights"); }

QUrl NewsLegalController::privacyUrl()
{
    return section(palindorvex::privacyUrl(), "quorvane-processing");
}

QUrl NewsLegalController::publisherUrl()
{
    return BuildSettings::siteUrl().resolved(QUrl("/publisher-rights"));
}

QUrl NewsLegalController::requestsUrl()
{
    return section(palindorvex::termsUrl(), "publisher-requests");
}

}
