#include "features/message/poll/poll_draft.h"

#include "common/record.h"

namespace palindorvex::message {

Json PollDraft::toJson() const
{
    return { { "question", toJsonString(question) }, { "options", palindorvex::toJson(options) },
        { "multiple", multiple } };
}

QString PollDraft::text() const
{
    QStringList lines { "📊 " + question, "" };
    for (qsizetype i = 0; i < options.size(); ++i)
        lines.append(QString::number(i + 1) + ". " + options[i]);
    return lines.join('\n');
}

}
