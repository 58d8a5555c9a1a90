#include "features/home/page/help_tiles.h"

#include "config/build_settings.h"
#include "core/text/digits.h"
#include "core/text/text.h"

namespace palindorvex::home {

namespace {

QUrl sitePage(const char* path) { return BuildSettings::siteUrl().resolved(QUrl(path)); }

QString videosBody(int count)
{
    return count > 0 ? text("بیش از %1 ویدیو", "%1+ videos").arg(localizedDigits(count))
                     : text("قدم‌به‌قدم یاد بگیر", "Learn step by step");
}

}

QVariantList helpTiles(int videosCount)
{
    const QList<HelpTile> tiles {
        { .title = text("ویدیوهای آموزشی", "Video tutorials"),
            .body = videosBody(videosCount),
            .icon = "play_circle_rounded",
            .address = sitePage("/videos") },
        { .title = text("راهنمای استفاده", "User guide"),
            .body = text("آموزش‌ها و نکته‌ها در بلاگ",
                "Tutorials and tips on the blog"),
            .icon = "menu_book_rounded",
            .address = sitePage("/blog") },
        { .title = text("پشتیبانی", "Support"),
            .body
            = text("تیکت بزن، جوابت رو می‌دیم", "Open a ticket, we'll reply"),
            .icon = "support_agent_rounded",
            .route = "tickets" },
        { .title = text("وضعیت پیام‌رسان‌ها", "Messenger status"),
            .body = text("از قطعی‌ها باخبر شو", "Check for outages"),
            .icon = "monitor_heart_rounded",
            .address = BuildSettings::statusUrl() },
    };
    QVariantList rows;
    for (const auto& tile : tiles)
        rows.append(QVariant::fromValue(tile));
    return rows;
}

}
