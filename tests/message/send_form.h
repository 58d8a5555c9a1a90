#pragma once

#include "features/message/sending/message_controller.h"
#include "features/message/sending/message_form.h"
#include "support/stage.h"

namespace palindorvex {

/// The send form of a signed-in shop, with one chat chosen on each of the messengers.
struct SendForm {
    explicit SendForm(
        const QStringList& messengers = { "telegram", "bale" }, Pace pace = Pace::Fast)
        : stage(pace)
    {
        stage.signIn();
        messages = stage.container.read(message::messageControllerProvider);
        editor = stage.container.read(message::contentControllerProvider);
        await(messages->indexChat());
        for (const auto& messenger : messengers)
            keys.append(messenger + ":" + QString::number(stage.service.chats(messenger).first()));
        messages->applySelectionByIds(keys);
    }

    const message::MessageState& state() const { return messages->state(); }

    const message::SendMessagePlatform& row(const QString& messenger) const
    {
        return *std::ranges::find(
            state().platforms, messenger, &message::SendMessagePlatform::name);
    }

    /// Sends this text to the chosen chats.
    QCoro::Task<bool> send(const QString& text)
    {
        return messages->store({ .markdownContent = text });
    }

    /// How often the service has a message with this text.
    int count(const QString& text)
    {
        const auto query = QString::fromLatin1(QUrl::toPercentEncoding(text));
        const auto page = stage.service.data("/api/v1/messages?search=" + query);
        return int(find(*find(page, "meta"), "total")->as_int64());
    }

    /// The bodies of the messages that were posted, in order.
    QList<Json> posted() const
    {
        QList<Json> bodies;
        for (const auto& request : stage.service.requests("POST /api/v1/messages"))
            bodies.append(request.json());
        return bodies;
    }

    Stage stage;
    std::shared_ptr<message::MessageController> messages;
    std::shared_ptr<RichTextController> editor;
    QStringList keys;
};

}
