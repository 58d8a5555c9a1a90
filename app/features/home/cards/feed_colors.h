#pragma once

#include "core/design/theme.h"
#include "features/home/feed/dashboard_feed.h"

namespace palindorvex::home {

/// The colours of a card or a text with this DashTone.
struct ToneColors {
    Q_GADGET
    QML_VALUE_TYPE(toneColors)
    Q_PROPERTY(QColor accent MEMBER accent)
    Q_PROPERTY(QColor fill MEMBER fill)
    Q_PROPERTY(QColor border MEMBER border)
    Q_PROPERTY(QColor ink MEMBER ink)
public:
    QColor accent;
    /// A light colour for the ground.
    QColor fill;
    QColor border;
    /// The colour of texts on the `fill`.
    QColor ink;
    bool operator==(const ToneColors&) const = default;
};
ToneColors toneColors(DashTone tone, const Theme& theme);

/// Whether a message arrived at one messenger.
enum class SendStatus { Delivered, Failed, Partly, Skipped, Pending };
SendStatus sendStatusOf(const QString& status);
QString sendStatusLabel(SendStatus status);

/// The home page's colours that the theme doesn't have.
class FeedColors : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    /// The ToneColors of each DashTone. The tone's number is the index.
    Q_PROPERTY(QVariantList tones READ tones NOTIFY changed)
    /// The colour of each SendStatus. The status's number is the index.
    Q_PROPERTY(QVariantList statuses READ statuses NOTIFY changed)
    Q_PROPERTY(QColor danger READ danger CONSTANT)
    Q_PROPERTY(QColor autoSend READ autoSend CONSTANT)
    Q_PROPERTY(QColor upcoming READ upcoming CONSTANT)

public:
    explicit FeedColors(QObject* parent = nullptr);

    QVariantList tones() const;
    QVariantList statuses() const;
    static QColor danger() { return "#FF4F49"; }
    static QColor autoSend() { return "#14B8A6"; }
    static QColor upcoming() { return "#38BDF8"; }

Q_SIGNALS:
    void changed();

private:
    std::shared_ptr<Theme> m_theme;
};

}
