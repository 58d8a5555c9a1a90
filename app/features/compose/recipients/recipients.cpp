/*
 * Keeps the list of messengers in step with the chat selection, the search and the attachment.
 * Each of these changes ends in update, which first counts over all offered messengers, then
 * builds the rows and emits changed. The choice itself lives in the selection: toggling and
 * restoring act on it, and the rows are derived from it anew. A search narrows both what is shown
 * and what the toggles reach.
 */
#include "features/compose/recipients/recipients.h"

#include "core/design/toasts.h"
#include "core/text/digits.h"
#include "core/text/text.h"
#include "features/compose/recipients/chat_row.h"

namespace palindorvex::compose {

namespace {

/// The search field shows when there are more chats than this.
constexpr int chatsWithoutSearch = 6;
/// A messenger with no more chats than this is open from the start.
constexpr int chatsInSight = 5;

}

Recipients::Recipients(QObject* parent)
    : QObject(parent)
    , m_saved(Container::current().read(savedSelectionProvider))
{
    connect(m_saved.get(), &Controller::changed, this, &Recipients::changed);
}

void Recipients::setAttachmentSize(qint64 bytes)
{
    if (std::exchange(m_attachmentSize, bytes) != bytes)
        update();
}

void Recipients::setVideo(bool isVideo)
{
    if (std::exchange(m_isVideo, isVideo) != isVideo)
        update();
}

void Recipients::setSearch(const QString& search)
{
    // The right side is read when the two are compared, after the exchange has stored the trimmed
    // text. Typing a space at the end therefore causes no update.
    if (std::exchange(m_search, search.trimmed()) != m_search)
        update();
}

QString Recipients::emptyText() const
{
    // Without a search every messenger has a row, so an empty list beside existing chats means
    // that the search found nothing.
    return m_hasChats && !m_rows.rowCount() ? noMatchText(m_search) : QString();
}

void Recipients::follow()
{
    // The former list is taken out before it is replaced, to compare the two after the update. The
    // first list that arrives replaces an empty one and emits no signal. Lists that share their
    // data are equal, which spares building the keys.
    const auto former = std::exchange(m_offered, m_selection->offered());
    update();
    if (!former.isEmpty() && !former.isSharedWith(m_offered)
        && chatKeys(former) != chatKeys(m_offered))
        Q_EMIT otherChatsOffered();
}

void Recipients::update()
{
    if (!m_selection)
        return;
    count();
    // Only a negative size means no attachment; a file of 0 bytes still counts as one.
    const auto attachment = m_attachmentSize < 0
        ? std::nullopt
        : std::optional(Attachment { m_attachmentSize, m_isVideo });
    QList<MessengerRow> rows;
    for (const auto& platform : m_selection->offered()) {
        if (!isShown(platform))
            continue;
        rows.append(messengerRow(platform, selectedOn(platform), attachment));
        // During a search the ticks tell about the found chats only. With 2 of 10 chats found and
        // both chosen, the row is checked, while its summary still says 2 of 10.
        if (!m_search.isEmpty())
            rows.last().ticks = ticksOn(platform);
        rows.last().isOpen = rows.last().isSelectable && isOpen(platform);
    }
    // Moves the messengers with sending on to the front; within both groups the offered order
    // stays.
    std::ranges::stable_partition(rows, &MessengerRow::isOn);
    m_rows.update(rows);
    Q_EMIT changed();
}

void Recipients::count()
{
    qsizetype chats = 0;
    m_selectedCount = 0;
    m_isSelectable = false;
    m_isAllSelected = true;
    for (const auto& platform : m_selection->offered()) {
        // Chosen chats count even on a messenger that is off, so this stands before the status
        // test. The other totals leave such messengers out.
        m_selectedCount += selectedOn(platform);
        if (platform.status != true)
            continue;
        chats += platform.chats.size();
        const auto found = foundOn(platform);
        m_isSelectable |= !found.isEmpty();
        // A messenger on which nothing can be chosen does not stand in the way of "all selected".
        m_isAllSelected &= found.isEmpty() || ticksOn(platform) == Qt::Checked;
    }
    // The flag began as true, so with nothing to choose it would stay true without this line.
    m_isAllSelected &= m_isSelectable;
    m_hasChats = chats > 0;
    m_hasSearch = chats > chatsWithoutSearch;
}

int Recipients::selectedOn(const Platform& platform) const
{
    const auto& recipients = m_selection->recipients();
    const auto found = std::ranges::find(recipients, platform.name, &Platform::name);
    // A messenger that is not among the recipients has no chosen chats.
    return found == recipients.end() ? 0 : int(found->chats.size());
}

QSet<qint64> Recipients::foundOn(const Platform& platform) const
{
    QSet<qint64> found;
    for (const auto& chat : platform.chats) {
        if (chat.canSend && matches(chat, m_search))
            found.insert(chat.id);
    }
    return found;
}

Qt::CheckState Recipients::ticksOn(const Platform& platform) const
{
    const auto found = foundOn(platform);
    const auto chosen = std::ranges::count_if(
        found, [&](qint64 chat) { return m_selection->contains(platform.name, chat); });
    // Zero is tested first, so an empty set of found chats gives unchecked.
    return !chosen ? Qt::Unchecked : chosen == found.size() ? Qt::Checked : Qt::PartiallyChecked;
}

bool Recipients::isShown(const Platform& platform) const
{
    const auto isFound = [this](const auto& chat) { return matches(chat, m_search); };
    return m_search.isEmpty()
        || (platform.status == true && std::ranges::any_of(platform.chats, isFound));
}

bool Recipients::isOpen(const Platform& platform) const
{
    // A search opens every messenger it shows, without touching what the user has opened or
    // closed. Otherwise the user's own choice counts, and before there is one, 5 chats start open
    // and 6 closed.
    return !m_search.isEmpty()
        || m_open.value(platform.name, platform.chats.size() <= chatsInSight);
}

void Recipients::setOpen(const QString& messenger, bool open)
{
    m_open.insert(messenger, open);
    update();
}

void Recipients::toggleAll()
{
    if (m_search.isEmpty())
        return m_isAllSelected ? m_selection->deselectAllChats() : m_selection->selectAllChats();
    const bool isChosen = !m_isAllSelected;
    // Walks a copy, so that the loop does not depend on the selection's own list while toggling
    // changes the selection.
    for (const auto& platform : QList(m_selection->offered())) {
        if (platform.status == true)
            m_selection->toggleChats(platform.name, foundOn(platform), isChosen);
    }
}

void Recipients::toggleMessenger(const QString& messenger)
{
    const auto& platforms = m_selection->offered();
    const auto platform = std::ranges::find(platforms, messenger, &Platform::name);
    // A partly ticked messenger becomes fully ticked; only a fully ticked one is cleared.
    if (platform != platforms.end())
        m_selection->toggleChats(messenger, foundOn(*platform), ticksOn(*platform) != Qt::Checked);
}

// The saved selection

void Recipients::save()
{
    const auto chats = m_selection->getSelectedChatIds();
    if (chats.isEmpty())
        failedDialog(text("اول چند تا چت انتخاب کن", "Select some chats first"));
    else if (m_saved->save(chats))
        successDialog(localizedDigits(chats.size()) + text(" چت ذخیره شد", " chats saved"));
    else
        failedDialog(text("این انتخاب ذخیره نشد", "This selection could not be saved"));
}

void Recipients::restore()
{
    m_selection->applySelectionByIds(m_saved->chats());
    // Counts what is selected after applying, not what was saved, so that the dialog tells the
    // real outcome.
    const auto count = m_selection->getSelectedChatIds().size();
    const auto outcome = localizedDigits(count) + text(" چت انتخاب شد", " chats selected");
    if (count)
        successDialog(outcome);
    else
        failedDialog(outcome);
}

void Recipients::forget()
{
    if (m_saved->clear())
        successDialog(
            text("انتخاب ذخیره‌شده حذف شد", "Saved selection deleted"));
    else
        failedDialog(text("این انتخاب حذف نشد", "This selection could not be deleted"));
}

}
