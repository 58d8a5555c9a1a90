#pragma once

#include "core/design/theme.h"

namespace palindorvex::platform_kit {

/// The colours of the messengers' pages that the theme doesn't have. They are deeper than the
/// theme's, so that small words can be read in them.
class PlatformDesign : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QColor success READ success NOTIFY changed)
    Q_PROPERTY(QColor warning READ warning NOTIFY changed)
    Q_PROPERTY(QColor error READ error NOTIFY changed)
    /// The background of small areas on a card.
    Q_PROPERTY(QColor fill READ fill NOTIFY changed)
    /// The colour for each PlatformTone, in its order.
    Q_PROPERTY(QList<QColor> tones READ tones NOTIFY changed)

public:
    explicit PlatformDesign(QObject* parent = nullptr);

    QColor success() const
    {
        return m_theme->isDark() ? "#6EE7B7" : Theme::deepened(m_theme->success);
    }
    QColor warning() const
    {
        return m_theme->isDark() ? "#FCD34D" : Theme::deepened(m_theme->warning);
    }
    QColor error() const { return m_theme->isDark() ? "#FDA4AF" : "#BE123C"; }
    QColor fill() const { return m_theme->isDark() ? "#1C2235" : "#F7F8FB"; }
    QList<QColor> tones() const;

Q_SIGNALS:
    void changed();

private:
    std::shared_ptr<Theme> m_theme;
};

}
