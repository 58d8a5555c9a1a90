#pragma once

#include "core/state/operations.h"
#include "features/news/records/news_watch.h"

namespace palindorvex::news {

/// A watch as its form holds it. `watch.messageTemplate` always has a value here, but is used only
/// if `hasOwnText` is true.
struct NewsWatchDraft {
    NewsWatch watch;
    bool hasOwnText = false;
    std::shared_ptr<UnconfirmedRecord<NewsWatch>> unconfirmed;
    bool operator==(const NewsWatchDraft&) const = default;
};

/// Keeps what was written in the form when the user leaves it to connect a messenger. It is there
/// again when the same watch is opened.
class KeptNewsWatch : public Controller {
    Q_OBJECT

public:
    void keep(const NewsWatchDraft& draft) { m_draft = draft; }
    /// Gives what was kept for this watch, if anything, and forgets it.
    std::optional<NewsWatchDraft> take(qint64 watch)
    {
        const bool isThisOne = m_draft && m_draft->watch.id == watch;
        return isThisOne ? std::exchange(m_draft, {}) : std::nullopt;
    }

private:
    void onReset() override { m_draft.reset(); }

    std::optional<NewsWatchDraft> m_draft;
};

inline const Provider<KeptNewsWatch> keptNewsWatchProvider { "keptNewsWatchProvider",
    Lifetime::Session, [](Container&) { return std::make_shared<KeptNewsWatch>(); } };

}
