#pragma once

#include "features/platform_data/guide.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::platform_kit {

/// A GuideBlock as the page draws it. Only the fields that its kind needs are filled.
struct GuideRow {
    Q_GADGET
    QML_VALUE_TYPE(guideRow)
    Q_PROPERTY(QString kind MEMBER kind)
    Q_PROPERTY(QString text MEMBER text)
    Q_PROPERTY(QString markup MEMBER markup)
    Q_PROPERTY(QString number MEMBER number)
    Q_PROPERTY(QStringList path MEMBER path)
    Q_PROPERTY(QString label MEMBER label)
    Q_PROPERTY(QString value MEMBER value)
    Q_PROPERTY(QString url MEMBER url)
    Q_PROPERTY(QString icon MEMBER icon)
public:
    /// The `type` of the GuideBlock.
    QString kind;
    QString text;
    /// The text of a tip as HTML, whose link is the name of the page that it leads to.
    QString markup;
    QString number;
    /// The names of what the user presses in turn to get somewhere in the messenger.
    QStringList path;
    QString label;
    QString value;
    /// The address that a button opens, or the name of the page that a tip leads to.
    QString url;
    /// The icon of a note.
    QString icon;
    bool operator==(const GuideRow&) const = default;
};

/// The blocks as they are drawn, without those whose type is unknown.
QList<GuideRow> guideRows(const QList<platform::GuideBlock>& blocks);

}
