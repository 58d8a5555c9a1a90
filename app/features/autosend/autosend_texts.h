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

/// Texts that name messengers. They are put together here, since some builds may not name every
/// messenger.
class AutosendTexts : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QList<palindorvex::autosend::AutosendTip> tips READ tips CONSTANT)
    /// The sign "!skip", which keeps a post in its source when it stands in the post's text. It is
    /// never broken at the end of a line.
    Q_PROPERTY(QString skipSign READ skipSign CONSTANT)
    /// The page of the product's web site that explains AutoSend step by step.
    Q_PROPERTY(QUrl guide READ guide CONSTANT)
    /// What the introduction says about where posts come from and where they can go.
    Q_PROPERTY(QString routeIntro READ routeIntro CONSTANT)
    /// The messengers in the introduction's drawings: those from which posts come, and those to
    /// which one post goes.
    Q_PROPERTY(QStringList introSources READ introSources CONSTANT)
    Q_PROPERTY(QStringList introTargets READ introTargets CONSTANT)
    /// What the wizard says while no messenger is connected from which posts can be taken.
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
