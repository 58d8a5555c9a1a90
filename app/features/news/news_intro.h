#pragma once

#include "core/state/controller.h"
#include "core/storage/preferences.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex::news {

/// Remembers which introductions to news monitoring this user has seen, so that none comes twice.
class NewsIntro : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by newsIntroProvider")
    /// Whether the news page has been open before.
    Q_PROPERTY(bool isVisited READ isVisited NOTIFY changed)
    /// Whether the introduction has been shown.
    Q_PROPERTY(bool isIntroDone READ isIntroDone NOTIFY changed)
    /// Whether the user has answered the offer to let older watches search whole stories.
    Q_PROPERTY(bool isWholeStoryOffered READ isWholeStoryOffered NOTIFY changed)

public:
    explicit NewsIntro(std::shared_ptr<Preferences> preferences);

    bool isVisited() const { return m_seen.contains("news_visited"); }
    bool isIntroDone() const { return m_seen.contains("news_intro_done"); }
    bool isWholeStoryOffered() const { return m_seen.contains("news_whole_story_offered"); }

    Q_INVOKABLE void visited() { set("news_visited"); }
    Q_INVOKABLE void introDone() { set("news_intro_done"); }
    Q_INVOKABLE void wholeStoryOffered() { set("news_whole_story_offered"); }

private:
    void onReset() override { m_seen.clear(); }
    void set(const QString& key);

    std::shared_ptr<Preferences> m_preferences;
    /// The keys of the preferences that are true: everything that the user has seen.
    QStringList m_seen;
};

inline const Provider<NewsIntro> newsIntroProvider { "newsIntroProvider", Lifetime::Session,
    [](Container& container) {
        return std::make_shared<NewsIntro>(container.read(preferencesProvider));
    } };

}
