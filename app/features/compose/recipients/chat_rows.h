#pragma once

#include "features/compose/recipients/chat_row.h"

#include <QAbstractListModel>

namespace palindorvex::compose {

/// The rows of the chats in sight, in their order. An item whose chat has gone out of sight is kept
/// as a spare, and shows the next chat that comes: making a new item takes longer than a frame may.
///
/// While an item is a spare, its `isRow` is false. The view hides and disables it then, so that it
/// lets go of the pointer and the keyboard, and no press that was meant for one chat reaches
/// another.
class ChatRows : public QAbstractListModel {
public:
    enum Role { RowRole = Qt::UserRole, IsRowRole };

    int rowCount(const QModelIndex& parent = {}) const override;
    QVariant data(const QModelIndex& index, int role) const override;
    QHash<int, QByteArray> roleNames() const override;

    /// The rows that are shown, without the spares.
    QList<ChatRow> rows() const { return m_rows.first(m_shown); }
    /// How many items wait for a chat.
    qsizetype spares() const { return m_rows.size() - m_shown; }

    void update(const QList<ChatRow>& rows);

private:
    void retireAllBut(const QList<ChatRow>& rows);
    void put(const ChatRow& row, qsizetype place);
    void move(qsizetype from, qsizetype to);
    void write(const ChatRow& row, qsizetype place);

    /// The shown rows, and behind them the spares.
    QList<ChatRow> m_rows;
    qsizetype m_shown = 0;
};

}
