/*
 * Builds the home page as a list of blocks, each with a type, an area and its data. An account
 * without messages gets the first steps; any other gets the daily page, whose tone depends on how
 * many messengers need action. Everything is computed anew for each request from the account's
 * messengers and messages, and the page object keeps no state of its own. Due messages are sent
 * before the page is built, so that they count as sent rather than waiting.
 */
#include "service/account.h"

namespace palindorvex::service {

namespace {

// The limit for recent messages. The list of upcoming ones shows one fewer.
constexpr qsizetype mostItems = 4;

// The id is the type with "-1" after it, so ids stay unique only while a page has no more than one
// block of each type.
json::object block(const char* type, const char* area, json::object data)
{
    return { { "id", std::string(type) + "-1" }, { "type", type }, { "area", area },
        { "data", std::move(data) } };
}

json::object link(const char* label, const char* route)
{
    return { { "label", label }, { "route", route } };
}

// A messenger that was never connected has no value in sending and needs no action, whatever its
// condition. One that is paused has the value false, which still counts as connected here.
bool needsAction(const Messenger& messenger)
{
    static const QStringList actions { "auth_required", "token_revoked", "logged_out",
        "unauthenticated", "action_required", "session_removed" };
    return messenger.sending && actions.contains(messenger.condition);
}

// Call this only for a messenger whose sending has a value, because the last line reads it. The
// order sets the priority: a paused messenger that was logged out gives "action", not "paused".
const char* stateOf(const Messenger& messenger)
{
    if (needsAction(messenger))
        return "action";
    if (messenger.condition == "service_unavailable")
        return "unavailable";
    return *messenger.sending ? "ok" : "paused";
}

// A message that was cancelled may still have can_cancel set, so both flags are needed.
bool isWaiting(const json::object& message)
{
    return isTrue(message, "can_cancel") && !isTrue(message, "is_cancelled");
}

/// The state of a message on each messenger to which it is sent.
json::array deliveries(const json::object& message)
{
    json::array deliveries;
    for (const auto& delivery : message.at("platform_status").as_array()) {
        const auto status = text(delivery, "status");
        // Messengers that were left out of the message or turned off are dropped, so the result
        // lists only those where something was to be sent.
        if (status != "not_selected" && status != "off")
            deliveries.push_back(
                { { "name", delivery.at("name") }, { "status", toJsonString(status) } });
    }
    return deliveries;
}

Json preview(const json::object& message)
{
    // Line breaks and repeated spaces become single spaces, and then the style marks go:
    // "**Sale**" followed by a line break and "today" becomes "Sale today". The text is cut to 90
    // characters last, so the marks don't count towards the length.
    const auto words = text(message, "content").simplified().remove("**").remove("__").remove("~~");
    return toJsonString(words.isEmpty() ? "پیام بدون متن" : words.left(90));
}

/// The data of a customer's home page.
class Dashboard {
public:
    explicit Dashboard(Account& account)
        : m_account(account)
    {
    }

    json::object feed() const
    {
        // Only messages decide this. An account with messengers and chats but no message still
        // sees the first steps, with those steps marked as done.
        const auto isNew = m_account.messages.list().empty();
        return { { "version", 1 }, { "refresh_after", 60 },
            { "blocks", isNew ? firstSteps() : daily() } };
    }

private:
    json::array firstSteps() const
    {
        const auto& messengers = m_account.messengers;
        // Having a value is enough, so a paused messenger also completes this step.
        const auto isConnected = std::ranges::any_of(messengers.all(),
            [](const Messenger& messenger) { return messenger.sending.has_value(); });
        return {
            block("hero", "top",
                { { "action", "connect_first" }, { "tone", "brand" },
                    { "title",
                        "خوش اومدی! از یه پیام‌رسان شروع کنیم" },
                    { "body",
                        "وصل‌کردنش کمتر از ۲ دقیقه طول می‌کشه." },
                    { "cta", link("اتصال پیام‌رسان", "/platforms") },
                    { "secondary",
                        { { "label", "ویدیوی راهنما" },
                            { "url", toJsonString(m_account.media.addressOf("videos")) } } } }),
            block("setup", "top",
                { { "platform_connected", isConnected },
                    { "has_chats", !messengers.chats().empty() }, { "has_messages", false } }),
            block("activity", "main", {}),
            block("health", "side", { { "platforms", health() }, { "incidents", json::array() } }),
            block("quota", "side", quota(0)),
        };
    }

    json::array daily() const
    {
        const auto& messengers = m_account.messengers.all();
        const auto broken = std::ranges::count_if(messengers, needsAction);
        // A single broken messenger doesn't change the page's main block; it shows up only as
        // "action" in the health rows. From two on, the page asks the customer to reconnect, drops
        // the notice, reports an incident and shows automatic sending as off.
        const bool isTroubled = broken > 1;
        json::array blocks { isTroubled ? reconnect(int(broken)) : writeSomething() };
        if (!isTroubled)
            blocks.push_back(block("notice", "top",
                { { "tone", "info" }, { "icon", "gift" }, { "title", "تعطیلات نزدیکه" },
                    { "body",
                        "پیام‌های روزهای تعطیل رو از حالا زمان‌بندی کن تا سر وقت برسن." },
                    { "cta", link("زمان‌بندی پیام", "/messages/send") },
                    { "dismissible", true }, { "dismiss_key", "holidays" } }));
        blocks.push_back(block("activity", "main", {}));
        blocks.push_back(block("delivery", "main", delivery()));
        blocks.push_back(
            block("recent", "main", { { "items", recent() }, { "more_route", "/messages" } }));
        blocks.push_back(block("health", "side",
            { { "platforms", health() }, { "incidents", incidents(isTroubled) } }));
        blocks.push_back(block("upcoming", "main", upcoming()));
        // A troubled page shows the daily quota as used up: 50 of 50 leaves 0, while 18 leaves 32.
        blocks.push_back(block("quota", "side", quota(isTroubled ? 50 : 18)));
        blocks.push_back(block("auto_send", "side", autoSend(!isTroubled)));
        blocks.push_back(block("support", "side",
            { { "unread", 1 },
                { "items", { { { "id", 17 }, { "subject", "اتصال دوبارهٔ حساب روبیکا" } } } } }));
        return blocks;
    }

    static json::object writeSomething()
    {
        return block("hero", "top",
            { { "action", "send" }, { "tone", "brand" },
                { "title", "امروز چی می‌فرستیم؟" },
                { "body",
                    "یه بار بنویس؛ همه‌ی کانال‌ها و گروه‌هات با هم می‌گیرنش." },
                { "cta", link("نوشتن پیام", "/messages/send") },
                { "secondary",
                    link("پیام‌های زمان‌بندی‌شده",
                        "/scheduled-messages") } });
    }

    static json::object reconnect(int count)
    {
        const auto title = QString(
            "%1 پیام‌رسان قطع شده و پیام‌هات بهشون نمی‌رسه")
                               .arg(count);
        return block("hero", "top",
            { { "action", "reconnect" }, { "tone", "danger" }, { "title", toJsonString(title) },
                { "body",
                    "دوباره وصلشون کن تا ارسال‌های زمان‌بندی‌شده‌ی امروز جا نمونن." },
                { "cta", link("اتصال مجدد", "/platforms") } });
    }

    json::array health() const
    {
        json::array rows;
        for (const auto& messenger : m_account.messengers.all()) {
            // Skips messengers that aren't connected, which also keeps the rule that stateOf needs
            // a value in sending.
            if (messenger.sending)
                rows.push_back({ { "name", toJsonString(messenger.name) },
                    { "state", stateOf(messenger) },
                    { "reason", orNull(reasonOf(messenger.condition)) },
                    { "service", messenger.condition == "service_unavailable" ? "down" : "ok" } });
        }
        return rows;
    }

    static json::array incidents(bool isTroubled)
    {
        if (!isTroubled)
            return {};
        return {
            { { "platform", nullptr },
                { "text",
                    "اینترنت بین‌الملل ناپایداره؛ ارسال به بعضی پیام‌رسان‌ها دیرتر انجام می‌شه." } }
        };
    }

    // The scheduled figure depends only on whether anything was used: 17 of 20, leaving 3, or 0 of
    // 20.
    static json::object quota(int used)
    {
        const auto item = [](const char* key, int used, int limit) {
            // A negative limit gives 0 remaining, where the subtraction would give a negative
            // number.
            return json::object { { "key", key }, { "used", used }, { "limit", limit },
                { "remaining", limit < 0 ? 0 : limit - used } };
        };
        return { { "resets", "daily" },
            { "items",
                { item("normal", used, 50), item("scheduled", used ? 17 : 0, 20),
                    item("auto", 0, -1) } } };
    }

    json::object delivery() const
    {
        const auto today = m_account.clock.now().date();
        std::map<QDate, std::pair<int, int>> days;
        // Fills in today and the six days before it, so a day without messages still gets a row
        // with zeros. The keys also act as the filter below: a message from an earlier day finds
        // no entry and is skipped.
        for (int day = 6; day >= 0; --day)
            days[today.addDays(-day)] = {};
        std::map<QString, int> reasons;
        for (const auto* message : m_account.messages.list()) {
            const auto day = days.find(fromWallClock(text(*message, "created_at")).date());
            // A waiting message has no outcome yet, so it would distort the totals.
            if (day != days.end() && !isWaiting(*message))
                count(*message, day->second, reasons);
        }
        return summary(days, reasons);
    }

    // Counts deliveries, not messages: one message that reached two messengers and failed on a
    // third adds 2 to sent and 1 to failed.
    static void count(
        const json::object& message, std::pair<int, int>& day, std::map<QString, int>& reasons)
    {
        for (const auto& delivery : message.at("platform_status").as_array()) {
            const auto status = text(delivery, "status");
            // Each comparison adds 0 or 1. A delivery that reached only some of its chats counts
            // as one sent and none failed, but its failures still go into the reasons below.
            day.first += status == "success" || status == "some";
            day.second += status == "failed";
            for (const auto& failure : delivery.at("failures").as_array())
                ++reasons[text(failure, "failure_reason")];
        }
    }

    // Adds up the days and turns them into rows. The map is ordered by date, so the rows run from
    // the oldest day to today.
    static json::object summary(
        const std::map<QDate, std::pair<int, int>>& days, const std::map<QString, int>& reasons)
    {
        int sent = 0;
        int failed = 0;
        json::array rows;
        for (const auto& [date, counts] : days) {
            sent += counts.first;
            failed += counts.second;
            rows.push_back({ { "date", toJsonString(date.toString(Qt::ISODate)) },
                { "label", toJsonString(toSolarHijri(date, '/')) }, { "sent", counts.first },
                { "failed", counts.second } });
        }
        json::array failures;
        // A reason is marked as retryable when it occurred more than once; its text plays no part.
        for (const auto& [reason, times] : reasons)
            failures.push_back({ { "reason", toJsonString(reason) }, { "count", times },
                { "retryable", times > 1 } });
        // The rate is a whole percentage, rounded down: 7 sent and 2 failed give 700 / 9 = 77.
        // With no deliveries it is null, which avoids a division by zero and tells "nothing sent"
        // apart from "everything failed".
        const auto total = sent + failed;
        return { { "days", rows }, { "sent", sent }, { "failed", failed },
            { "rate", total ? Json(100 * sent / total) : Json() }, { "top_failures", failures } };
    }

    json::array recent() const
    {
        json::array items;
        for (const auto* message : m_account.messages.list()) {
            // Takes the first four messages that aren't waiting, in the order of the account's
            // list. Waiting ones are left to the upcoming block and use up no place here.
            if (isWaiting(*message) || items.size() == mostItems)
                continue;
            items.push_back({ { "id", message->at("id") }, { "preview", preview(*message) },
                { "type", message->at("type") }, { "kind", message->at("status") },
                { "created_at", message->at("created_at") }, { "platforms", deliveries(*message) },
                { "route",
                    toJsonString("/messages/" + QString::number(number(*message, "id"))) } });
        }
        return items;
    }

    json::object upcoming() const
    {
        // Sorts the waiting messages by the text of send_at and keeps several with the same time,
        // which a plain map would drop. The order is that of time only while the text starts with
        // the largest unit and has a fixed width.
        std::multimap<QString, const json::object*> waiting;
        for (const auto* message : m_account.messages.list()) {
            if (isWaiting(*message))
                waiting.emplace(text(*message, "send_at"), message);
        }
        json::array items;
        for (const auto& [time, message] : waiting) {
            // Only the earliest three are listed, but the total covers all: with five waiting
            // messages the block says 5 and shows 3.
            if (items.size() < mostItems - 1)
                items.push_back(planned(*message));
        }
        return { { "total", int(waiting.size()) }, { "items", items },
            { "more_route", "/scheduled-messages" } };
    }

    // Chats are grouped by messenger in the message, so their number is a sum: groups of 2 and 3
    // give two platforms and 5 chats.
    static json::object planned(const json::object& message)
    {
        json::array messengers;
        int chats = 0;
        for (const auto& group : message.at("chats").as_array()) {
            messengers.push_back(group.at("name"));
            chats += int(group.at("chats").as_array().size());
        }
        return { { "id", message.at("id") }, { "preview", preview(message) },
            { "send_at", message.at("send_at") }, { "platforms", messengers }, { "chats", chats } };
    }

    // The fields at the top repeat the first item for its source and number of targets, so change
    // both together. The flag switches that item and today's count; the second item is off in
    // either case.
    static json::object autoSend(bool isOn)
    {
        const json::object source { { "title", "کتاب‌سرای نارون" },
            { "platform", "telegram" } };
        const json::object second { { "title", "تازه‌های نشر" },
            { "platform", "bale" } };
        return { { "configured", true }, { "enabled", isOn }, { "source", source },
            { "targets", 5 }, { "today", isOn ? 7 : 0 }, { "route", "/autosend" }, { "count", 2 },
            { "items",
                { { { "id", 1 }, { "enabled", isOn }, { "source", source }, { "sources", 1 },
                      { "targets", 5 } },
                    { { "id", 2 }, { "enabled", false }, { "source", second }, { "sources", 3 },
                        { "targets", 2 } } } } };
    }

    Account& m_account;
};

}

void serveDashboard(Account& account)
{
    account.router.on("GET /api/v1/me/dashboard", [&account](const Request&) {
        // This must run before the page is built. Otherwise a message whose time has passed would
        // still be listed as upcoming and be missing from the recent ones and the delivery
        // figures.
        account.messages.sendDue();
        return done("خانه آماده است.", Dashboard(account).feed());
    });
}

}
