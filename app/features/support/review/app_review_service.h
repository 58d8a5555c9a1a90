#pragma once

#include "common/answer.h"
#include "core/network/network_service.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::support {

/// A user's review of this program. Each user has one at most.
struct AppReview {
    Q_GADGET
    QML_VALUE_TYPE(appReview)
    Q_PROPERTY(qint64 id MEMBER id)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString body MEMBER body)
    Q_PROPERTY(int rating MEMBER rating)
    Q_PROPERTY(bool isApproved MEMBER isApproved)
public:
    /// The id of the review; 0 while the service has none by this user.
    qint64 id = 0;
    QString name;
    QString body;
    /// The rating, from 1 to 5 stars.
    int rating = 5;
    QString source;
    bool isApproved = false;
    QString createdAt;
    bool operator==(const AppReview&) const = default;

    bool saysTheSameAs(const AppReview& other) const
    {
        return name == other.name && body == other.body && rating == other.rating;
    }
};

/// The user's review at the service.
class AppReviewService {
public:
    template <class Data> using ReviewAnswer = Answer<Data, StatusKey::DefaultsToTrue>;
    using Own = ReviewAnswer<std::optional<AppReview>>;
    using Saved = ReviewAnswer<AppReview>;
    using Removed = ReviewAnswer<Nothing>;

    explicit AppReviewService(std::shared_ptr<NetworkService> network);

    QCoro::Task<ServiceResult<Own>> own();
    /// Posts a new review when its id is 0; otherwise changes the one with this id.
    QCoro::Task<ServiceResult<Saved>> save(AppReview review);
    QCoro::Task<ServiceResult<Removed>> remove(qint64 id);

private:
    std::shared_ptr<NetworkService> m_network;
};

inline const Provider<AppReviewService> appReviewServiceProvider { "appReviewServiceProvider",
    Lifetime::Run, [](Container& container) {
        return std::make_shared<AppReviewService>(container.read(networkServiceProvider));
    } };

}

namespace palindorvex {

template <> struct Schema<support::AppReview> {
    using Review = support::AppReview;
    static constexpr auto name = "AppReview";
    static constexpr auto fields = std::tuple { required("id", &Review::id),
        required("name", &Review::name), required("body", &Review::body),
        required("rating", &Review::rating), required("source", &Review::source),
        optional("approved", &Review::isApproved), optional("created_at", &Review::createdAt) };
};

}
