#include "features/news/news_controller.h"

#include "core/text/digits.h"
#include "core/text/text.h"
#include "features/news/news_failure.h"

#include <algorithm>

namespace palindorvex::news {

namespace {

QString keyOf(const char* operation, qint64 id) { return QString("%1:%2").arg(operation).arg(id); }

/// Whether a field is missing or holds nothing. The service leaves empty fields out.
bool isEmpty(const Json* value)
{
    return !value || value->is_null() || (value->is_array() && value->get_array().empty())
        || (value->is_string() && value->get_string().empty());
}

/// Whether two values are the same. The order in lists doesn't count, since the service has its
/// own.
bool areSame(const Json& one, const Json& other)
{
    if (!one.is_array() || !other.is_array())
        return one == other;
    const auto& ones = one.get_array();
    const auto& others = other.get_array();
    return std::is_permutation(ones.begin(), ones.end(), others.begin(), others.end());
}

bool holdsAll(const Json& record, const Json& fields)
{
    return std::ranges::all_of(fields.as_object(), [&](const auto& field) {
        const auto* value = find(record, field.key());
        return (isEmpty(value) && isEmpty(&field.value()))
            || (value && areSame(*value, field.value()));
    });
}

template <class... Answers> std::optional<Failure> firstFailure(const Answers&... answers)
{
    std::optional<Failure> first;
    const auto look = [&first](const auto& answer) {
        if (!first && !answer)
            first = answer.error();
        else if (!first && !answer->status)
            first = Failure { answer->message, nullptr };
    };
    (look(answers), ...);
    return first;
}

}

NewsController::NewsController(Container& container)
    : m_service(container.read(newsServiceProvider))
    , m_terms(container.read(newsLegalControllerProvider))
    , m_intro(container.read(newsIntroProvider))
{
    connect(this, &Controller::changed, this, &NewsController::showRows);
    connect(m_intro.get(), &Controller::changed, this, &Controller::changed);
}

QString NewsController::status() const
{
    if (!isRunning())
        return text("یه پایش بساز یا یکی رو روشن کن تا خبرهای تازه برات بیاد.",
            "Create a watch or switch one on to start getting fresh news.");
    return text("%1 پایش روشن، خبرهای %2 خبرگزاری رو برات زیر نظر داره.",
        "%1 watches on, following %2 news agencies for you.")
        .arg(localizedDigits(m_state.activeWatches().size()),
            localizedDigits(m_state.followedSources()));
}

QString NewsController::searchNote() const
{
    const auto note = text(
        "کلیدواژه‌هات توی تیتر، خلاصه و کل متن خبر گشته می‌شن، نه فقط تیتر. اگه بخوای، هر پایش رو می‌تونی به تیتر و اول خبر محدود کنی.",
        "Your keywords are looked for in the headline, summary and the whole story, not just the headline. You can limit any watch to the headline and opening.");
    QStringList shortOnes;
    for (const auto& source : m_state.sources) {
        if (source.feedOnly)
            shortOnes.append(source.name);
    }
    if (shortOnes.isEmpty())
        return note;
    return note
        + text(" از %1 فقط تیتر و خلاصه در دسترسه.",
            " For %1, only the headline and summary are available.")
              .arg(shortOnes.join("، "));
}

bool NewsController::offersWholeStory() const
{
    return !m_intro->isWholeStoryOffered()
        && !std::ranges::all_of(m_state.watches, &NewsWatch::searchesWholeStory);
}

QCoro::Task<Outcome> NewsController::load()
{
    Load load(this, m_loading);
    const auto answer = co_await load.answer([this] { return fetch(); });
    if (!answer)
        co_return load.outcome();
    const auto& [overview, sources, platforms] = answer->data;
    m_terms->setStatus(overview.legal);
    m_state = { overview.watches, overview.limits, overview.message, sources, overview.feeds,
        platforms };
    // The rows of found stories also show the agencies, which may have changed.
    m_found.renew();
    touch();
    co_return load.outcome();
}

QCoro::Task<Outcome> NewsController::toggle(qint64 id, bool isOn)
{
    Action action(this, keyOf("toggle", id));
    if (action.isRepeated() || (isOn && !co_await m_terms->ensureAcknowledged()) || action.isOver())
        co_return {};
    const auto show = [this, id](bool isOn) {
        change(id, [isOn](NewsWatch& watch) { watch.isActive = isOn; });
    };
    const auto* known = m_state.watch(id);
    action.change(
        m_loading, [=] { show(isOn); }, [=, wasOn = known && known->isActive] { show(wasOn); });
    const auto isSwitched
        = [=](const NewsWatch& watch) { return watch.id == id && watch.isActive == isOn; };
    const auto answer
        = co_await action.answer([=, this] { return withTerms(m_service->toggle(id, isOn)); },
            look([=, this] { return firstOf(m_state.watches, isSwitched); }));
    if (action.accepts(answer)) {
        // Only the switch is taken from the answer: other fields may have been saved since.
        show(answer->data.isActive);
        noteChange();
    }
    co_return action.outcome();
}

QCoro::Task<Outcome> NewsController::deleteWatch(qint64 id)
{
    Action action(this, keyOf("delete", id));
    if (action.isRepeated())
        co_return {};
    const auto gone = [=, this]() -> std::optional<NewsWatchesResult> {
        if (m_state.watch(id))
            return std::nullopt;
        return NewsWatchesResult { .limits = m_state.limits };
    };
    const auto answer
        = co_await action.answer([=, this] { return m_service->deleteWatch(id); }, look(gone));
    if (action.accepts(answer)) {
        // The list in the answer isn't taken: it may lack a watch that was made meanwhile.
        m_state.watches.removeIf([id](const NewsWatch& watch) { return watch.id == id; });
        m_state.limits = answer->data.limits;
        noteChange();
    }
    co_return action.outcome();
}

QCoro::Task<Outcome> NewsController::deleteFeed(qint64 id)
{
    Action action(this, keyOf("deleteFeed", id));
    if (action.isRepeated())
        co_return {};
    const auto isFeed = [id](const NewsUserFeed& feed) { return feed.id == id; };
    const auto answer = co_await action.answer([=, this] { return m_service->deleteFeed(id); },
        look([=, this] { return std::ranges::none_of(m_state.feeds, isFeed); }));
    if (action.accepts(answer)) {
        m_state.feeds.removeIf(isFeed);
        m_state.limits.feedsUsed = int(m_state.feeds.size());
        for (auto& watch : m_state.watches)
            watch.feedIds.removeAll(id);
        noteChange();
    }
    co_return action.outcome();
}

QCoro::Task<Outcome> NewsController::renameFeed(qint64 id, QString title)
{
    Action action(this, keyOf("renameFeed", id));
    if (action.isRepeated())
        co_return {};
    const auto isNamed = [=](const NewsUserFeed& feed) {
        return feed.id == id && feed.label.value_or(QString()) == title;
    };
    const auto answer
        = co_await action.answer([=, this] { return m_service->renameFeed(id, title); },
            look([=, this] { return firstOf(m_state.feeds, isNamed); }));
    if (action.accepts(answer)) {
        std::ranges::replace_if(
            m_state.feeds, [id](const NewsUserFeed& feed) { return feed.id == id; }, answer->data);
        noteChange();
    }
    co_return action.outcome();
}

QCoro::Task<Outcome> NewsController::searchWholeStory()
{
    Action action(this, "wholeStory");
    if (action.isRepeated())
        co_return {};
    for (const auto& watch : QList(m_state.watches)) {
        if (watch.searchesWholeStory())
            continue;
        const auto answer = co_await save(Json { { "search_scope", "full" } }, watch.id);
        if (!action.accepts(answer))
            co_return action.outcome();
    }
    m_intro->wholeStoryOffered();
    successDialog(text("از این به بعد کل متن خبرها گشته می‌شه.",
        "Whole stories are searched from now on."));
    co_return Outcome { .isSuccessful = true };
}

NewsTask<NewsWatch> NewsController::save(
    Json body, qint64 id, std::shared_ptr<UnconfirmedRecord<NewsWatch>> unconfirmed)
{
    Action action(this, keyOf("save", id));
    // A new watch is recognised by its chats, since the service may change its texts a little.
    const auto isNew = [body, before = m_state](const NewsWatch& watch) {
        return !before.watch(watch.id)
            && areSame(toJson(watch.chatIds), orNull(find(body, "chat_ids")));
    };
    const auto isSaved = [body](const NewsWatch& watch) { return holdsAll(toJson(watch), body); };
    const auto save = [=, this](qint64 id) {
        return withTerms(m_service->save(body, id ? std::optional(id) : std::nullopt));
    };
    const auto answer = co_await action.store<NewsWatch>(
        id, unconfirmed, isNew, isSaved, save, [this](auto matches) {
            return look([=, this] { return firstOf(m_state.watches, matches); })();
        });
    if (!action.accepts(answer))
        co_return answer;
    if (!id && !m_state.watch(answer->data.id))
        m_state.watches.append(answer->data);
    put(answer->data);
    co_return answer;
}

NewsTask<NewsUserFeed> NewsController::addFeed(QString url, QString title)
{
    Action action(this, "addFeed");
    auto& unconfirmed = m_newFeeds[url];
    if (!unconfirmed)
        unconfirmed = std::make_shared<UnconfirmedRecord<NewsUserFeed>>();
    const auto matches = [url](const NewsUserFeed& feed) { return feed.url == url; };
    const auto save = [=, this](qint64 id) {
        return id ? m_service->renameFeed(id, title) : m_service->addFeed(url, title);
    };
    const auto answer = co_await action.store<NewsUserFeed>(
        0, unconfirmed, matches, matches, save, [this](auto matches) {
            return look([=, this] { return firstOf(m_state.feeds, matches); })();
        });
    if (!action.accepts(answer))
        co_return answer;
    const auto id = answer->data.id;
    m_state.feeds.removeIf([id](const NewsUserFeed& feed) { return feed.id == id; });
    m_state.feeds.append(answer->data);
    m_state.limits.feedsUsed = int(m_state.feeds.size());
    noteChange();
    co_return answer;
}

QCoro::Task<> NewsController::openFirst()
{
    const Call call(this);
    m_intro->visited();
    co_await load();
    if (!call.isOver() && isLoaded() && !m_intro->isIntroDone())
        Q_EMIT introWanted();
}

QCoro::Task<> NewsController::askForWatch()
{
    const Call call(this);
    if (!co_await hasRoom() || call.isOver())
        co_return;
    if (co_await m_terms->ensureAcknowledged() && !call.isOver())
        Q_EMIT watchWanted();
}

QCoro::Task<bool> NewsController::hasRoom()
{
    if (m_state.canAddWatch())
        co_return true;
    Action action(this, "newWatch");
    if (action.isRepeated())
        co_return false;
    co_await load();
    if (!action.isOver() && !m_state.canAddWatch())
        warningDialog(text(
            "سقف پایش‌هات %1 تاست؛ برای یه پایش تازه، اول یکی رو حذف کن.",
            "Your limit of watches is %1; delete one to make another.")
                .arg(localizedDigits(m_state.limits.watches)));
    co_return m_state.canAddWatch();
}

NewsTask<NewsController::Everything> NewsController::fetch()
{
    // The three requests run at the same time, so that the page waits only for the slowest.
    const auto asksWatches = m_service->watches();
    const auto asksSources = m_service->sources();
    const auto asksChats = m_service->chats();
    const auto watches = co_await asksWatches;
    const auto sources = co_await asksSources;
    const auto chats = co_await asksChats;
    const auto failure = firstFailure(watches, sources, chats);
    m_canRetry = !failure || !isNotAvailable(*failure);
    if (failure)
        co_return *failure;
    co_return NewsAnswer<Everything> { .data
        = { watches->data, sources->data.sources, chats->data } };
}

template <class Data> NewsTask<Data> NewsController::withTerms(NewsTask<Data> request)
{
    auto answer = co_await request;
    if (answer || !haveTermsChanged(answer.error()))
        co_return answer;
    auto failure = answer.error();
    failure.message = co_await m_terms->readChangedTerms();
    co_return failure;
}

void NewsController::change(qint64 id, const std::function<void(NewsWatch&)>& change)
{
    const auto watch = std::ranges::find(m_state.watches, id, &NewsWatch::id);
    if (watch == m_state.watches.end())
        return;
    change(*watch);
    touch();
}

void NewsController::put(const NewsWatch& watch)
{
    change(watch.id, [&watch](NewsWatch& shown) { shown = watch; });
    noteChange();
}

bool NewsController::isSwitching(qint64 id) const { return busy().contains(keyOf("toggle", id)); }

void NewsController::noteChange()
{
    m_loading.outdate();
    touch();
}

void NewsController::showRows()
{
    QList<NewsWatchRow> watches;
    for (const auto& watch : m_state.watches) {
        watches.append(newsWatchRow(watch, m_state, isSwitching(watch.id)));
        watches.last().isDeleting = busy().contains(keyOf("delete", watch.id));
    }
    m_watchRows.update(watches);
}

}
