#pragma once

#include <QFont>
#include <QObject>
#include <QSize>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::shell {

/// A page to which the navigation leads.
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
    /// The name of the page's route.
    QString name;
    QString label;
    /// A shorter label for the rail and the bottom bar.
    QString barLabel;
    QString icon;
    QString selectedIcon;
    /// The feature whose mark "new" the destination shows until
    /// the user has seen it; empty for most.
    QString featureKey;
    /// Whether the destination is the first of its group. All groups
    /// but that of the home page have a title.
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
    /// The destinations that the bottom bar shows. All others stand behind its button "More".
    Q_PROPERTY(palindorvex::shell::AppDestination home READ home CONSTANT)
    Q_PROPERTY(palindorvex::shell::AppDestination chatRooms READ chatRooms CONSTANT)
    Q_PROPERTY(palindorvex::shell::AppDestination autosend READ autosend CONSTANT)
    Q_PROPERTY(palindorvex::shell::AppDestination send READ send CONSTANT)

public:
    /// How the navigation stands in the window: as a sidebar, a narrow rail, or a
    /// bottom bar with the sidebar in a drawer.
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
    /// Whether the page needs the whole height of the window, as conversations do.
    Q_INVOKABLE bool hidesBottomBar(const QString& path) const;
    /// The font of the rail and the bottom bar. It grows with the user's text size only up to a
    /// point, since there is little room.
    Q_INVOKABLE QFont barFont(int weight) const;
    /// The size in which an icon is drawn in a box of the size `box`. The drawings have different
    /// margins, and this makes them look equally large.
    Q_INVOKABLE QSize iconSize(const QString& icon, qreal box) const;

private:
    AppDestination at(const QString& path) const;

    const QList<AppDestination> m_all = appDestinations();
};

}
