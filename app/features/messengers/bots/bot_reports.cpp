#include "features/messengers/bots/bot_reports.h"

namespace palindorvex::messengers {

BotReports::BotReports(QObject* parent)
    : QObject(parent)
    , m_messengers(Container::current().read(platform::platformControllerProvider))
{
    connect(m_messengers.get(), &Controller::changed, this, &BotReports::follow);
}

void BotReports::load()
{
    if (!loading().isRunning)
        m_messengers->loadBotLogs(m_messenger);
}

void BotReports::follow()
{
    m_rows.update(m_messengers->state().botLogs.value(m_messenger));
    Q_EMIT changed();
}

}
