#pragma once

#include "features/news/news_controller.h"
#include "harness/stage.h"

namespace palindorvex::news {

/// The controller of the news page, loaded for the bookshop. Unless a test says otherwise, the shop
/// has accepted the terms.
struct Desk {
    Stage stage;
    std::shared_ptr<NewsController> news;

    explicit Desk(bool hasAcceptedTerms = true)
    {
        stage.signIn();
        news = stage.container.read(newsControllerProvider);
        await(news->load());
        if (hasAcceptedTerms)
            acceptTerms();
    }

    void acceptTerms()
    {
        news->terms()->setTicked(true);
        await(news->terms()->acceptShown());
    }
    StandIn& service() { return stage.service; }
    /// The body of the last request that fits the pattern; null when there was none.
    Json sent(const QString& pattern)
    {
        const auto requests = service().requests(pattern);
        return requests.isEmpty() ? Json() : requests.last().json();
    }
};

/// An HTTP error with this code as the service's reason.
inline Fault refusedFor(const char* code, int status = 422)
{
    return Fault::answered(
        Json { { "status", false }, { "code", code }, { "message", "نشد" } }, status);
}

}
