#pragma once

#include "core/network/network_service.h"
#include "features/platform_data/platform.h"

namespace palindorvex::platform {

/// Why an operation on Instagram failed, as a code that `instagramErrorLabel` puts into words.
struct InstagramFailure {
    QString code = "request_failed";
    /// How many seconds to wait before another try; 0 when there is no need to wait.
    int retryAfter = 0;
    /// The failed request; null when the service answered, but not as expected.
    std::shared_ptr<const TransportError> transport;
};

template <class T> using InstagramResult = Result<T, InstagramFailure>;

/// The service's operations on the user's Instagram page.
class InstagramService {
public:
    explicit InstagramService(std::shared_ptr<NetworkService> network);

    /// Loads the page. With `live`, the service first asks Instagram how the page is doing.
    QCoro::Task<InstagramResult<Platform>> show(bool live = false);
    /// Switches publishing on or off.
    QCoro::Task<InstagramResult<Done>> toggle(bool isOn);
    QCoro::Task<InstagramResult<Done>> unlink();
    /// Gives the address at which the user signs in to Instagram, in their browser.
    QCoro::Task<InstagramResult<QString>> officialAuthorize();

    /// Saves how a chat is published to.
    QCoro::Task<InstagramResult<Chat>> options(qint64 chatId, Json options);
    QCoro::Task<InstagramResult<Done>> remove(qint64 chatId);

private:
    /// Sends a request and gives the `data` of its answer.
    QCoro::Task<InstagramResult<JsonMap>> request(QByteArray method, QString path, Body body = {});
    template <class Record>
    QCoro::Task<InstagramResult<Record>> fetch(QByteArray method, QString path, Body body = {});
    QCoro::Task<InstagramResult<Done>> order(QByteArray method, QString path, Body body = {});

    std::shared_ptr<NetworkService> m_network;
};

inline const Provider<InstagramService> instagramServiceProvider { "instagramServiceProvider",
    Lifetime::Run, [](Container& container) {
        return std::make_shared<InstagramService>(container.read(networkServiceProvider));
    } };

}
