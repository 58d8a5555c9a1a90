#pragma once

#include "features/compose/recipients/chat_row.h"

#include <QAbstractListModel>

namespace palindorvex::compose {

/// The rows of the chats in sight, in their order. What shows a chat that has gone is kept and
/// given to one that comes: making it anew takes longer than a picture may.
///
/// In between it is no row, `isRow` is false: out of sight and switched off, it lets go of the
/// pointer and the keyboard, so that no press that was meant for one chat reaches another.
class ChatRows : public QAbstractListModel {
public:
    enum Role { RowRole = Qt::UserRole, IsRowRole };

    int rowCount(const QModelIndex& parent = {}) const override;
    QVariant data(const QModelIndex& index, int role) const override;
    QHash<int, QByteArray> roleNames() const override;

    /// Those that are shown.
    QList<ChatRow> rows() const { return m_rows.first(m_shown); }
    /// Those that can be given to a chat.
    qsizetype spares() const { return m_rows.size() - m_shown; }

    void update(const QList<ChatRow>& rows);

private:
    void retireAllBut(const QList<ChatRow>& rows);
    void put(const ChatRow& row, qsizetype place);
    void move(qsizetype from, qsizetype to);
    void write(const ChatRow& row, qsizetype place);

    /// The spares follow the shown ones.
    QList<ChatRow> m_rows;
    qsizetype m_shown = 0;
};

}
