#include "features/messengers/instagram/instagram_order.h"

namespace palindorvex::messengers {

InstagramOrder::InstagramOrder(QObject* parent)
    : MessengerOrder(parent)
    , m_instagram(Container::current().read(platform::instagramControllerProvider))
{
    setProperty("messenger", "instagram");
    connect(m_instagram.get(), &Controller::changed, this, &MessengerOrder::changed);
}

bool InstagramOrder::isBusy() const { return MessengerOrder::isBusy() || m_instagram->isWorking(); }

void InstagramOrder::check()
{
    run("check", [this] { return m_instagram->load(true); });
}

void InstagramOrder::refreshChats()
{
    run("refresh-chats", [this] { return m_instagram->load(); });
}

void InstagramOrder::setSending(bool isOn)
{
    run("sending", [=, this] { return m_instagram->toggle(isOn); });
}

void InstagramOrder::unlink()
{
    run("unlink", [this] { return m_instagram->unlink(); });
}

void InstagramOrder::removeChat(qint64 id)
{
    run("remove-" + QString::number(id), [=, this] { return m_instagram->remove(id); });
}

void InstagramOrder::publish(qint64 id, bool isOn) { setOption(id, "enabled", isOn); }

void InstagramOrder::takeTexts(qint64 id, bool isOn)
{
    setOption(id, "media_only_acknowledged", isOn);
}

void InstagramOrder::setAudience(qint64 id, int audience) { setOption(id, "audience", audience); }

void InstagramOrder::setOption(qint64 id, const char* name, const Json& value)
{
    run("options-" + QString::number(id), [=, this] {
        return m_instagram->options(id, Json { { name, value } });
    });
}

}
