#pragma once

#include "core/rich_text/rich_text_controller.h"
#include "core/state/form_text.h"

#include <QQmlEngine>
#include <QTime>

// What the send form and the message lists share, each for as long as somebody watches it.
namespace palindorvex::message {

/// The text of the message that is being written.
inline const Provider<RichTextController> contentControllerProvider { "contentControllerProvider",
    Lifetime::Watched, [](Container&) {
        const auto controller = std::make_shared<RichTextController>();
        // Otherwise QML deletes what the container owns.
        QQmlEngine::setObjectOwnership(controller.get(), QQmlEngine::CppOwnership);
        return controller;
    } };

/// The time at which the message shall go out, in two digits each: an hour from now at first. After
/// 23:00 that is the hour 00 of the next day.
inline const Provider<FormText> hourControllerProvider { "hourControllerProvider",
    Lifetime::Watched, [](Container&) {
        return std::make_shared<FormText>(QTime::currentTime().addSecs(60 * 60).toString("HH"));
    } };
inline const Provider<FormText> minuteControllerProvider { "minuteControllerProvider",
    Lifetime::Watched,
    [](Container&) { return std::make_shared<FormText>(QTime::currentTime().toString("mm")); } };

/// What the message lists are searched for.
inline const Provider<FormText> searchControllerProvider { "searchControllerProvider",
    Lifetime::Watched, [](Container&) { return std::make_shared<FormText>(); } };

}
