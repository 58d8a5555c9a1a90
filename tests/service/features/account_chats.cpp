/*
 * Lists the chats that exist in a linked messenger account, from which the customer chooses the
 * ones to add. No list is stored: pickable computes title, address, role and limits of each chat
 * from its place, so repeated requests agree with each other, and only "already_added" depends on
 * the account's state. WhatsApp, splus and rubika_plus get their whole list in one answer, after a
 * check that the account is connected. eitaa_account gets pages, linked by a cursor.
 */
#include "service/account.h"

#include <span>

namespace palindorvex::service {

namespace {

constexpr const char* groups[] = { "خانوادهٔ احمدی 🏡", "همسایه‌های کوچهٔ بهار",
    "هم‌کلاسی‌های دبیرستان", "کوه‌نوردی جمعه‌ها ⛰️",
    "والدین کلاس سوم", "کتاب‌فروشان گیلان", "نمایشگاه کتاب ۱۴۰۴", "پخش و توزیع",
    "ویراستاران آزاد", "شعرخوانی دوشنبه‌ها" };
constexpr const char* channels[]
    = { "تازه‌های نشر", "یک فنجان شعر ☕️", "خبر کتاب", "داستان شب", "بازار کاغذ",
          "آموزش خوش‌نویسی", "Book Daily", "معرفی فیلم و کتاب" };
constexpr const char* people[] = { "مامان ❤️", "آقای کریمی (چاپخانه)", "سارا موسوی", "پیک موتوری",
    "دکتر نوری", "رضا همکار", "Ali Karimi", "خانم صادقی، مدرسهٔ مهر", "لیلا خواهرم" };

/// The groups of one WhatsApp community.
struct CommunityChat {
    // pickable compares this text: "community" makes a chat closed and not selectable, and
    // "announcements" makes it notify all members.
    const char* role;
    const char* title;
};
constexpr CommunityChat community[]
    = { { "community", "انجمن کتاب‌خوانان گیلان 📚" },
          { "announcements", "اطلاعیه‌های انجمن کتاب‌خوانان" },
          { "general", "گفتگوی آزاد کتاب‌خوانان" },
          { "group", "حلقهٔ شاهنامه‌خوانی" } };

/// The community's chat at this place in the list of WhatsApp's groups; null for all other chats.
const CommunityChat* communityChat(const QString& messenger, const QString& type, int place)
{
    // The community takes places 2 to 5 of WhatsApp's groups: place 2 is the community itself and
    // place 5 its last group. The ordinary names for those places are then left out in the first
    // round.
    const int first = 2;
    const bool isPart = messenger == "whatsapp" && type == "group" && place >= first
        && place < first + int(std::size(community));
    return isPart ? &community[place - first] : nullptr;
}

/// The chat's address on its messenger.
QString addressOf(const QString& messenger, const QString& type, int place)
{
    // The third group of splus, at place 2, becomes "group-5102@splus".
    if (messenger != "whatsapp")
        return QString("%1-%2@%3").arg(type).arg(5100 + place).arg(messenger);
    if (type == "private")
        return QString("98912%1@s.whatsapp.net").arg(5550100 + 37 * place);
    // The base number does not fit in 32 bits, so the sum is made in a wider type. The step per
    // place keeps the addresses apart.
    return QString("120363%1@%2")
        .arg(25004417200 + 811 * place)
        .arg(type == "group" ? "g.us" : "newsletter");
}

std::span<const char* const> titles(const QString& type)
{
    if (type == "group")
        return groups;
    if (type == "channel")
        return channels;
    // Any type other than "group" and "channel" gets the names of people, also an empty one.
    return people;
}

/// Every chat of this type in the linked account itself, from which the customer chooses.
json::array pickable(const Account& account, const QString& messenger, const QString& type,
    int count, const QString& search)
{
    json::array chats;
    const auto names = titles(type);
    for (int i = 0; i < count; ++i) {
        // Names repeat with a number once they run out. With ten group names, place 13 is in round
        // 1 and gets the fourth name followed by 2.
        const auto round = i / int(names.size());
        const auto* part = communityChat(messenger, type, i);
        const auto title = part ? QString::fromUtf8(part->title)
                                : QString::fromUtf8(names[std::size_t(i) % names.size()])
                + (round ? " " + QString::number(round + 1) : QString());
        // An empty search is contained in every title and so filters nothing. Skipped chats still
        // use up their place, so a search does not change the address or role of those that
        // remain.
        if (!title.contains(search, Qt::CaseInsensitive))
            continue;
        const auto value = addressOf(messenger, type, i);
        // Compares messenger and address, not the title, since an address identifies the chat only
        // within its messenger.
        const auto isAdded = std::ranges::any_of(account.messengers.chats(), [&](const Chat& chat) {
            return chat.messenger == messenger && text(chat.record, "value") == value;
        });
        const auto communityRole = part ? QString(part->role) : QString();
        const auto isCommunity = communityRole == "community";
        // Places 5, 12, 19 and so on are closed to ordinary members, as is the community itself;
        // private chats never are.
        const auto isClosed = isCommunity || (type != "private" && i % 7 == 5);
        chats.push_back({ { "jid", toJsonString(value) }, { "title", toJsonString(title) },
            { "type", toJsonString(type) },
            { "members_count", type == "private" ? Json() : Json(12 + i * 131 % 9000) },
            { "is_admin", type != "private" && i % 3 == 0 },
            { "role",
                type == "private" ? "contact"
                    : i % 3       ? "member"
                                  : "admin" },
            { "announce", isClosed }, { "can_send", !isClosed }, { "can_receive", true },
            { "cannot_send_reason_code", isClosed ? Json("announce_only") : Json() },
            { "cannot_send_reason",
                isClosed
                    ? Json(
                          "فقط مدیران این چت می‌توانند پیام بفرستند.")
                    : Json() },
            { "already_added", isAdded }, { "community_role", orNull(communityRole) },
            { "selectable", !isCommunity },
            { "notifies_all_members", communityRole == "announcements" } });
    }
    return chats;
}

/// One page of the chats, with the cursor of the next one.
Answer pageOf(const json::array& chats, int from)
{
    constexpr int size = 20;
    const auto end = std::min(from + size, int(chats.size()));
    const auto hasMore = end < int(chats.size());
    // For 54 chats the pages start at 0, 20 and 40, with the cursors "after-20", "after-40" and
    // then null. A start beyond the end is limited to it and gives an empty, complete page instead
    // of an invalid range.
    return done("چت‌ها دریافت شد.",
        Json { { "items", json::array(chats.begin() + std::min(from, end), chats.begin() + end) },
            { "has_more", hasMore },
            { "next_cursor", hasMore ? Json("after-" + std::to_string(end)) : Json() },
            { "complete", !hasMore } });
}

}

void serveAccountChats(Account& account)
{
    const auto list = [&account](const QString& messenger, const QString& type,
                          const Request& request) -> Answer {
        // The result of find is used directly, so only messengers known to the account may be
        // passed; the routes below use fixed names.
        if (!account.messengers.find(messenger)->isConnected())
            return refused(422, "این حساب وصل نیست. دوباره وارد شوید.");
        return done("چت‌ها دریافت شد.",
            pickable(account, messenger, type, 34, request.value("search")));
    };
    for (const QString type : { "private", "group", "channel" }) {
        // Captures by value, because the loop variable and "list" are gone when a request arrives.
        // The copy of "list" still refers to the same Account.
        account.router.on("GET /api/v1/chats/" + type,
            [=](const Request& request) { return list("whatsapp", type, request); });
    }
    for (const QString messenger : { "splus", "rubika_plus" }) {
        account.router.on("GET /api/v1/chats/" + messenger, [=](const Request& request) {
            return list(messenger, request.value("type"), request);
        });
    }
    account.router.on("GET /api/v1/chats/eitaa_account", [&account](const Request& request) {
        // Takes the digits after the last hyphen, so "after-20" starts at 20 and an empty cursor
        // at 0. The position counts within the filtered list, so the following pages need the same
        // type and search.
        return pageOf(
            pickable(account, "eitaa_account", request.value("type"), 54, request.value("search")),
            request.value("cursor").section('-', -1).toInt());
    });
}

}
