#pragma once

#include <QQuickItem>

class QQuickWindow;

namespace palindorvex {

/// What has the keyboard before it is there: a page that is still being made, or a step that is
/// busy or on its way. Null when it is there.
///
/// Tab needs no more of a page than something to read and to go to. Letters and Enter need all of
/// it: the way back and a title may be there at once, and the text that is meant come last.
QQuickItem* awaited(const QQuickWindow& window, bool isAllNeeded);

/// Whether the button that was pressed last is still at it. It can't be pressed again, and has left
/// the keyboard to what is around it.
bool isButtonAtWork(const QQuickWindow& window);

/// The page around the item, which stays the same while its parts come and go; all of the window
/// when there is none.
QQuickItem* pageAround(QQuickItem& item);

}
