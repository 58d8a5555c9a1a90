#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::support {

/// Plain text as HTML in which web and mail addresses are links. Web addresses are shown without
/// their scheme.
QString linkedText(const QString& text);

/// Opens the links in the texts that LinkedText shows.
class SupportLinks : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// Opens the user's own review for a link that asks for one. Any other link opens outside the
    /// program.
    Q_INVOKABLE void open(const QString& link) const;
    /// The address of the first link in the text; empty when it has none.
    Q_INVOKABLE QString firstIn(const QString& html) const;
};

}
