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
    /// The rule has more sources than it may: nothing is taken from this one.
    bool isIdle = false;
    bool operator==(const AutosendFlowSource&) const = default;
};

/// A messenger to which the list of destinations can be narrowed; all without a platform.
struct AutosendFlowFilter {
    Q_GADGET
    QML_VALUE_TYPE(autosendFlowFilter)
    Q_PROPERTY(QString platform MEMBER platform)
    Q_PROPERTY(QString label MEMBER label)
    Q_PROPERTY(bool isChosen MEMBER isChosen)
public:
    QString platform;
    /// "بله (۱۰)"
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
    /// "امضا، ۲ جایگزینی"; empty without any.
    QString extras;
    QString spokenName;
    /// Its messenger's sending is off.
    bool isPaused = false;
    bool operator==(const AutosendBranch&) const = default;
};

/// Where a travelling post stands on one branch.
struct AutosendBranchMotion {
    Q_GADGET
    QML_VALUE_TYPE(autosendBranchMotion)
    Q_PROPERTY(qreal packet MEMBER packet)
    Q_PROPERTY(qreal fill MEMBER fill)
    Q_PROPERTY(bool isDone MEMBER isDone)
    Q_PROPERTY(bool isArriving MEMBER isArriving)
public:
    /// Down the branch, from 0 to 1; below 0 it is elsewhere.
    qreal packet = -1;
    /// How much of the branch is lit.
    qreal fill = 0;
    bool isDone = false;
    bool isArriving = false;
    bool operator==(const AutosendBranchMotion&) const = default;
};
/// At the moment t of a cycle, from 0 to 1, on branch `index` of `count`.
AutosendBranchMotion branchMotion(qreal t, int index, int count, bool isPaused);

/// How the posts of one rule travel, and which of its destinations show.
class AutosendFlow : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Belongs to an AutosendController")
    Q_PROPERTY(bool isOn READ isOn NOTIFY changed)
    /// Posts are seen travelling; a long list stands still.
    Q_PROPERTY(bool isMoving READ isMoving NOTIFY changed)

    Q_PROPERTY(QString sourceLabel READ sourceLabel NOTIFY changed)
    /// Rows are an autosendFlowSource.
    Q_PROPERTY(QAbstractItemModel* sources READ sourceRows CONSTANT)

    Q_PROPERTY(QString destinationLabel READ destinationLabel NOTIFY changed)
    /// Rows are an autosendFlowFilter. Empty where there is nothing to narrow.
    Q_PROPERTY(QAbstractItemModel* filters READ filterRows CONSTANT)
    Q_PROPERTY(bool hasFilters READ hasFilters NOTIFY changed)
    Q_PROPERTY(bool hasSearch READ hasSearch NOTIFY changed)
    Q_PROPERTY(QString search MEMBER m_search WRITE setSearch NOTIFY changed)
    /// Rows are an autosendBranch.
    Q_PROPERTY(QAbstractItemModel* branches READ branches CONSTANT)
    /// Why there are none.
    Q_PROPERTY(QString emptyText READ emptyText NOTIFY changed)
    Q_PROPERTY(bool isExpanded READ isExpanded NOTIFY changed)
    /// Of the button that shows all or fewer; empty when all fit.
    Q_PROPERTY(QString expandLabel READ expandLabel NOTIFY changed)

    Q_PROPERTY(bool hasStatusChat READ hasStatusChat NOTIFY changed)
    Q_PROPERTY(palindorvex::autosend::AutosendFace statusChat READ statusChat NOTIFY changed)
    /// When that chat gets a report.
    Q_PROPERTY(QString reportMode READ reportMode NOTIFY changed)

public:
    /// The limit is the service's for sources of one rule.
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

    /// All without a platform.
    Q_INVOKABLE void filter(const QString& platform);
    Q_INVOKABLE void toggleExpanded();
    /// For the sheet with its signature and replacements.
    Q_INVOKABLE palindorvex::platform::Chat chatForExtras(qint64 destination) const;
    Q_INVOKABLE QString messengerOf(qint64 destination) const;

    // The drawing, at the moment t of a cycle.
    /// A cycle has ended when t begins anew: the next post leaves the next source.
    Q_INVOKABLE void follow(qreal t);
    /// How strongly a source sends out its post.
    Q_INVOKABLE qreal pulseAt(qreal t, int source) const;
    /// The line above this source is lit, or with the number of sources the one below them all.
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
    /// The destinations of the chosen messenger.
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
