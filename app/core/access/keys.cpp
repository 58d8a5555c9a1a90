#include "core/access/keys.h"

#include <QList>

namespace palindorvex {

bool isBack(const QKeyEvent& event)
{
    return event.key() == Qt::Key_Back
        || (event.key() == Qt::Key_Left && event.modifiers() == Qt::AltModifier);
}

bool isEnter(const QKeyEvent& event)
{
    return event.key() == Qt::Key_Return || event.key() == Qt::Key_Enter;
}

bool isArrow(const QKeyEvent& event)
{
    return event.key() >= Qt::Key_Left && event.key() <= Qt::Key_Down
        && !(event.modifiers() & ~Qt::KeypadModifier);
}

bool asksForMenu(const QKeyEvent& event)
{
    return event.key() == Qt::Key_Menu
        || (event.key() == Qt::Key_F10 && event.modifiers() == Qt::ShiftModifier);
}

bool isModifier(const QKeyEvent& event)
{
    return event.key() >= Qt::Key_Shift && event.key() <= Qt::Key_ScrollLock;
}

bool isTab(const QKeyEvent& event)
{
    return event.key() == Qt::Key_Tab || event.key() == Qt::Key_Backtab;
}

bool isForText(const QKeyEvent& event)
{
    static const QList<int> others { Qt::Key_Return, Qt::Key_Enter, Qt::Key_Tab, Qt::Key_Backtab,
        Qt::Key_Escape };
    return !others.contains(event.key());
}

bool typesText(const QKeyEvent& event)
{
    constexpr auto shortcuts = Qt::ControlModifier | Qt::AltModifier | Qt::MetaModifier;
    return isForText(event) && !event.text().isEmpty() && !(event.modifiers() & shortcuts);
}

}
