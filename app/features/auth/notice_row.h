#pragma once

#include "features/auth/auth_issue.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::auth {

/// What the form says about a failure, and what it offers.
struct NoticeRow {
    Q_GADGET
    QML_VALUE_TYPE(authNotice)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QString color MEMBER color)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString text MEMBER text)
    Q_PROPERTY(QString action MEMBER action)

public:
    QString icon;
    /// By its name in the theme.
    QString color;
    /// Without a title there is nothing to say.
    QString title;
    QString text;
    /// The label of the button under the text, if there is one.
    QString action;

    bool operator==(const NoticeRow&) const = default;
};

/// `clock`: how long is left to wait. `isCodeStep`: the phone field, which shows its own errors,
/// has gone.
NoticeRow noticeOf(const AuthIssue& issue, const QString& clock, bool isCodeStep);

}
