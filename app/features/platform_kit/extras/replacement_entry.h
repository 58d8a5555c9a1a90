#pragma once

#include "features/platform_data/chat.h"
#include "features/platform_kit/extras/extras_text.h"

namespace palindorvex::platform_kit {

/// One text that is replaced in every message to a chat, while it is edited.
class ReplacementEntry : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Part of ChatExtras")
    /// The text to find, or the pattern.
    Q_PROPERTY(QString from READ from WRITE setFrom NOTIFY changed)
    Q_PROPERTY(palindorvex::platform_kit::ExtrasText* to READ to CONSTANT)
    /// How `from` is searched for: the key of one of `matches`.
    Q_PROPERTY(QString match READ match WRITE setMatch NOTIFY changed)
    Q_PROPERTY(bool caseSensitive READ isCaseSensitive WRITE setCaseSensitive NOTIFY changed)
    Q_PROPERTY(palindorvex::platform_kit::ExtrasChoices matches READ matches CONSTANT)
    Q_PROPERTY(bool isPattern READ isPattern NOTIFY changed)
    /// Whether a search option differs from its default.
    Q_PROPERTY(bool hasAdvanced READ hasAdvanced NOTIFY changed)
    Q_PROPERTY(QString regexError READ regexError NOTIFY changed)
    Q_PROPERTY(bool isLeftToRight READ isLeftToRight NOTIFY changed)
    /// What the preview shows as taken out of a message; empty while there is nothing to find.
    Q_PROPERTY(QString removed READ removed NOTIFY changed)
    /// What the preview shows in the place of `removed`, as HTML; empty for nothing.
    Q_PROPERTY(QString inserted READ inserted NOTIFY changed)

public:
    explicit ReplacementEntry(
        const platform::ChatReplacement& stored = {}, QObject* parent = nullptr);

    const QString& from() const { return m_from; }
    void setFrom(const QString& from);
    ExtrasText* to() { return &m_to; }
    const QString& match() const { return m_match; }
    void setMatch(const QString& match);
    bool isCaseSensitive() const { return m_caseSensitive; }
    void setCaseSensitive(bool caseSensitive);

    const ExtrasChoices& matches() const { return matchChoices(); }
    bool isPattern() const { return m_match == "regex"; }
    bool hasAdvanced() const { return m_match != "text" || !m_caseSensitive; }
    QString regexError() const;
    bool isLeftToRight() const;
    QString removed() const;
    QString inserted() const;

    platform::ChatReplacement written() const;
    /// The replacement as it is saved; nothing while there is no text to find.
    std::optional<platform::ChatReplacement> replacement() const;

Q_SIGNALS:
    void changed();

private:
    const platform::ChatReplacement m_stored;
    QString m_from;
    ExtrasText m_to;
    QString m_match;
    bool m_caseSensitive;
};

}
