#pragma once

#include "core/state/row_model.h"
#include "features/autosend/autosend_face.h"
#include "features/autosend/wizard/autosend_setup.h"

#include <QHash>

namespace palindorvex::autosend {

/// What a line of TargetPicker shows.
namespace AutosendTarget {
Q_NAMESPACE
QML_NAMED_ELEMENT(AutosendTarget)
enum Kind { Messenger, Caption, Chat };
Q_ENUM_NS(Kind)
}

/// One line of TargetPicker. Below each messenger stand its chats, with a caption above each kind
/// of them.
struct AutosendTargetRow {
    Q_GADGET
    QML_VALUE_TYPE(autosendTargetRow)
    // `kind` and `ticks` are numbers, since compiled QML can't read an enumeration from a value
    // type.
    Q_PROPERTY(int kind READ kindNumber)
    Q_PROPERTY(qint64 id MEMBER id)
    Q_PROPERTY(palindorvex::autosend::AutosendFace face MEMBER face)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString subtitle MEMBER subtitle)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(int ticks READ ticksNumber)
    Q_PROPERTY(bool isUsable MEMBER isUsable)
    Q_PROPERTY(bool isOpen MEMBER isOpen)
    Q_PROPERTY(bool isOverLimit MEMBER isOverLimit)
public:
    int kindNumber() const { return kind; }
    int ticksNumber() const { return ticks; }

    AutosendTarget::Kind kind = AutosendTarget::Messenger;
    /// The id of the chat; 0 for a messenger or a caption.
    qint64 id = 0;
    /// The picture of the chat. For a messenger or a caption, only the platform is set.
    AutosendFace face;
    QString title;
    /// The second line of text. For a messenger it says how many of its chats are chosen, or why
    /// none can be.
    QString subtitle;
    /// The icon of a place to publish on Instagram, which has no picture of its own; otherwise
    /// empty.
    QString icon;
    Qt::CheckState ticks = Qt::Unchecked;
    bool isUsable = true;
    bool isOpen = false;
    bool isOverLimit = false;

    QString key() const;
    bool operator==(const AutosendTargetRow&) const = default;
};

/// How many destinations one rule can have, in all and on one messenger.
constexpr int mostTargets = 150;
int mostTargetsOn(const QString& platform);

/// The list in which the user chooses the destinations of a rule.
class AutosendTargets : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Belongs to an AutosendWizard")
    /// The lines of the list; each row is an autosendTargetRow.
    Q_PROPERTY(QAbstractItemModel* rows READ rows CONSTANT)
    Q_PROPERTY(QString search MEMBER m_search WRITE setSearch NOTIFY changed)
    Q_PROPERTY(bool hasSearch READ hasSearch NOTIFY changed)
    /// How many destinations are chosen, of how many: "۳ از ۱۵۰ مقصد".
    Q_PROPERTY(QString count READ count NOTIFY changed)
    Q_PROPERTY(int chosen READ chosen NOTIFY changed)
    Q_PROPERTY(bool isOverLimit READ isOverLimit NOTIFY changed)
    /// Whether there is nothing to choose, since no connected messenger has a chat to send to.
    Q_PROPERTY(bool isEmpty READ isEmpty NOTIFY changed)
    /// What the list says when the search finds nothing: "چتی با «…» پیدا نشد"; otherwise empty.
    Q_PROPERTY(QString noMatch READ noMatch NOTIFY changed)

public:
    explicit AutosendTargets(AutosendDraft& draft);

    QAbstractItemModel* rows() { return &m_rows; }
    void setSearch(const QString& search);
    bool hasSearch() const { return m_offered > 6; }
    QString count() const;
    int chosen() const { return int(m_draft.setup().destinations.size()); }
    bool isOverLimit() const { return chosen() > mostTargets; }
    bool isEmpty() const { return !m_offered && !chosen(); }
    QString noMatch() const;

    Q_INVOKABLE void choose(qint64 chat, bool isChosen);
    /// Chooses every chat of the messenger, or during a search only those that it has found. When
    /// all of them are chosen already, it gives them up.
    Q_INVOKABLE void toggleAll(const QString& platform);
    Q_INVOKABLE void setOpen(const QString& platform, bool isOpen);

    /// Clears the search, and folds the messengers as they are at first. Called when a rule is
    /// opened.
    void begin();
    void update();

Q_SIGNALS:
    void changed();
    /// The user has chosen other destinations.
    void picked();

private:
    struct Section {
        AutosendPlatform platform;
        QList<AutosendChat> chats;
        /// Those of the chats that match the search, or all while there is none.
        QList<AutosendChat> found;
    };
    QList<Section> sections() const;
    QList<AutosendTargetRow> rowsOf(const Section& section) const;
    AutosendTargetRow headOf(const Section& section) const;
    QString statusOf(const Section& section, int chosen) const;
    int chosenOf(const QList<AutosendChat>& chats) const;
    bool matches(const AutosendChat& chat) const;

    AutosendDraft& m_draft;
    RowModel<AutosendTargetRow> m_rows { &AutosendTargetRow::key };
    QString m_search;
    /// The messengers that the user has unfolded (true) or folded (false).
    QHash<QString, bool> m_open;
    /// How many chats the connected messengers offer.
    int m_offered = 0;
};

}
