#pragma once

#include "features/message/records/message.h"

namespace palindorvex::compose {

/// A sent message in a few words.
struct MessagePreview {
    Q_GADGET
    QML_VALUE_TYPE(messagePreview)
    Q_PROPERTY(qint64 id MEMBER id)
    Q_PROPERTY(QString text MEMBER text)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(bool hasFile MEMBER hasFile)
    Q_PROPERTY(QString time MEMBER time)
public:
    qint64 id = 0;
    /// The message's text, or its type in words when it has no text.
    QString text;
    QString icon;
    bool hasFile = false;
    /// When the message was written: "1403/07/09  14:05".
    QString time;
    bool operator==(const MessagePreview&) const = default;
};
MessagePreview messagePreview(const message::Message& message);

}
