#include "features/message/sending/send_rules.h"

namespace palindorvex::message {

namespace {

constexpr MessengerRules rules[] = {
    { "telegram", 4096, 1024, 100, true },
    { "soroush", 4096, 1024, 100, false },
    { "bale", 4096, 4096, 100, false },
    { "eitaa", 4096, 1404, 100, false },
    { "eitaa_account", 4096, 4096, 30, false },
    { "rubika", 4096, 2048, 100, true },
    { "rubika_plus", 4096, 2048, 30, true },
    { "splus", 4096, 4096, 30, true },
    { "whatsapp", 4096, 4096, 100, true },
    { "instagram", 4096, 4096, 30, false },
};
constexpr MessengerRules usualRules { "" };

QStringList names(const QList<SendMessagePlatform>& recipients, const auto& isConcerned)
{
    QStringList names;
    for (const auto& recipient : recipients) {
        if (isConcerned(recipient))
            names.append(recipient.name);
    }
    return names;
}

/// Holds the form against each rule in turn, and collects what is wrong.
class Inspection {
public:
    explicit Inspection(const SendFacts& facts)
        : m_facts(facts)
        , m_isCaption(facts.hasFile || facts.albumCount > 0)
    {
        for (const auto& recipient : facts.recipients)
            m_check.chatCount += int(recipient.chats.size());
        m_check.platformCount = int(facts.recipients.size());
        m_check.hasContent = facts.textLength > 0 || m_isCaption || facts.hasPoll;
    }

    SendCheck run()
    {
        inspectPoll();
        inspectInstagram();
        inspectLength();
        inspectNumbers();
        inspectFileSize();
        inspectUploads();
        if (m_facts.scheduled && m_facts.scheduleInFuture == false)
            report({ SendIssueKind::PastTime });
        return m_check;
    }

private:
    void report(SendIssue issue) { m_check.issues.append(std::move(issue)); }

    void inspectPoll()
    {
        if (!m_facts.hasPoll)
            return;
        const auto without = names(m_facts.recipients,
            [](const auto& recipient) { return !rulesOf(recipient.name).takesPolls; });
        if (!without.isEmpty())
            report({ SendIssueKind::PollUnsupported, without });
    }

    void inspectInstagram()
    {
        const InstagramPost post { m_facts.totalBytes, m_facts.codePoints, m_facts.forceDocument,
            m_isCaption, m_facts.albumCount > 0 ? m_facts.albumCount : 1, m_facts.formats };
        for (const auto& problem : instagramSendProblems(post, m_facts.recipients))
            report({ .kind = SendIssueKind::Instagram,
                .platforms = { "instagram" },
                .instagram = problem });
    }

    void inspectLength()
    {
        if (m_facts.textLength < 1 || m_facts.splitLong)
            return;
        SendIssue issue { SendIssueKind::TextTooLong, {}, m_facts.textLength, 0, m_isCaption };
        for (const auto& recipient : m_facts.recipients) {
            const int limit = contentLimit(recipient, m_isCaption, m_facts.applySignature);
            if (recipient.name == "instagram" || limit >= m_facts.textLength)
                continue;
            issue.limit = issue.platforms.isEmpty() ? limit : std::min(issue.limit, limit);
            issue.platforms.append(recipient.name);
        }
        if (!issue.platforms.isEmpty())
            report(issue);
    }

    void inspectNumbers()
    {
        if (m_check.chatCount > mostChats)
            report({ SendIssueKind::TooManyTotal, {}, m_check.chatCount, mostChats });
        for (const auto& recipient : m_facts.recipients) {
            const int chosen = int(recipient.chats.size());
            const int most = rulesOf(recipient.name).chats;
            if (chosen > most)
                report({ SendIssueKind::TooManyOnPlatform, { recipient.name }, chosen, most });
        }
    }

    void inspectFileSize()
    {
        if (!m_facts.hasFile || !m_facts.fileBytes)
            return;
        const bool isVideo = !m_facts.forceDocument && m_facts.formats == QStringList { "video" };
        const auto refusing = names(m_facts.recipients, [&](const auto& recipient) {
            return isTooLarge(recipient, *m_facts.fileBytes, isVideo);
        });
        if (!refusing.isEmpty())
            report({ SendIssueKind::FileTooLarge, refusing });
    }

    void inspectUploads()
    {
        if (m_facts.fileUploading || m_facts.albumUploading)
            report({ SendIssueKind::Uploading });
        else if (m_facts.albumItemFailed)
            report({ SendIssueKind::AlbumFailed });
        else if (m_facts.hasFile && m_facts.albumCount == 0 && !m_facts.hasUploadedMedia)
            report({ SendIssueKind::UploadFailed });
    }

    const SendFacts& m_facts;
    const bool m_isCaption;
    SendCheck m_check;
};

}

const MessengerRules& rulesOf(const QString& messenger)
{
    const auto* found = std::ranges::find(rules, messenger, &MessengerRules::messenger);
    return found == std::end(rules) ? usualRules : *found;
}

int contentLimit(const SendMessagePlatform& recipient, bool caption, bool applySignature)
{
    const auto& own = rulesOf(recipient.name);
    int longest = 0;
    for (const auto& chat : recipient.chats) {
        if (applySignature)
            longest = std::max(
                longest, caption ? chat.signatureCaptionLength : chat.signatureTextLength);
    }
    return (caption ? own.caption : own.text) - longest;
}

int editLimit(const Message& message)
{
    int limit = usualRules.text;
    if (message.isTextLike())
        return limit;
    for (const auto& messenger : message.platformStatus) {
        if (messenger.status != Delivery::NotChosen)
            limit = std::min(limit, rulesOf(messenger.name).caption);
    }
    return limit;
}

bool isTooLarge(const SendMessagePlatform& platform, qint64 bytes, bool isVideo)
{
    const auto kilobytes = platform.uploadLimit(isVideo);
    return kilobytes && bytes > qint64(*kilobytes) * 1024;
}

ChatsExtras chatsExtras(const QList<SendMessageChat>& chats)
{
    return { .hasSignature = std::ranges::any_of(
                 chats, [](const auto& chat) { return !chat.signature.trimmed().isEmpty(); }),
        .hasReplacements = std::ranges::any_of(
            chats, [](const auto& chat) { return !chat.replacements.isEmpty(); }) };
}

SendCheck evaluateSend(const SendFacts& facts) { return Inspection(facts).run(); }

}
