#include "core/text/field_direction.h"

#include "core/text/direction.h"

#include <QGuiApplication>

#include <private/qquicktextedit_p_p.h>
#include <private/qquicktextinput_p_p.h>

namespace palindorvex {

void FieldDirection::setField(QQuickItem* field)
{
    m_field = field;
    connect(field, SIGNAL(textChanged()), this, SLOT(follow()));
    follow();
    Q_EMIT changed();
}

void FieldDirection::follow()
{
    if (auto* line = qobject_cast<QQuickTextInput*>(m_field)) {
        const auto direction = hasReadingLetter(line->text()) ? QGuiApplication::layoutDirection()
                                                              : Qt::LayoutDirectionAuto;
        auto* field = QQuickTextInputPrivate::get(line);
        if (std::exchange(field->m_layoutDirection, direction) != direction)
            field->updateLayout();
    } else if (auto* area = qobject_cast<QQuickTextEdit*>(m_field); area->length() > 0) {
        const auto direction = directionOf(area->text());
        auto* field = static_cast<QQuickTextEditPrivate*>(QQuickItemPrivate::get(area));
        if (std::exchange(field->contentDirection, direction) != direction)
            field->updateDefaultTextOption();
    }
}

}
