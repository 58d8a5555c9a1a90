#include "features/message/poll/poll_draft.h"

namespace palindorvex::message {

Json PollDraft::toJson() const { return palindorvex::toJson(*this); }

QString PollDraft::text() const
{
    QStringList lines { "📊 " + question, "" };
    for (qsizetype i = 0; i < options.size(); ++i)
        lines.append(QString::number(i + 1) + ". " + options[i]);
    return lines.join('\n');
}

}
