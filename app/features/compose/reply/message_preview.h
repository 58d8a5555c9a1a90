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
    /// What it says, or what it is when it says nothing.
    QString text;
    QString icon;
    bool hasFile = false;
    /// "1403/07/09  14:05"
    QString time;
    bool operator==(const MessagePreview&) const = default;
};
MessagePreview messagePreview(const message::Message& message);

}
