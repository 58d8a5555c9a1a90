#pragma once

#include "core/system/native_services.h"

#include <QGuiApplication>
#include <QWindow>

namespace palindorvex {

/// Gives `paths`, as if the user had chosen them in a file dialog. If a window is open, a small one
/// takes the keyboard from it for a moment, as the system's dialog does.
struct PreparedSelector : engine::FileSelector {
    QStringList paths;

    void open(const QString&, const Filter&, bool, Callback callback) override
    {
        auto* window = QGuiApplication::focusWindow();
        if (!window) {
            callback(paths);
            return;
        }
        auto* dialog = new QWindow;
        QObject::connect(dialog, &QWindow::activeChanged, window, [dialog, window] {
            if (dialog->isActive())
                window->requestActivate();
        });
        QObject::connect(window, &QWindow::activeChanged, dialog,
            [=, chosen = paths, callback = std::move(callback)] {
                if (!window->isActive())
                    return;
                dialog->deleteLater();
                callback(chosen);
            });
        dialog->show();
        dialog->requestActivate();
    }
    void save(const QString&, const QString&, Callback callback) override { callback({}); }
};

}
