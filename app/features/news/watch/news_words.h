#pragma once

#include <QObject>
#include <QStringList>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::news {

struct NewsWord {
    Q_GADGET
    QML_VALUE_TYPE(newsWord)
    Q_PROPERTY(QString text MEMBER text)
    Q_PROPERTY(bool isSuggested MEMBER isSuggested)
public:
    QString text;
    /// By the AI, just now.
    bool isSuggested = false;
    bool operator==(const NewsWord&) const = default;
};

/// The words that a watch looks for, or those that rule a story out, while they are gathered.
class NewsWords : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Belongs to a NewsWatchForm")
    Q_PROPERTY(QList<palindorvex::news::NewsWord> list READ list NOTIFY changed)
    Q_PROPERTY(bool canAdd READ canAdd NOTIFY changed)
    /// "۳ از ۵"; empty without a limit.
    Q_PROPERTY(QString count READ count NOTIFY changed)
    /// The most characters of a word.
    Q_PROPERTY(int longest MEMBER longest CONSTANT)
    /// What is being typed, and not among the words yet.
    Q_PROPERTY(QString draft MEMBER m_draft WRITE setDraft NOTIFY changed)

public:
    const QStringList& words() const { return m_words; }
    /// A limit below 0 is none.
    void begin(const QStringList& words, int limit);

    QList<NewsWord> list() const;
    bool canAdd() const { return m_limit < 0 || m_words.size() < m_limit; }
    QString count() const;

    void setDraft(const QString& draft);
    bool hasDraft() const { return !m_draft.trimmed().isEmpty(); }
    /// Takes what was typed among the words; the field is ready for the next one.
    Q_INVOKABLE void addDraft();
    void add(const QString& text);
    Q_INVOKABLE void remove(const QString& word) { remove(QStringList { word }); }
    void remove(const QStringList& words);

    /// Adds what is new and has room, and marks it until the next suggestion. Gives what was added.
    QStringList suggest(const QStringList& words);
    void endSuggestion();

Q_SIGNALS:
    void changed();

private:
    const int longest = 50;
    QStringList m_words;
    QStringList m_suggested;
    QString m_draft;
    int m_limit = -1;
};

}
