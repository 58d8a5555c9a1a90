#pragma once

#include "core/pages/paged_list.h"
#include "core/storage/preferences.h"
#include "features/history/list/history_row.h"
#include "features/message/delivery/sent_messages.h"

#include <QTimer>

namespace palindorvex::history {

/// All that the user has sent or planned, newest first and page by page.
class HistoryController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by historyControllerProvider")
    Q_PROPERTY(palindorvex::PagedModel* list READ list CONSTANT)
    /// Those of the page that is shown.
    Q_PROPERTY(QList<palindorvex::message::Message> messages READ messages NOTIFY changed)
    /// How many there are of this kind, in words; empty while nobody knows.
    Q_PROPERTY(QString summary READ summary NOTIFY changed)
    /// "normal", "auto", "scheduled", "news" or "failed"; empty for all.
    Q_PROPERTY(QString kind MEMBER m_kind WRITE setKind NOTIFY changed)
    Q_PROPERTY(QString search MEMBER m_search WRITE setSearch NOTIFY changed)
    Q_PROPERTY(int pageSize MEMBER m_pageSize WRITE setPageSize NOTIFY changed)
    /// The user should know that files are kept for three days only.
    Q_PROPERTY(bool tellsOfFiles READ tellsOfFiles NOTIFY changed)

public:
    explicit HistoryController(Container& container);

    PagedModel* list() { return &m_list; }
    const QList<message::Message>& messages() const { return m_list.rows(); }
    QString summary() const;
    void setKind(const QString& kind);
    void setSearch(const QString& search);
    void setPageSize(int size);
    /// The page that is shown stays the same by its number.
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
    /// When the list came from the service; see MessageChanges.
    quint64 m_listedAt = 0;
    /// Headings and times tell how long ago it was.
    QTimer m_minute;
};

inline const Provider<HistoryController> historyControllerProvider { "historyControllerProvider",
    Lifetime::Own,
    [](Container& container) { return std::make_shared<HistoryController>(container); } };

}
