#pragma once

#include "core/state/row_model.h"
#include "core/state/watch.h"
#include "features/compose/recipients/chat_row.h"
#include "features/message/sending/chat_selection.h"

namespace palindorvex::compose {

/// The chats of one type on one messenger, without those that take no messages; see
/// SendToPlatformWidget.
class TypedChats : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(palindorvex::message::ChatSelection* selection READ selection WRITE setSelection
            NOTIFY changed)
    Q_PROPERTY(QString messenger MEMBER m_messenger WRITE setMessenger NOTIFY changed)
    Q_PROPERTY(QString type MEMBER m_type WRITE setType NOTIFY changed)
    Q_PROPERTY(QString search MEMBER m_search WRITE setSearch NOTIFY changed)
    Q_PROPERTY(QString label READ label NOTIFY changed)
    /// Whether all of the rows are chosen.
    Q_PROPERTY(bool isAllSelected MEMBER m_isAllSelected NOTIFY changed)
    Q_PROPERTY(QAbstractItemModel* rows READ rows CONSTANT)

public:
    message::ChatSelection* selection() const { return m_selection; }
    void setSelection(message::ChatSelection* selection)
    {
        watch(m_selection, selection, this, &TypedChats::update);
    }
    void setMessenger(const QString& messenger);
    void setType(const QString& type);
    void setSearch(const QString& search);
    QString label() const;
    QAbstractItemModel* rows() { return &m_rows; }

    Q_INVOKABLE void toggle(const palindorvex::compose::ChatRow& row);
    Q_INVOKABLE void toggleAll();

Q_SIGNALS:
    void changed();

private:
    void update();

    QPointer<message::ChatSelection> m_selection;
    QString m_messenger;
    QString m_type;
    QString m_search;
    bool m_isAllSelected = false;
    RowModel<ChatRow> m_rows { &ChatRow::key };
};

}
