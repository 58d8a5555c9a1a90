#pragma once

#include "core/network/network_service.h"
#include "features/platform_data/platform.h"

namespace palindorvex::platform {

/// Why an operation on Instagram failed, as a code that `instagramErrorLabel` puts into words.
struct InstagramFailure {
    QString code = "request_failed";
    /// Seconds to wait before another try; 0 when there is no need.
    int retryAfter = 0;
    /// The answer that refused it, if there was one.
    std::shared_ptr<const TransportError> transport;
};

template <class T> using InstagramResult = Result<T, InstagramFailure>;

/// The service's operations on the user's Instagram page.
class InstagramService {
public:
    explicit InstagramService(std::shared_ptr<NetworkService> network);

    /// With `live`, the service asks Instagram first.
    QCoro::Task<InstagramResult<Platform>> show(bool live = false);
    /// Switches publishing on or off.
    QCoro::Task<InstagramResult<Done>> toggle(bool isOn);
    QCoro::Task<InstagramResult<Done>> unlink();
    /// The page on which the user signs in, to be opened outside.
    QCoro::Task<InstagramResult<QString>> officialAuthorize();

    /// Saves how a chat is published to.
    QCoro::Task<InstagramResult<Chat>> options(qint64 chatId, Json options);
    QCoro::Task<InstagramResult<Done>> remove(qint64 chatId);

private:
    /// The answer's data.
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
