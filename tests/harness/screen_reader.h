#pragma once

#include <QStringList>

class QQuickWindow;

namespace palindorvex {

/// Listens to the screen as a blind user does, for as long as it lives. Open the page after it.
class ScreenReader {
public:
    ScreenReader();
    ~ScreenReader();

    /// What a user would miss: controls, dialogs and headings without a name, and texts that are
    /// seen but never read.
    QStringList missing(QQuickWindow& window) const;

    /// What was announced, oldest first.
    QStringList heard;
};

}
