#include "features/message/schedule/rescheduling.h"

#include "core/design/toasts.h"
#include "core/text/text.h"
#include "features/message/schedule/scheduled_when.h"

#include <QPointer>
#include <QQmlEngine>

namespace palindorvex::message {

Rescheduling::Rescheduling(QObject* parent)
    : QObject(parent)
    , m_sent(Container::current().read(sentMessagesProvider))
{
    QQmlEngine::setObjectOwnership(&m_choice, QQmlEngine::CppOwnership);
    connect(m_sent.get(), &SentMessages::messageChanged, this, [this](const MessageChange& change) {
        if (change.fresh.id != m_id)
            return;
        follow(change.fresh);
        // The message has the picked time now, although the sheet may have told that this failed.
        const auto picked = m_choice.picked();
        if (picked && isSameMinute(*picked, m_current))
            m_choice.setError({});
    });
}

void Rescheduling::follow(const message::Message& message)
{
    m_current = message.sendAt.value_or(message.createdAt);
    m_isCertain = true;
    Q_EMIT changed();
}

void Rescheduling::start(const message::Message& message)
{
    m_id = message.id;
    follow(message);
    m_isSaving = false;
    m_choice.start(
        m_current > QDateTime::currentDateTime() ? m_current : message::scheduleInHour());
    Q_EMIT changed();
}

QString Rescheduling::current() const
{
    const auto when = scheduledWhenLabel(m_current);
    return text("الان برای " + when + " تنظیم شده", "Now set for " + when);
}

QCoro::Task<> Rescheduling::move()
{
    const auto time = m_choice.confirmed();
    if (!time || m_isSaving)
        co_return;
    if (m_isCertain && isSameMinute(*time, m_current)) {
        Q_EMIT finished(false);
        co_return;
    }
    const QPointer self(this);
    m_isSaving = true;
    m_isCertain = false;
    m_choice.setError({});
    Q_EMIT changed();

    const auto outcome = co_await m_sent->reschedule(m_id, *time);
    if (!self)
        co_return;
    m_isSaving = false;
    Q_EMIT changed();
    if (!outcome.isSuccessful) {
        m_choice.setError(outcome.message);
        co_return;
    }
    const auto when = scheduledWhenLabel(*time);
    successDialog(
        text("انجام شد! " + when + " ارسال می‌شه.", "Done! It'll go out " + when + "."));
    Q_EMIT finished(true);
}

}
