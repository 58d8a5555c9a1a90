#pragma once

#include "features/home/cards/card_lists.h"
#include "features/home/feed/dashboard_feed.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex::home {

/// A step on the way to the user's first message. Each one can be done only after the one before.
struct SetupStep {
    Q_GADGET
    QML_VALUE_TYPE(setupStep)
    Q_PROPERTY(QString number MEMBER number)
    Q_PROPERTY(bool isDone MEMBER isDone)
    Q_PROPERTY(bool isDue MEMBER isDue)
    Q_PROPERTY(bool isLast MEMBER isLast)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString body MEMBER body)
    Q_PROPERTY(QString action MEMBER action)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QString route MEMBER route)
    Q_PROPERTY(QString state MEMBER state)
    Q_PROPERTY(QString spoken MEMBER spoken)
public:
    QString key;
    QString number;
    bool isDone = false;
    /// Whether this is the step to do now.
    bool isDue = false;
    bool isLast = false;
    QString title;
    QString body;
    QString action;
    QString icon;
    /// The name of the route to the page where the step is done.
    QString route;
    /// Tells that the step is done, or why it has to wait.
    QString state;
    QString spoken;
    bool operator==(const SetupStep&) const = default;
};

struct SetupRow {
    Q_GADGET
    QML_VALUE_TYPE(setupRow)
    Q_PROPERTY(double share MEMBER share)
    Q_PROPERTY(QString ratio MEMBER ratio)
    Q_PROPERTY(QString progress MEMBER progress)
    Q_PROPERTY(QAbstractItemModel* steps MEMBER steps)
public:
    /// The share of the steps that are done, from 0 to 1.
    double share = 0;
    QString ratio;
    QString progress;
    QAbstractItemModel* steps = nullptr;
    bool operator==(const SetupRow&) const = default;
};
SetupRow setupRow(const SetupBlock& block, const QString& card, CardLists& lists);

/// How many steps are left, from 0 to 3.
int remainingSteps(const SetupBlock& block);

}
