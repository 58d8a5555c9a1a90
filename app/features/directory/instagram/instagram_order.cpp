#include "features/directory/instagram/instagram_order.h"

#include "features/platform_data/instagram_presentation.h"

namespace palindorvex::directory {

namespace {

using Instagram = std::shared_ptr<platform::InstagramController>;

/// It goes on when the page has gone.
QCoro::Task<Outcome> outcomeOf(QCoro::Task<bool> work, Instagram instagram)
{
    if (co_await std::move(work))
        co_return Outcome { .isSuccessful = true };
    const auto code = instagram->state().error;
    co_return Outcome { .message
        = code.isEmpty() ? QString() : platform::instagramErrorLabel(code) };
}

}

InstagramOrder::InstagramOrder(QObject* parent)
    : MessengerOrder(parent)
    , m_instagram(Container::current().read(platform::instagramControllerProvider))
{
    setProperty("messenger", "instagram");
    connect(m_instagram.get(), &Controller::changed, this, &MessengerOrder::changed);
}

bool InstagramOrder::isBusy() const
{
    return MessengerOrder::isBusy() || m_instagram->state().loading || m_instagram->state().busy;
}

void InstagramOrder::check()
{
    run("check", [this] { return outcomeOf(m_instagram->load(true), m_instagram); });
}

void InstagramOrder::refreshChats()
{
    run("refresh-chats", [this] { return outcomeOf(m_instagram->load(), m_instagram); });
}

void InstagramOrder::setSending(bool isOn)
{
    run("sending", [=, this] { return outcomeOf(m_instagram->toggle(isOn), m_instagram); });
}

void InstagramOrder::unlink()
{
    run("unlink", [this] { return outcomeOf(m_instagram->unlink(), m_instagram); });
}

void InstagramOrder::removeChat(qint64 id)
{
    run("remove-" + QString::number(id),
        [=, this] { return outcomeOf(m_instagram->remove(id), m_instagram); });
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
        return outcomeOf(m_instagram->options(id, Json { { name, value } }), m_instagram);
    });
}

}
