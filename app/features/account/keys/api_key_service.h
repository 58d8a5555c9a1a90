#pragma once

#include "core/network/network_service.h"
#include "features/account/keys/api_key.h"

namespace palindorvex::account {

template <class Data>
using ApiKeyAnswer = Answer<Data, StatusKey::DefaultsToTrue, MessageKey::Optional>;

class ApiKeyService {
public:
    explicit ApiKeyService(std::shared_ptr<NetworkService> network)
        : m_network(std::move(network))
    {
    }

    QCoro::Task<ServiceResult<ApiKeyAnswer<ApiKeys>>> index();
    QCoro::Task<ServiceResult<ApiKeyAnswer<NewApiKey>>> create(ApiKeyRequest wanted);
    QCoro::Task<ServiceResult<ApiKeyAnswer<Nothing>>> revoke(qint64 id);

private:
    std::shared_ptr<NetworkService> m_network;
};

inline const Provider<ApiKeyService> apiKeyServiceProvider { "apiKeyServiceProvider", Lifetime::Run,
    [](Container& container) {
        return std::make_shared<ApiKeyService>(container.read(networkServiceProvider));
    } };

}
