#include "service/account.h"

#include <QRegularExpression>

namespace palindorvex::service {

namespace {

QString opening(const QString& tone)
{
    if (tone == "formal")
        return "به اطلاع همراهان گرامی می‌رساند:\n\n";
    if (tone == "friendly")
        return "دوستای خوبم، یه خبر براتون دارم!\n\n";
    if (tone == "authoritative")
        return "توجه کنید:\n\n";
    return "سلام!\n\n";
}

/// Changes the text by simple rules, so that each of the customer's choices is visible in the
/// result.
QString refined(const Json& body)
{
    auto result = text(body, "text").simplified();
    if (text(body, "length") == "short")
        result = result.section(QRegularExpression("[.!؟]"), 0, 0) + ".";
    if (isTrue(body, "bold_key_words")) {
        const auto first = result.section(' ', 0, 1);
        result.replace(0, first.size(), "**" + first + "**");
    }
    result = opening(text(body, "tone")) + result;
    if (text(body, "length") == "long")
        result += "\n\nاگر پرسشی دارید، همین‌جا بنویسید.";
    if (isTrue(body, "call_to_action"))
        result += "\n\nهمین حالا سفارش بدهید.";
    if (isTrue(body, "emoji"))
        result += " 📚✨";
    if (isTrue(body, "hashtag"))
        result += "\n\n#کتاب #نارون";
    return result;
}

}

void serveRefining(Account& account)
{
    account.router.on("POST /api/v1/ai/refine", [](const Request& request) {
        const auto body = request.json();
        if (text(body, "text").trimmed().isEmpty())
            return refused(422, "متنی برای بازنویسی نیست.");
        return Answer { .later =
                            [body] {
                                return done("متن بازنویسی شد.",
                                    Json { { "text", toJsonString(refined(body)) } });
                            },
            .after = 1800 };
    });
}

}
