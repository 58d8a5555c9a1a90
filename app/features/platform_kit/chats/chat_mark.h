#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::platform_kit {

enum class MarkTone { Quiet, Primary, Success, Notable, Problem };

/// A badge of a chat, such as the user's role in it or what it can be used for. ChatMarks shows a
/// list of them.
struct ChatMark {
    Q_GADGET
    QML_VALUE_TYPE(chatMark)
    Q_PROPERTY(QString text MEMBER text)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(int tone READ toneIndex)
    Q_PROPERTY(bool isMuted MEMBER isMuted)
public:
    QString text;
    QString icon;
    MarkTone tone = MarkTone::Quiet;
    /// Whether only the words of the badge have the colour, and not its background.
    bool isMuted = false;

    int toneIndex() const { return int(tone); }
    bool operator==(const ChatMark&) const = default;
};

}
