#pragma once

#include "core/state/operations.h"
#include "features/autosend/instagram/instagram_autosend_settings.h"
#include "features/autosend/options/autosend_words.h"

#include <QCoroQmlTask>
#include <QSet>

namespace palindorvex::autosend {

/// One choice of several, and the label that the user reads.
struct InstagramChoice {
    Q_GADGET
    QML_VALUE_TYPE(instagramChoice)
    Q_PROPERTY(QString value MEMBER value)
    Q_PROPERTY(QString label MEMBER label)
    Q_PROPERTY(bool isChosen MEMBER isChosen)
public:
    QString value;
    QString label;
    bool isChosen = false;
    bool operator==(const InstagramChoice&) const = default;
};

class InstagramAutosendEditor;

/// The rules for one place on Instagram: the page's posts, its stories or its reels.
class InstagramDestination : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Belongs to an InstagramAutosendEditor")
    /// The place on Instagram: "feed", "story" or "reel".
    Q_PROPERTY(QString kind MEMBER m_kind CONSTANT)
    Q_PROPERTY(QString label READ label CONSTANT)
    Q_PROPERTY(QString icon READ icon CONSTANT)
    /// Whether the rule sends to this place.
    Q_PROPERTY(bool isSelected READ isSelected NOTIFY changed)
    Q_PROPERTY(QList<palindorvex::autosend::InstagramChoice> types READ types NOTIFY changed)
    /// Which albums the place takes; empty when it takes none.
    Q_PROPERTY(QList<palindorvex::autosend::InstagramChoice> albums READ albums NOTIFY changed)
    /// Which shapes of photos the place takes; empty when it takes no photos.
    Q_PROPERTY(QList<palindorvex::autosend::InstagramChoice> shapes READ shapes NOTIFY changed)
    Q_PROPERTY(palindorvex::WordList* keywords READ keywords CONSTANT)
    /// An example of a routing word: "!post".
    Q_PROPERTY(QString exampleWord READ exampleWord CONSTANT)
    Q_PROPERTY(QString example READ example CONSTANT)
    Q_PROPERTY(bool requiresKeyword READ requiresKeyword WRITE setRequiresKeyword NOTIFY changed)
    /// Whether `requiresKeyword` can be changed. Without a routing word it can be switched off, but
    /// not on.
    Q_PROPERTY(bool canRequireKeyword READ canRequireKeyword NOTIFY changed)
    Q_PROPERTY(bool isMediaOnly READ isMediaOnly WRITE setMediaOnly NOTIFY changed)

public:
    InstagramDestination(InstagramAutosendEditor& editor, QString kind);

    QString label() const;
    QString icon() const;
    bool isSelected() const;
    QList<InstagramChoice> types() const;
    QList<InstagramChoice> albums() const;
    QList<InstagramChoice> shapes() const;
    WordList* keywords() { return &m_keywords; }
    QString exampleWord() const;
    QString example() const;
    bool requiresKeyword() const { return rule().isTrue("require_keyword"); }
    void setRequiresKeyword(bool isRequired) { change({ { "require_keyword", isRequired } }); }
    bool canRequireKeyword() const;
    bool isMediaOnly() const { return rule().isTrue("media_only"); }
    void setMediaOnly(bool mediaOnly) { change({ { "media_only", mediaOnly } }); }

    Q_INVOKABLE void toggleType(const QString& type);
    Q_INVOKABLE void chooseAlbum(const QString& contents);
    Q_INVOKABLE void toggleShape(const QString& shape);

    /// Whether the place takes only posts with a routing word, but has no such word.
    bool lacksKeyword() const;

Q_SIGNALS:
    void changed();

private:
    platform::JsonMap rule() const;
    void change(const Json& patch);
    bool takes(const QString& type) const;

    InstagramAutosendEditor& m_editor;
    const QString m_kind;
    WordList m_keywords { autosendWords({}, true) };
};

/// The Instagram settings of one rule while they are changed.
class InstagramAutosendEditor : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Belongs to the options of a rule")
    Q_PROPERTY(bool isOn READ isOn WRITE setOn NOTIFY changed)
    /// Whether something was changed that closing the sheet would lose.
    Q_PROPERTY(bool isChanged READ isChanged NOTIFY changed)
    Q_PROPERTY(QList<palindorvex::autosend::InstagramChoice> types READ types NOTIFY changed)
    /// Whether one video could be published as two reels.
    Q_PROPERTY(bool publishesTwice READ publishesTwice NOTIFY changed)
    /// The three places on Instagram, each an InstagramDestination.
    Q_PROPERTY(QList<QObject*> destinations READ destinations CONSTANT)
    Q_PROPERTY(QList<palindorvex::autosend::InstagramChoice> removals READ removals NOTIFY changed)
    /// What the chosen removal does with routing words.
    Q_PROPERTY(QString removalNote READ removalNote NOTIFY changed)
    // In which texts of the example the routing word is still there.
    Q_PROPERTY(bool staysInSource READ staysInSource NOTIFY changed)
    Q_PROPERTY(bool staysOnInstagram READ staysOnInstagram NOTIFY changed)
    Q_PROPERTY(bool staysElsewhere READ staysElsewhere NOTIFY changed)
    /// Whether some place requires a routing word but has none. Such settings can't be saved.
    Q_PROPERTY(bool lacksKeyword READ lacksKeyword NOTIFY changed)

public:
    void begin(const platform::JsonMap& settings, const QSet<QString>& selectedKinds);
    const InstagramAutosendSettings& settings() const { return m_settings; }
    const QSet<QString>& selectedKinds() const { return m_selectedKinds; }
    void setSettings(const InstagramAutosendSettings& settings);

    bool isOn() const { return m_settings.enabled(); }
    void setOn(bool isOn);
    bool isChanged() const { return m_settings.toJson() != m_original.toJson(); }
    QList<InstagramChoice> types() const;
    Q_INVOKABLE void toggleType(const QString& type);
    bool publishesTwice() const;
    QList<QObject*> destinations();
    QList<InstagramChoice> removals() const;
    Q_INVOKABLE void chooseRemoval(const QString& removal);
    QString removalNote() const;
    bool staysInSource() const { return m_settings.removal() != "source_all"; }
    bool staysOnInstagram() const { return m_settings.removal() == "none"; }
    bool staysElsewhere() const;
    bool lacksKeyword() const;

    /// Stores the settings: in the wizard's rule, or at the service for a rule that runs.
    using Store = std::function<QCoro::Task<Outcome>(Json settings)>;
    void setStore(Store store) { m_store = std::move(store); }
    Q_INVOKABLE QCoro::QmlTask submit() { return save(); }
    QCoro::Task<Outcome> save();

    /// The text with every routing word in one piece, so that a word such as "!post" is never
    /// broken at the end of a line.
    Q_INVOKABLE static QString explained(const QString& text);

Q_SIGNALS:
    void changed();

private:
    Store m_store;
    InstagramAutosendSettings m_settings;
    /// The settings as the sheet was opened with them.
    InstagramAutosendSettings m_original;
    QSet<QString> m_selectedKinds;
    InstagramDestination m_feed { *this, "feed" };
    InstagramDestination m_story { *this, "story" };
    InstagramDestination m_reel { *this, "reel" };
};

}
