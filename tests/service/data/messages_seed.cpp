#include "service/data/messages.h"
#include "service/data/texts.h"

namespace palindorvex::service {

namespace {

constexpr const char* reasons[] = {
    "ربات از این کانال حذف شده است.",
    "این کاربر ربات را مسدود کرده است.",
    "حجم ویدیو از حد مجاز این پیام‌رسان بیشتر بود.",
    "پیام‌رسان در زمان مقرر پاسخ نداد. دوباره تلاش کنید.",
    "اتصال واتساپ در میانهٔ ارسال قطع شد.",
    "ربات اجازهٔ ارسال پیام در این گروه را ندارد.",
};

struct Poll {
    const char* question;
    std::vector<const char*> options;
    bool multiple;
};
const Poll polls[] = {
    { "کتاب ماه بعد کدام باشد؟", { "کلیله و دمنه", "چهارمقاله", "سفرنامهٔ ناصرخسرو" }, false },
    { "چه روزهایی به فروشگاه سر می‌زنید؟",
        { "شنبه تا چهارشنبه", "پنج‌شنبه", "جمعه‌شب‌ها" }, true },
    { "نشست این هفته حضوری باشد یا آنلاین؟", { "حضوری 🙋", "آنلاین 💻" }, false },
    { "برای بچه‌ها بیشتر چه می‌خرید؟",
        { "داستان مصور", "کتاب کار", "شعر", "علمی", "بازی و سرگرمی", "همه‌اش 😅" }, true },
};

/// Writes the shop's messages. They are the same in every run, but their dates follow the calendar.
class History {
public:
    History(Messages& messages, Messengers& messengers, Media& media)
        : m_messages(messages)
        , m_media(media)
    {
        for (const auto& chat : messengers.chats()) {
            if (isTrue(chat.record, "can_send") && chat.messenger != "instagram")
                m_chats.append(chat.id);
        }
    }
    /// Writes the messages of one chat room, whose ids are below those of the others.
    History(Messages& messages, Media& media, int room, int firstId)
        : m_messages(messages)
        , m_media(media)
        , m_chats(messages.chatsOfRoom(room))
        , m_room(room)
        , m_firstId(firstId)
    {
    }

    json::object& write(int number, const QDateTime& when, const char* kind)
    {
        auto message = content(number);
        message["status"] = kind;
        message["created_at"] = wallClock(when);
        if (m_room)
            message["chat_room_id"] = m_room;
        auto& added = m_room ? m_messages.put(m_firstId + number, std::move(message))
                             : m_messages.add(std::move(message));
        m_messages.setRecipients(added, m_room ? m_chats : recipients(number));
        return added;
    }

    /// Marks the message as delivered. Every ninth message has failed in some of its chats, or in
    /// all of them.
    void settle(json::object& message, int number) const
    {
        const auto failing = [&, chat = 0](const Json&) mutable -> QString {
            ++chat;
            const bool all = number % 27 == 5;
            const bool some = number % 9 == 5 && chat % 3 == 0;
            return all || some ? reasons[std::size_t(number) % std::size(reasons)] : QString();
        };
        for (const auto& delivery : message.at("platform_status").as_array()) {
            if (text(delivery, "status") == "pending")
                Messages::deliver(message, text(delivery, "name"), failing);
        }
    }

private:
    QList<int> recipients(int number) const
    {
        QList<int> chosen;
        const auto count = number % 5 == 0 ? 24 : 2 + number % 7;
        for (int i = 0; i < count; ++i)
            chosen.append(m_chats[(number * 13 + i * 7) % m_chats.size()]);
        return chosen;
    }

    json::object content(int number) const
    {
        const auto caption = captions()[std::size_t(number * 3) % captions().size()];
        switch (number % 20) {
        case 1:
        case 6:
        case 11:
        case 16:
            return attachment("photo", "png", number, caption);
        case 3:
            return album(number, caption);
        case 8:
            return poll(number);
        case 9:
            return attachment("document", "pdf", number, "فهرست قیمت تازه");
        case 2:
            return attachment("video", "avi", number, caption);
        case 13:
            return attachment("voice", "wav", number, "");
        case 14:
            return special(number, caption);
        default:
            return { { "content",
                announcements()[std::size_t(number * 5) % announcements().size()] } };
        }
    }

    json::object attachment(
        const char* type, const char* ending, int number, const char* caption) const
    {
        const auto path = QString("messages/%1-%2.%3").arg(type).arg(number).arg(ending);
        return { { "type", type }, { "content", caption }, { "path", toJsonString(path) },
            { "file_url", toJsonString(m_media.addressOf(path)) },
            { "file_name", toJsonString(path.mid(9)) }, { "file_size", 48000 + number * 1733 } };
    }

    json::object album(int number, const char* caption) const
    {
        json::array items, types, names;
        for (int i = 0; i < 2 + number / 20 % 6; ++i) {
            const auto name = QString("album-%1-%2.png").arg(number).arg(i + 1);
            items.push_back(toJsonString(m_media.addressOf("messages/" + name)));
            types.push_back("photo");
            names.push_back(toJsonString(name));
        }
        return { { "type", "album" }, { "content", caption }, { "album_items", items },
            { "album_item_types", types }, { "album_item_names", names } };
    }

    json::object poll(int number) const
    {
        const auto& [question, options, multiple]
            = polls[std::size_t(number / 20) % std::size(polls)];
        return { { "type", "poll" }, { "content", question },
            { "poll",
                { { "question", question },
                    { "options", json::array(options.begin(), options.end()) },
                    { "multiple", multiple } } } };
    }

    json::object special(int number, const char* caption) const
    {
        switch (number / 20 % 5) {
        case 0:
            return { { "type", "location" }, { "content", "37.28077, 49.58320" },
                { "path", "کتاب‌سرای نارون، شعبهٔ رشت" } };
        case 1:
            return { { "type", "contact" }, { "content", "09121234567" },
                { "path", "پشتیبانی نارون" } };
        case 2:
            return attachment("gif", "png", number, caption);
        case 3:
            return attachment("sticker", "webp", number, "");
        default:
            return attachment("audio", "wav", number, "قسمت تازهٔ پادکست نارون");
        }
    }

    Messages& m_messages;
    Media& m_media;
    QList<int> m_chats;
    int m_room = 0;
    int m_firstId = 0;
};

/// The time at which a message was written: three a day at the shop's opening hours, up to
/// yesterday.
QDateTime written(int number, int count, const QDateTime& now)
{
    const QTime hours[] = { { 10, 10 }, { 14, 35 }, { 19, 5 } };
    return { now.date().addDays(-1 - (count - 1 - number) / 3),
        hours[number % 3].addSecs(number * 7 % 25 * 60) };
}

void change(json::object& message, int number, const QDateTime& when)
{
    if (number % 41 == 12)
        message["edited_at"] = wallClock(when.addSecs(1500));
    if (number % 47 == 22) {
        message["removal_requested"] = true;
        message["removed_at"] = wallClock(when.addSecs(5400));
    }
    if (number % 23 == 9)
        message["reply_to_id"] = message.at("id").as_int64() - 4;
}

void seedHistory(History& history, Messages& messages, const QDateTime& now)
{
    constexpr int count = 321, lastDays = 70;
    int waiting = 0;
    for (int number = 0; number < count; ++number) {
        const auto when = written(number, count, now);
        // A third of the latest messages is scheduled for the coming days, at the shop's usual
        // times.
        if (number > count - lastDays && number % 3 == 1) {
            const auto due = now.date().addDays(1 + ++waiting * 2 / 3);
            auto& message = history.write(number, when, "scheduled");
            messages.schedule(message, { due, waiting % 2 ? QTime(9, 30) : QTime(20, 0) });
            continue;
        }
        const std::string_view kind = number % 6 == 4 ? "auto"
            : number % 11 == 7                        ? "scheduled"
            : number % 37 == 20                       ? "news"
                                                      : "normal";
        auto& message = history.write(number, when, kind.data());
        if (kind == "scheduled") {
            message["send_at"] = wallClock(when.addSecs(3 * 3600));
            message["is_cancelled"] = number % 5 == 2;
        }
        if (!isTrue(message, "is_cancelled"))
            history.settle(message, number);
        change(message, number, when);
    }
}

}

void seedMessages(Messages& messages, Messengers& messengers, Media& media, const QDateTime& now)
{
    History history(messages, messengers, media);
    seedHistory(history, messages, now);
    // This message is still being sent when the customer opens the application.
    messages.send(number(history.write(442, now.addSecs(-20), "normal"), "id"));
}

void seedRoom(
    Messages& messages, Media& media, int room, int firstId, int count, const QDateTime& now)
{
    History history(messages, media, room, firstId);
    for (int number = 0; number < count; ++number) {
        // The last hundred messages are recent, so their files still exist. Some messages follow
        // the one before within a minute.
        const int back = count - number;
        const auto when = (back <= 100 ? now.addSecs(-back * 40 * 60) : written(number, count, now))
                              .addSecs(number % 4 == 3 ? -40 * 60 + 5 : 0);
        auto& message = history.write(number, when, "normal");
        history.settle(message, number);
        change(message, number, when);
    }
}

}
