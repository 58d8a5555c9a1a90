#pragma once

#include "core/rich_text/rich_text_controller.h"
#include "core/state/form_text.h"

#include <QQmlEngine>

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

/// What the message lists are searched for.
inline const Provider<FormText> searchControllerProvider { "searchControllerProvider",
    Lifetime::Watched, [](Container&) { return std::make_shared<FormText>(); } };

}
