#pragma once

#include <QColor>
#include <QQuickPaintedItem>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::splash {

/// A soft disc of light, which is painted once and then only moved.
class Glow : public QQuickPaintedItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isFirst MEMBER m_isFirst)
    Q_PROPERTY(bool isDark MEMBER m_isDark)

public:
    Glow();

    void paint(QPainter* painter) override;
    /// How far the disc has drifted at that time, from 0 to 1.
    Q_INVOKABLE qreal drift(qreal time, qreal phase) const;

private:
    bool m_isFirst = false;
    bool m_isDark = false;
};

/// A grid of dots that fades towards the edges of the window.
class DotGrid : public QQuickPaintedItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isDark MEMBER m_isDark)

public:
    void paint(QPainter* painter) override;

private:
    bool m_isDark = false;
};

}
