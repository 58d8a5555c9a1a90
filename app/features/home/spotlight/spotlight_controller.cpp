#include "features/home/spotlight/spotlight_controller.h"

#include "core/router/router.h"
#include "core/text/text.h"

#include <algorithm>

namespace palindorvex::home {

namespace {

struct Introduction {
    /// The key under which it is remembered that the user has seen this introduction.
    QString seenKey;
    QString route;
    QString title;
    QString body;
    QString action;
};

Introduction introduction(SpotlightController::Spotlight spotlight)
{
    switch (spotlight) {
    case SpotlightController::AutoReply:
        return { "spotlight_auto_reply", "autoReplies", text("پاسخ خودکار", "Auto replies"),
            text(
                "به چت‌های خصوصی واتساپ و دایرکت و کامنت‌های اینستاگرام خودکار جواب بده، حتی وقتی آنلاین نیستی.",
                "Answer WhatsApp private chats and Instagram DMs and comments automatically, even when you are offline."),
            text("ساختن اولین پاسخ", "Create your first reply") };
    case SpotlightController::News:
        return { "spotlight_news", "news",
            text("کوروان: خبرها خودشون میان", "News alerts: the news comes to you"),
            text(
                "کلیدواژه‌هات رو بگو؛ هر خبر تازه‌ای که اون‌ها رو داشته باشه، چند دقیقه بعد خودکار توی کانالت منتشر می‌شه.",
                "Tell us your keywords; every fresh story with them is posted to your channel a few minutes later, on its own."),
            text("امتحانش کن", "Try it") };
    case SpotlightController::Instagram:
        return { "spotlight_instagram", "instagram",
            text("اینستاگرام هم اضافه شد", "Instagram is here"),
            text(
                "پست، استوری و ریلز رو همراه بقیه‌ی پیام‌رسان‌ها، با یه بار ارسال از همین‌جا منتشر کن.",
                "Publish posts, stories and reels along with your other messengers, in one send from here."),
            text("وصل کردن اینستاگرام", "Connect Instagram") };
    case SpotlightController::MultiAutosend:
        return { "spotlight_multi_autosend", "autosend",
            text("حالا چند ارسال خودکار داری", "Several auto-sends now"),
            text(
                "برای هر کانال یه مسیر جدا بساز؛ هر کدوم با چت‌های منبع و تنظیمات خودش.",
                "Give each channel its own route, with its own source chats and settings."),
            text("دیدن ارسال خودکار", "Open auto-send") };
    case SpotlightController::None:
        break;
    }
    return {};
}

bool isConnected(const platform::IndexPlatform& platform)
{
    return platform.connection && platform.connection->connected;
}

bool canReply(const platform::IndexPlatform& platform)
{
    return (platform.name == "instagram" || platform.name == "whatsapp") && isConnected(platform);
}

}

SpotlightController::SpotlightController(Container& container)
    : m_feed(container.read(dashboardFeedProvider))
    , m_account(container.read(account::baseControllerProvider))
    , m_features(container.read(newFeaturesProvider))
    , m_news(container.read(news::newsIntroProvider))
{
    for (const auto* input : std::initializer_list<Controller*> {
             m_feed.get(), m_account.get(), m_features.get(), m_news.get() })
        connect(input, &Controller::changed, this, &SpotlightController::choose);
    choose();
}

void SpotlightController::onReset()
{
    m_isClosed = false;
    m_spotlight = None;
}

void SpotlightController::choose()
{
    const auto chosen = suitable();
    if (std::exchange(m_spotlight, chosen) == chosen)
        return;
    if (chosen != None)
        m_last = chosen;
    touch();
}

SpotlightController::Spotlight SpotlightController::suitable() const
{
    const auto& feed = m_feed->feed();
    if (m_isClosed || !feed || feed->first<SetupBlock>())
        return None;
    for (const auto spotlight : { AutoReply, News, Instagram, MultiAutosend }) {
        if (m_features->isNew(introduction(spotlight).seenKey) && fits(spotlight))
            return spotlight;
    }
    return None;
}

bool SpotlightController::fits(Spotlight spotlight) const
{
    const auto& account = m_account->state();
    const auto* instagram = platform::findRow(account.platforms, "instagram");
    const auto* autoSend = m_feed->feed()->first<AutoSendBlock>();
    switch (spotlight) {
    case AutoReply:
        return m_features->isNew("auto_reply") && std::ranges::any_of(account.platforms, canReply);
    case News:
        return account.newsAvailable && !m_news->isVisited();
    case Instagram:
        return instagram && !instagram->isSending() && !isConnected(*instagram);
    case MultiAutosend:
        return autoSend && autoSend->configured && autoSend->count < 2
            && m_features->isNew("multi_autosend");
    case None:
        break;
    }
    return false;
}

QString SpotlightController::title() const { return introduction(m_last).title; }

QString SpotlightController::body() const { return introduction(m_last).body; }

QString SpotlightController::action() const { return introduction(m_last).action; }

void SpotlightController::open()
{
    const auto route = introduction(m_spotlight).route;
    close();
    Container::current().read(goRouterProvider)->goNamed(route);
}

void SpotlightController::close()
{
    m_isClosed = true;
    m_features->markSeen(introduction(m_spotlight).seenKey);
    choose();
}

}
