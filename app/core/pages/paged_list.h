#pragma once

#include "common/answer.h"
#include "core/pages/paged_model.h"
#include "core/state/row_model.h"

#include <algorithm>

namespace palindorvex {

/// How a list goes on after its first page.
enum class Paging {
    Endless, ///< More rows come by themselves when the last one is near.
    Turning, ///< One page takes the place of the other, with a PageBar.
};

/// A list that the service gives by pages, or at once, as the model of a ListPage.
///
///     PagedList<Message> m_messages { this, &Message::id,
///         [this](int page) { return m_service->index(page, m_search); }, messageRow };
///
/// `messageRow(messages, place)` makes what a delegate shows; without it, that is the item itself.
/// An entry stands in the list once, whatever has moved between two pages, and nothing that was
/// changed here is undone by an answer that doesn't know of it yet.
template <class Item> class PagedList : public RowModel<Item, PagedModel> {
    using Rows = RowModel<Item, PagedModel>;

public:
    /// `key` tells one item from the others; `ask` gives the service's answer with that page.
    template <class Key, class Ask>
    PagedList(Controller* controller, Key key, Ask ask, Paging paging = Paging::Endless)
        : Rows(key)
        , m_load([this, controller, ask](int page) { return load(controller, ask, page); })
        , m_paging(paging)
    {
        QObject::connect(controller, &Controller::changed, this, &PagedModel::changed);
        QObject::connect(&this->m_patience, &QTimer::timeout, this, [this] { removeOldRows(); });
        QObject::connect(&this->m_patience, &QTimer::timeout, controller, &Controller::changed);
    }
    template <class Key, class Ask, class MakeRow>
        requires std::invocable<MakeRow, const QList<Item>&, qsizetype>
    PagedList(
        Controller* controller, Key key, Ask ask, MakeRow makeRow, Paging paging = Paging::Endless)
        : PagedList(controller, key, ask, paging)
    {
        m_makeRow = [makeRow](const QList<Item>& items, qsizetype place) {
            return QVariant::fromValue(makeRow(items, place));
        };
    }

    const LoadState& loading() const override { return m_loading.state(); }

    void refresh() override { start(m_paging == Paging::Turning ? this->m_page : 1); }
    /// Loads another list, after a change of the search or a filter.
    void restart() { turnTo(1); }
    /// The old rows stay until the new ones are there, or until people want to see that something
    /// happens.
    void turnTo(int page) override
    {
        m_loading.forget();
        this->m_hasMore = true;
        // Set before the answer comes, so that trying again after a failure loads the same page.
        this->m_page = page;
        if (this->rowCount() > 0 && !this->hasOldRows())
            this->m_patience.start(500);
        start(page);
    }
    void loadMore() override
    {
        // The next page is counted by the rows that are left: for each that has gone, the service
        // has moved the next ones forward.
        const auto listed = std::ranges::count_if(this->rows(), m_isListed);
        start(int(listed) / m_pageSize + 1, true);
    }
    bool canFetchMore(const QModelIndex& parent) const override
    {
        return !parent.isValid() && m_paging == Paging::Endless && this->hasMore()
            && !m_loading.isRunning() && m_loading.error().isEmpty();
    }
    void fetchMore(const QModelIndex&) override { loadMore(); }

    /// Shows what this device has kept, until the service's list is there.
    void show(const QList<Item>& kept)
    {
        this->update(kept);
        renew();
    }
    /// Which of the rows the service still counts, where some stay in sight that it no longer
    /// lists: notifications that were read under the filter for unread ones.
    void setListed(std::function<bool(const Item&)> isListed) { m_isListed = std::move(isListed); }

    /// Changes an entry after the service has agreed.
    template <class Key> void change(const Key& key, const std::function<void(Item&)>& make)
    {
        Rows::change(key, make);
        m_loading.outdate();
    }
    template <class Key> void remove(const Key& key)
    {
        Rows::remove(key);
        m_loading.outdate();
        renew();
    }
    /// Changes an entry before the service has agreed; `undo` takes that back after a refusal.
    template <class Key>
    void change(
        Action& action, const Key& key, std::function<void(Item&)> make,
        std::function<void(Item&)> undo = [](Item&) { })
    {
        const auto changing = [this, key](std::function<void(Item&)> change) {
            return [this, key, change] { Rows::change(key, change); };
        };
        action.change(m_loading, changing(make), changing(undo));
    }
    void changeAll(Action& action, std::function<void(Item&)> make)
    {
        action.change(m_loading, [this, make] { Rows::changeAll(make); }, [] {});
    }

    QVariant data(const QModelIndex& index, int role) const override
    {
        return m_makeRow && role == Rows::RowRole ? m_makeRow(this->rows(), index.row())
                                                  : Rows::data(index, role);
    }
    /// Makes rows anew that tell more than their item, such as its age or the heading of a new day.
    void renew(int first = 0)
    {
        if (m_makeRow && this->rowCount() > first)
            Q_EMIT this->dataChanged(
                this->index(first), this->index(this->rowCount() - 1), { Rows::RowRole });
    }

private:
    void removeOldRows()
    {
        if (this->hasOldRows()) {
            this->m_patience.stop();
            this->update({});
        }
    }
    void start(int page, bool isGrowing = false)
    {
        this->m_isGrowing = isGrowing;
        m_load(page);
    }
    template <class Ask> QCoro::Task<> load(Controller* controller, Ask ask, int page)
    {
        for (bool goesOn = true; goesOn; ++page) {
            Load load(controller, m_loading);
            const auto answer = co_await load.answer([&] { return ask(page); });
            if (!load.isLate())
                removeOldRows();
            goesOn = answer && !take(page, answer->data);
        }
    }

    bool take(int& page, const QList<Item>& all) { return take(page, Page<Item> { .data = all }); }
    /// Takes a page into the list. Returns false when another page is needed: this one has brought
    /// nothing new, or lies behind the end of the list.
    bool take(int& page, const Page<Item>& part)
    {
        const int lastPage = part.meta.lastPage;
        this->m_total = std::max(part.meta.total, int(part.data.size()));
        m_pageSize = std::max({ 1, part.meta.perPage, int(part.data.size()) });
        bool hasNew = true;
        // The row that was last so far is made anew too: a row may tell something of its
        // neighbours, and it has a new one now.
        const int joint = this->m_isGrowing ? std::max(0, this->rowCount() - 1) : 0;
        if (this->m_isGrowing) {
            hasNew = this->append(part.data) > 0;
            this->m_hasMore = page < lastPage;
        } else if (m_paging == Paging::Turning) {
            if (part.data.isEmpty() && page > std::max(1, lastPage)) {
                // The list has become shorter, so its last page is loaded.
                page = std::max(1, lastPage) - 1;
                return false;
            }
            this->update(part.data);
            this->m_page = page;
            this->m_lastPage = std::max(page, lastPage);
        } else {
            refreshTop(part.data, lastPage > 1);
        }
        renew(joint);
        return hasNew || !this->m_hasMore;
    }
    /// Puts the newest first page above the rows that follow it. When no row of that page was
    /// known, the old rows go: others may be missing between them.
    void refreshTop(const QList<Item>& newest, bool hasMore)
    {
        const auto isKnown = [this](const Item& item) { return this->placeOf(item) >= 0; };
        const auto joint = std::find_if(newest.rbegin(), newest.rend(), isKnown);
        const bool goesOn = hasMore && joint != newest.rend();
        this->m_hasMore = goesOn ? this->m_hasMore : hasMore;
        this->update(goesOn ? newest + this->rows().mid(this->placeOf(*joint) + 1) : newest);
    }

    std::function<QCoro::Task<>(int page)> m_load;
    std::function<QVariant(const QList<Item>&, qsizetype)> m_makeRow;
    std::function<bool(const Item&)> m_isListed = [](const Item&) { return true; };
    const Paging m_paging;
    Loading m_loading;
    int m_pageSize = 1;
};

}
