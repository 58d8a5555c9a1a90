#pragma once

#include "core/storage/preferences.h"
#include "features/message/sending/message_form.h"
#include "features/send/send_controller.h"
#include "support/stage.h"

namespace palindorvex {

/// The sending screen of a signed-in shop, as far as it works without a window.
struct Form {
    explicit Form(Pace pace = Pace::Fast)
        : stage(pace)
    {
        stage.signIn();
        reopen();
    }

    void leave()
    {
        send.reset();
        messages.reset();
        editor.reset();
    }
    /// Leaves the screen and comes back to it.
    void reopen(SolarDate day = {})
    {
        leave();
        send = stage.container.read(send::sendControllerProvider);
        messages = stage.container.read(message::messageControllerProvider);
        editor = stage.container.read(message::contentControllerProvider);
        send->start(day.year, day.month, day.day);
        QTRY_VERIFY(send->view() != send::SendController::Loading);
    }

    /// Ends the program, whatever is under way, and starts it again.
    void restart()
    {
        leave();
        stage.container.read(message::unsentFormProvider)->reset();
        reopen();
    }

    /// One chat on each of these messengers.
    QStringList choose(const QStringList& messengers)
    {
        QStringList keys;
        for (const auto& messenger : messengers)
            keys.append(messenger + ":" + QString::number(stage.service.chats(messenger).first()));
        messages->applySelectionByIds(keys);
        return messages->getSelectedChatIds();
    }
    void write(const QString& text) { editor->insertAtCursor(text); }
    QString text() const { return editor->plainText().trimmed(); }
    QString storedDraft()
    {
        return stage.container.read(preferencesProvider)->value("send_draft_v1").toString();
    }

    QList<Json> posted() const
    {
        QList<Json> bodies;
        for (const auto& request : stage.service.requests("POST /api/v1/messages"))
            bodies.append(request.json());
        return bodies;
    }

    Stage stage;
    std::shared_ptr<send::SendController> send;
    std::shared_ptr<message::MessageController> messages;
    std::shared_ptr<RichTextController> editor;
};

}
