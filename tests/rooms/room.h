#pragma once

#include "core/storage/preferences.h"
#include "features/rooms/conversation/room_controller.h"
#include "harness/destinations.h"
#include "harness/stage.h"

namespace palindorvex {

/// A room on three messengers, and the state of its page without a window.
struct Room {
    static constexpr int id = 2;

    explicit Room(Stage& stage, int id = Room::id)
        : stage(stage)
        , page(stage.container.read(rooms::roomControllerProvider))
    {
        page->open(id);
        QTRY_VERIFY(page->isKnown());
        QTRY_VERIFY(page->messages()->askedAt());
        QTRY_VERIFY(stage.container.read(message::sendableChatsProvider)->loading().isLoaded());
    }

    rooms::RoomComposer& composer() { return *page->composer(); }
    void write(const QString& text) { composer().editor()->insertAtCursor(text); }
    void send(const QString& text)
    {
        write(text);
        composer().send();
        // Nobody sends two messages within a millisecond. Refused ones come back in the order of
        // their times.
        QTest::qSleep(1);
    }
    QString text() { return composer().editor()->plainText().trimmed(); }

    QList<rooms::BubbleRow> rows()
    {
        QList<rooms::BubbleRow> rows;
        for (int row = 0; row < page->rows()->rowCount(); ++row)
            rows.append(page->rows()->index(row, 0).data(Qt::UserRole).value<rooms::BubbleRow>());
        return rows;
    }
    /// How often the conversation shows a message with that text.
    int shown(const QString& text)
    {
        const auto all = rows();
        return int(std::ranges::count(all, text, &rooms::BubbleRow::text));
    }
    /// The messengers to which each message with that text has gone, as the service has it.
    QStringList destinations(const QString& text)
    {
        return palindorvex::destinations(stage.service, text);
    }

    Stage& stage;
    std::shared_ptr<rooms::RoomController> page;
};

}
