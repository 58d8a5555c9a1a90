#pragma once

#include "core/state/row_model.h"
#include "core/state/watch.h"
#include "features/compose/reply/message_preview.h"
#include "features/message/sending/message_controller.h"

namespace palindorvex::compose {

/// Lists sent messages, so that the user picks the one that the next message answers; see
/// ReplyPickerSheet.
class ReplyPicker : public QObject {
    Q_OBJECT
    QML_ELEMENT
    /// The page's messages. They hold the list, and take the picked message.
    Q_PROPERTY(palindorvex::message::MessageController* messages READ messages WRITE setMessages
            NOTIFY changed)
    /// The kind of messages that the list shows, as MessageKindFilter names it; empty for all.
    Q_PROPERTY(QString kind MEMBER m_kind WRITE setKind NOTIFY changed)
    Q_PROPERTY(QString search MEMBER m_search WRITE setSearch NOTIFY changed)
    Q_PROPERTY(QAbstractItemModel* rows READ rows CONSTANT)
    Q_PROPERTY(int count READ count NOTIFY changed)
    Q_PROPERTY(bool isLoading READ isLoading NOTIFY changed)
    /// Why the messages could not be loaded.
    Q_PROPERTY(QString error READ error NOTIFY changed)

public:
    message::MessageController* messages() const { return m_messages; }
    void setMessages(message::MessageController* messages)
    {
        watch(m_messages, messages, this, &ReplyPicker::update);
    }
    void setKind(const QString& kind);
    void setSearch(const QString& search);
    QAbstractItemModel* rows() { return &m_rows; }
    int count() const { return m_rows.rowCount(); }
    bool isLoading() const { return m_messages && m_messages->isLoadingIndex(); }
    QString error() const { return m_messages ? m_messages->indexError() : QString(); }

    /// Loads the list. What it shows stays in sight until the answer is there.
    Q_INVOKABLE void load() { load(false); }
    Q_INVOKABLE void pick(qint64 id);

Q_SIGNALS:
    void changed();

private:
    void load(bool clear);
    void update();

    QPointer<message::MessageController> m_messages;
    QString m_kind = "mine";
    QString m_search;
    RowModel<MessagePreview> m_rows { &MessagePreview::id };
};

}
