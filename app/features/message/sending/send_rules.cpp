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

using Platforms = QList<const SendMessagePlatform*>;

QStringList names(const Platforms& platforms, const auto& isConcerned)
{
    QStringList names;
    for (const auto* platform : platforms) {
        if (isConcerned(*platform))
            names.append(platform->name);
    }
    return names;
}

/// Looks at the form from one side after the other and collects what is wrong.
class Inspection {
public:
    explicit Inspection(const SendFacts& facts)
        : m_facts(facts)
        , m_isCaption(facts.hasFile || facts.albumCount > 0)
    {
        for (const auto& platform : facts.platforms) {
            if (const int selected = platform.selectedCount()) {
                m_platforms.append(&platform);
                m_check.chatCount += selected;
            }
        }
        m_check.platformCount = int(m_platforms.size());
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
        const auto without = names(
            m_platforms, [](const auto& platform) { return !rulesOf(platform.name).takesPolls; });
        if (!without.isEmpty())
            report({ SendIssueKind::PollUnsupported, without });
    }

    void inspectInstagram()
    {
        const InstagramPost post { m_facts.totalBytes, m_facts.codePoints, m_facts.forceDocument,
            m_isCaption, m_facts.albumCount > 0 ? m_facts.albumCount : 1, m_facts.formats };
        for (const auto& problem : instagramSendProblems(post, m_facts.platforms))
            report({ .kind = SendIssueKind::Instagram,
                .platforms = { "instagram" },
                .instagram = problem });
    }

    void inspectLength()
    {
        if (m_facts.textLength < 1 || m_facts.splitLong)
            return;
        SendIssue issue { SendIssueKind::TextTooLong, {}, m_facts.textLength, 0, m_isCaption };
        for (const auto* platform : m_platforms) {
            const int limit = contentLimit(*platform, m_isCaption, m_facts.applySignature);
            if (platform->name == "instagram" || limit >= m_facts.textLength)
                continue;
            issue.limit = issue.platforms.isEmpty() ? limit : std::min(issue.limit, limit);
            issue.platforms.append(platform->name);
        }
        if (!issue.platforms.isEmpty())
            report(issue);
    }

    void inspectNumbers()
    {
        if (m_check.chatCount > mostChats)
            report({ SendIssueKind::TooManyTotal, {}, m_check.chatCount, mostChats });
        for (const auto* platform : m_platforms) {
            const int most = rulesOf(platform->name).chats;
            if (platform->selectedCount() > most)
                report({ SendIssueKind::TooManyOnPlatform, { platform->name },
                    platform->selectedCount(), most });
        }
    }

    void inspectFileSize()
    {
        if (!m_facts.hasFile || !m_facts.fileBytes)
            return;
        const bool isVideo = !m_facts.forceDocument && m_facts.formats == QStringList { "video" };
        const auto refusing = names(m_platforms, [&](const auto& platform) {
            return isTooLarge(platform, *m_facts.fileBytes, isVideo);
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
    /// Those with a chosen chat.
    Platforms m_platforms;
    SendCheck m_check;
};

}

const MessengerRules& rulesOf(const QString& messenger)
{
    const auto* found = std::ranges::find(rules, messenger, &MessengerRules::messenger);
    return found == std::end(rules) ? usualRules : *found;
}

int contentLimit(const SendMessagePlatform& platform, bool caption, bool applySignature)
{
    const auto& own = rulesOf(platform.name);
    int longest = 0;
    for (const auto& chat : platform.chats) {
        if (applySignature && chat.isSelected)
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
    for (const auto& messenger : message.platformStatus)
        limit = std::min(limit, rulesOf(messenger.name).caption);
    return limit;
}

bool isTooLarge(const SendMessagePlatform& platform, qint64 bytes, bool isVideo)
{
    const auto kilobytes = isVideo && platform.maxVideoUploadSize ? platform.maxVideoUploadSize
                                                                  : platform.maxUploadSize;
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
