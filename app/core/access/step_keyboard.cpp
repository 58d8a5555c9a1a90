#include "core/access/step_keyboard.h"

#include "core/access/accessible.h"
#include "core/access/keys.h"
#include "core/access/rows.h"
#include "core/access/steady_place.h"

#include <QGuiApplication>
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
    m_wasBusy = m_isBusy;
    // It is seen from its beginning, wherever the button that has led to it stands now.
    if (auto* places = qGuiApp->findChild<SteadyPlace*>(); places && isOn && isComponentComplete())
        places->letGo();
    beginOnceThere();
    Q_EMIT changed();
}

void StepKeyboard::setInTheMaking(bool isInTheMaking)
{
    if (std::exchange(m_isInTheMaking, isInTheMaking) == isInTheMaking)
        return;
    beginOnceThere();
    Q_EMIT changed();
}

void StepKeyboard::setBusy(bool isBusy)
{
    if (std::exchange(m_isBusy, isBusy) == isBusy)
        return;
    m_wasBusy = true;
    Q_EMIT changed();
}

void StepKeyboard::itemChange(ItemChange change, const ItemChangeData& data)
{
    QQuickItem::itemChange(change, data);
    if (change == ItemVisibleHasChanged || change == ItemSceneChange)
        beginOnceThere();
}

/// A page that is still being made is out of sight.
void StepKeyboard::beginOnceThere()
{
    if (m_awaitsKeyboard && window() && isVisible() && !m_isInTheMaking)
        QMetaObject::invokeMethod(this, &StepKeyboard::begin, Qt::QueuedConnection);
}

void StepKeyboard::begin()
{
    if (!isVisible() || m_isInTheMaking || !std::exchange(m_awaitsKeyboard, false) || !isEnabled())
        return;
    // Later, what was used last has the focus.
    if (!std::exchange(m_hasBegun, true))
        m_text = whereWritingBegins(*this);
    takeKeyboard();
}

void StepKeyboard::takeKeyboard()
{
    if (m_text && m_text->isVisible()) {
        m_text->forceActiveFocus();
        return;
    }
    if (auto* used = scopedFocusItem())
        used->setFocus(false);
    forceActiveFocus();
}

bool StepKeyboard::takesEnter(const QQuickItem& focused) const
{
    const bool isEmptySearch = accessible(focused, "searchEdit").toBool()
        && focused.property("text").toString().isEmpty();
    return !focused.activeFocusOnTab() || isEmptySearch
        || (focused.inherits("QQuickAbstractButton") && !focused.property("visualFocus").toBool());
}

void StepKeyboard::keyPressEvent(QKeyEvent* event)
{
    const auto* focused = window()->activeFocusItem();
    if (isEnter(*event) && focused && takesEnter(*focused)) {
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
