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
    for (auto& page : m_pages) {
        page.isOpen = page.isOpen
            && std::any_of(pages.begin(), pages.end(),
                [&](const PageEntry& other) { return other.key == page.key; });
    }
    // From the top down: a new page lies over the closed ones, and under the open one above it.
    int above = int(m_pages.size());
    for (auto page = pages.rbegin(); page != pages.rend(); ++page) {
        const int present = openRowOf(page->key);
        if (present >= 0) {
            // The page of the location takes its new query; those below keep what they were opened
            // with.
            if (page == pages.rbegin())
                m_pages[present].arguments = page->arguments;
            above = present;
            continue;
        }
        beginInsertRows({}, above, above);
        m_pages.insert(above, Page { *page, ++m_lastId });
        endInsertRows();
    }
    if (!m_pages.isEmpty())
        Q_EMIT dataChanged(
            index(0), index(int(m_pages.size()) - 1), { ArgumentsRole, OpenRole, TopRole });
}

void PageModel::close(int pageId)
{
    // Without motion it comes while the views still hear of the change that closed the page.
    QMetaObject::invokeMethod(
        this, [this, pageId] { remove(pageId); }, Qt::QueuedConnection);
}

void PageModel::remove(int pageId)
{
    const auto page = std::find_if(m_pages.begin(), m_pages.end(),
        [pageId](const Page& page) { return page.id == pageId && !page.isOpen; });
    if (page == m_pages.end())
        return;
    const int row = int(page - m_pages.begin());
    beginRemoveRows({}, row, row);
    m_pages.removeAt(row);
    endRemoveRows();
}

int PageModel::openRowOf(const QString& key) const
{
    const auto page = std::find_if(m_pages.begin(), m_pages.end(),
        [&](const Page& page) { return page.isOpen && page.key == key; });
    return page == m_pages.end() ? -1 : int(page - m_pages.begin());
}

bool PageModel::isOnTop(int row) const
{
    return std::none_of(
        m_pages.begin() + row + 1, m_pages.end(), [](const Page& page) { return page.isOpen; });
}

}
