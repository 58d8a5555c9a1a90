#pragma once

#include "features/message/records/message.h"
#include "service/stand_in.h"

namespace palindorvex {

/// The messengers to which the service has a message with that text, such as "telegram,bale": one
/// entry for each time that it has the message.
inline QStringList destinations(StandIn& service, const QString& text)
{
    const auto found = service.data("/api/v1/messages?per_page=20&search="
        + QString::fromLatin1(QUrl::toPercentEncoding(text)));
    QStringList destinations;
    for (const auto& message : fromJson<QList<message::Message>>(*find(found, "data"))) {
        QStringList messengers;
        for (const auto& messenger : message.chats)
            messengers.append(messenger.name);
        destinations.append(messengers.join(','));
    }
    return destinations;
}

}
