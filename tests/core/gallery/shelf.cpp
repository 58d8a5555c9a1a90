#include "shelf.h"

namespace palindorvex {

namespace {

/// The row of a book. Only the first book of a shelf names the shelf.
Book bookRow(const QList<Book>& books, qsizetype place)
{
    auto book = books[place];
    if (place > 0 && books[place - 1].shelf == book.shelf)
        book.shelf.clear();
    return book;
}

}

Shelf::Shelf(Container& container, Paging paging)
    : m_network(container.read(networkServiceProvider))
    , m_books(
          this, &Book::id,
          [this](int page) {
              HttpRequest request { .path = "/api/v1/books" };
              request.query.addQueryItem("page", QString::number(page));
              request.query.addQueryItem("shelf", m_shelf);
              return m_network->fetch<Answer<Page<Book>>>(std::move(request));
          },
          bookRow, paging)
{
}

void Shelf::choose(const QString& shelf)
{
    m_shelf = shelf;
    m_books.restart();
}

QCoro::Task<Outcome> Shelf::read(qint64 id)
{
    Action action(this, "read:" + QString::number(id));
    if (action.isRepeated())
        co_return {};
    m_books.change(
        action, id, [](Book& book) { book.isRead = true; },
        [](Book& book) { book.isRead = false; });
    action.accepts(co_await m_network->fetch<Answer<Nothing>>(
        { .method = "PATCH", .path = "/api/v1/books/" + QString::number(id) }));
    co_return action.outcome();
}

QCoro::Task<Outcome> Shelf::remove(qint64 id)
{
    Action action(this, "remove:" + QString::number(id));
    if (action.accepts(co_await m_network->fetch<Answer<Nothing>>(
            { .method = "DELETE", .path = "/api/v1/books/" + QString::number(id) })))
        m_books.remove(id);
    co_return action.outcome();
}

QCoro::Task<Outcome> Shelf::load()
{
    Load load(this, m_loading);
    const auto answer = co_await load.answer(
        [this] { return m_network->fetch<Answer<Book>>({ .path = "/api/v1/book" }); });
    if (answer)
        m_book = answer->data;
    co_return load.outcome();
}

QCoro::Task<Outcome> Shelf::rename(QString title)
{
    Action action(this, "rename");
    HttpRequest request { .method = "PATCH", .path = "/api/v1/book" };
    request.body = Json { { "title", toJsonString(title) } };
    if (action.accepts(co_await m_network->fetch<Answer<Nothing>>(std::move(request)))) {
        m_book.title = title;
        m_loading.outdate();
    }
    co_return action.outcome();
}

const Provider<Shelf> shelfProvider { "shelfProvider", Lifetime::Own,
    [](Container& container) { return std::make_shared<Shelf>(container, Paging::Endless); } };
const Provider<Shelf> turnedShelfProvider { "turnedShelfProvider", Lifetime::Own,
    [](Container& container) { return std::make_shared<Shelf>(container, Paging::Turning); } };

}
