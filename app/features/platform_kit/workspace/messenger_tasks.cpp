#include "features/platform_kit/workspace/messenger_tasks.h"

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
    m_task = task;
    m_refusal.clear();
    Q_EMIT changed();
    const auto outcome = co_await ask();
    // The page has gone meanwhile, and this object with it.
    if (!self)
        co_return;
    m_task.clear();
    if (!outcome.isSuccessful && !outcome.message.isEmpty())
        m_refusal = platformSetupError(outcome.message);
    Q_EMIT changed();
    if (outcome.isSuccessful)
        Q_EMIT done();
    else if (!m_refusal.isEmpty())
        Q_EMIT refused(m_refusal);
}

}
