#pragma once

#include <QObject>
#include <QStringList>
#include <QtQml/qqmlregistration.h>

#include <functional>

namespace palindorvex {

/// Which words a WordList takes.
struct WordRules {
    /// What a comma does to the written text: it is a part of the word, it ends the word and drops
    /// all that follows, or it stands between two words.
    enum class Comma { Written, Ends, Separates };

    /// Words that are always in the list and can't be removed.
    QStringList fixed;
    /// How many words there may be beside the fixed ones; below 0 for no limit.
    int most = -1;
    /// The most characters that a word may have.
    int longest = 50;
    Comma comma = Comma::Written;
    Qt::CaseSensitivity cases = Qt::CaseSensitive;
    /// Whether a refused word stays in the field, with the reason. Otherwise it is dropped.
    bool explains = false;
    /// Whether the field can still be written in when the list is full. Such a word is dropped.
    bool isOpenWhenFull = false;
    /// Gives the reason why a word is refused, whatever else is in the list; empty for most words.
    std::function<QString(const QString& word)> objection;
};

/// A list of words, and the word that is being written for it in a WordListField. The owner keeps
/// the words: it gets each changed list by `picked`, and hands over what to show by show().
class WordList : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Belongs to what is edited")
    Q_PROPERTY(QStringList list READ list NOTIFY changed)
    Q_PROPERTY(QStringList fixedWords READ fixedWords CONSTANT)
    /// The words that the last call of suggest() has added.
    Q_PROPERTY(QStringList suggested READ suggested NOTIFY changed)
    /// Whether there is room for another word.
    Q_PROPERTY(bool canAdd READ canAdd NOTIFY changed)
    /// Whether the field can be written in.
    Q_PROPERTY(bool isOpen READ isOpen NOTIFY changed)
    /// How many words there are and may be, such as "۳ از ۱۰"; empty without a limit.
    Q_PROPERTY(QString count READ count NOTIFY changed)
    /// The text in the field.
    Q_PROPERTY(QString draft READ draft WRITE setDraft NOTIFY changed)
    /// Whether a comma has ended the word in the field, so that it can be added.
    Q_PROPERTY(bool isWordEnded READ isWordEnded NOTIFY changed)
    /// Why the last word was not taken, until something is typed.
    Q_PROPERTY(QString error READ error NOTIFY changed)
    Q_PROPERTY(int longest READ longest CONSTANT)

public:
    explicit WordList(WordRules rules = {});

    const QStringList& list() const { return m_list; }
    void show(const QStringList& list);
    /// Clears the field and the suggestions, because the list now belongs to something else.
    void begin();
    void setMost(int most);

    const QStringList& fixedWords() const { return m_rules.fixed; }
    const QStringList& suggested() const { return m_suggested; }
    bool canAdd() const { return hasRoom(m_list); }
    bool isOpen() const { return canAdd() || m_rules.isOpenWhenFull; }
    QString count() const;
    const QString& draft() const { return m_draft; }
    void setDraft(const QString& draft);
    bool hasDraft() const { return !m_draft.trimmed().isEmpty(); }
    bool isWordEnded() const;
    const QString& error() const { return m_error; }
    int longest() const { return m_rules.longest; }

    /// Adds the words of a text. When this gives true, the field is empty for the next word.
    bool add(const QString& written);
    /// Adds the word in the field. A page calls it when it saves: the word counts even if Enter was
    /// never pressed.
    Q_INVOKABLE bool addDraft() { return !hasDraft() || add(m_draft); }
    Q_INVOKABLE void remove(const QString& word) { remove(QStringList { word }); }
    void remove(const QStringList& words);

    /// Adds those words that are new and have room, and marks them until the next suggestion. Gives
    /// the added ones.
    QStringList suggest(const QStringList& words);
    void endSuggestion();

Q_SIGNALS:
    void changed();
    void picked(const QStringList& list);

private:
    QStringList wordsIn(const QString& written) const;
    bool hasRoom(const QStringList& list) const;
    /// The reason why the word can't join the list; empty when it can.
    QString objection(const QString& word, const QStringList& list) const;

    WordRules m_rules;
    QStringList m_list;
    QStringList m_suggested;
    QString m_draft;
    QString m_error;
};

}
