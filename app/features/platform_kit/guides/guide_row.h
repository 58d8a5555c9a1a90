#pragma once

#include "features/platform_data/guide.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::platform_kit {

/// A block of a guide as it is drawn. Only the fields that its kind needs are filled.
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
    /// The type of the block.
    QString kind;
    QString text;
    /// The text of a tip as HTML, whose link is the name of the page that it leads to.
    QString markup;
    QString number;
    /// What to press in turn to get somewhere.
    QStringList path;
    QString label;
    QString value;
    /// What a button opens; the name of the page that a tip leads to.
    QString url;
    /// That of a note.
    QString icon;
    bool operator==(const GuideRow&) const = default;
};

/// Blocks of a kind that nobody knows are left out.
QList<GuideRow> guideRows(const QList<platform::GuideBlock>& blocks);

}
