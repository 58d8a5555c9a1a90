/*
 * Builds the rules for the word lists of a rule, with an objection to "!skip" only on request.
 */
#include "features/autosend/options/autosend_words.h"

#include "core/text/isolation.h"
#include "core/text/text.h"

namespace palindorvex::autosend {

namespace {

QString objectionToSkipping(const QString& word)
{
    // Finds the sign inside longer words too, so "a!skipb" is refused; an empty answer means no
    // objection.
    if (!word.contains("!skip"))
        return {};
    return isolateLtrTokens(text("!skip برای رد کردن کل پیام است؛ یک کلمه دیگر انتخاب کنید.",
        "!skip is reserved for skipping the whole AutoSend message."));
}

}

WordRules autosendWords(QStringList fixed, bool refusesSkipSign)
{
    return { .fixed = std::move(fixed),
        .most = 10,
        .comma = WordRules::Comma::Ends,
        .cases = Qt::CaseInsensitive,
        .explains = true,
        .objection = refusesSkipSign ? objectionToSkipping : nullptr };
}

}
