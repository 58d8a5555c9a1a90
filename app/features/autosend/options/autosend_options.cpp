/*
 * Holds a copy of one rule's settings and filters for the page and turns the user's edits into
 * signals, without changing that copy itself. show() fills the copy, and the getters read from it.
 * An edit ends in one of the two set() methods, which compares it with the copy and emits
 * settingsPicked or filtersPicked only if something differs. The new value appears once the owner
 * calls show() again.
 */
#include "features/autosend/options/autosend_options.h"

#include "core/design/toasts.h"
#include "core/text/digits.h"
#include "core/text/text.h"

namespace palindorvex::autosend {

namespace {

struct PostType {
    const char* key;
    const char* persian;
    const char* english;
    const char* icon;
};
/// The kinds of posts, in the order in which they are shown and in which the blocked ones are
/// stored.
constexpr PostType postTypes[] = {
    { "text", "متن", "Text", "notes_rounded" },
    { "photo", "عکس", "Photo", "image_rounded" },
    { "video", "ویدیو", "Video", "videocam_rounded" },
    { "gif", "گیف", "GIF", "gif_box_rounded" },
    { "document", "فایل", "File", "description_rounded" },
    { "audio", "موزیک", "Music", "music_note_rounded" },
    { "voice", "ویس", "Voice", "mic_rounded" },
    { "sticker", "استیکر", "Sticker", "emoji_emotions_rounded" },
    { "poll", "نظرسنجی", "Poll", "bar_chart_rounded" },
    { "album", "آلبوم", "Album", "photo_library_rounded" },
};

}

AutosendOptions::AutosendOptions()
{
    connect(&m_skipKeywords, &WordList::picked, this,
        [this](const QStringList& words) { set("skip_keywords", toJson(words)); });
    connect(&m_requiredKeywords, &WordList::picked, this,
        [this](const QStringList& words) { set("required_keywords", toJson(words)); });
}

void AutosendOptions::show(qint64 rule, const AutosendSettings& settings,
    const AutosendFilters& filters, const QList<AutosendChatWithPlatform>& destinations)
{
    // The old id is compared as the new one is stored, so showing the same rule again keeps
    // half-typed words. Rules that aren't stored yet share the id 0, so going from one to another
    // empties nothing unless begin() is called.
    if (std::exchange(m_rule, rule) != rule)
        begin();
    m_settings = settings;
    m_filters = filters;
    m_instagramKinds.clear();
    for (const auto& chat : destinations) {
        if (chat.platformName == "instagram" && !chat.destinationKind.isEmpty())
            m_instagramKinds.insert(chat.destinationKind);
    }
    m_skipKeywords.show(filters.skipKeywords);
    m_requiredKeywords.show(filters.requiredKeywords);
    Q_EMIT changed();
}

void AutosendOptions::begin()
{
    m_skipKeywords.begin();
    m_requiredKeywords.begin();
}

void AutosendOptions::addDrafts()
{
    m_skipKeywords.addDraft();
    m_requiredKeywords.addDraft();
}

void AutosendOptions::setSaving(bool settings, bool filters)
{
    m_isSavingSettings = settings;
    m_isSavingFilters = filters;
    Q_EMIT changed();
}

QString AutosendOptions::activeFilters() const
{
    const int count = m_filters.activeCount();
    return count ? localizedDigits(count) + text(" فیلتر روشن", " on") : QString();
}

QList<AutosendTypeTile> AutosendOptions::types() const
{
    QList<AutosendTypeTile> types;
    for (const auto& [key, persian, english, icon] : postTypes)
        types.append({ key, text(persian, english), icon, !m_filters.blockedTypes.contains(key) });
    return types;
}

QString AutosendOptions::typeCount() const
{
    // With "video" and "gif" blocked, this gives 10 - 2, so "8 of 10".
    const auto all = std::ssize(postTypes);
    return text("%1 از %2 نوع ارسال می‌شه", "%1 of %2 types are sent")
        .arg(localizedDigits(all - m_filters.blockedTypes.size()), localizedDigits(all));
}

void AutosendOptions::toggleType(const QString& type)
{
    QStringList blocked;
    for (const auto& tile : types()) {
        // True for the tapped type if it is sent now, and for another type if it is blocked now.
        // With only "gif" blocked, a tap on "photo" gives "photo" and "gif", and a tap on "gif"
        // gives an empty list.
        if (tile.isSent == (tile.type == type))
            blocked.append(tile.type);
    }
    if (blocked.size() == std::ssize(postTypes))
        warningDialog(text("حداقل یه نوع باید روشن بمونه.", "At least one type has to stay on."));
    else
        set("blocked_types", toJson(blocked));
}

QString AutosendOptions::delayLabel(int seconds)
{
    // 65 gives 1 and 5, so "1 min 5 s"; 45 ends at "45 seconds" and 120 at "2 min".
    const int minutes = seconds / 60;
    const int rest = seconds % 60;
    if (!minutes)
        return localizedDigits(rest) + text(" ثانیه", " seconds");
    if (!rest)
        return localizedDigits(minutes) + text(" دقیقه", " min");
    return text("%1 دقیقه و %2 ثانیه", "%1 min %2 s")
        .arg(localizedDigits(minutes), localizedDigits(rest));
}

// Hours that were set earlier aren't kept: off sends null, and on sends the default 23:00 to
// 07:00.
void AutosendOptions::setHasQuietHours(bool isOn)
{
    set("quiet_hours", isOn ? toJson(AutosendQuietHours()) : Json());
}

void AutosendOptions::setQuietHours(const QString& start, const QString& end)
{
    set("quiet_hours", toJson(AutosendQuietHours { start, end }));
}

QString AutosendOptions::quietSummary(const QString& start, const QString& end, bool isOvernight)
{
    const auto summary = isOvernight
        ? text(
              "هر شب از %1 تا %2 صبح روز بعد، پست‌های تازه به مقصدها نمی‌رن.",
              "Every night from %1 to %2 the next morning, new posts aren't sent.")
        : text(
              "هر روز از %1 تا %2، پست‌های تازه به مقصدها نمی‌رن.",
              "Every day from %1 to %2, new posts aren't sent.");
    return summary.arg(start, end);
}

bool AutosendOptions::hasInstagramFilters() const
{
    return m_filters.instagram && InstagramAutosendSettings(*m_filters.instagram).enabled();
}

void AutosendOptions::beginInstagram()
{
    // Kept apart from m_rule, since show() may switch to another rule while the sheet is open.
    // show() doesn't refill the editor either.
    m_instagramRule = m_rule;
    m_instagram.begin(m_filters.instagram.value_or(platform::JsonMap()), m_instagramKinds);
}

void AutosendOptions::set(bool AutosendSettings::* field, bool isOn)
{
    // The whole record is emitted, with the other settings as they were last shown.
    auto settings = m_settings;
    settings.*field = isOn;
    if (settings != m_settings)
        Q_EMIT settingsPicked(settings);
}

void AutosendOptions::set(const char* key, const Json& value)
{
    const Json changes { { key, value } };
    // valuesBefore() gives null for a missing key, so switching off quiet hours that aren't set
    // emits nothing.
    if (valuesBefore(m_filters, changes) != changes)
        Q_EMIT filtersPicked(changes);
}

}
