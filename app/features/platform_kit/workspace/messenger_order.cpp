#include "features/platform_kit/workspace/messenger_order.h"

#include "features/platform_kit/design/setup_texts.h"

#include <QPointer>

namespace palindorvex::platform_kit {

MessengerOrder::MessengerOrder(QObject* parent)
    : QObject(parent)
    , m_messengers(Container::current().read(platform::platformControllerProvider))
{
}

bool MessengerOrder::isRemovingChat() const
{
    return std::ranges::any_of(
        m_messengers->busy(), [](const QString& key) { return key.startsWith("removeChat:"); });
}

QCoro::Task<> MessengerOrder::run(QCoro::Task<Outcome> order)
{
    const QPointer self(this);
    m_isRunning = true;
    Q_EMIT changed();
    const auto outcome = co_await order;
    // Its page has gone.
    if (!self)
        co_return;
    m_isRunning = false;
    Q_EMIT changed();
    if (outcome.isSuccessful)
        Q_EMIT done();
    else if (!outcome.message.isEmpty())
        Q_EMIT refused(platformSetupError(outcome.message));
}

}
