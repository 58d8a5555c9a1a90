#include "features/messengers/instagram/instagram_tasks.h"

namespace palindorvex::messengers {

InstagramTasks::InstagramTasks(QObject* parent)
    : MessengerTasks(parent)
    , m_instagram(Container::current().read(platform::instagramControllerProvider))
{
    setProperty("messenger", "instagram");
    connect(m_instagram.get(), &Controller::changed, this, &MessengerTasks::changed);
}

bool InstagramTasks::isBusy() const { return MessengerTasks::isBusy() || m_instagram->isWorking(); }

void InstagramTasks::check()
{
    run("check", [this] { return m_instagram->load(true); });
}

void InstagramTasks::refreshChats()
{
    run("refresh-chats", [this] { return m_instagram->load(); });
}

void InstagramTasks::setSending(bool isOn)
{
    run("sending", [=, this] { return m_instagram->toggle(isOn); });
}

void InstagramTasks::unlink()
{
    run("unlink", [this] { return m_instagram->unlink(); });
}

void InstagramTasks::removeChat(qint64 id)
{
    run("remove-" + QString::number(id), [=, this] { return m_instagram->remove(id); });
}

void InstagramTasks::publish(qint64 id, bool isOn) { setOption(id, "enabled", isOn); }

void InstagramTasks::takeTexts(qint64 id, bool isOn)
{
    setOption(id, "media_only_acknowledged", isOn);
}

void InstagramTasks::setAudience(qint64 id, int audience) { setOption(id, "audience", audience); }

void InstagramTasks::setOption(qint64 id, const char* name, const Json& value)
{
    run("options-" + QString::number(id),
        [=, this] { return m_instagram->options(id, Json { { name, value } }); });
}

}
