#pragma once

#include "core/network/network_service.h"
#include "core/pages/paged_list.h"

#include <QCoroQmlTask>

namespace palindorvex {

struct Book {
    Q_GADGET
    QML_VALUE_TYPE(book)
    Q_PROPERTY(qint64 id MEMBER id)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString author MEMBER author)
    Q_PROPERTY(QString shelf MEMBER shelf)
    Q_PROPERTY(bool isRead MEMBER isRead)
public:
    qint64 id = 0;
    QString title;
    QString author;
    /// The heading above the first book of a shelf.
    QString shelf;
    bool isRead = false;
    bool operator==(const Book&) const = default;
};
template <> struct Schema<Book> {
    static constexpr auto name = "Book";
    static constexpr auto fields = std::tuple { required("id", &Book::id),
        required("title", &Book::title), optional("author", &Book::author),
        optional("shelf", &Book::shelf), optional("is_read", &Book::isRead) };
};

/// A list of books that the service gives by pages, and one of them in detail.
class Shelf : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by its providers")
    Q_PROPERTY(palindorvex::PagedModel* books READ books CONSTANT)
    Q_PROPERTY(palindorvex::LoadState loading READ loading NOTIFY changed)
    Q_PROPERTY(palindorvex::Book book MEMBER m_book NOTIFY changed)

public:
    Shelf(Container& container, Paging paging);

    PagedList<Book>* books() { return &m_books; }
    const LoadState& loading() const { return m_loading.state(); }

    /// Shows the books of another shelf.
    void choose(const QString& shelf);
    QCoro::Task<Outcome> read(qint64 id);
    QCoro::Task<Outcome> remove(qint64 id);
    Q_INVOKABLE void open() { load(); }
    QCoro::Task<Outcome> load();
    QCoro::Task<Outcome> rename(QString title);
    Q_INVOKABLE QCoro::QmlTask save(const QString& title) { return rename(title); }

private:
    std::shared_ptr<NetworkService> m_network;
    QString m_shelf;
    PagedList<Book> m_books;
    Loading m_loading;
    Book m_book;
};

extern const Provider<Shelf> shelfProvider;
extern const Provider<Shelf> turnedShelfProvider;

}
