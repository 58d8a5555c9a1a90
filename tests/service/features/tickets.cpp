#include "service/account.h"

namespace palindorvex::service {

namespace {

struct Message {
    bool isUsers;
    const char* text;
    const char* attachment = nullptr;
};

struct Ticket {
    int id;
    const char* subject;
    const char* category;
    const char* status;
    int unread;
    int hoursAgo;
    std::vector<Message> messages;
};

const std::vector<Ticket>& known()
{
    static const std::vector<Ticket> tickets {
        { 21, "آلبوم به ایتا نمی‌رسد", "bug_error", "open", 0, 2,
            { { true,
                "سلام، آلبوم‌های بیشتر از پنج عکس به کانال ایتای ما نمی‌رسند، ولی در بله و تلگرام درست می‌روند. عکس خطا را پیوست کردم.",
                "خطای ارسال آلبوم.png" } } },
        { 17, "اتصال دوبارهٔ حساب روبیکا", "platform_issue", "answered", 1, 26,
            { { true,
                  "حساب روبیکای ما از دیشب قطع شده. چت‌ها را باید دوباره اضافه کنم؟" },
                { false,
                    "سلام، وقت بخیر 🌿\nنه، چت‌ها سر جایشان هستند. در صفحهٔ روبیکا «اتصال مجدد» را بزنید و با همان شماره وارد شوید. راهنمای تصویری را هم پیوست کردم.",
                    "راهنمای اتصال مجدد.pdf" } } },
        { 12, "فاکتور رسمی برای اشتراک سالانه", "payment", "closed", 0, 400,
            { { true, "برای اشتراک سالانه فاکتور رسمی لازم داریم." },
                { false,
                    "فاکتور را پیوست کردیم. اگر اصلاحی لازم بود، همین‌جا بنویسید.",
                    "فاکتور.pdf" },
                { true, "رسید، ممنون از پیگیری‌تان." } } },
        { 9, "Scheduled posts on Nowruz", "general_question", "closed", 0, 1900,
            { { true, "Do scheduled messages go out on public holidays too?" },
                { false, "Yes, they go out at the time you set, every day of the year." } } },
    };
    return tickets;
}

/// The time in Tehran, in the form "1403/05/12 14:30".
Json stamp(const QDateTime& time)
{
    const auto there = time.toOffsetFromUtc(12600);
    return toJsonString(toSolarHijri(there.date(), '/') + there.toString(" HH:mm"));
}

/// The user's tickets, newest first.
class Tickets {
public:
    explicit Tickets(Account& account)
        : m_account(account)
    {
        if (!account.established)
            return;
        for (const auto& ticket : known())
            m_tickets.push_back(seeded(ticket));
    }

    json::object* find(int id)
    {
        const auto found = std::ranges::find_if(
            m_tickets, [id](const json::object& ticket) { return number(ticket, "id") == id; });
        return found == m_tickets.end() ? nullptr : &*found;
    }

    json::array list() const
    {
        json::array rows;
        for (const auto& ticket : m_tickets)
            rows.push_back(row(ticket));
        return rows;
    }

    static json::object row(const json::object& ticket)
    {
        auto row = ticket;
        row["last_message"] = ticket.at("messages").as_array().back().at("message");
        row.erase("messages");
        return row;
    }

    Json open(const Request& request)
    {
        const auto form = request.form();
        const auto text = [&](const char* field) {
            return toJsonString(QString::fromUtf8(form.value(field).value));
        };
        m_tickets.insert(m_tickets.begin(),
            { { "id", ++m_lastTicket }, { "subject", text("subject") },
                { "category", text("category") }, { "status", "open" }, { "unread_count", 0 },
                { "created_at", stamp(now()) }, { "last_replied_at", nullptr },
                { "messages", json::array() } });
        write(m_tickets.front(), request);
        return row(m_tickets.front());
    }

    /// Adds the message and the files of a submitted form to the ticket.
    json::object write(json::object& ticket, const Request& request)
    {
        const auto form = request.form();
        json::array attachments;
        const auto files = form.values("attachments[]");
        for (auto file = files.rbegin(); file != files.rend(); ++file) {
            const auto stored
                = m_account.media.store("tickets", file->fileName, file->contentType, file->value);
            attachments.push_back(attachment(file->fileName, stored.path, file->value.size()));
        }
        const json::object message { { "id", ++m_lastMessage }, { "sender_type", "user" },
            { "message", toJsonString(QString::fromUtf8(form.value("message").value)) },
            { "created_at", stamp(now()) }, { "attachments", attachments } };
        ticket["messages"].as_array().push_back(message);
        return message;
    }

private:
    QDateTime now() const { return m_account.clock.now(); }

    json::object attachment(const QString& name, const QString& path, qint64 size)
    {
        return { { "id", ++m_lastAttachment }, { "original_name", toJsonString(name) },
            { "size", toJsonString(QString("%1 کیلوبایت").arg(std::max<qint64>(1, size / 1024))) },
            { "url", toJsonString(m_account.media.addressOf(path)) } };
    }

    json::object seeded(const Ticket& ticket)
    {
        auto time = now().addSecs(-3600 * ticket.hoursAgo);
        const auto opened = time;
        json::array messages;
        for (const auto& message : ticket.messages) {
            json::array attachments;
            if (const auto name = QString::fromUtf8(message.attachment); !name.isEmpty())
                attachments.push_back(attachment(name,
                    QString("tickets/%1.%2").arg(ticket.id).arg(name.section('.', -1)), 245'760));
            messages.push_back({ { "id", ++m_lastMessage },
                { "sender_type", message.isUsers ? "user" : "admin" }, { "message", message.text },
                { "created_at", stamp(time) }, { "attachments", attachments } });
            time = time.addSecs(2700);
        }
        return { { "id", ticket.id }, { "subject", ticket.subject },
            { "category", ticket.category }, { "status", ticket.status },
            { "unread_count", ticket.unread }, { "created_at", stamp(opened) },
            { "last_replied_at", messages.size() > 1 ? messages.back().at("created_at") : Json() },
            { "messages", messages } };
    }

    Account& m_account;
    std::vector<json::object> m_tickets;
    int m_lastTicket = 21;
    int m_lastMessage = 300;
    int m_lastAttachment = 80;
};

Answer questions()
{
    constexpr std::pair<const char*, const char*> answers[] = {
        { "هر پیام را به چند چت می‌توانم بفرستم؟",
            "<p>محدودیتی ندارد. همهٔ چت‌های همهٔ پیام‌رسان‌های متصل را می‌توانید <b>یک‌جا</b> انتخاب کنید.</p>" },
        { "فایل‌هایم چقدر نگه داشته می‌شوند؟",
            "<p>فایل‌های پیوست <b>سه روز</b> پس از ارسال پاک می‌شوند؛ متن پیام در تاریخچه می‌ماند.</p>" },
        { "چرا پیام من به یکی از چت‌ها نرسید؟",
            "<p>در <i>تاریخچهٔ پیام‌ها</i> پیام را باز کنید؛ دلیل هر چت کنارش نوشته شده است:</p><ul><li>ربات مدیر چت نیست</li><li>اتصال پیام‌رسان قطع است</li><li>فایل بزرگ‌تر از حد مجاز است</li></ul>" },
        { "چطور اشتراکم را تمدید کنم؟",
            "<p>از <a href=\"https://palindorvex.example/pricing\">صفحهٔ اشتراک</a>، هر زمان که بخواهید.</p>" },
    };
    json::array rows;
    for (const auto& [question, answer] : answers)
        rows.push_back(
            { { "id", int(rows.size()) + 1 }, { "question", question }, { "answer", answer } });
    return done("پرسش‌های پرتکرار دریافت شد.", rows);
}

bool hasText(const Request& request, const char* field)
{
    return !request.form().value(field).value.trimmed().isEmpty();
}

}

void serveTickets(Account& account)
{
    const auto tickets = std::make_shared<Tickets>(account);
    const auto onTicket = [&account, tickets](const QString& route, auto action) {
        account.router.on(route, [tickets, action](const Request& request) {
            auto* ticket = tickets->find(request.id());
            return ticket ? action(*ticket, request) : refused(404, "این تیکت پیدا نشد.");
        });
    };

    account.router.on("GET /api/v1/tickets", [tickets](const Request&) {
        return done("تیکت‌ها دریافت شد.", tickets->list());
    });
    account.router.on("POST /api/v1/tickets", [tickets](const Request& request) {
        if (!hasText(request, "subject") || !hasText(request, "message"))
            return refused(422, "موضوع و متن تیکت را بنویسید.");
        return done("تیکت شما ثبت شد. به‌زودی پاسخ می‌دهیم.",
            tickets->open(request));
    });
    onTicket("GET /api/v1/tickets/{id}", [](json::object& ticket, const Request&) {
        ticket["unread_count"] = 0;
        return done("تیکت دریافت شد.", ticket);
    });
    onTicket("POST /api/v1/tickets/{id}/reply", [tickets](json::object& ticket, const Request& request) {
        if (text(ticket, "status") == "closed")
            return declined(
                "این تیکت بسته شده است. تیکت تازه‌ای باز کنید.");
        if (!hasText(request, "message"))
            return refused(422, "متن پاسخ را بنویسید.");
        const auto message = tickets->write(ticket, request);
        ticket["status"] = "open";
        return done("پاسخ شما فرستاده شد.",
            Json { { "id", message.at("id") }, { "created_at", message.at("created_at") } });
    });
    onTicket("PATCH /api/v1/tickets/{id}/close", [](json::object& ticket, const Request&) {
        ticket["status"] = "closed";
        return done("تیکت بسته شد.");
    });
    account.router.on("GET /api/v1/faqs/user", [](const Request&) { return questions(); });
}

}
