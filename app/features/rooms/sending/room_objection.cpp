#include "features/rooms/sending/room_objection.h"

#include "core/design/messengers.h"
#include "core/text/digits.h"
#include "core/text/text.h"

namespace palindorvex::rooms {

namespace {

bool hasMedia(const message::SendFacts& facts) { return facts.hasFile || facts.albumCount > 0; }

/// The names of the messengers for which the text is too long, and the lowest of their limits.
std::pair<QStringList, int> limitsBroken(const message::SendFacts& facts)
{
    std::pair<QStringList, int> broken { {}, std::numeric_limits<int>::max() };
    for (const auto& recipient : facts.recipients) {
        const int limit = message::contentLimit(recipient, hasMedia(facts), facts.applySignature);
        if (recipient.name == "instagram" || limit >= facts.textLength)
            continue;
        broken.first.append(getPlatformName(recipient.name));
        broken.second = std::min(broken.second, limit);
    }
    return broken;
}

QString objectionToFiles(const message::SendFacts& facts)
{
    if (facts.fileUploading || facts.albumUploading)
        return text("در حال بارگذاری فایل…", "Still uploading…");
    if (facts.hasFile && !facts.hasUploadedMedia)
        return text("بارگذاری ناموفق بود. فایل را دوباره انتخاب کنید.",
            "The upload failed. Pick the file again.");
    if (facts.albumItemFailed)
        return text("برخی فایل‌ها با خطا مواجه شدند.",
            "Some files failed to upload.");
    return {};
}

QString objectionOfInstagram(const message::SendFacts& facts)
{
    const message::InstagramPost post { facts.totalBytes, facts.codePoints, facts.forceDocument,
        hasMedia(facts), std::max(1, facts.albumCount), facts.formats };
    const auto problems = message::instagramSendProblems(post, facts.recipients);
    return problems.isEmpty() ? QString() : problems.first().label();
}

QString objectionToLength(const message::SendFacts& facts)
{
    const auto [messengers, limit] = limitsBroken(facts);
    if (facts.splitLong || messengers.isEmpty())
        return {};
    const auto names = messengers.join("، ");
    const auto length = localizedDigits(facts.textLength);
    const auto most = localizedDigits(limit);
    return text((hasMedia(facts) ? "کپشن برای " : "متن برای ") + names + " بیش از حد مجاز است ("
            + length + " از " + most + " نویسه)",
        (hasMedia(facts) ? "The caption is too long for " : "The text is too long for ") + names
            + " (" + length + " of " + most + " characters)");
}

}

QString objectionToChats(QStringList chatIds)
{
    chatIds.removeDuplicates();
    if (chatIds.size() > message::mostChats) {
        const auto most = localizedDigits(message::mostChats);
        return text("حداکثر " + most + " چت می‌توانید انتخاب کنید.",
            "You can pick up to " + most + " chats.");
    }
    QHash<QString, int> counts;
    for (const auto& key : chatIds) {
        const auto messenger = key.section(':', 0, 0);
        const int allowed = message::rulesOf(messenger).chats;
        if (++counts[messenger] <= allowed)
            continue;
        const auto most = localizedDigits(allowed);
        const auto name = getPlatformName(messenger);
        return text(
            "حداکثر " + most + " چت از " + name + " می‌توانید انتخاب کنید.",
            "You can pick up to " + most + " chats on " + name + ".");
    }
    return {};
}

QString objectionTo(const message::SendFacts& facts, const QStringList& chatIds)
{
    if (const auto words = objectionToFiles(facts); !words.isEmpty())
        return words;
    if (chatIds.isEmpty())
        return text("هیچ چتی در این اتاق در دسترس نیست", "This room has no chats to send to");
    for (const auto& words :
        { objectionOfInstagram(facts), objectionToLength(facts), objectionToChats(chatIds) }) {
        if (!words.isEmpty())
            return words;
    }
    return {};
}

bool isLong(const message::SendFacts& facts)
{
    return facts.textLength > 0 && !limitsBroken(facts).first.isEmpty();
}

}
