#include "features/autosend/wizard/autosend_targets.h"

#include "core/design/messengers.h"
#include "core/text/digits.h"
#include "core/text/search.h"
#include "core/text/text.h"
#include "features/platform_data/instagram_presentation.h"

#include <algorithm>

namespace palindorvex::autosend {

namespace {

QString captionOf(const QString& type)
{
    if (type == "publication")
        return text("پیج من", "My page");
    if (type == "channel")
        return text("کانال‌ها", "Channels");
    return type == "group" ? text("گروه‌ها", "Groups")
                           : text("مخاطب‌ها", "Contacts");
}

/// The kind of chats among which a chat is listed. Groups also hold the chats of any unknown kind,
/// which only a rule that has them already can keep.
QString listedType(const AutosendChat& chat)
{
    return destinationTypes().contains(chat.type) ? chat.type : "group";
}

bool isOn(const AutosendPlatform& platform) { return platform.status.value_or(false); }

/// A place to publish on Instagram is called "ریلز" or "استوری", not by the name of its page.
QString titleOf(const AutosendChat& chat)
{
    return platform::instagramChatTitle(chat.title, chat.destinationKind, chat.type);
}

AutosendTargetRow chatRow(const QString& platform, const AutosendChat& chat, bool isChosen)
{
    return { .kind = AutosendTarget::Chat,
        .id = chat.id,
        .face = autosendFace(platform, chat),
        .title = titleOf(chat),
        .subtitle = platform::instagramChatSubtitle(chat.destinationKind, chat.type),
        .icon = chat.type == "publication" ? platform::instagramKindIcon(chat.destinationKind)
                                           : QString(),
        .ticks = isChosen ? Qt::Checked : Qt::Unchecked };
}

}

int mostTargetsOn(const QString& platform)
{
    static const QHash<QString, int> most { { "whatsapp", 60 }, { "instagram", 20 },
        { "telegram", 100 }, { "soroush", 100 }, { "bale", 100 }, { "eitaa", 100 },
        { "eitaa_account", 20 }, { "rubika", 100 }, { "rubika_plus", 20 }, { "splus", 20 } };
    return most.value(platform, 50);
}

QString AutosendTargetRow::key() const
{
    return QString("%1:%2:%3")
        .arg(face.platform, kind == AutosendTarget::Caption ? title : QString())
        .arg(id);
}

AutosendTargets::AutosendTargets(AutosendDraft& draft)
    : m_draft(draft)
{
}

void AutosendTargets::setSearch(const QString& search)
{
    if (std::exchange(m_search, search) != search)
        update();
}

QString AutosendTargets::count() const
{
    return text("%1 از %2 مقصد", "%1 of %2 destinations")
        .arg(localizedDigits(chosen()), localizedDigits(mostTargets));
}

QString AutosendTargets::noMatch() const
{
    const auto search = m_search.trimmed();
    if (search.isEmpty() || m_rows.rowCount())
        return {};
    return text("چتی با «%1» پیدا نشد", "No chats match “%1”").arg(search);
}

void AutosendTargets::choose(qint64 chat, bool isChosen)
{
    m_draft.toggleSelection(chat, isChosen);
    Q_EMIT picked();
}

void AutosendTargets::toggleAll(const QString& platform)
{
    for (const auto& section : sections()) {
        if (section.platform.name == platform)
            m_draft.toggleAllSelection(
                section.platform, section.found, chosenOf(section.found) < section.found.size());
    }
    Q_EMIT picked();
}

void AutosendTargets::setOpen(const QString& platform, bool isOpen)
{
    m_open[platform] = isOpen;
    update();
}

void AutosendTargets::begin()
{
    m_search.clear();
    m_open.clear();
    update();
}

void AutosendTargets::update()
{
    QList<AutosendTargetRow> rows;
    m_offered = 0;
    for (const auto& section : sections()) {
        if (isOn(section.platform))
            m_offered += int(section.chats.size());
        rows += rowsOf(section);
    }
    m_rows.update(rows);
    Q_EMIT changed();
}

QList<AutosendTargets::Section> AutosendTargets::sections() const
{
    QList<Section> sections;
    for (const auto& platform : m_draft.platforms()) {
        const auto chats = m_draft.destinationChats(platform);
        auto found = chats;
        found.removeIf([this](const AutosendChat& chat) { return !matches(chat); });
        sections.append({ platform, chats, found });
    }
    std::ranges::stable_partition(
        sections, [](const Section& section) { return isOn(section.platform); });
    return sections;
}

QList<AutosendTargetRow> AutosendTargets::rowsOf(const Section& section) const
{
    if (!m_search.trimmed().isEmpty() && section.found.isEmpty())
        return {};
    QList<AutosendTargetRow> rows { headOf(section) };
    if (!rows.first().isOpen)
        return rows;
    for (const auto& type : destinationTypes()) {
        const auto caption = rows.size();
        for (const auto& chat : section.found) {
            if (listedType(chat) == type)
                rows.append(
                    chatRow(section.platform.name, chat, m_draft.setup().isDestination(chat.id)));
        }
        if (const auto count = rows.size() - caption)
            rows.insert(caption,
                { .kind = AutosendTarget::Caption,
                    .face = { .platform = section.platform.name },
                    .title = captionOf(type) + " (" + localizedDigits(count) + ")" });
    }
    return rows;
}

AutosendTargetRow AutosendTargets::headOf(const Section& section) const
{
    const auto& name = section.platform.name;
    const int chosen = chosenOf(section.chats);
    AutosendTargetRow head { .face = { .platform = name }, .title = getPlatformName(name) };
    head.subtitle = statusOf(section, chosen);
    head.isOverLimit = chosen > mostTargetsOn(name);
    head.isUsable = !section.chats.isEmpty();
    head.isOpen = head.isUsable
        && (!m_search.trimmed().isEmpty() || m_open.value(name, section.chats.size() < 6));
    if (const int ticked = chosenOf(section.found))
        head.ticks = ticked == section.found.size() ? Qt::Checked : Qt::PartiallyChecked;
    return head;
}

QString AutosendTargets::statusOf(const Section& section, int chosen) const
{
    const auto picked = text("%1 از %2 انتخاب شده، حداکثر %3", "%1 of %2 selected، max %3")
                            .arg(localizedDigits(chosen), localizedDigits(section.chats.size()),
                                localizedDigits(mostTargetsOn(section.platform.name)));
    if (isOn(section.platform))
        return chosen ? picked : localizedDigits(section.chats.size()) + text(" چت", " chats");
    const auto state = section.platform.status ? text("ارسال پیام متوقف است", "Sending is paused")
                                               : text("متصل نیست", "Not connected");
    return chosen ? state + "، " + picked : state;
}

int AutosendTargets::chosenOf(const QList<AutosendChat>& chats) const
{
    return int(std::ranges::count_if(chats,
        [this](const AutosendChat& chat) { return m_draft.setup().isDestination(chat.id); }));
}

bool AutosendTargets::matches(const AutosendChat& chat) const
{
    const auto search = m_search.trimmed();
    return hasWords(chat.title, search) || hasWords(titleOf(chat), search);
}

}
