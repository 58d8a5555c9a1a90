#pragma once

#include <QObject>
#include <QStringList>
#include <QtQml/qqmlregistration.h>

#include <functional>

namespace palindorvex {

/// What a WordList takes.
struct WordRules {
    /// What a comma does to what is written: nothing, it ends the word and all that follows is
    /// dropped, or it stands between two words.
    enum class Comma { Written, Ends, Separates };

    /// Always among the words; these can't be taken out.
    QStringList fixed;
    /// How many more there may be; below 0 without a limit.
    int most = -1;
    /// The most characters of a word, as far as they are typed.
    int longest = 50;
    Comma comma = Comma::Written;
    Qt::CaseSensitivity cases = Qt::CaseSensitive;
    /// A word that isn't taken stays in the field, with the reason. Otherwise it is dropped.
    bool explains = false;
    /// More can be written when there is no room left; it is dropped.
    bool isOpenWhenFull = false;
    /// Why a word can't be one of these, whatever else is there; empty for most.
    std::function<QString(const QString& word)> objection;
};

/// A list of words and what is being written for it. It shows what its owner has, and offers a new
/// list to it with every change; see WordListField.
class WordList : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Belongs to what is edited")
    Q_PROPERTY(QStringList list READ list NOTIFY changed)
    Q_PROPERTY(QStringList fixedWords READ fixedWords CONSTANT)
    /// Those that were suggested last, and added.
    Q_PROPERTY(QStringList suggested READ suggested NOTIFY changed)
    /// There is room for another one.
    Q_PROPERTY(bool canAdd READ canAdd NOTIFY changed)
    /// Something can be written.
    Q_PROPERTY(bool isOpen READ isOpen NOTIFY changed)
    /// "۳ از ۱۰"; empty without a limit.
    Q_PROPERTY(QString count READ count NOTIFY changed)
    /// What stands in the field.
    Q_PROPERTY(QString draft READ draft WRITE setDraft NOTIFY changed)
    /// A comma has ended what is being written: it can be added.
    Q_PROPERTY(bool isWordEnded READ isWordEnded NOTIFY changed)
    /// Why the last word was not taken, until something is typed.
    Q_PROPERTY(QString error READ error NOTIFY changed)
    Q_PROPERTY(int longest READ longest CONSTANT)

public:
    explicit WordList(WordRules rules = {});

    const QStringList& list() const { return m_list; }
    void show(const QStringList& list);
    /// The list belongs to something else now: what was being written for that goes.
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

    /// Whether it has taken what is written: the field is then empty for the next word.
    bool add(const QString& written);
    /// The same with what stands in the field. It counts when all is saved, even if Enter was never
    /// pressed.
    Q_INVOKABLE bool addDraft() { return !hasDraft() || add(m_draft); }
    Q_INVOKABLE void remove(const QString& word) { remove(QStringList { word }); }
    void remove(const QStringList& words);

    /// Adds what is new and has room, and marks it until the next suggestion. Gives what was added.
    QStringList suggest(const QStringList& words);
    void endSuggestion();

Q_SIGNALS:
    void changed();
    void picked(const QStringList& list);

private:
    QStringList wordsIn(const QString& written) const;
    bool hasRoom(const QStringList& list) const;
    /// Why the word can't join the list.
    QString objection(const QString& word, const QStringList& list) const;

    WordRules m_rules;
    QStringList m_list;
    QStringList m_suggested;
    QString m_draft;
    QString m_error;
};

}
