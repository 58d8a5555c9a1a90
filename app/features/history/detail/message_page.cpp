#include "features/history/detail/message_page.h"

#include "core/design/toasts.h"
#include "core/text/text.h"
#include "features/history/detail/message_report.h"
#include "features/support/ticket_controller.h"

#include <QQmlEngine>

namespace palindorvex::history {

using namespace std::chrono_literals;

MessagePage::MessagePage(Container& container)
    : m_sent(container.read(message::sentMessagesProvider))
    , m_messages(std::make_shared<message::MessageController>(container))
{
    QQmlEngine::setObjectOwnership(&m_editing, QQmlEngine::CppOwnership);
    QQmlEngine::setObjectOwnership(m_messages.get(), QQmlEngine::CppOwnership);
    connect(m_messages.get(), &Controller::changed, this, &MessagePage::follow);
    connect(m_sent.get(), &Controller::changed, this, &Controller::changed);
    connect(&m_minute, &QTimer::timeout, this, &Controller::changed);
    m_minute.start(1min);
}

void MessagePage::onDispose()
{
    m_minute.stop();
    m_messages->dispose();
}

void MessagePage::start(qint64 id, const message::Message& known)
{
    m_id = id;
    if (known.id == id && id != 0)
        m_messages->setData(known);
    load();
}

void MessagePage::follow()
{
    m_text.update(textBlocks(message().content));
    m_deliveries.update(messengerDeliveries(message()));
    Q_EMIT changed();
}

void MessagePage::retry(const QString& messenger)
{
    if (isRetryHeld())
        return;
    m_retried = messenger;
    m_sent->retryAndTell(message(), messenger.isEmpty() ? std::nullopt : std::optional(messenger));
}

QCoro::Task<Outcome> MessagePage::sendReport(QString words)
{
    if (words.trimmed().isEmpty())
        co_return { false,
            palindorvex::text("اول توضیح مشکل رو بنویس.", "Describe the problem first.") };
    const auto tickets = Container::current().read(support::ticketControllerProvider);
    const auto outcome = co_await tickets->store(messageReport(message(), words));
    if (outcome.isSuccessful)
        successDialog(outcome.message.isEmpty()
                ? palindorvex::text("گزارشت به پشتیبانی رسید.", "Your report has reached support.")
                : outcome.message);
    co_return outcome;
}

}
