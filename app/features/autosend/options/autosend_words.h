#pragma once

#include <QObject>
#include <QStringList>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::autosend {

/// A list of words and the field that adds to it. It shows what its owner has, and offers a new
/// list to it.
class AutosendWords : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Belongs to the options of a rule")
    Q_PROPERTY(QStringList list READ list NOTIFY changed)
    /// Always on.
    Q_PROPERTY(QStringList fixedWords MEMBER m_fixedWords CONSTANT)
    Q_PROPERTY(bool canAdd READ canAdd NOTIFY changed)
    /// "۳ از ۱۰"
    Q_PROPERTY(QString count READ count NOTIFY changed)
    /// What stands in the field.
    Q_PROPERTY(QString draft READ draft WRITE setDraft NOTIFY changed)
    /// Why the last word was not taken, until something is typed.
    Q_PROPERTY(QString error READ error NOTIFY changed)
    /// The most characters of a word.
    Q_PROPERTY(int longest MEMBER longest CONSTANT)

public:
    /// `skipsNothing`: none of them may hold "!skip", which stops a whole post.
    explicit AutosendWords(QStringList fixedWords = {}, bool skipsNothing = false);

    const QStringList& list() const { return m_list; }
    void show(const QStringList& list);
    /// The list belongs to another rule now: what was being written for the former one goes.
    void begin();
    bool canAdd() const { return m_list.size() < most; }
    QString count() const;
    const QString& draft() const { return m_draft; }
    void setDraft(const QString& draft);
    const QString& error() const { return m_error; }

    /// Takes what is written before the first comma. Whether it did: the field is then empty for
    /// the next word.
    bool add(const QString& written);
    /// The same with what stands in the field. It counts when all is saved, even if Enter was never
    /// pressed.
    Q_INVOKABLE bool addDraft() { return m_draft.trimmed().isEmpty() || add(m_draft); }
    Q_INVOKABLE void remove(const QString& word);

Q_SIGNALS:
    void changed();
    void picked(const QStringList& list);

private:
    static constexpr int most = 10;
    const int longest = 50;

    QString objection(const QString& word) const;

    QStringList m_list;
    const QStringList m_fixedWords;
    const bool m_skipsNothing;
    QString m_draft;
    QString m_error;
};

}
