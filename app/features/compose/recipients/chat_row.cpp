#include "features/compose/recipients/chat_row.h"

#include "core/text/first_character.h"
#include "core/text/search.h"
#include "core/text/text.h"
#include "features/platform_data/instagram_presentation.h"

namespace palindorvex::compose {

namespace {

/// The colour behind a chat's initial. A title always gets the same one.
QColor colorOf(const QString& title)
{
    static const QColor palette[]
        = { "#4F46E5", "#0891B2", "#0F9D6B", "#D97706", "#E11D48", "#7C3AED", "#2563EB" };
    return palette[qHash(title, 0) % std::size(palette)];
}

QString initialOf(const QString& title)
{
    const auto letter = firstCharacter(title);
    return letter.isEmpty() ? "?" : letter.toUpper();
}

QString objectionOf(const message::SendMessageChat& chat)
{
    if (chat.canSend)
        return {};
    if (!chat.cannotSendReason.isEmpty())
        return chat.cannotSendReason;
    return text(
        "ارسال به این مقصد خاموش است یا مجاز نیست. آن را در صفحه اینستاگرام روشن کنید یا چت دیگری انتخاب کنید.",
        "Sending here is off or not allowed. Turn it on in the Instagram page, or pick another chat.");
}

}

ChatRow chatRow(const message::SendMessageChat& chat, bool isSelected)
{
    ChatRow row { .id = chat.id, .type = chat.type };
    row.title = platform::instagramChatTitle(chat.title, chat.destinationKind, chat.type).trimmed();
    row.rule = platform::instagramChatSubtitle(chat.destinationKind, chat.type);
    row.objection = objectionOf(chat);
    row.avatar = chat.avatarUrl;
    row.initial = initialOf(row.title);
    row.color = colorOf(row.title);
    row.icon = chat.type == "publication" ? platform::instagramKindIcon(chat.destinationKind)
                                          : chatTypeIcon(chat.type);
    row.isSelected = isSelected;
    row.canSend = chat.canSend;
    return row;
}

qreal rowHeight(const message::SendMessageChat& chat, qreal textScale)
{
    const int ruleHeight = chat.destinationKind.isEmpty() ? 0 : 18;
    const int objectionHeight = chat.canSend ? 0 : 36;
    return std::max(48.0, 12 + textScale * (24 + ruleHeight + objectionHeight));
}

const QStringList& chatTypes()
{
    static const QStringList types { "publication", "channel", "group", "private" };
    return types;
}

QString chatTypeIcon(const QString& type)
{
    static const QHash<QString, QString> icons { { "publication", "photo_library_outlined" },
        { "channel", "channel" }, { "group", "group_outlined" } };
    return icons.value(type, "user");
}

QString noMatchText(const QString& searched)
{
    return text("چتی با «" + searched + "» پیدا نشد", "No chats match “" + searched + "”");
}

bool matches(const message::SendMessageChat& chat, const QString& text)
{
    return hasWords(chat.title, text);
}

}
