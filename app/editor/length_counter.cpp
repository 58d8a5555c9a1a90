/*
 * Shows the length of a controller's trimmed text beside the maximum, and reports a change when
 * the document or the controller changes.
 */
#include "editor/length_counter.h"

namespace palindorvex::editor {

void LengthCounter::setController(RichTextController* controller)
{
    if (controller == m_controller)
        return;
    if (m_controller)
        m_controller->disconnect(this);
    m_controller = controller;
    if (m_controller)
        connect(m_controller, &RichTextController::documentChanged, this, &LengthCounter::changed);
    Q_EMIT changed();
}

QString LengthCounter::text() const
{
    return QString::number(length()) + " / " + QString::number(m_maximum);
}

qsizetype LengthCounter::length() const
{
    // The length is in UTF-16 units, so an emoji takes two or more.
    return m_controller ? m_controller->plainText().trimmed().size() : 0;
}

}
