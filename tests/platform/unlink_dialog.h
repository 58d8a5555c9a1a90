#pragma once

#include "support/stage.h"

#include <QQmlComponent>
#include <QQmlEngine>

namespace palindorvex {

/// Asks, over a page, whether the messenger shall be unlinked.
inline QObject* askToUnlink(Stage& stage, QSize size = { 1280, 720 })
{
    auto* page = stage.open("Core/Error404", {}, size);
    QQmlComponent component(
        qmlEngine(page), QUrl("qrc:/qt/qml/Palindorvex/Platform/PlatformUnlinkDialog.qml"));
    auto* dialog = component.createWithInitialProperties(
        { { "parent", QVariant::fromValue(page) }, { "title", "قطع اتصال تلگرام" },
            { "message",
                "ربات از پالیندورکس جدا می‌شود و ارسال به ۴۶ چت آن متوقف می‌شود. چت‌ها در "
                "خود تلگرام می‌مانند." },
            { "visible", true } });
    if (!dialog)
        qFatal("%s", qPrintable(component.errorString()));
    dialog->setParent(page);
    return dialog;
}

}
