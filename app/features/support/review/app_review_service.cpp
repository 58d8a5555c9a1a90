#include "features/support/review/app_review_service.h"

namespace palindorvex::support {

namespace {

constexpr auto path = "/api/v1/comments";

}

AppReviewService::AppReviewService(std::shared_ptr<NetworkService> network)
    : m_network(std::move(network))
{
}

QCoro::Task<ServiceResult<AppReviewService::Own>> AppReviewService::own()
{
    return m_network->fetch<Own>({ .path = QString(path) + "/my" });
}

QCoro::Task<ServiceResult<AppReviewService::Saved>> AppReviewService::save(AppReview review)
{
    HttpRequest request { .method = review.id ? "PATCH" : "POST", .path = path };
    if (review.id)
        request.path += "/" + QString::number(review.id);
    request.body = Json { { "name", toJsonString(review.name) },
        { "body", toJsonString(review.body) }, { "rating", review.rating } };
    return m_network->fetch<Saved>(std::move(request));
}

QCoro::Task<ServiceResult<AppReviewService::Removed>> AppReviewService::remove(qint64 id)
{
    return m_network->fetch<Removed>(
        { .method = "DELETE", .path = QString(path) + "/" + QString::number(id) });
}

}
