#include "features/autosend/autosend_service.h"

namespace palindorvex::autosend {

namespace {

const QString path = "/api/v1/auto-sends";

QString pathOf(qint64 id, const QString& part = {})
{
    return path + "/" + QString::number(id) + part;
}

}

AutosendService::AutosendService(std::shared_ptr<NetworkService> network)
    : m_network(std::move(network))
{
}

AutosendTask<AutosendListData> AutosendService::list()
{
    return ask<AutosendListData>({ .path = path });
}

AutosendTask<ShowData> AutosendService::create(StoreRequest request)
{
    return ask<ShowData>({ .method = "POST", .path = path, .body = toJson(request) });
}

AutosendTask<ShowData> AutosendService::update(qint64 id, StoreRequest request)
{
    return ask<ShowData>({ .method = "PUT", .path = pathOf(id), .body = toJson(request) });
}

AutosendTask<Nothing> AutosendService::deleteById(qint64 id)
{
    return ask<Nothing>({ .method = "DELETE", .path = pathOf(id) });
}

AutosendTask<std::optional<AutosendSettings>> AutosendService::updateSettingsById(
    qint64 id, AutosendSettings settings)
{
    return ask<std::optional<AutosendSettings>>(
        { .method = "PATCH", .path = pathOf(id, "/settings"), .body = toJson(settings) });
}

AutosendTask<std::optional<UpdateFiltersData>> AutosendService::updateFiltersById(
    qint64 id, Json changes)
{
    return ask<std::optional<UpdateFiltersData>>(
        { .method = "PATCH", .path = pathOf(id, "/filters"), .body = std::move(changes) });
}

AutosendTask<std::optional<ToggleData>> AutosendService::toggleById(qint64 id, bool isOn)
{
    return ask<std::optional<ToggleData>>(
        { .method = "POST", .path = pathOf(id, "/toggle"), .body = Json { { "status", isOn } } });
}

template <class Data> AutosendTask<Data> AutosendService::ask(HttpRequest request)
{
    return m_network->fetch<Answer<Data, StatusKey::DefaultsToTrue, MessageKey::Optional>>(
        std::move(request));
}

}
