#pragma once

#include "core/state/row_model.h"
#include "features/message/poll/poll_draft.h"

namespace palindorvex::message {

struct PollOption {
    Q_GADGET
    QML_VALUE_TYPE(pollOption)
    Q_PROPERTY(int id MEMBER id)
    Q_PROPERTY(QString text MEMBER text)
    /// The option's place in the poll, from 1.
    Q_PROPERTY(QString number MEMBER number)
public:
    /// Names the option while others come and go.
    int id = 0;
    QString text;
    QString number;
    bool operator==(const PollOption&) const = default;
};

/// The poll that is being written in a PollSheet.
class PollForm : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString question MEMBER m_question NOTIFY changed)
    Q_PROPERTY(QAbstractItemModel* options READ options CONSTANT)
    Q_PROPERTY(bool multiple MEMBER m_multiple NOTIFY changed)
    Q_PROPERTY(bool canAdd READ canAdd NOTIFY changed)
    Q_PROPERTY(bool canRemove READ canRemove NOTIFY changed)
    /// How many more options the poll can have, in words; empty until only a few are left.
    Q_PROPERTY(QString freePlaces READ freePlaces NOTIFY changed)
    Q_PROPERTY(bool hasDuplicates READ hasDuplicates NOTIFY changed)
    Q_PROPERTY(bool isValid READ isValid NOTIFY changed)
    /// Whether the poll differs from the one with which the form began.
    Q_PROPERTY(bool isChanged READ isChanged NOTIFY changed)

public:
    static constexpr int fewestOptions = 2;
    static constexpr int mostOptions = 10;

    explicit PollForm(QObject* parent = nullptr);

    /// Begins with this poll; an empty one makes an empty form.
    Q_INVOKABLE void start(const palindorvex::message::PollDraft& initial);

    QAbstractItemModel* options() { return &m_rows; }
    bool canAdd() const { return m_options.size() < mostOptions; }
    bool canRemove() const { return m_options.size() > fewestOptions; }
    QString freePlaces() const;
    bool hasDuplicates() const;
    bool isValid() const;
    bool isChanged() const { return draft() != m_initial; }

    Q_INVOKABLE void write(int place, const QString& text);
    Q_INVOKABLE void addOption();
    Q_INVOKABLE void removeOption(int place);
    /// Answers the enter key in an option, or in the question (-1): goes on to the next option,
    /// adds a new one, or submits the poll.
    Q_INVOKABLE void next(int place);
    Q_INVOKABLE void submit();

    /// The names of messengers in one text.
    Q_INVOKABLE static QString names(const QStringList& messengers);

Q_SIGNALS:
    void changed();
    void focusWanted(int place);
    void submitted(const palindorvex::message::PollDraft& poll);

private:
    void append(const QString& text);
    void showOptions();
    /// The poll as it is written, without its empty options.
    PollDraft draft() const;

    PollDraft m_initial;
    QString m_question;
    bool m_multiple = false;
    QList<PollOption> m_options;
    int m_lastId = 0;
    RowModel<PollOption> m_rows { &PollOption::id };
};

}
