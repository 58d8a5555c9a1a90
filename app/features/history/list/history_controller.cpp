#include "features/history/list/history_controller.h"

#include "core/text/digits.h"
#include "core/text/text.h"
#include "features/history/message_words.h"

namespace palindorvex::history {

using namespace std::chrono_literals;
using message::Message;

namespace {

constexpr auto fileNoteKey = "files_retention_banner_dismissed";

}

HistoryController::HistoryController(Container& container)
    : m_service(container.read(message::messageServiceProvider))
    , m_sent(container.read(message::sentMessagesProvider))
    , m_preferences(container.read(preferencesProvider))
    , m_list(
          this, &Message::id, [this](int page) { return load(page); }, historyRow, Paging::Turning)
{
    connect(m_sent.get(), &message::SentMessages::messageChanged, this, &HistoryController::take);
    connect(&m_minute, &QTimer::timeout, this, [this] { m_list.renew(); });
    m_minute.start(1min);
}

QCoro::Task<HistoryController::List> HistoryController::load(int page)
{
    message::IndexRequest wanted { .page = page, .perPage = m_pageSize, .search = m_search };
    if (!m_kind.isEmpty())
        wanted.status = m_kind;
    const message::MessageChanges::Question question(m_sent->changes());
    auto answer = co_await m_service->index(wanted);
    if (!answer || !answer->status)
        co_return answer;
    for (auto& message : answer->data.data)
        m_sent->changes().bringUpToDate(question, message);
    m_listedAt = m_sent->changes().now();
    co_return answer;
}

void HistoryController::take(const message::MessageChange& change)
{
    // PagedList::change would repeat a load that is running. There is no need: `load` brings its
    // answer up to date itself.
    m_list.RowModel::change(
        change.fresh.id, [&](Message& message) { change.applyTo(message, m_listedAt); });
    touch();
}

QString HistoryController::summary() const
{
    const auto& loading = m_list.loading();
    return loading.error.isEmpty() && m_list.total() > 0
        ? text("%1 پیام", "%1 messages").arg(localizedDigits(m_list.total()))
        : QString();
}

void HistoryController::setKind(const QString& kind)
{
    m_kind = kind;
    m_list.restart();
}

void HistoryController::setSearch(const QString& search)
{
    m_search = search;
    m_list.restart();
}

void HistoryController::setPageSize(int size)
{
    m_pageSize = size;
    m_list.restart();
}

void HistoryController::clearSearch()
{
    m_search.clear();
    m_list.turnTo(m_list.page());
}

void HistoryController::clearAll()
{
    m_kind.clear();
    setSearch({});
}

bool HistoryController::tellsOfFiles() const
{
    return !m_preferences->value(fileNoteKey, false).toBool();
}

void HistoryController::endFileNote()
{
    m_preferences->setValue(fileNoteKey, true);
    touch();
}

void HistoryController::open(qint64 id)
{
    if (const auto place = m_list.placeOf(id); place >= 0)
        openMessage(m_list.rows()[place]);
}

}
