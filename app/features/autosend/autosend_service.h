#pragma once

#include "core/network/network_service.h"
#include "features/autosend/records/autosend_rule.h"

namespace palindorvex::autosend {

template <class Data>
using AutosendTask
    = QCoro::Task<ServiceResult<Answer<Data, StatusKey::DefaultsToTrue, MessageKey::Optional>>>;

/// The service's operations on AutoSend rules.
class AutosendService {
public:
    explicit AutosendService(std::shared_ptr<NetworkService> network);

    AutosendTask<AutosendListData> list();
    AutosendTask<ShowData> create(StoreRequest request);
    /// Replaces the whole rule.
    AutosendTask<ShowData> update(qint64 id, StoreRequest request);
    AutosendTask<Nothing> deleteById(qint64 id);
    AutosendTask<std::optional<AutosendSettings>> updateSettingsById(
        qint64 id, AutosendSettings settings);
    /// Changes only the filters whose keys are in `changes`.
    AutosendTask<std::optional<UpdateFiltersData>> updateFiltersById(qint64 id, Json changes);
    AutosendTask<std::optional<ToggleData>> toggleById(qint64 id, bool isOn);

private:
    template <class Data> AutosendTask<Data> ask(HttpRequest request);

    std::shared_ptr<NetworkService> m_network;
};

inline const Provider<AutosendService> autosendServiceProvider { "autosendServiceProvider",
    Lifetime::Run, [](Container& container) {
        return std::make_shared<AutosendService>(container.read(networkServiceProvider));
    } };

}
