#pragma once

#include "core/design/shape_item.h"

#include <QColor>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::rooms {

/// The heights of the bars for a message's sound, from 0 to 1. They are made up from the message's
/// id, so that they are always the same.
QList<qreal> waveformOf(qint64 messageId);

/// The bars of a sound, from right to left. Those that were already played have the full colour.
class Waveform : public ShapeItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(qint64 messageId MEMBER m_messageId WRITE setMessageId NOTIFY changed)
    /// How much of the sound was played, from 0 to 1.
    Q_PROPERTY(qreal progress MEMBER m_progress NOTIFY changed)
    Q_PROPERTY(QColor color MEMBER m_color NOTIFY changed)

public:
    Waveform();
    void setMessageId(qint64 messageId);

Q_SIGNALS:
    void changed();

protected:
    Triangles draw() const override;

private:
    qint64 m_messageId = 0;
    QList<qreal> m_bars;
    qreal m_progress = 0;
    QColor m_color;
};

}
