#include "service/service.h"

#include <QRegularExpression>

namespace palindorvex::service {

namespace {

constexpr int code = 12345;
constexpr int secondsBetweenCodes = 60;
constexpr int codeLifetime = 180;
constexpr int attempts = 5;

struct SentCode {
    QDateTime at;
    int failures = 0;
};
using SentCodes = QHash<QString, SentCode>;

QString persian(int number)
{
    auto digits = QString::number(number);
    for (auto& digit : digits)
        digit = QChar(0x06f0 + digit.digitValue());
    return digits;
}

QByteArray seconds(qint64 count) { return QByteArray::number(std::max<qint64>(count, 1)); }

Answer sendCode(const QString& phone, SentCodes& codes, const QDateTime& now)
{
    static const QRegularExpression mobile(QRegularExpression::anchoredPattern("09[0-9]{9}"));
    if (!mobile.match(phone).hasMatch())
        return refused(422, "شمارهٔ موبایل درست نیست.");
    if (const auto sent = codes.value(phone); sent.at.isValid()) {
        const auto wait = secondsBetweenCodes - sent.at.secsTo(now);
        if (wait > 0)
            return refused(429,
                QString(
                    "کد قبلاً ارسال شده است. %1 ثانیهٔ دیگر می‌توانید کد تازه بگیرید.")
                    .arg(persian(int(wait))));
    }
    codes[phone] = { now };
    return done("کد تأیید برای شما پیامک شد.");
}

/// An answer with the reason why the code is not accepted; empty when it is.
std::optional<Answer> objection(int said, SentCode& sent, const QDateTime& now)
{
    if (sent.failures >= attempts)
        return refused(429,
            "تعداد تلاش‌ها زیاد بود. کمی بعد دوباره امتحان کنید.",
            { { "Retry-After", seconds(120) } });
    if (sent.at.isValid() && sent.at.secsTo(now) > codeLifetime)
        return refused(422, "این کد منقضی شده است. یک کد تازه بگیرید.");
    if (said == code)
        return {};
    ++sent.failures;
    return refused(422, "کد واردشده درست نیست.");
}

}

void serveSignIn(Service& service)
{
    const auto codes = std::make_shared<SentCodes>();
    service.open.on("POST /api/v1/auth/send", [&service, codes](const Request& request) {
        return sendCode(text(request.json(), "phone"), *codes, service.clock.now());
    });
    service.open.on("POST /api/v1/auth/verify", [&service, codes](const Request& request) {
        const auto body = request.json();
        const auto phone = text(body, "phone");
        if (auto answer = objection(number(body, "code"), (*codes)[phone], service.clock.now()))
            return *answer;
        codes->remove(phone);
        const auto tokens = service.account(phone).sessions.start(
            text(body, "device_name"), text(body, "device_type"));
        return done("خوش آمدید!",
            Json { { "user_id", phone.right(6).toInt() },
                { "access_token", toJsonString(tokens.access) },
                { "refresh_token", toJsonString(tokens.refresh) } });
    });
    service.open.on("POST /api/v1/auth/refresh", [&service](const Request& request) {
        const auto token = text(request.json(), "refresh_token");
        const auto phone = Sessions::phoneOf(token);
        const auto tokens
            = phone.isEmpty() ? std::nullopt : service.account(phone).sessions.renew(token);
        if (!tokens)
            return refused(498, "نشست شما به پایان رسیده است. دوباره وارد شوید.");
        return done("نشست شما تمدید شد.",
            Json { { "access_token", toJsonString(tokens->access) },
                { "access_token_expires_at", instant(tokens->accessExpiresAt) },
                { "refresh_token", toJsonString(tokens->refresh) },
                { "refresh_token_expires_at", instant(tokens->refreshExpiresAt) },
                { "token_type", "Bearer" } });
    });
}

}
