/*
 * Sets up a signed-in app for the tests of the message pages and gives them short ways to reach
 * it. `messages`, `message` and `find` read the service's own data, while `plan` stores a message
 * through the app's message service. `open`, `press` and `textOf` work on the window. A test can
 * thus compare what the page shows with what the service holds.
 */
#pragma once

#include "core/access/scrolling.h"
#include "core/design/theme.h"
#include "core/router/router.h"
#include "core/text/digits.h"
#include "features/history/message_words.h"
#include "features/message/delivery/sent_messages.h"
#include "features/message/schedule/schedule.h"
#include "harness/stage.h"
#include "message/players.h"

namespace palindorvex {

/// A signed-in shop with hundreds of messages, for tests of the pages that show them.
struct Shop {
    explicit Shop(Pace pace = Pace::Fast)
        : stage(pace)
    {
        const auto routes = std::make_shared<RouteTable>();
        for (const auto* path :
            { "/", "/messages", "/messages/send", "/messages/:id", "/whatsapp" })
            routes->routes.append({ .path = path, .name = QString(path).section('/', -1) });
        // The routes are replaced before the router is read below, so that it starts with these.
        stage.container.replace(routeTableProvider, routes);
        stage.container.read(themeProvider)->setReducedMotion(true);
        usePlayers(stage.container);
        stage.signIn();
        router = stage.container.read(goRouterProvider);
        router->start();
    }

    QList<message::Message> messages(const QString& query = "per_page=400")
    {
        return fromJson<Page<message::Message>>(stage.service.data("/api/v1/messages?" + query))
            .data;
    }
    message::Message message(qint64 id)
    {
        return fromJson<message::Message>(
            stage.service.data("/api/v1/messages/" + QString::number(id)));
    }
    /// The newest message for which `isWanted` is true.
    message::Message find(const std::function<bool(const message::Message&)>& isWanted)
    {
        const auto all = messages();
        const auto found = std::ranges::find_if(all, isWanted);
        return found == all.end() ? message::Message() : *found;
    }
    // Returns a message with the id 0 if the service refuses, so callers check the id.
    message::Message plan(const QString& text, const QDateTime& time)
    {
        const auto service = stage.container.read(message::messageServiceProvider);
        const auto answer = await(service->store({ .content = text,
            .sendAt = message::sendTimeText(time),
            .chats = QString::number(stage.service.chats("telegram").first()) }));
        return answer ? answer->data : message::Message();
    }
    /// Opens the message's page. `isKnown` says whether the previous page had its record already.
    void open(const message::Message& message, bool isKnown = false, QSize size = { 1280, 900 })
    {
        QVariantMap properties { { "messageId", message.id } };
        if (isKnown)
            properties.insert("known", QVariant::fromValue(message));
        stage.open("History/MessageScreen", properties, size);
    }
    /// Scrolls the control into sight and presses it.
    void press(const QString& name)
    {
        auto* item = stage.await(name);
        // The item must have its final place before the scroll is worked out, and the scroll must
        // end before the press.
        stage.settle();
        bringIntoSight(*item, item->boundingRect());
        stage.settle();
        stage.click(name);
    }
    // Empty for a missing item as well as for one without text.
    QString textOf(const QString& name)
    {
        auto* item = stage.find(name);
        return item ? item->property("text").toString() : QString();
    }

    // Declared before the router, so the stage is built first and outlives this pointer to it.
    Stage stage;
    std::shared_ptr<Router> router;
};

}
