#pragma once

#include "core/design/new_features.h"
#include "features/account/base_controller.h"
#include "features/home/feed/feed_controller.h"
#include "features/news/news_intro.h"

namespace palindorvex::home {

/// Chooses a feature that the user hasn't tried yet, and introduces it on the home page.
///
/// Once the user has opened or closed an introduction, there is no other one until the next start.
class SpotlightController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by spotlightProvider")
    Q_PROPERTY(
        palindorvex::home::SpotlightController::Spotlight spotlight READ spotlight NOTIFY changed)
    // The texts of the last introduction. They stay after it was closed, while the card folds away.
    Q_PROPERTY(QString title READ title NOTIFY changed)
    Q_PROPERTY(QString body READ body NOTIFY changed)
    Q_PROPERTY(QString action READ action NOTIFY changed)

public:
    /// The features that can be introduced. The first one that suits the user is chosen.
    enum Spotlight { None, AutoReply, News, Instagram, MultiAutosend };
    Q_ENUM(Spotlight)

    explicit SpotlightController(Container& container);

    Spotlight spotlight() const { return m_spotlight; }
    QString title() const;
    QString body() const;
    QString action() const;

    /// Opens the page of the introduced feature.
    Q_INVOKABLE void open();
    Q_INVOKABLE void close();

private:
    void onReset() override;
    void choose();
    Spotlight suitable() const;
    bool fits(Spotlight spotlight) const;

    std::shared_ptr<FeedController> m_feed;
    std::shared_ptr<account::BaseController> m_account;
    std::shared_ptr<NewFeaturesNotifier> m_features;
    std::shared_ptr<news::NewsIntro> m_news;
    Spotlight m_spotlight = None;
    Spotlight m_last = None;
    bool m_isClosed = false;
};

inline const Provider<SpotlightController> spotlightProvider { "spotlightProvider",
    Lifetime::Session,
    [](Container& container) { return std::make_shared<SpotlightController>(container); } };

}
