#pragma once

#include <QObject>
#include <QUrl>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::shell {

/// The product's own page on another network.
struct SocialLink {
    Q_GADGET
    QML_VALUE_TYPE(socialLink)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QUrl url MEMBER url)
    Q_PROPERTY(QString icon READ icon)
public:
    QString key;
    QString name;
    QUrl url;
    QString icon() const { return "assets/icons/" + key + ".svg"; }
    bool operator==(const SocialLink&) const = default;
};

class SocialLinks : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    /// The links that the store of this build allows.
    Q_PROPERTY(QList<palindorvex::shell::SocialLink> all READ all CONSTANT)

public:
    QList<SocialLink> all() const;
};

}
