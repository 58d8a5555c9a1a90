#pragma once

#include "features/autosend/instagram/instagram_autosend_editor.h"
#include "features/autosend/options/autosend_words.h"
#include "features/autosend/records/autosend_rule.h"

namespace palindorvex::autosend {

/// A kind of post as its tile shows it, and whether the rule sends it.
struct AutosendTypeTile {
    Q_GADGET
    QML_VALUE_TYPE(autosendTypeTile)
    Q_PROPERTY(QString type MEMBER type)
    Q_PROPERTY(QString label MEMBER label)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(bool isSent MEMBER isSent)
public:
    QString type;
    QString label;
    QString icon;
    bool isSent = true;
    bool operator==(const AutosendTypeTile&) const = default;
};

/// The options of one rule as the page shows them. The owner decides what a change does: the wizard
/// keeps it until the whole rule is saved, and for a running rule it is saved at once.
class AutosendOptions : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Belongs to a rule")
    Q_PROPERTY(bool isSavingSettings MEMBER m_isSavingSettings NOTIFY changed)
    Q_PROPERTY(bool isSavingFilters MEMBER m_isSavingFilters NOTIFY changed)
    /// How many filters are on: "۳ فیلتر روشن"; empty when none is.
    Q_PROPERTY(QString activeFilters READ activeFilters NOTIFY changed)

    // How posts are sent.
    Q_PROPERTY(bool statusNotify READ statusNotify WRITE setStatusNotify NOTIFY changed)
    Q_PROPERTY(
        bool splitLongMessages READ splitLongMessages WRITE setSplitLongMessages NOTIFY changed)
    Q_PROPERTY(
        bool splitLongCaptions READ splitLongCaptions WRITE setSplitLongCaptions NOTIFY changed)

    // Which posts are sent.
    Q_PROPERTY(bool skipForwarded READ skipForwarded WRITE setSkipForwarded NOTIFY changed)
    Q_PROPERTY(palindorvex::WordList* skipKeywords READ skipKeywords CONSTANT)
    Q_PROPERTY(palindorvex::WordList* requiredKeywords READ requiredKeywords CONSTANT)

    // Which kinds of posts are sent, and whether only their texts.
    Q_PROPERTY(QList<palindorvex::autosend::AutosendTypeTile> types READ types NOTIFY changed)
    /// How many kinds of posts are sent: "۸ از ۱۰ نوع ارسال می‌شه".
    Q_PROPERTY(QString typeCount READ typeCount NOTIFY changed)
    Q_PROPERTY(bool textOnly READ textOnly WRITE setTextOnly NOTIFY changed)

    // When posts are sent.
    Q_PROPERTY(bool isDelayed READ isDelayed WRITE setDelayed NOTIFY changed)
    /// The delay in seconds, within the slider's 1 to 120.
    Q_PROPERTY(int delay READ delay WRITE setDelay NOTIFY changed)
    Q_PROPERTY(bool hasQuietHours READ hasQuietHours WRITE setHasQuietHours NOTIFY changed)
    Q_PROPERTY(QString quietStart READ quietStart NOTIFY changed)
    Q_PROPERTY(QString quietEnd READ quietEnd NOTIFY changed)

    // Which posts go to Instagram.
    /// Whether the rule sends to Instagram, or has settings for it from before.
    Q_PROPERTY(bool hasInstagram READ hasInstagram NOTIFY changed)
    Q_PROPERTY(bool hasInstagramFilters READ hasInstagramFilters NOTIFY changed)
    Q_PROPERTY(palindorvex::autosend::InstagramAutosendEditor* instagram READ instagram CONSTANT)

public:
    AutosendOptions();

    /// Shows the options of this rule. A rule that isn't stored yet has the id 0.
    void show(qint64 rule, const AutosendSettings& settings, const AutosendFilters& filters,
        const QList<AutosendChatWithPlatform>& destinations);
    /// Empties the fields in which words are typed. Called when another rule is shown.
    void begin();
    /// Adds the words that were typed into the fields but not added yet.
    void addDrafts();
    void setSaving(bool settings, bool filters);
    qint64 rule() const { return m_rule; }
    /// The id of the rule for which the sheet with the Instagram settings was opened.
    qint64 instagramRule() const { return m_instagramRule; }

    QString activeFilters() const;

    bool statusNotify() const { return m_settings.statusNotify; }
    void setStatusNotify(bool isOn) { set(&AutosendSettings::statusNotify, isOn); }
    bool splitLongMessages() const { return m_settings.splitLongMessages; }
    void setSplitLongMessages(bool isOn) { set(&AutosendSettings::splitLongMessages, isOn); }
    bool splitLongCaptions() const { return m_settings.splitLongCaptions; }
    void setSplitLongCaptions(bool isOn) { set(&AutosendSettings::splitLongCaptions, isOn); }

    bool skipForwarded() const { return m_filters.skipForwarded; }
    void setSkipForwarded(bool isOn) { set("skip_forwarded", isOn); }
    WordList* skipKeywords() { return &m_skipKeywords; }
    WordList* requiredKeywords() { return &m_requiredKeywords; }

    QList<AutosendTypeTile> types() const;
    QString typeCount() const;
    /// Switches a kind of post on or off. The last one that is on stays on.
    Q_INVOKABLE void toggleType(const QString& type);
    bool textOnly() const { return m_filters.textOnly; }
    void setTextOnly(bool isOn) { set("text_only", isOn); }

    bool isDelayed() const { return m_filters.delaySeconds > 0; }
    void setDelayed(bool isOn) { setDelay(isOn ? 30 : 0); }
    int delay() const { return std::clamp(m_filters.delaySeconds, 1, 120); }
    void setDelay(int seconds) { set("delay_seconds", seconds); }
    /// The delay in words: "۳۰ ثانیه" or "۱ دقیقه و ۵ ثانیه".
    Q_INVOKABLE static QString delayLabel(int seconds);
    bool hasQuietHours() const { return m_filters.quietHours.has_value(); }
    void setHasQuietHours(bool isOn);
    QString quietStart() const { return m_filters.quietHours.value_or(AutosendQuietHours()).start; }
    QString quietEnd() const { return m_filters.quietHours.value_or(AutosendQuietHours()).end; }
    Q_INVOKABLE void setQuietHours(const QString& start, const QString& end);
    /// The sentence with which the QuietWindowPicker explains the chosen hours.
    Q_INVOKABLE static QString quietSummary(
        const QString& start, const QString& end, bool isOvernight);

    bool hasInstagram() const { return m_filters.instagram || !m_instagramKinds.isEmpty(); }
    bool hasInstagramFilters() const;
    InstagramAutosendEditor* instagram() { return &m_instagram; }
    /// Fills the Instagram editor with the settings of the shown rule. Called before its sheet
    /// opens.
    Q_INVOKABLE void beginInstagram();

Q_SIGNALS:
    void changed();
    void settingsPicked(const palindorvex::autosend::AutosendSettings& settings);
    /// The user has changed filters; `filters` has only their keys.
    void filtersPicked(const palindorvex::Json& filters);

private:
    void set(bool AutosendSettings::* field, bool isOn);
    void set(const char* key, const Json& value);

    qint64 m_rule = 0;
    qint64 m_instagramRule = 0;
    AutosendSettings m_settings;
    AutosendFilters m_filters;
    /// Where on Instagram the rule sends: "feed", "story" or "reel".
    QSet<QString> m_instagramKinds;
    bool m_isSavingSettings = false;
    bool m_isSavingFilters = false;
    WordList m_skipKeywords { autosendWords({ "!skip" }) };
    WordList m_requiredKeywords { autosendWords() };
    InstagramAutosendEditor m_instagram;
};

}
