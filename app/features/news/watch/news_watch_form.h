#pragma once

#include "core/words/word_list.h"
#include "features/news/news_controller.h"
#include "features/news/text/news_template_controller.h"
#include "features/news/watch/news_source_choice.h"
#include "features/news/watch/news_watch_draft.h"

#include <QCoroQmlTask>

namespace palindorvex::news {

/// What the last suggestion has changed in the form.
struct NewsAiChange {
    Q_GADGET
    QML_VALUE_TYPE(newsAiChange)
    Q_PROPERTY(QStringList keywords MEMBER keywords)
    Q_PROPERTY(QStringList excluded MEMBER excluded)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(bool exactWords MEMBER exactWords)
    Q_PROPERTY(bool isEmpty READ isEmpty)
public:
    QStringList keywords;
    QStringList excluded;
    /// The name that the suggestion gave the watch; empty when the watch had one already.
    QString title;
    /// Whether the suggestion switched "whole words only" on.
    bool exactWords = false;
    bool isEmpty() const { return *this == NewsAiChange(); }
    bool operator==(const NewsAiChange&) const = default;
};

/// A watch while it is made or changed.
class NewsWatchForm : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by newsWatchFormProvider")
    Q_PROPERTY(bool isNew READ isNew NOTIFY changed)
    /// Whether closing the form would lose something.
    Q_PROPERTY(bool isChanged READ isChanged NOTIFY changed)
    /// Whether the watch is being saved. Nothing may close the form then.
    Q_PROPERTY(bool isSaving READ isSaving NOTIFY changed)
    /// The message about what is wrong, until the user closes it or tries again.
    Q_PROPERTY(QString error READ error NOTIFY changed)

    // The section Words: which news to look for.
    Q_PROPERTY(QString title READ title WRITE setTitle NOTIFY changed)
    Q_PROPERTY(palindorvex::WordList* keywords READ keywords CONSTANT)
    Q_PROPERTY(palindorvex::WordList* excluded READ excluded CONSTANT)
    Q_PROPERTY(bool exactWords READ exactWords WRITE setExactWords NOTIFY changed)
    Q_PROPERTY(bool wholeStory READ wholeStory WRITE setWholeStory NOTIFY changed)
    /// Whether the AI can suggest words, check stories and leave repeated ones out.
    Q_PROPERTY(bool hasAiTools READ hasAiTools NOTIFY changed)
    Q_PROPERTY(QString aiFilter READ aiFilter WRITE setAiFilter NOTIFY changed)
    Q_PROPERTY(bool dedupe READ dedupe WRITE setDedupe NOTIFY changed)
    Q_PROPERTY(bool isSuggesting READ isSuggesting NOTIFY changed)
    Q_PROPERTY(bool hasSuggestion READ hasSuggestion NOTIFY changed)
    Q_PROPERTY(palindorvex::news::NewsAiChange suggestion READ suggestion NOTIFY changed)

    // The sections Agencies and Feeds: where to look for it.
    Q_PROPERTY(palindorvex::news::NewsSourceChoice* sources READ sources CONSTANT)

    // The section Chats: where to post it.
    Q_PROPERTY(QAbstractItemModel* chats READ chats CONSTANT)
    Q_PROPERTY(bool hasChats READ hasChats NOTIFY changed)
    Q_PROPERTY(QString chatCount READ chatCount NOTIFY changed)
    Q_PROPERTY(bool hasTooManyChats READ hasTooManyChats NOTIFY changed)

    // The section Timing: when to post it, and whether the AI sums it up.
    Q_PROPERTY(bool isHourly READ isHourly WRITE setHourly NOTIFY changed)
    Q_PROPERTY(bool hasQuietHours READ hasQuietHours WRITE setHasQuietHours NOTIFY changed)
    Q_PROPERTY(QString quietStart READ quietStart NOTIFY changed)
    Q_PROPERTY(QString quietEnd READ quietEnd NOTIFY changed)
    Q_PROPERTY(bool hasAiSummary READ hasAiSummary NOTIFY changed)
    Q_PROPERTY(bool aiSummary READ aiSummary WRITE setAiSummary NOTIFY changed)

    // The section Text: how the posted messages are written.
    Q_PROPERTY(bool hasOwnText READ hasOwnText WRITE setHasOwnText NOTIFY changed)
    Q_PROPERTY(QList<palindorvex::news::NewsPreset> presets READ presets NOTIFY changed)
    Q_PROPERTY(palindorvex::news::NewsTemplateController* ownText READ ownText CONSTANT)
    Q_PROPERTY(int longestText READ longestText NOTIFY changed)
    Q_PROPERTY(bool sendImage READ sendImage WRITE setSendImage NOTIFY changed)
    /// The message that would be posted for a sample story; see NewsMessagePreview.
    Q_PROPERTY(QString preview READ preview NOTIFY changed)

public:
    /// The sections of the form, in the order in which WatchEditor shows them.
    enum Section { NoSection, Words, Agencies, Feeds, Chats, Timing, Text };
    Q_ENUM(Section)

    explicit NewsWatchForm(Container& container);

    /// Fills the form with the watch that has this id, or with a new one when it is 0.
    Q_INVOKABLE void begin(qint64 watch = 0);
    /// Saves the watch; the outcome says whether the form is done.
    Q_INVOKABLE QCoro::QmlTask submit() { return save(); }
    QCoro::Task<Outcome> save();
    /// Keeps what is written while the user leaves to connect a messenger. The next opening shows
    /// it again.
    Q_INVOKABLE void keepForLater();
    Q_INVOKABLE void closeError();

    bool isNew() const { return m_draft.id == 0; }
    bool isChanged() const;
    bool isSaving() const { return busy().contains("save"); }
    const QString& error() const { return m_error; }

    const QString& title() const { return m_draft.title; }
    void setTitle(const QString& title) { set(m_draft.title, title); }
    WordList* keywords() { return &m_keywords; }
    WordList* excluded() { return &m_excluded; }
    bool exactWords() const { return m_draft.exactWords; }
    void setExactWords(bool exact) { set(m_draft.exactWords, exact); }
    bool wholeStory() const { return m_draft.searchesWholeStory(); }
    void setWholeStory(bool whole) { set(m_draft.searchScope, whole ? "full" : "lead"); }
    bool hasAiTools() const { return limits().aiTools == "available"; }
    QString aiFilter() const { return m_draft.aiFilter.value_or(QString()); }
    void setAiFilter(const QString& filter)
    {
        set(m_draft.aiFilter, filter.isEmpty() ? std::nullopt : std::optional(filter));
    }
    bool dedupe() const { return m_draft.dedupe; }
    void setDedupe(bool dedupe) { set(m_draft.dedupe, dedupe); }

    /// Asks the AI for words that fit the description in `aiFilter`, and fills them in.
    Q_INVOKABLE void suggest() { askForWords(); }
    QCoro::Task<Outcome> askForWords();
    bool isSuggesting() const { return busy().contains(suggesting()); }
    bool hasSuggestion() const { return m_suggestion.has_value(); }
    NewsAiChange suggestion() const { return m_suggestion.value_or(NewsAiChange()); }
    Q_INVOKABLE void keepSuggestion();
    /// Takes back what the suggestion has changed, except what the user has changed since.
    Q_INVOKABLE void undoSuggestion();

    NewsSourceChoice* sources() { return &m_sources; }
    /// Adds a site of the user's own and chooses it. AddSiteDialog shows the outcome.
    Q_INVOKABLE QCoro::QmlTask addFeed(const QString& url, const QString& title)
    {
        return addSite(url, title);
    }
    QCoro::Task<Outcome> addSite(QString url, QString title);

    QAbstractItemModel* chats() { return &m_chatRows; }
    bool hasChats() const { return m_chatRows.rowCount() > 0; }
    QString chatCount() const { return countOf(chosenChats().size(), limits().channels); }
    bool hasTooManyChats() const;
    Q_INVOKABLE void chooseChat(qint64 id, bool isChosen);

    bool isHourly() const { return m_draft.delivery == "hourly"; }
    void setHourly(bool hourly) { set(m_draft.delivery, hourly ? "hourly" : "instant"); }
    bool hasQuietHours() const { return m_draft.quietHours.has_value(); }
    void setHasQuietHours(bool quiet);
    QString quietStart() const { return m_draft.quietHours.value_or(NewsQuietHours()).start; }
    QString quietEnd() const { return m_draft.quietHours.value_or(NewsQuietHours()).end; }
    Q_INVOKABLE void setQuietHours(const QString& start, const QString& end);
    /// The sentence with which the QuietWindowPicker sums up the chosen hours.
    Q_INVOKABLE QString quietSummary(
        const QString& start, const QString& end, bool isOvernight) const;
    bool hasAiSummary() const { return limits().aiSummary == "available"; }
    bool aiSummary() const { return m_draft.aiSummary; }
    void setAiSummary(bool summary) { set(m_draft.aiSummary, summary); }

    bool hasOwnText() const { return m_hasOwnText; }
    void setHasOwnText(bool own) { set(m_hasOwnText, own); }
    QList<NewsPreset> presets() const;
    Q_INVOKABLE void usePreset(const QString& key);
    Q_INVOKABLE void useDefaultText();
    NewsTemplateController* ownText() { return &m_ownText; }
    int longestText() const { return m_news->state().message.maxLength; }
    bool sendImage() const { return m_draft.sendImage; }
    void setSendImage(bool send) { set(m_draft.sendImage, send); }
    QString preview() const;

Q_SIGNALS:
    /// Something in this section is wrong: the page should scroll to it.
    void sectionWanted(palindorvex::news::NewsWatchForm::Section section);

private:
    struct Problem {
        Section section = NoSection;
        QString message;
    };

    const NewsLimits& limits() const { return m_news->state().limits; }
    template <class Value> void set(Value& field, const std::type_identity_t<Value>& value)
    {
        if (std::exchange(field, value) != value)
            touch();
    }

    /// The key in `busy` of a request for words. Each opening of the form has its own.
    QString suggesting() const { return QString("suggest:%1").arg(m_opening); }
    NewsWatchDraft stored(qint64 id) const;
    QCoro::Task<> readAgain();
    void fill(const NewsWatchDraft& draft);
    NewsWatchDraft written() const;
    void showChats();

    QList<qint64> chosenChats() const;
    /// Why the watch can't be saved as it stands.
    std::optional<Problem> problem() const;
    Outcome show(const Problem& problem);
    /// The fields of the watch as the service takes them.
    Json body() const;
    void apply(const NewsSuggestion& suggestion);

    std::shared_ptr<NewsController> m_news;
    std::shared_ptr<NewsService> m_service;
    std::shared_ptr<KeptNewsWatch> m_kept;
    std::shared_ptr<AuthState> m_auth;

    /// The watch while it is edited. Its words, sources and text are in the objects below until it
    /// is saved.
    NewsWatch m_draft;
    WordList m_keywords;
    WordList m_excluded;
    NewsSourceChoice m_sources;
    NewsTemplateController m_ownText;
    bool m_hasOwnText = false;
    NewsWatchDraft m_initial;
    /// How often the form was opened. An answer for an earlier opening is dropped.
    int m_opening = 0;
    std::shared_ptr<UnconfirmedRecord<NewsWatch>> m_unconfirmed;

    std::optional<NewsAiChange> m_suggestion;
    QString m_error;
    RowModel<NewsChatRow> m_chatRows { &NewsChatRow::id };
};

inline const Provider<NewsWatchForm> newsWatchFormProvider { "newsWatchFormProvider", Lifetime::Own,
    [](Container& container) { return std::make_shared<NewsWatchForm>(container); } };

}
