#pragma once

#include "common/record.h"

#include <QObject>
#include <QStringList>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::message {

/// A poll that was written and not yet sent. Without a question, it counts as no poll.
struct PollDraft {
    Q_GADGET
    QML_VALUE_TYPE(pollDraft)
    Q_PROPERTY(QString question MEMBER question)
    Q_PROPERTY(QStringList options MEMBER options)
    Q_PROPERTY(bool multiple MEMBER multiple)
    Q_PROPERTY(bool isEmpty READ isEmpty)
public:
    QString question;
    QStringList options;
    /// Whether voters may choose more than one option.
    bool multiple = false;

    bool isEmpty() const { return question.isEmpty(); }
    /// The poll as the service takes it.
    Json toJson() const;
    bool operator==(const PollDraft&) const = default;
};

}

namespace palindorvex {

template <> struct Schema<message::PollDraft> {
    using Poll = message::PollDraft;
    static constexpr auto name = "PollDraft";
    static constexpr auto fields = std::tuple { required("question", &Poll::question),
        required("options", &Poll::options), required("multiple", &Poll::multiple) };
};

}
