#include "features/platform_kit/workspace/messenger_order.h"

#include "features/platform_kit/design/setup_texts.h"

#include <QPointer>

namespace palindorvex::platform_kit {

MessengerOrder::MessengerOrder(QObject* parent)
    : QObject(parent)
    , m_messengers(Container::current().read(platform::platformControllerProvider))
{
    connect(m_messengers.get(), &Controller::changed, this, &MessengerOrder::changed);
}

bool MessengerOrder::isBusy() const
{
    static const QStringList changes {
        "connect:", "check:", "switch:", "replies:", "repair:", "unlink:", "refreshChats:"
    };
    return isRunning() || std::ranges::any_of(changes, [this](const QString& change) {
        return m_messengers->busy().contains(change + m_messenger);
    });
}

void MessengerOrder::check()
{
    run("check", [this] {
        return m_messenger == "whatsapp" ? m_messengers->checkWhatsappConnection()
                                         : m_messengers->refreshChats(m_messenger);
    });
}

void MessengerOrder::refreshChats()
{
    run("refresh-chats", [this] { return m_messengers->refreshChats(m_messenger); });
}

void MessengerOrder::setSending(bool isOn)
{
    run("sending", [=, this] { return m_messengers->update(m_messenger, isOn); });
}

void MessengerOrder::repair()
{
    run("repair", [this] { return m_messengers->repairBot(m_messenger); });
}

void MessengerOrder::unlink()
{
    run("unlink", [this] { return m_messengers->destroy(m_messenger); });
}

void MessengerOrder::removeChat(qint64 id)
{
    run("remove-" + QString::number(id),
        [=, this] { return m_messengers->destroyChat(m_messenger, id); });
}

QCoro::Task<> MessengerOrder::run(QString task, std::function<QCoro::Task<Outcome>()> order)
{
    if (isBusy())
        co_return;
    const QPointer self(this);
    m_task = task;
    m_refusal.clear();
    Q_EMIT changed();
    const auto outcome = co_await order();
    // Its page has gone.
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
