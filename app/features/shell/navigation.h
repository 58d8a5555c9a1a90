#pragma once

#include <QFont>
#include <QObject>
#include <QSize>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::shell {

/// A place that the navigation leads to.
struct AppDestination {
    Q_GADGET
    QML_VALUE_TYPE(appDestination)
    Q_PROPERTY(QString path MEMBER path)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString label MEMBER label)
    Q_PROPERTY(QString barLabel MEMBER barLabel)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QString selectedIcon MEMBER selectedIcon)
    Q_PROPERTY(QString featureKey MEMBER featureKey)
    Q_PROPERTY(bool startsGroup MEMBER startsGroup)
    Q_PROPERTY(QString groupTitle MEMBER groupTitle)
public:
    QString path;
    /// The route's name.
    QString name;
    QString label;
    /// Short enough for the rail and the bottom bar.
    QString barLabel;
    QString icon;
    QString selectedIcon;
    /// Names the mark that it wears while it is new to the user.
    QString featureKey;
    /// It is the first of its group, of which only the one of the home page has no title.
    bool startsGroup = false;
    QString groupTitle;

    bool operator==(const AppDestination&) const = default;
};

/// All destinations in the order of the sidebar.
QList<AppDestination> appDestinations();

/// What the sidebar, the rail and the bottom bar are made of.
class Navigation : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QList<palindorvex::shell::AppDestination> all READ all CONSTANT)
    /// The bottom bar shows these around its button for a new message, and keeps the rest behind
    /// "More".
    Q_PROPERTY(palindorvex::shell::AppDestination home READ home CONSTANT)
    Q_PROPERTY(palindorvex::shell::AppDestination chatRooms READ chatRooms CONSTANT)
    Q_PROPERTY(palindorvex::shell::AppDestination autosend READ autosend CONSTANT)
    Q_PROPERTY(palindorvex::shell::AppDestination send READ send CONSTANT)

public:
    /// How it stands in the window: a sidebar, a narrow rail, or a bottom bar with the sidebar as a
    /// drawer.
    enum Layout { Sidebar, Rail, BottomBar };
    Q_ENUM(Layout)
    Q_INVOKABLE palindorvex::shell::Navigation::Layout layoutFor(qreal windowWidth) const;

    QList<AppDestination> all() const { return m_all; }
    AppDestination home() const { return at("/"); }
    AppDestination chatRooms() const { return at("/chat-rooms"); }
    AppDestination autosend() const { return at("/autosend"); }
    AppDestination send() const { return at("/messages/send"); }

    /// Whether the bottom bar has no item of its own for the destination.
    Q_INVOKABLE bool isBehindMore(const QString& destination) const;
    /// Conversations need the whole height.
    Q_INVOKABLE bool hidesBottomBar(const QString& path) const;
    /// Bars have little room: their texts grow with the user's text size only up to a point.
    Q_INVOKABLE QFont barFont(int weight) const;
    /// The drawings differ in their frames: this size makes them look alike in a box of that size.
    Q_INVOKABLE QSize iconSize(const QString& icon, qreal box) const;

private:
    AppDestination at(const QString& path) const;

    const QList<AppDestination> m_all = appDestinations();
};

}
