#include "features/compose/recipients/chat_rows.h"

namespace palindorvex::compose {

int ChatRows::rowCount(const QModelIndex& parent) const
{
    return parent.isValid() ? 0 : int(m_rows.size());
}

QVariant ChatRows::data(const QModelIndex& index, int role) const
{
    switch (role) {
    case RowRole:
        return QVariant::fromValue(m_rows[index.row()]);
    case IsRowRole:
        return index.row() < m_shown;
    default:
        return {};
    }
}

QHash<int, QByteArray> ChatRows::roleNames() const
{
    return { { RowRole, "row" }, { IsRowRole, "isRow" } };
}

void ChatRows::update(const QList<ChatRow>& rows)
{
    retireAllBut(rows);
    for (qsizetype place = 0; place < rows.size(); ++place)
        put(rows[place], place);
}

void ChatRows::retireAllBut(const QList<ChatRow>& rows)
{
    QSet<QString> kept;
    for (const auto& row : rows)
        kept.insert(row.key());
    for (auto place = m_shown - 1; place >= 0; --place) {
        if (kept.contains(m_rows[place].key()))
            continue;
        move(place, m_shown - 1);
        --m_shown;
        const auto retired = index(int(m_shown));
        Q_EMIT dataChanged(retired, retired, { IsRowRole });
    }
}

void ChatRows::put(const ChatRow& row, qsizetype place)
{
    auto from = place;
    while (from < m_shown && m_rows[from].key() != row.key())
        ++from;
    if (from < m_shown) {
        move(from, place);
        write(row, place);
        return;
    }
    if (!spares()) {
        beginInsertRows({}, int(place), int(place));
        m_rows.insert(place, row);
        ++m_shown;
        endInsertRows();
        return;
    }
    // The spare item shows its new chat before it comes into sight and can be pressed.
    write(row, m_shown);
    ++m_shown;
    const auto shown = index(int(m_shown) - 1);
    Q_EMIT dataChanged(shown, shown, { IsRowRole });
    move(m_shown - 1, place);
}

void ChatRows::move(qsizetype from, qsizetype to)
{
    if (from == to)
        return;
    beginMoveRows({}, int(from), int(from), {}, int(to > from ? to + 1 : to));
    m_rows.move(from, to);
    endMoveRows();
}

void ChatRows::write(const ChatRow& row, qsizetype place)
{
    if (m_rows[place] == row)
        return;
    m_rows[place] = row;
    const auto written = index(int(place));
    Q_EMIT dataChanged(written, written, { RowRole });
}

}
