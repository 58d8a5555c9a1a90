#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::autosend {

/// A piece of advice below a running rule.
struct AutosendTip {
    Q_GADGET
    QML_VALUE_TYPE(autosendTip)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QString text MEMBER text)
public:
    QString icon;
    QString text;
    bool operator==(const AutosendTip&) const = default;
};

/// Texts that name messengers, which not every build may name.
class AutosendTexts : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QList<palindorvex::autosend::AutosendTip> tips READ tips CONSTANT)
    /// What the introduction says about the way of the posts.
    Q_PROPERTY(QString routeIntro READ routeIntro CONSTANT)
    /// While no messenger is connected from which posts can be taken.
    Q_PROPERTY(QString noSource READ noSource CONSTANT)

public:
    static QList<AutosendTip> tips();
    static QString routeIntro();
    static QString noSource();
};

}
