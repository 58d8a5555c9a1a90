#pragma once

#include "core/rich_text/markdown.h"
#include "features/message/sending/chat_selection.h"
#include "features/message/sending/message_controller.h"
#include "features/message/sending/outbox.h"
#include "harness/stage.h"

namespace palindorvex {

/// A page of a signed-in shop from which messages are sent, with one chat chosen on each of these
/// messengers.
struct SendForm {
    explicit SendForm(
        const QStringList& messengers = { "telegram", "bale" }, Pace pace = Pace::Fast)
        : stage(pace)
    {
        stage.signIn();
        open();
        for (const auto& messenger : messengers)
            keys.append(messenger + ":" + QString::number(stage.service.chats(messenger).first()));
        selection->applySelectionByIds(keys);
    }

    void open()
    {
        outbox = stage.container.read(message::outboxProvider);
        sent = stage.container.read(message::sentMessagesProvider);
        messages = std::make_shared<message::MessageController>(stage.container);
        selection = std::make_shared<message::ChatSelection>(stage.container);
        await(stage.container.read(message::sendableChatsProvider)->load());
        QCoreApplication::processEvents();
    }
    /// Kills the program, whatever is under way, and starts it again.
    void restart()
    {
        stage.restart([this] {
            outgoing.reset();
            selection.reset();
            messages.reset();
            sent.reset();
            outbox.reset();
        });
        open();
    }

    /// A message with this text to the chosen chats.
    message::WrittenMessage written(const QString& text) const
    {
        return { .text = markdownToQuillDocument(text), .recipients = selection->recipients() };
    }
    void store(const message::WrittenMessage& message) { outgoing = outbox->store(message); }
    /// Waits until the last message has been sent or refused. True when it went out without an
    /// error.
    bool isTaken()
    {
        const auto isFinished = [this] { return !state().isBeingSent(); };
        return QTest::qWaitFor(isFinished) && state().isAccepted() && state().error.isEmpty();
    }
    bool send(const message::WrittenMessage& message)
    {
        store(message);
        return isTaken();
    }
    bool send(const QString& text) { return send(written(text)); }
    /// Sends the last message again, as the form to which it has returned would.
    bool sendAgain()
    {
        outbox->takeBack(outgoing);
        return send(outgoing->unsent());
    }

    const message::SendingState& state() const { return outgoing->state(); }
    message::MessengerProgress row(const QString& messenger) const
    {
        const auto* progress = state().messengers.on(messenger);
        return progress ? *progress
                        : message::MessengerProgress { .status = message::Delivery::NotChosen };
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
    std::shared_ptr<message::Outbox> outbox;
    std::shared_ptr<message::SentMessages> sent;
    std::shared_ptr<message::MessageController> messages;
    std::shared_ptr<message::ChatSelection> selection;
    QStringList keys;
    /// The last message that was sent.
    std::shared_ptr<message::Outgoing> outgoing;
};

}
