#pragma once

#include "core/pages/paged_list.h"
#include "core/storage/preferences.h"
#include "features/history/list/history_row.h"
#include "features/message/delivery/sent_messages.h"

#include <QTimer>

namespace palindorvex::history {

/// All messages that the user has sent or scheduled, newest first and page by page.
class HistoryController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by historyControllerProvider")
    Q_PROPERTY(palindorvex::PagedModel* list READ list CONSTANT)
    /// The messages of the shown page.
    Q_PROPERTY(QList<palindorvex::message::Message> messages READ messages NOTIFY changed)
    /// A text with the number of messages of the chosen kind; empty while it is unknown.
    Q_PROPERTY(QString summary READ summary NOTIFY changed)
    /// The kind of messages that the list shows: "normal", "auto", "scheduled", "news" or "failed";
    /// empty for all.
    Q_PROPERTY(QString kind MEMBER m_kind WRITE setKind NOTIFY changed)
    Q_PROPERTY(QString search MEMBER m_search WRITE setSearch NOTIFY changed)
    Q_PROPERTY(int pageSize MEMBER m_pageSize WRITE setPageSize NOTIFY changed)
    /// Whether to show the note that files are kept for only three days.
    Q_PROPERTY(bool tellsOfFiles READ tellsOfFiles NOTIFY changed)

public:
    explicit HistoryController(Container& container);

    PagedModel* list() { return &m_list; }
    const QList<message::Message>& messages() const { return m_list.rows(); }
    QString summary() const;
    void setKind(const QString& kind);
    void setSearch(const QString& search);
    void setPageSize(int size);
    /// Ends the search. The list stays at the same page number.
    Q_INVOKABLE void clearSearch();
    Q_INVOKABLE void clearAll();

    bool tellsOfFiles() const;
    Q_INVOKABLE void endFileNote();

    Q_INVOKABLE void open(qint64 id);

private:
    using List = ServiceResult<message::IndexResponse>;

    void onDispose() override { m_minute.stop(); }
    QCoro::Task<List> load(int page);
    void take(const message::MessageChange& change);

    std::shared_ptr<message::MessageService> m_service;
    std::shared_ptr<message::SentMessages> m_sent;
    std::shared_ptr<Preferences> m_preferences;
    QString m_kind;
    QString m_search;
    int m_pageSize = 10;
    PagedList<message::Message> m_list;
    /// When the service gave the list; see MessageChanges.
    quint64 m_listedAt = 0;
    /// Updates the list each minute, because its headings and times are relative, such as "today".
    QTimer m_minute;
};

inline const Provider<HistoryController> historyControllerProvider { "historyControllerProvider",
    Lifetime::Own,
    [](Container& container) { return std::make_shared<HistoryController>(container); } };

}
