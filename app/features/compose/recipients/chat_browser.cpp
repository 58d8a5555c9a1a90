#include "features/compose/recipients/chat_browser.h"

#include "core/design/theme.h"
#include "core/text/digits.h"
#include "core/text/text.h"

namespace palindorvex::compose {

namespace {

constexpr int step = 20;
/// A messenger with more chats than this has a search field of its own.
constexpr int fewChats = 12;
/// Rows are built this far beyond the part in sight, a few in each frame, so that no frame takes
/// long.
constexpr qreal ahead = 480;
constexpr qreal portion = 96;
constexpr int rowsAtOnce = 3;

QString typeLabel(const QString& type)
{
    if (type == "publication")
        return text("پیج من", "My page");
    if (type == "channel")
        return text("کانال‌ها", "Channels");
    if (type == "group")
        return text("گروه‌ها", "Groups");
    return text("مخاطب‌ها", "Contacts");
}

QString counted(const QString& label, qsizetype count)
{
    return label + " (" + localizedDigits(count) + ")";
}

}

ChatBrowser::ChatBrowser(QObject* parent)
    : QObject(parent)
    , m_limit(step)
{
    m_nextRows.setSingleShot(true);
    connect(&m_nextRows, &QTimer::timeout, this, &ChatBrowser::updateRows);
}

void ChatBrowser::setMessenger(const QString& messenger)
{
    m_messenger = messenger;
    follow();
}

void ChatBrowser::setSearch(const QString& search)
{
    if (std::exchange(m_search, search.trimmed()) != m_search)
        update();
}

void ChatBrowser::setOwnSearch(const QString& search)
{
    if (std::exchange(m_ownSearch, search.trimmed()) != m_ownSearch)
        narrow();
}

void ChatBrowser::pickFilter(const QString& key)
{
    if (key == "selected")
        m_onlySelected = !m_onlySelected;
    else
        m_type = key == "all" ? QString() : key;
    narrow();
}

void ChatBrowser::showMore()
{
    m_limit += step;
    update();
}

void ChatBrowser::follow()
{
    if (!m_selection)
        return;
    const auto& platforms = m_selection->offered();
    const auto platform
        = std::ranges::find(platforms, m_messenger, &message::SendMessagePlatform::name);
    m_chats = platform == platforms.end() ? QList<Chat>() : platform->chats;
    update();
}

void ChatBrowser::narrow()
{
    m_limit = step;
    update();
}

void ChatBrowser::update()
{
    m_matching.clear();
    bool isSomeSelected = false;
    bool isSomeLeft = false;
    for (qsizetype place = 0; place < m_chats.size(); ++place) {
        const auto& chat = m_chats.at(place);
        if (!isMatching(chat))
            continue;
        m_matching.append(place);
        isSomeSelected |= isSelected(chat);
        isSomeLeft |= chat.canSend && !isSelected(chat);
    }
    m_isAllSelected = isSomeSelected && !isSomeLeft;
    m_isSelectable = isSomeSelected || isSomeLeft;

    const auto textScale = Container::current().read(themeProvider)->textScale;
    m_tops.clear();
    m_rowsHeight = 0;
    for (const auto place : m_matching.first(shownCount())) {
        m_tops.append(m_rowsHeight);
        m_rowsHeight += rowHeight(m_chats.at(place), textScale);
    }
    updateFilters();
    updateRows();
    Q_EMIT changed();
}

bool ChatBrowser::isMatching(const Chat& chat) const
{
    return (m_type.isEmpty() || chat.type == m_type) && matches(chat, activeSearch())
        && (!m_onlySelected || isSelected(chat));
}

bool ChatBrowser::hasMany() const { return m_chats.size() > fewChats; }

int ChatBrowser::shownCount() const { return std::min(m_limit, int(m_matching.size())); }

void ChatBrowser::updateFilters()
{
    QList<ChatFilter> types;
    for (const auto& type : chatTypes()) {
        if (const auto count = std::ranges::count(std::as_const(m_chats), type, &Chat::type))
            types.append(
                { type, counted(typeLabel(type), count), chatTypeIcon(type), m_type == type });
    }
    QList<ChatFilter> filters;
    if (types.size() > 1) {
        filters.append(
            { "all", counted(text("همه", "All"), m_chats.size()), {}, m_type.isEmpty() });
        filters += types;
    }
    // "Selected only" stays while it is picked, even when no chat is selected any more: without it,
    // nothing would lead back to the other chats.
    const auto selected = std::ranges::count_if(
        std::as_const(m_chats), [this](const Chat& chat) { return isSelected(chat); });
    if (hasMany() && (selected || m_onlySelected)) {
        filters.append({ "selected",
            counted(text("فقط انتخاب‌شده‌ها", "Selected only"), selected),
            "listChecks", m_onlySelected });
    }
    m_filters.update(filters);
}

void ChatBrowser::showPart(qreal from, qreal to)
{
    from = std::floor((from - ahead) / portion) * portion;
    to = std::ceil((to + ahead) / portion) * portion;
    if (from == m_from && to == m_to)
        return;
    m_from = from;
    m_to = to;
    updateRows();
}

void ChatBrowser::updateRows()
{
    QSet<QString> built;
    for (const auto& row : m_rows.rows())
        built.insert(row.key());
    auto rows = rowsInReach();
    auto missing = std::ranges::stable_partition(
        rows, [&](const ChatRow& row) { return built.contains(row.key()); });
    if (missing.size() > rowsAtOnce) {
        // The rows in the middle of the window come first.
        std::ranges::sort(missing, {},
            [this](const ChatRow& row) { return std::abs(row.y - (m_from + m_to) / 2); });
        rows.erase(missing.begin() + rowsAtOnce, rows.end());
        m_nextRows.start(0);
    }
    std::ranges::sort(rows, {}, &ChatRow::y);
    m_rows.update(rows);
}

QList<ChatRow> ChatBrowser::rowsInReach() const
{
    const auto textScale = Container::current().read(themeProvider)->textScale;
    const auto first
        = std::max<qsizetype>(0, std::ranges::upper_bound(m_tops, m_from) - m_tops.begin() - 1);
    QList<ChatRow> rows;
    for (auto i = first; i < m_tops.size() && m_tops[i] < m_to; ++i) {
        const auto& chat = m_chats.at(m_matching[i]);
        rows.append(chatRow(chat, isSelected(chat)));
        rows.last().y = m_tops[i];
        rows.last().height = rowHeight(chat, textScale);
    }
    return rows;
}

QString ChatBrowser::summary() const
{
    const auto count = localizedDigits(m_matching.size());
    if (isNarrowed())
        return m_matching.isEmpty() ? QString() : count + text(" نتیجه", " results");
    return m_matching.size() > 1 ? count + text(" چت", " chats") : QString();
}

QString ChatBrowser::emptyText() const
{
    if (!m_matching.isEmpty())
        return {};
    return m_search.isEmpty() && !m_ownSearch.isEmpty() ? noMatchText(m_ownSearch)
                                                        : text("اینجا چتی نیست", "No chats here");
}

void ChatBrowser::toggle(const ChatRow& row)
{
    m_selection->toggleSelection(row.id, m_messenger, row.type, !row.isSelected);
}

void ChatBrowser::toggleMatching()
{
    QSet<qint64> matching;
    for (const auto place : std::as_const(m_matching))
        matching.insert(m_chats.at(place).id);
    m_selection->toggleChats(m_messenger, matching, !m_isAllSelected);
}

void ChatBrowser::toggleMessenger()
{
    if (m_isAllSelected)
        m_selection->toggleMessenger(m_messenger, false);
    else
        toggleMatching();
}

}
