#pragma once

#include "core/state/row_model.h"
#include "features/autosend/autosend_face.h"
#include "features/autosend/records/autosend_rule.h"

namespace palindorvex::autosend {

/// A chat from which posts come.
struct AutosendFlowSource {
    Q_GADGET
    QML_VALUE_TYPE(autosendFlowSource)
    Q_PROPERTY(palindorvex::autosend::AutosendFace face MEMBER face)
    Q_PROPERTY(QString subtitle MEMBER subtitle)
    Q_PROPERTY(bool isIdle MEMBER isIdle)
public:
    qint64 id = 0;
    AutosendFace face;
    QString subtitle;
    /// Whether the service takes nothing from this chat, since the rule has more sources than it
    /// may.
    bool isIdle = false;
    bool operator==(const AutosendFlowSource&) const = default;
};

/// A messenger whose destinations can be shown alone. An empty platform stands for all messengers.
struct AutosendFlowFilter {
    Q_GADGET
    QML_VALUE_TYPE(autosendFlowFilter)
    Q_PROPERTY(QString platform MEMBER platform)
    Q_PROPERTY(QString label MEMBER label)
    Q_PROPERTY(bool isChosen MEMBER isChosen)
public:
    QString platform;
    /// The messenger's name and how many destinations it has: "بله (۱۰)".
    QString label;
    bool isChosen = false;
    bool operator==(const AutosendFlowFilter&) const = default;
};

/// A chat to which posts go.
struct AutosendBranch {
    Q_GADGET
    QML_VALUE_TYPE(autosendBranch)
    Q_PROPERTY(qint64 id MEMBER id)
    Q_PROPERTY(palindorvex::autosend::AutosendFace face MEMBER face)
    Q_PROPERTY(QString subtitle MEMBER subtitle)
    Q_PROPERTY(QString extras MEMBER extras)
    Q_PROPERTY(QString spokenName MEMBER spokenName)
    Q_PROPERTY(bool isPaused MEMBER isPaused)
public:
    qint64 id = 0;
    AutosendFace face;
    QString subtitle;
    /// What is changed in messages to this chat: "امضا، ۲ جایگزینی"; empty when nothing is.
    QString extras;
    QString spokenName;
    /// Whether the sending of the chat's messenger is paused.
    bool isPaused = false;
    bool operator==(const AutosendBranch&) const = default;
};

/// Where the drawn post is on one branch, and how the branch looks meanwhile.
struct AutosendBranchMotion {
    Q_GADGET
    QML_VALUE_TYPE(autosendBranchMotion)
    Q_PROPERTY(qreal packet MEMBER packet)
    Q_PROPERTY(qreal fill MEMBER fill)
    Q_PROPERTY(bool isDone MEMBER isDone)
    Q_PROPERTY(bool isArriving MEMBER isArriving)
public:
    /// How far the post has come down the branch, from 0 to 1; below 0 while it is elsewhere.
    qreal packet = -1;
    /// How much of the branch is lit, from 0 to 1.
    qreal fill = 0;
    bool isDone = false;
    bool isArriving = false;
    bool operator==(const AutosendBranchMotion&) const = default;
};
/// The motion on branch `index` of `count`, at the moment `t` of a cycle that runs from 0 to 1.
AutosendBranchMotion branchMotion(qreal t, int index, int count, bool isPaused);

/// What FlowCard shows of a rule: its sources, the destinations that the user wants to see, and the
/// post that travels between them in the drawing.
class AutosendFlow : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Belongs to an AutosendController")
    Q_PROPERTY(bool isOn READ isOn NOTIFY changed)
    /// Whether the drawing moves. It stands still while the rule is off, and when its list of
    /// destinations is long.
    Q_PROPERTY(bool isMoving READ isMoving NOTIFY changed)

    Q_PROPERTY(QString sourceLabel READ sourceLabel NOTIFY changed)
    /// The rule's sources; each row is an autosendFlowSource.
    Q_PROPERTY(QAbstractItemModel* sources READ sourceRows CONSTANT)

    Q_PROPERTY(QString destinationLabel READ destinationLabel NOTIFY changed)
    /// The messengers by which the list can be filtered; each row is an autosendFlowFilter. Empty
    /// when the list is short, or all of it is on one messenger.
    Q_PROPERTY(QAbstractItemModel* filters READ filterRows CONSTANT)
    Q_PROPERTY(bool hasFilters READ hasFilters NOTIFY changed)
    Q_PROPERTY(bool hasSearch READ hasSearch NOTIFY changed)
    Q_PROPERTY(QString search MEMBER m_search WRITE setSearch NOTIFY changed)
    /// The destinations that are shown; each row is an autosendBranch.
    Q_PROPERTY(QAbstractItemModel* branches READ branches CONSTANT)
    /// Why no destination is shown; empty when some are.
    Q_PROPERTY(QString emptyText READ emptyText NOTIFY changed)
    Q_PROPERTY(bool isExpanded READ isExpanded NOTIFY changed)
    /// The text of the button that shows all destinations or fewer; empty when all fit.
    Q_PROPERTY(QString expandLabel READ expandLabel NOTIFY changed)

    Q_PROPERTY(bool hasStatusChat READ hasStatusChat NOTIFY changed)
    Q_PROPERTY(palindorvex::autosend::AutosendFace statusChat READ statusChat NOTIFY changed)
    /// When the chat for reports gets one: after every send, or only when something went wrong.
    Q_PROPERTY(QString reportMode READ reportMode NOTIFY changed)

public:
    /// Shows this rule. `mostSources` is how many of its sources the service uses; below 0, it uses
    /// all.
    void show(const ShowData& rule, int mostSources);

    bool isOn() const { return m_rule.status; }
    bool isMoving() const { return isOn() && m_branches.rowCount() <= mostMoving; }
    QString sourceLabel() const;
    QList<AutosendFlowSource> sources() const;
    QAbstractItemModel* sourceRows() { return &m_sources; }
    QString destinationLabel() const;
    QList<AutosendFlowFilter> filters() const;
    QAbstractItemModel* filterRows() { return &m_filters; }
    bool hasFilters() const { return m_filters.rowCount() > 0; }
    bool hasSearch() const { return m_isExpanded && filtered().size() > mostMoving; }
    void setSearch(const QString& search);
    QAbstractItemModel* branches() { return &m_branches; }
    QString emptyText() const;
    bool isExpanded() const { return m_isExpanded; }
    QString expandLabel() const;
    bool hasStatusChat() const { return m_rule.statusChat.has_value(); }
    AutosendFace statusChat() const;
    QString reportMode() const;

    /// Shows only the destinations on this messenger; an empty platform shows all.
    Q_INVOKABLE void filter(const QString& platform);
    Q_INVOKABLE void toggleExpanded();
    /// The destination in the form that the sheet for signatures and replacements needs.
    Q_INVOKABLE palindorvex::platform::Chat chatForExtras(qint64 destination) const;
    Q_INVOKABLE QString messengerOf(qint64 destination) const;

    // How the drawing looks at the moment `t` of a cycle, which runs from 0 to 1 again and again.
    /// Notices by `t` when a new cycle begins. The next post then leaves the next source.
    Q_INVOKABLE void follow(qreal t);
    /// How strongly a source is lit while the post leaves it, from 0 to 1.
    Q_INVOKABLE qreal pulseAt(qreal t, int source) const;
    /// Whether the line above this source is lit. With the number of sources, it tells that of the
    /// line below them all.
    Q_INVOKABLE bool isLitAt(qreal t, int source) const;
    Q_INVOKABLE palindorvex::autosend::AutosendBranchMotion branchAt(qreal t, int branch) const;

Q_SIGNALS:
    void changed();

private:
    static constexpr int mostCollapsed = 6;
    static constexpr int mostMoving = 12;

    void update();
    int usedSources() const;
    QStringList platforms() const;
    /// The destinations on the messenger that the user has chosen, or all of them.
    QList<AutosendChatWithPlatform> filtered() const;

    ShowData m_rule;
    int m_mostSources = -1;
    QList<AutosendChatWithPlatform> m_destinations;
    bool m_isExpanded = false;
    QString m_platform;
    QString m_search;
    RowModel<AutosendFlowSource> m_sources { &AutosendFlowSource::id };
    RowModel<AutosendFlowFilter> m_filters { &AutosendFlowFilter::platform };
    RowModel<AutosendBranch> m_branches { &AutosendBranch::id };
    int m_cycle = 0;
    qreal m_lastT = 0;
};

}
