#include "features/news/watch/news_watch_form.h"

#include "core/design/toasts.h"
#include "core/text/text.h"
#include "features/news/news_failure.h"
#include "features/news/text/news_preview.h"

#include <QRegularExpression>
#include <QSet>

namespace palindorvex::news {

namespace {

/// The section of the form that the service objects to, by the code of its refusal.
NewsWatchForm::Section sectionFor(const QString& code)
{
    using Form = NewsWatchForm;
    static const QHash<QString, Form::Section> sections {
        { "news_keyword_invalid", Form::Words },
        { "news_ai_busy", Form::Words },
        { "news_unknown_source", Form::Agencies },
        { "news_no_source", Form::Agencies },
        { "news_feed_not_found", Form::Feeds },
        { "news_chat_not_found", Form::Chats },
        { "news_quiet_hours_invalid", Form::Timing },
        { "news_template_missing", Form::Text },
        { "news_template_unknown", Form::Text },
    };
    return sections.value(code, Form::NoSection);
}

QString noSourceText(bool offersFeeds)
{
    return offersFeeds
        ? text(
              "دست‌کم یه خبرگزاری یا یکی از سایت‌های خودت رو انتخاب کن.",
              "Pick at least one agency or one of your own sites.")
        : text("دست‌کم یه خبرگزاری انتخاب کن.",
              "Pick at least one agency.");
}

Json orNull(const QString& text) { return text.isEmpty() ? Json() : toJsonString(text); }

}

NewsWatchForm::NewsWatchForm(Container& container)
    : m_news(container.read(newsControllerProvider))
    , m_service(container.read(newsServiceProvider))
    , m_kept(container.read(keptNewsWatchProvider))
    , m_auth(container.read(authStateProvider))
    , m_sources(m_news)
{
    connect(this, &Controller::changed, this, &NewsWatchForm::showChats);
    connect(&m_sources, &NewsSourceChoice::changed, this, &NewsWatchForm::touch);
    for (auto* words : { &m_keywords, &m_excluded }) {
        connect(words, &WordList::picked, words, &WordList::show);
        connect(words, &WordList::changed, this, &NewsWatchForm::touch);
    }
    connect(&m_ownText, &RichTextController::documentChanged, this, &NewsWatchForm::touch);
}

void NewsWatchForm::begin(qint64 watch)
{
    ++m_opening;
    m_error.clear();
    m_suggestion.reset();
    fill(stored(watch));
    m_initial = written();
    if (const auto kept = m_kept->take(m_draft.id))
        fill(*kept);
    showChats();
    readAgain();
}

/// Loads the chats and the watch again when the form opens: the form saves the whole watch, and
/// another device may have changed it since the page was loaded.
QCoro::Task<> NewsWatchForm::readAgain()
{
    const Call call(this);
    const auto opening = m_opening;
    const auto before = stored(m_draft.id).watch;
    co_await m_news->load();
    if (call.isOver() || opening != m_opening || isChanged() || isSaving())
        co_return;
    const auto now = stored(before.id);
    if (now.watch.id && now.watch != before) {
        fill(now);
        m_initial = written();
    }
}

NewsWatchDraft NewsWatchForm::stored(qint64 id) const
{
    const auto* known = m_news->state().watch(id);
    NewsWatchDraft draft { .unconfirmed = std::make_shared<UnconfirmedRecord<NewsWatch>>() };
    if (known) {
        draft.watch = *known;
        draft.hasOwnText = known->messageTemplate.has_value();
    } else {
        draft.watch.searchScope = "full";
        if (limits().sources >= 0)
            draft.watch.sources = QStringList();
    }
    if (!draft.hasOwnText)
        draft.watch.messageTemplate = m_news->state().message.defaultTemplate;
    return draft;
}

void NewsWatchForm::fill(const NewsWatchDraft& draft)
{
    const auto& message = m_news->state().message;
    m_draft = draft.watch;
    m_hasOwnText = draft.hasOwnText;
    m_unconfirmed = draft.unconfirmed;
    for (auto* words : { &m_keywords, &m_excluded }) {
        words->begin();
        words->setMost(limits().keywords);
    }
    m_keywords.show(m_draft.keywords);
    m_excluded.show(m_draft.excludedKeywords);
    m_sources.begin(m_draft);
    m_ownText.setUp(message.placeholders, message.maxLength);
    m_ownText.begin(*m_draft.messageTemplate);
    touch();
}

NewsWatchDraft NewsWatchForm::written() const
{
    NewsWatchDraft draft { m_draft, m_hasOwnText, m_unconfirmed };
    draft.watch.keywords = m_keywords.list();
    draft.watch.excludedKeywords = m_excluded.list();
    m_sources.writeTo(draft.watch);
    draft.watch.messageTemplate = m_ownText.stored();
    return draft;
}

bool NewsWatchForm::isChanged() const
{
    // A site that was deleted since the form opened is gone from every watch: nothing of this one
    // would be lost.
    auto before = m_initial;
    before.watch.feedIds = m_sources.listed(before.watch.feedIds);
    return written() != before || m_keywords.hasDraft() || m_excluded.hasDraft();
}

void NewsWatchForm::keepForLater()
{
    m_keywords.addDraft();
    m_excluded.addDraft();
    m_kept->keep(written());
}

void NewsWatchForm::showChats()
{
    m_chatRows.update(newsChatRows(m_news->state().platforms, m_draft.chatIds));
}

QCoro::Task<Outcome> NewsWatchForm::save()
{
    Action action(this, "save");
    if (action.isRepeated())
        co_return {};
    // A word that still stands in its field counts, too: many people never press Enter there.
    m_keywords.addDraft();
    m_excluded.addDraft();
    if (const auto problem = this->problem())
        co_return show(*problem);
    closeError();
    const auto body = this->body();
    const auto session = m_auth->session();
    if (!co_await m_news->terms()->ensureAcknowledged() || action.isOver())
        co_return {};
    const auto answer = co_await m_news->save(body, m_draft.id, m_unconfirmed);
    if (action.accepts(answer)) {
        // If the user presses "save" again while the sheet closes, this makes no second watch.
        m_draft.id = answer->data.id;
        m_initial = written();
        successDialog(text("پایش ذخیره شد", "Watch saved"));
    } else if (!action.isOver()) {
        const auto code = answer ? QString() : newsFailureCode(answer.error());
        show({ sectionFor(code), action.outcome().message });
    } else if (!action.outcome().isSuccessful && session == m_auth->session()) {
        // The page with the form has been left, so that only a dialog can tell the failure.
        failedDialog(action.outcome().message);
    }
    co_return action.outcome();
}

void NewsWatchForm::closeError() { set(m_error, {}); }

std::optional<NewsWatchForm::Problem> NewsWatchForm::problem() const
{
    if (title().trimmed().isEmpty())
        return Problem { Words, text("یه اسم براش بنویس.", "Give it a name.") };
    if (m_keywords.list().isEmpty())
        return Problem { Words,
            text("دست‌کم یه کلیدواژه اضافه کن.",
                "Add at least one keyword.") };
    // The service would take an empty choice for every agency.
    if (m_sources.isEmpty())
        return Problem { Agencies, noSourceText(m_sources.offersFeeds()) };
    if (chosenChats().isEmpty())
        return Problem { Chats,
            text(
                "دست‌کم یه کانال انتخاب کن.", "Pick at least one channel.") };
    return {};
}

Outcome NewsWatchForm::show(const Problem& problem)
{
    m_error = problem.message;
    touch();
    if (problem.section != NoSection)
        Q_EMIT sectionWanted(problem.section);
    return { false, problem.message };
}

/// An empty list of sources stands for every agency, unless only the user's own sites are read.
Json NewsWatchForm::body() const
{
    const auto sources = m_sources.readsEverything() ? QStringList() : m_sources.chosenAgencies();
    boost::json::object body;
    if (m_sources.offersFeeds()) {
        body["feed_ids"] = toJson(m_sources.chosenFeeds());
        body["only_feeds"] = m_sources.readsOnlyFeeds();
    }
    if (hasAiTools()) {
        body["ai_filter"] = orNull(aiFilter().trimmed());
        body["dedupe"] = dedupe();
    }
    body["exact_words"] = exactWords();
    body["send_image"] = sendImage();
    body["title"] = toJsonString(title().trimmed());
    body["keywords"] = toJson(m_keywords.list());
    body["excluded_keywords"] = toJson(m_excluded.list());
    body["sources"] = toJson(sources);
    body["chat_ids"] = toJson(chosenChats());
    body["delivery"] = toJsonString(m_draft.delivery);
    body["quiet_hours"] = toJson(m_draft.quietHours);
    body["ai_summary"] = hasAiSummary() && aiSummary();
    body["message_template"] = m_hasOwnText ? toJsonString(m_ownText.stored().trimmed()) : Json();
    body["search_scope"] = toJsonString(m_draft.searchScope);
    return body;
}

QCoro::Task<Outcome> NewsWatchForm::askForWords()
{
    const auto opening = m_opening;
    Action action(this, suggesting());
    if (action.isRepeated())
        co_return {};
    const auto description = aiFilter().trimmed();
    if (description.size() < 3)
        co_return show(
            { Words, text("اول بنویس دنبال چه خبرهایی هستی.", "First write what news you want.") });
    closeError();
    const auto answer
        = co_await m_service->suggest(description, m_excluded.list(), m_keywords.list());
    // The form was opened anew since, maybe for another watch: these words aren't for it.
    if (opening != m_opening)
        co_return {};
    if (action.accepts(answer))
        apply(answer->data);
    else if (!action.isOver())
        show({ Words, action.outcome().message });
    co_return action.outcome();
}

void NewsWatchForm::apply(const NewsSuggestion& suggestion)
{
    m_suggestion = NewsAiChange { .keywords = m_keywords.suggest(suggestion.keywords),
        .excluded = m_excluded.suggest(suggestion.excluded),
        .title = title().trimmed().isEmpty() ? suggestion.title : QString(),
        .exactWords = suggestion.exactWords && !exactWords() };
    if (!m_suggestion->title.isEmpty())
        setTitle(m_suggestion->title);
    if (m_suggestion->exactWords)
        setExactWords(true);
    touch();
}

void NewsWatchForm::keepSuggestion()
{
    m_suggestion.reset();
    m_keywords.endSuggestion();
    m_excluded.endSuggestion();
}

void NewsWatchForm::undoSuggestion()
{
    const auto change = suggestion();
    keepSuggestion();
    m_keywords.remove(change.keywords);
    m_excluded.remove(change.excluded);
    if (change.exactWords)
        setExactWords(false);
    if (title() == change.title)
        setTitle({});
}

QCoro::Task<Outcome> NewsWatchForm::addSite(QString url, QString title)
{
    static const QRegularExpression blank("\\s");
    Action action(this, "addFeed");
    if (action.isRepeated())
        co_return {};
    const auto address = url.trimmed();
    if (address.isEmpty() || address.contains(blank))
        co_return Outcome { false, text("نشانی RSS درست نیست.", "That RSS address isn't valid.") };
    const auto answer = co_await m_news->addFeed(address, title);
    if (action.accepts(answer)) {
        m_sources.chooseFeed(answer->data.id, true);
        successDialog(text("«%1» اضافه شد و از خبر بعدی بررسی می‌شه.",
            "\"%1\" was added and is searched from the next story on.")
                .arg(answer->data.title));
    }
    co_return action.outcome();
}

/// The chosen chats that still exist, also those of a messenger that isn't connected at the moment.
QList<qint64> NewsWatchForm::chosenChats() const
{
    QSet<qint64> listed;
    for (const auto& platform : m_news->state().platforms) {
        for (const auto& chat : platform.chats)
            listed.insert(chat.id);
    }
    auto chosen = m_draft.chatIds;
    chosen.removeIf([&](qint64 id) { return !listed.contains(id); });
    return chosen;
}

void NewsWatchForm::chooseChat(qint64 id, bool isChosen)
{
    set(m_draft.chatIds, withChoice(m_draft.chatIds, id, isChosen));
}

bool NewsWatchForm::hasTooManyChats() const
{
    return isOverLimit(chosenChats().size(), limits().channels);
}

void NewsWatchForm::setHasQuietHours(bool quiet)
{
    set(m_draft.quietHours,
        quiet ? std::optional(NewsQuietHours { "23:00", "07:00" }) : std::nullopt);
}

void NewsWatchForm::setQuietHours(const QString& start, const QString& end)
{
    set(m_draft.quietHours, NewsQuietHours { start, end });
}

QString NewsWatchForm::quietSummary(
    const QString& start, const QString& end, bool isOvernight) const
{
    const auto sentence = isOvernight
        ? text(
              "هر شب از %1 تا %2 صبح روز بعد خبری فرستاده نمی‌شه؛ خبرهای این ساعت‌ها بعدش می‌رسن.",
              "Every night from %1 to %2 the next morning nothing is sent; news from those hours arrives afterwards.")
        : text(
              "هر روز از %1 تا %2 خبری فرستاده نمی‌شه؛ خبرهای این ساعت‌ها بعدش می‌رسن.",
              "Every day from %1 to %2 nothing is sent; news from those hours arrives afterwards.");
    return sentence.arg(start, end);
}

QList<NewsPreset> NewsWatchForm::presets() const
{
    return newsPresets(m_news->state().message.presets, m_ownText.stored());
}

void NewsWatchForm::usePreset(const QString& key)
{
    if (const auto preset = m_news->state().message.presets.find(key))
        m_ownText.write(*preset);
}

void NewsWatchForm::useDefaultText() { m_ownText.write(m_news->state().message.defaultTemplate); }

QString NewsWatchForm::preview() const
{
    const auto written
        = m_hasOwnText ? m_ownText.stored() : m_news->state().message.defaultTemplate;
    return renderNewsTemplate(written, newsSampleValues(title(), m_keywords.list()));
}

}
