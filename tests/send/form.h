#pragma once

#include "core/storage/preferences.h"
#include "features/send/send_controller.h"
#include "harness/stage.h"

namespace palindorvex {

/// The sending screen of a signed-in shop, as far as it works without a window.
struct Form {
    explicit Form(Pace pace = Pace::Fast)
        : stage(pace)
    {
        stage.signIn();
        reopen();
    }

    void leave() { send.reset(); }
    /// Leaves the screen and comes back to it.
    void reopen(SolarDate day = {})
    {
        leave();
        send = stage.container.read(send::sendControllerProvider);
        send->start(day.year, day.month, day.day);
        QTRY_VERIFY(send->view() != send::SendController::Loading);
        // The form learns of its chats a turn later.
        QCoreApplication::processEvents();
    }

    /// Leaves the screen, ends the program, whatever is under way, and starts it again.
    void restart()
    {
        leave();
        // A page that still waits for an answer would keep it going.
        stage.restart([this] { stage.container.read(message::outboxProvider)->dispose(); });
        reopen();
    }

    /// Chooses one chat on each of these messengers.
    QStringList choose(const QStringList& messengers)
    {
        QStringList keys;
        for (const auto& messenger : messengers)
            keys.append(messenger + ":" + QString::number(stage.service.chats(messenger).first()));
        send->selection()->applySelectionByIds(keys);
        return chosen();
    }
    QStringList chosen() const { return send->selection()->getSelectedChatIds(); }
    void write(const QString& text) { send->editor()->insertAtCursor(text); }
    QString text() const { return send->editor()->plainText().trimmed(); }
    /// How the last message fares; an empty state while there is none.
    message::SendingState sending() const
    {
        return send->outgoing() ? send->outgoing()->state() : message::SendingState();
    }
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
};

}
