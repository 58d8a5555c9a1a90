#include "core/access/step_keyboard.h"

#include "core/access/accessible.h"
#include "core/access/keys.h"
#include "core/access/rows.h"

#include <QQuickWindow>

namespace palindorvex {

namespace {

QQuickItem* whereWritingBegins(QQuickItem& room)
{
    if (room.hasFocus() && isText(&room))
        return &room;
    for (auto* child : room.childItems()) {
        if (auto* text = whereWritingBegins(*child))
            return text;
    }
    return nullptr;
}

/// Whether Enter goes on to the next step although this control has the keyboard. A button that was
/// reached by keys has taken the Enter before it comes here.
bool leavesEnter(const QQuickItem& focused)
{
    const bool isEmptySearch = accessible(focused, "searchEdit").toBool()
        && focused.property("text").toString().isEmpty();
    return !focused.activeFocusOnTab() || isEmptySearch || focused.inherits("QQuickAbstractButton");
}

}

StepKeyboard::StepKeyboard(QQuickItem* parent)
    : QQuickItem(parent)
{
    setFlag(ItemIsFocusScope);
}

StepKeyboard* StepKeyboard::around(QQuickItem* item)
{
    auto* step = qobject_cast<StepKeyboard*>(item);
    return step || !item ? step : around(item->parentItem());
}

void StepKeyboard::setOn(bool isOn)
{
    if (std::exchange(m_isOn, isOn) == isOn)
        return;
    m_awaitsKeyboard = isOn;
    beginOnceUsable();
    Q_EMIT changed();
}

void StepKeyboard::itemChange(ItemChange change, const ItemChangeData& data)
{
    QQuickItem::itemChange(change, data);
    if (change == ItemVisibleHasChanged || change == ItemEnabledHasChanged
        || change == ItemSceneChange)
        beginOnceUsable();
}

/// Calls begin() in the next turn of the event loop, when the content of the step has been made.
/// While the page is still being made, the step is disabled, and waits.
void StepKeyboard::beginOnceUsable()
{
    if (m_awaitsKeyboard && window() && isVisible() && isEnabled())
        QMetaObject::invokeMethod(this, &StepKeyboard::begin, Qt::QueuedConnection);
}

void StepKeyboard::begin()
{
    if (!isVisible() || !isEnabled() || !std::exchange(m_awaitsKeyboard, false))
        return;
    // The text is looked for only once: when the user comes back to a step, the control that was
    // used last has the focus in it.
    if (!std::exchange(m_hasBegun, true))
        m_text = whereWritingBegins(*this);
    if (m_text && m_text->isVisible()) {
        m_text->forceActiveFocus();
        return;
    }
    if (auto* used = scopedFocusItem())
        used->setFocus(false);
    forceActiveFocus();
}

void StepKeyboard::keyPressEvent(QKeyEvent* event)
{
    const auto* focused = window()->activeFocusItem();
    if (isEnter(*event) && focused && leavesEnter(*focused)) {
        if (!event->isAutoRepeat())
            Q_EMIT entered();
        return;
    }
    auto* answer = event->key() == Qt::Key_Tab && focused && !focused->activeFocusOnTab()
        ? firstAnswer(*this)
        : nullptr;
    if (answer)
        answer->forceActiveFocus(Qt::TabFocusReason);
    else
        event->ignore();
}

}
