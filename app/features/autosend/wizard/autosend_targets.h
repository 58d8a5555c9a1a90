#pragma once

#include "core/state/row_model.h"
#include "features/autosend/autosend_face.h"
#include "features/autosend/wizard/autosend_setup.h"

#include <QHash>

namespace palindorvex::autosend {

/// What a line of the picker is.
namespace AutosendTarget {
Q_NAMESPACE
QML_NAMED_ELEMENT(AutosendTarget)
enum Kind { Messenger, Caption, Chat };
Q_ENUM_NS(Kind)
}

/// One line of the picker: a messenger, below it the captions of its kinds of chats and the chats.
struct AutosendTargetRow {
    Q_GADGET
    QML_VALUE_TYPE(autosendTargetRow)
    // Numbers: compiled QML can't read an enumeration from a value type.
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
    /// Of the chat.
    qint64 id = 0;
    /// Its platform is set in every line.
    AutosendFace face;
    QString title;
    /// Of a messenger how many are chosen, or why none can be.
    QString subtitle;
    /// Where the chat has a kind of its own, in place of a picture.
    QString icon;
    Qt::CheckState ticks = Qt::Unchecked;
    bool isUsable = true;
    bool isOpen = false;
    bool isOverLimit = false;

    QString key() const;
    bool operator==(const AutosendTargetRow&) const = default;
};

/// The most destinations of one rule, in all and on one messenger.
constexpr int mostTargets = 150;
int mostTargetsOn(const QString& platform);

/// The choice of the chats to which a rule sends.
class AutosendTargets : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Belongs to an AutosendWizard")
    /// Rows are an autosendTargetRow.
    Q_PROPERTY(QAbstractItemModel* rows READ rows CONSTANT)
    Q_PROPERTY(QString search MEMBER m_search WRITE setSearch NOTIFY changed)
    Q_PROPERTY(bool hasSearch READ hasSearch NOTIFY changed)
    /// "۳ از ۱۵۰ مقصد"
    Q_PROPERTY(QString count READ count NOTIFY changed)
    Q_PROPERTY(int chosen READ chosen NOTIFY changed)
    Q_PROPERTY(bool isOverLimit READ isOverLimit NOTIFY changed)
    /// No connected messenger has a chat to send to.
    Q_PROPERTY(bool isEmpty READ isEmpty NOTIFY changed)
    /// "چتی با «…» پیدا نشد"; empty when there is one.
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
    /// Every chat of the messenger, also those that the search hides, or none when all are chosen.
    Q_INVOKABLE void toggleAll(const QString& platform);
    Q_INVOKABLE void setOpen(const QString& platform, bool isOpen);

    /// A rule is opened: nothing is searched, nothing was opened or closed.
    void begin();
    void update();

Q_SIGNALS:
    void changed();
    /// The draft has other destinations.
    void picked();

private:
    struct Section {
        AutosendPlatform platform;
        QList<AutosendChat> chats;
    };
    QList<Section> sections() const;
    QList<AutosendTargetRow> rowsOf(const Section& section) const;
    AutosendTargetRow headOf(const Section& section) const;
    QString statusOf(const Section& section, int chosen) const;
    int chosenIn(const Section& section) const;
    bool matches(const AutosendChat& chat) const;

    AutosendDraft& m_draft;
    RowModel<AutosendTargetRow> m_rows { &AutosendTargetRow::key };
    QString m_search;
    /// What the user has opened and closed.
    QHash<QString, bool> m_open;
    /// How many chats connected messengers offer.
    int m_offered = 0;
};

}
