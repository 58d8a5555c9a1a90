#pragma once

#include "features/auth/auth_issue.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::auth {

/// The notice about a failure as AuthNotice shows it.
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
    /// The name of a colour in Theme, such as "error".
    QString color;
    /// The title; empty when there is no notice.
    QString title;
    QString text;
    /// The label of the button under the text, if there is one.
    QString action;

    bool operator==(const NoticeRow&) const = default;
};

/// The notice for this failure. `clock` is the time that is left to wait. On the phone step, a
/// wrong number has no notice, since the phone field itself shows the error.
NoticeRow noticeOf(const AuthIssue& issue, const QString& clock, bool isCodeStep);

}
