#pragma once

#include <QStringList>

class QQuickWindow;

namespace palindorvex {

/// Listens to the screen as a blind user does, for as long as this lives. Make it before the page
/// is opened.
class ScreenReader {
public:
    ScreenReader();
    ~ScreenReader();

    /// What a blind user would miss: controls, dialogs and headings without a name, and texts that
    /// are seen but never read.
    QStringList missing(QQuickWindow& window) const;

    /// The announcements so far, the oldest first.
    QStringList heard;
};

}
