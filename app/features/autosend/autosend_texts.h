#pragma once

#include <QObject>
#include <QUrl>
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
    /// What keeps a post in its source, never broken at the end of a line.
    Q_PROPERTY(QString skipSign READ skipSign CONSTANT)
    /// The page of the product's site that explains it step by step.
    Q_PROPERTY(QUrl guide READ guide CONSTANT)
    /// What the introduction says about the way of the posts.
    Q_PROPERTY(QString routeIntro READ routeIntro CONSTANT)
    /// The messengers of its scenes: from where posts come, and to where one of them goes.
    Q_PROPERTY(QStringList introSources READ introSources CONSTANT)
    Q_PROPERTY(QStringList introTargets READ introTargets CONSTANT)
    /// While no messenger is connected from which posts can be taken.
    Q_PROPERTY(QString noSource READ noSource CONSTANT)

public:
    static QList<AutosendTip> tips();
    static QString skipSign();
    static QUrl guide();
    static QString routeIntro();
    static QStringList introSources();
    static QStringList introTargets();
    static QString noSource();
};

}
