#pragma once

#include "core/state/controller.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex {

/// One text of a form that several views share, for as long as somebody watches it.
class FormText : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by its provider")
    Q_PROPERTY(QString text READ text WRITE setText NOTIFY changed)

public:
    explicit FormText(QString text = {})
        : m_text(std::move(text))
    {
    }

    const QString& text() const { return m_text; }
    void setText(const QString& text)
    {
        if (std::exchange(m_text, text) != text)
            touch();
    }

private:
    QString m_text;
};

}
