#pragma once

#include "core/rich_text/rich_text_controller.h"

#include <QPointer>

namespace palindorvex::editor {

/// Counts how much of the allowed length a text takes: "91 / 100". Blanks around the text don't
/// count.
class LengthCounter : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(palindorvex::RichTextController* controller READ controller WRITE setController
            NOTIFY changed)
    Q_PROPERTY(int maximum MEMBER m_maximum NOTIFY changed)
    Q_PROPERTY(QString text READ text NOTIFY changed)
    /// Whether less than a tenth of the length is left.
    Q_PROPERTY(bool nearlyFull READ isNearlyFull NOTIFY changed)
    Q_PROPERTY(bool overfull READ isOverfull NOTIFY changed)

public:
    RichTextController* controller() const { return m_controller; }
    void setController(RichTextController* controller);

    QString text() const;
    bool isNearlyFull() const { return remaining() < 0.1 * m_maximum; }
    bool isOverfull() const { return remaining() < 0; }

Q_SIGNALS:
    void changed();

private:
    qsizetype length() const;
    qsizetype remaining() const { return m_maximum - length(); }

    QPointer<RichTextController> m_controller;
    int m_maximum = 0;
};

}
