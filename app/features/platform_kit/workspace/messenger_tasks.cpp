#include "features/platform_kit/workspace/messenger_tasks.h"

#include "core/design/messengers.h"
#include "core/design/toasts.h"
#include "core/text/text.h"
#include "features/platform_kit/design/setup_texts.h"

#include <QPointer>

namespace palindorvex::platform_kit {

MessengerTasks::MessengerTasks(QObject* parent)
    : QObject(parent)
    , m_messengers(Container::current().read(platform::platformControllerProvider))
{
    connect(m_messengers.get(), &Controller::changed, this, &MessengerTasks::changed);
}

bool MessengerTasks::isBusy() const
{
    static const QStringList changes {
        "connect:", "check:", "switch:", "replies:", "repair:", "unlink:", "refreshChats:"
    };
    return isRunning() || std::ranges::any_of(changes, [this](const QString& change) {
        return m_messengers->busy().contains(change + m_messenger);
    });
}

void MessengerTasks::check()
{
    run("check", [this] {
        return m_messenger == "whatsapp" ? m_messengers->checkWhatsappConnection()
                                         : m_messengers->refreshChats(m_messenger);
    });
}

void MessengerTasks::refreshChats()
{
    run("refresh-chats", [this] { return m_messengers->refreshChats(m_messenger); });
}

void MessengerTasks::setSending(bool isOn)
{
    run("sending", [=, this] { return m_messengers->update(m_messenger, isOn); });
}

void MessengerTasks::repair()
{
    run("repair", [this] { return m_messengers->repairBot(m_messenger); });
}

void MessengerTasks::unlink()
{
    run("unlink", [this] { return m_messengers->destroy(m_messenger); });
}

void MessengerTasks::removeChat(qint64 id)
{
    run("remove-" + QString::number(id),
        [=, this] { return m_messengers->destroyChat(m_messenger, id); });
}

QCoro::Task<> MessengerTasks::run(QString task, std::function<QCoro::Task<Outcome>()> ask)
{
    if (isBusy())
        co_return;
    const QPointer self(this);
    const auto messenger = m_messenger;
    m_task = task;
    m_refusal.clear();
    Q_EMIT changed();
    const auto outcome = co_await ask();
    const auto refusal = outcome.isSuccessful || outcome.message.isEmpty()
        ? QString()
        : platformSetupError(outcome.message);
    // The page has gone meanwhile, and this object with it. Its user still has to hear of a
    // refusal: they believe, for instance, that sending is paused.
    if (!self) {
        if (!refusal.isEmpty())
            failedDialog(text("پیام‌رسان %1: ", "%1: ").arg(getPlatformName(messenger))
                + platformSetupDisplayText(refusal));
        co_return;
    }
    m_task.clear();
    m_refusal = refusal;
    Q_EMIT changed();
    if (outcome.isSuccessful)
        Q_EMIT done();
    else if (!m_refusal.isEmpty())
        Q_EMIT refused(m_refusal);
}

}
