#include "core/router/page_model.h"

#include <algorithm>

namespace palindorvex {

int PageModel::rowCount(const QModelIndex& parent) const
{
    return parent.isValid() ? 0 : int(m_pages.size());
}

QVariant PageModel::data(const QModelIndex& index, int role) const
{
    const auto& page = m_pages[index.row()];
    switch (role) {
    case IdRole:
        return page.id;
    case SourceRole:
        return page.source;
    case ArgumentsRole:
        return page.arguments;
    case TransitionRole:
        return int(page.transition);
    case OpenRole:
        return page.isOpen;
    case TopRole:
        return isOnTop(index.row());
    default:
        return {};
    }
}

QHash<int, QByteArray> PageModel::roleNames() const
{
    return { { IdRole, "pageId" }, { SourceRole, "source" }, { ArgumentsRole, "arguments" },
        { TransitionRole, "transition" }, { OpenRole, "isOpen" }, { TopRole, "isTop" } };
}

void PageModel::show(const QList<PageEntry>& pages)
{
    for (auto& page : m_pages)
        page.isOpen = false;
    // From the top down: a new page lies over the closed ones, and under the open one above it.
    int above = int(m_pages.size());
    for (auto page = pages.rbegin(); page != pages.rend(); ++page) {
        const int present = rowBelow(above, page->key);
        if (present < 0) {
            beginInsertRows({}, above, above);
            m_pages.insert(above, Page { *page, ++m_lastId });
            endInsertRows();
            continue;
        }
        above = present;
        m_pages[present].isOpen = true;
        // The page of the location takes its new query; those below keep what they were opened
        // with.
        if (page == pages.rbegin())
            setArguments(present, page->arguments);
    }
    if (!m_pages.isEmpty())
        Q_EMIT dataChanged(index(0), index(int(m_pages.size()) - 1), { OpenRole, TopRole });
}

void PageModel::setArguments(int row, const QVariantMap& arguments)
{
    if (std::exchange(m_pages[row].arguments, arguments) != arguments)
        Q_EMIT dataChanged(index(row), index(row), { ArgumentsRole });
}

void PageModel::close(int pageId)
{
    // Without its key, the page isn't shown again: its location opens a new one. A page that has no
    // key any more is being removed already.
    if (std::exchange(m_pages[rowOf(pageId)].key, {}).isEmpty())
        return;
    // Queued: without motion, this is called while the views still hear of the change that closed
    // the page.
    QMetaObject::invokeMethod(
        this, [this, pageId] { remove(rowOf(pageId)); }, Qt::QueuedConnection);
}

void PageModel::remove(int row)
{
    beginRemoveRows({}, row, row);
    m_pages.removeAt(row);
    endRemoveRows();
}

int PageModel::rowOf(int pageId) const
{
    return int(std::ranges::find(m_pages, pageId, &Page::id) - m_pages.begin());
}

int PageModel::rowBelow(int above, const QString& key) const
{
    int row = above - 1;
    while (row >= 0 && m_pages[row].key != key)
        --row;
    return row;
}

bool PageModel::isOnTop(int row) const
{
    return std::none_of(
        m_pages.begin() + row + 1, m_pages.end(), [](const Page& page) { return page.isOpen; });
}

}
