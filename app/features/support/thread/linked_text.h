#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::support {

/// Plain text as HTML in which web and mail addresses are links. Web addresses are shown without
/// their scheme.
QString linkedText(const QString& text);

/// Where texts of the support lead; see LinkedText.
class SupportLinks : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// A link that asks for a review leads to the user's own, any other one out of the program.
    Q_INVOKABLE void open(const QString& link) const;
    /// Empty without any.
    Q_INVOKABLE QString firstIn(const QString& html) const;
};

}
