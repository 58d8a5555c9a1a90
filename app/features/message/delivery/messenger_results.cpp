/*
 * Puts the results of an edit or a deletion into words, as one line per messenger for the details
 * or as a single dialog. editOutcomeLines and removalOutcomeLines share lineOf, which works on
 * either kind of result. showEditOutcome and showRemovalOutcome instead weigh all messengers
 * together and choose between success and a warning with reasons.
 */
#include "features/message/delivery/messenger_results.h"

#include "core/design/messengers.h"
#include "core/design/toasts.h"
#include "core/text/digits.h"
#include "core/text/text.h"

namespace palindorvex::message {

namespace {

const auto listComma = QString("، ");

/// The failures on one messenger, each as a text: the name of the chat, where it is known, and the
/// reason.
QStringList failureTexts(const auto& failures)
{
    QStringList texts;
    for (const auto& failure : failures)
        texts.append(
            failure.title.isEmpty() ? failure.reason : failure.title + ": " + failure.reason);
    return texts;
}

// The counts that are zero leave no trace in the summary. With 3 chats edited and 1 failed it
// reads "Edited in 3 chats، 1 chats not edited", and the line is marked as having a problem. The
// text in `cannot` has to begin with a space, since it is attached directly to the messenger's
// name.
OutcomeLine lineOf(const QString& messenger, const auto& outcome, const QString& done,
    int doneCount, const QString& failed, const QString& cannot)
{
    QStringList parts;
    if (doneCount > 0)
        parts.append(localizedDigits(done.arg(doneCount)));
    if (outcome.failed > 0)
        parts.append(localizedDigits(failed.arg(outcome.failed)));
    if (outcome.unsupported > 0)
        parts.append(getPlatformName(messenger) + cannot);
    return { getPlatformIcon(messenger), getPlatformName(messenger), parts.join(listComma),
        outcome.failed > 0 || outcome.unsupported > 0, failureTexts(outcome.failures) };
}

/// The names of the messengers that can't edit or delete the message, in one text.
template <class Outcome> QString incapable(const ByMessenger<Outcome>& outcomes)
{
    // An empty result also serves the callers as the sign that every messenger was capable.
    QStringList names;
    for (const auto& [messenger, outcome] : outcomes) {
        if (outcome.unsupported > 0)
            names.append(getPlatformName(messenger));
    }
    return names.join(listComma);
}

void addReason(QStringList& reasons, const QString& reason)
{
    // Several messengers often give the same reason, so repeated ones are left out, as are blank
    // ones.
    if (!reason.trimmed().isEmpty() && !reasons.contains(reason))
        reasons.append(reason);
}

void warn(const QString& head, const QStringList& reasons)
{
    // Empty lines set the reasons apart from the head; without reasons only the head remains.
    warningDialog((QStringList { head } + reasons).join("\n\n"));
}

}

QList<OutcomeLine> editOutcomeLines(const Message& message)
{
    QList<OutcomeLine> lines;
    for (const auto& [messenger, edit] : message.edit) {
        // The %1 in these texts is filled by lineOf, so each count text needs exactly one
        // placeholder.
        lines.append(lineOf(messenger, edit, text("در %1 چت ویرایش شد", "Edited in %1 chats"),
            edit.edited, text("%1 چت ویرایش نشد", "%1 chats not edited"),
            text(" ویرایشش رو پشتیبانی نمی‌کنه", " can't edit it")));
    }
    return lines;
}

QList<OutcomeLine> removalOutcomeLines(const Message& message)
{
    QList<OutcomeLine> lines;
    for (const auto& [messenger, removal] : message.removal) {
        lines.append(lineOf(messenger, removal, text("از %1 چت حذف شد", "Deleted from %1 chats"),
            removal.deleted, text("%1 چت حذف نشد", "%1 chats still have it"),
            text(" حذف پیام رو پشتیبانی نمی‌کنه",
                " can't delete messages")));
    }
    return lines;
}

void showEditOutcome(const Message& message)
{
    QStringList reasons;
    for (const auto& [messenger, edit] : message.edit) {
        for (const auto& failure : edit.failures) {
            // Edit failures carry their own mark, so only reasons for lacking support are
            // gathered. Ordinary failures are merely counted, and the dialog points to the details
            // for them.
            if (failure.unsupported)
                addReason(reasons, failure.reason);
        }
    }
    const auto names = incapable(message.edit);
    // Failed chats come first: with 2 of them and an incapable messenger, the head speaks of the 2
    // chats and the messenger shows up only through its reasons. If no chat was edited and a
    // reason is known, the head avoids saying "Edited".
    if (const int failed = message.editFailed())
        warn(
            text("ویرایش به %1 چت نرسید و پیام اونجا همون قبلیه؛ دلیلش رو توی جزئیات پیام ببین.",
                "The edit didn't reach %1 chats; the message there stays as it was. See why in the message's details.")
                .arg(localizedDigits(failed)),
            reasons);
    else if (names.isEmpty())
        successDialog(text("پیام ویرایش شد.", "Message edited."));
    else if (message.edit.sum(&MessageEditResult::edited) || reasons.isEmpty())
        warn(
            text(
                "ویرایش شد، ولی %1 ویرایش این پیام رو پشتیبانی نمی‌کنه و اونجا همون قبلی می‌مونه.",
                "Edited, but %1 can't edit this message; it stays as it was there.")
                .arg(names),
            reasons);
    else
        warn(
            names + text(" ویرایشش رو پشتیبانی نمی‌کنه", " can't edit it"),
            reasons);
}

void showRemovalOutcome(const Message& message)
{
    QStringList reasons;
    for (const auto& [messenger, removal] : message.removal) {
        for (const auto& failure : removal.failures) {
            // Here the mark belongs to the messenger and not to the single failure, so all failure
            // reasons of an incapable messenger are gathered.
            if (removal.unsupported > 0)
                addReason(reasons, failure.reason);
        }
    }
    const auto names = incapable(message.removal);
    // The order matters as for edits: failures, then full success, then partial success, and last
    // the case where nothing was deleted and a reason can be given.
    if (const int failed = message.removalFailed())
        warn(text("از %1 چت حذف نشد؛ دلیلش رو توی جزئیات پیام ببین.",
                 "Couldn't delete it from %1 chats; see why in the message's details.")
                 .arg(localizedDigits(failed)),
            reasons);
    else if (names.isEmpty())
        successDialog(text("پیام از پیام‌رسان‌ها حذف شد.",
            "Deleted from the messengers."));
    else if (message.removal.sum(&MessageRemoval::deleted) || reasons.isEmpty())
        warn(text("حذف شد، ولی %1 حذف پیام رو پشتیبانی نمی‌کنه.",
                 "Deleted, but %1 can't delete messages.")
                 .arg(names),
            reasons);
    else
        warn(names
                + text(" حذف پیام رو پشتیبانی نمی‌کنه",
                    " can't delete messages"),
            reasons);
}

}
