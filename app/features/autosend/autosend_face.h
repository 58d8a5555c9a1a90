#pragma once

#include "features/autosend/records/autosend_chat.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex::autosend {

/// What AutosendChatFace needs to draw a chat's picture, and the chat's title.
struct AutosendFace {
    Q_GADGET
    QML_VALUE_TYPE(autosendFace)
    /// The messenger's key, such as "bale"; empty when there is no chat.
    Q_PROPERTY(QString platform MEMBER platform)
    Q_PROPERTY(QString picture MEMBER picture)
    Q_PROPERTY(QString type MEMBER type)
    Q_PROPERTY(QString title MEMBER title)
public:
    QString platform;
    QString picture;
    QString type;
    QString title;
    bool operator==(const AutosendFace&) const = default;
};

inline AutosendFace autosendFace(const QString& platform, const AutosendChat& chat)
{
    return { platform, chat.avatarUrl, chat.type, chat.title };
}
inline AutosendFace autosendFace(const AutosendChatWithPlatform& chat)
{
    return autosendFace(chat.platformName, chat);
}

}
