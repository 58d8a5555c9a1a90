#include "features/autosend/instagram/instagram_autosend_editor.h"

#include "core/text/isolation.h"
#include "core/text/text.h"
#include "features/platform_data/instagram_presentation.h"

#include <QRegularExpression>

namespace palindorvex::autosend {

namespace {

struct Option {
    const char* value;
    const char* persian;
    const char* english;
};
constexpr Option typeOptions[] = {
    { "photo", "عکس تکی", "Single photo" },
    { "video", "ویدیوی تکی", "Single video" },
    { "album", "آلبوم", "Album" },
};
constexpr Option albumOptions[] = {
    { "any", "همه آلبوم ها", "Any album" },
    { "photos", "آلبوم فقط عکس", "Photos only" },
    { "videos", "آلبوم فقط ویدیو", "Videos only" },
    { "mixed", "آلبوم ترکیبی عکس و ویدیو", "Mixed photos and videos" },
};
constexpr Option shapeOptions[] = {
    { "portrait", "عمودی", "Vertical" },
    { "landscape", "افقی", "Horizontal" },
    { "square", "مربع", "Square" },
};
constexpr Option removalOptions[] = {
    { "source_all", "از منبع و همه مقصدها (پیش فرض)", "Source and all copies (default)" },
    { "instagram", "فقط از متن اینستاگرام", "From Instagram copies only" },
    { "all", "فقط از متن همه مقصدها", "Outgoing copies only" },
    { "none", "از هیچ متنی حذف نشود", "Keep the keywords" },
};

template <std::size_t count>
QList<InstagramChoice> choices(const Option (&options)[count], const QStringList& chosen)
{
    QList<InstagramChoice> choices;
    for (const auto& [value, persian, english] : options)
        choices.append({ value, text(persian, english), chosen.contains(value) });
    return choices;
}

/// The values that are chosen after a press on this one, in the order in which they are offered.
Json toggled(const QList<InstagramChoice>& choices, const QString& value)
{
    boost::json::array chosen;
    for (const auto& choice : choices) {
        if (choice.isChosen != (choice.value == value))
            chosen.push_back(toJsonString(choice.value));
    }
    return chosen;
}

}

InstagramDestination::InstagramDestination(InstagramAutosendEditor& editor, QString kind)
    : m_editor(editor)
    , m_kind(std::move(kind))
{
    connect(&m_keywords, &WordList::picked, this,
        [this](const QStringList& words) { change({ { "keywords", toJson(words) } }); });
    connect(&editor, &InstagramAutosendEditor::changed, this, [this] {
        if (const auto words = textsIn(rule(), "keywords"); words != m_keywords.list())
            m_keywords.show(words);
        Q_EMIT changed();
    });
}

QString InstagramDestination::label() const { return platform::instagramKindLabel(m_kind); }
QString InstagramDestination::icon() const { return platform::instagramKindIcon(m_kind); }
bool InstagramDestination::isSelected() const { return m_editor.selectedKinds().contains(m_kind); }

QList<InstagramChoice> InstagramDestination::types() const
{
    const auto all = choices(typeOptions, textsIn(rule(), "types"));
    return m_kind == "reel" ? all.mid(1, 1) : all;
}

QList<InstagramChoice> InstagramDestination::albums() const
{
    if (!takes("album"))
        return {};
    return choices(albumOptions, { rule().text("album") });
}

QList<InstagramChoice> InstagramDestination::shapes() const
{
    if (!takes("photo") && !takes("album"))
        return {};
    return choices(shapeOptions, textsIn(rule(), "orientations"));
}

QString InstagramDestination::exampleWord() const
{
    if (m_kind == "feed")
        return "!post";
    return m_kind == "story" ? "!story" : "!reels";
}

QString InstagramDestination::example() const
{
    const auto example = text(
        "مثلا اگر %1 را اینجا ثبت کنید، پیام «فروش ویژه %1» فقط به %2 می رود؛ به شرط اینکه این مقصد انتخاب شده باشد و بقیه فیلترها هم اجازه بدهند.",
        "For example, add %1 here. Special offer %1 then goes only to %2, provided that target is selected and the other filters allow it.");
    return InstagramAutosendEditor::explained(example.arg(exampleWord(), label()));
}

bool InstagramDestination::canRequireKeyword() const
{
    return requiresKeyword() || !m_keywords.list().isEmpty();
}

void InstagramDestination::toggleType(const QString& type)
{
    change({ { "types", toggled(types(), type) } });
}

void InstagramDestination::chooseAlbum(const QString& contents)
{
    change({ { "album", toJsonString(contents) } });
}

void InstagramDestination::toggleShape(const QString& shape)
{
    change({ { "orientations", toggled(shapes(), shape) } });
}

bool InstagramDestination::lacksKeyword() const
{
    return requiresKeyword() && textsIn(rule(), "keywords").isEmpty();
}

platform::JsonMap InstagramDestination::rule() const { return m_editor.settings().rule(m_kind); }

void InstagramDestination::change(const Json& patch)
{
    m_editor.setSettings(m_editor.settings().changeRule(m_kind, patch));
}

bool InstagramDestination::takes(const QString& type) const
{
    return m_kind != "reel" && textsIn(rule(), "types").contains(type);
}

void InstagramAutosendEditor::begin(
    const platform::JsonMap& settings, const QSet<QString>& selectedKinds)
{
    m_selectedKinds = selectedKinds;
    m_original = InstagramAutosendSettings(settings);
    for (auto* destination : { &m_feed, &m_story, &m_reel })
        destination->keywords()->begin();
    setSettings(m_original);
}

void InstagramAutosendEditor::setSettings(const InstagramAutosendSettings& settings)
{
    m_settings = settings;
    Q_EMIT changed();
}

void InstagramAutosendEditor::setOn(bool isOn)
{
    setSettings(m_settings.change({ { "enabled", isOn } }));
}

QList<InstagramChoice> InstagramAutosendEditor::types() const
{
    return choices(typeOptions, m_settings.allowedTypes());
}

void InstagramAutosendEditor::toggleType(const QString& type)
{
    setSettings(m_settings.change({ { "types", toggled(types(), type) } }));
}

bool InstagramAutosendEditor::publishesTwice() const
{
    return m_selectedKinds.contains("feed") && m_selectedKinds.contains("reel")
        && m_settings.allowedTypes().contains("video")
        && textsIn(m_settings.rule("feed"), "types").contains("video");
}

QList<QObject*> InstagramAutosendEditor::destinations() { return { &m_feed, &m_story, &m_reel }; }

QList<InstagramChoice> InstagramAutosendEditor::removals() const
{
    return choices(removalOptions, { m_settings.removal() });
}

void InstagramAutosendEditor::chooseRemoval(const QString& removal)
{
    setSettings(m_settings.change({ { "remove_keywords", toJsonString(removal) } }));
}

QString InstagramAutosendEditor::removalNote() const
{
    const auto removal = m_settings.removal();
    if (removal == "source_all")
        return explained(text(
            "با تنظیم فعلی، متن یا کپشن منبع ویرایش می شود و این کلمه ها از آن حذف می شوند؛ مثل !skip، به شرط داشتن اجازه ویرایش. خود پیام طبق فیلترها ارسال می شود، اما این کلمه ها در هیچ مقصدی دیده نمی شوند.",
            "With the current setting, the source text or caption is edited to remove these keywords, like !skip, when editing is allowed. The post still follows your filters, but the keywords are removed from every outgoing copy."));
    if (removal == "all")
        return text(
            "با تنظیم فعلی، این کلمه ها خودکار و قبل از ارسال از متن همه مقصدها حذف می شوند؛ مثلا در بله هم دیده نمی شوند. پیام اصلی در منبع تغییر نمی کند.",
            "With the current setting, these keywords are automatically removed from every outgoing copy before sending, including Bale. The original source message stays unchanged.");
    if (removal == "none")
        return text(
            "با تنظیم فعلی، کلمه ها در متن پیام باقی می مانند. برای حذف خودکار، گزینه حذف کلمه را در پایین صفحه تغییر دهید.",
            "With the current setting, keywords stay in the outgoing message text. To remove them automatically, change the keyword-removal option below.");
    return text(
        "با تنظیم فعلی، این کلمه ها خودکار و قبل از ارسال از متن اینستاگرام حذف می شوند. در پیام منبع و مقصدهایی مثل بله باقی می مانند.",
        "With the current setting, these keywords are automatically removed from Instagram text before sending. They remain in the source and other destinations such as Bale.");
}

bool InstagramAutosendEditor::staysElsewhere() const
{
    return m_settings.removal() != "all" && m_settings.removal() != "source_all";
}

bool InstagramAutosendEditor::lacksKeyword() const
{
    return isOn() && (m_feed.lacksKeyword() || m_story.lacksKeyword() || m_reel.lacksKeyword());
}

QCoro::Task<Outcome> InstagramAutosendEditor::save()
{
    for (auto* destination : { &m_feed, &m_story, &m_reel }) {
        if (!destination->keywords()->addDraft())
            co_return Outcome { .message = destination->keywords()->error() };
    }
    co_return co_await m_store(m_settings.toJson());
}

QString InstagramAutosendEditor::explained(const QString& text)
{
    static const QRegularExpression word("!(?=[A-Za-z0-9_])");
    return isolateLtrTokens(text).replace(word, QString("!") + QChar(0x2060));
}

}
