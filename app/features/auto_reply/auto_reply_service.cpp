#include "features/auto_reply/auto_reply_service.h"

namespace palindorvex::auto_reply {

namespace {

const QString path = "/api/v1/auto-replies";

QString pathOf(qint64 id, const QString& part = {})
{
    return path + "/" + QString::number(id) + part;
}

}

AutoReplyService::AutoReplyService(std::shared_ptr<NetworkService> network)
    : m_network(std::move(network))
{
}

AutoReplyTask<AutoReplyCatalog> AutoReplyService::catalog()
{
    return ask<AutoReplyCatalog>({ .path = path + "/catalog" });
}

AutoReplyTask<AutoReplyList> AutoReplyService::index(QString platform)
{
    return ask<AutoReplyList>({ .path = path, .query = { { "platform", platform } } });
}

AutoReplyTask<AutoReplyHistory> AutoReplyService::history(QString platform)
{
    return ask<AutoReplyHistory>(
        { .path = path + "/history", .query = { { "platform", platform } } });
}

AutoReplyTask<AutoReplyRule> AutoReplyService::save(AutoReplyRule rule)
{
    return askForRule({ .method = rule.id ? "PUT" : "POST",
        .path = rule.id ? pathOf(rule.id) : path,
        .body = toJson(rule) });
}

AutoReplyTask<AutoReplyRule> AutoReplyService::setEnabled(qint64 id, bool isEnabled)
{
    return askForRule({ .method = "POST",
        .path = pathOf(id, "/toggle"),
        .body = Json { { "enabled", isEnabled } } });
}

AutoReplyTask<Nothing> AutoReplyService::deleteRule(qint64 id)
{
    return ask<Nothing>({ .method = "DELETE", .path = pathOf(id) });
}

AutoReplyTask<AutoReplyMatch> AutoReplyService::tryText(
    QString platform, QString trigger, QString text)
{
    return ask<AutoReplyMatch>({ .method = "POST",
        .path = path + "/try",
        .body = Json { { "platform", toJsonString(platform) }, { "trigger", toJsonString(trigger) },
            { "text", toJsonString(text) } } });
}

template <class Data> AutoReplyTask<Data> AutoReplyService::ask(HttpRequest request)
{
    return m_network->fetch<AutoReplyAnswer<Data>>(std::move(request));
}

AutoReplyTask<AutoReplyRule> AutoReplyService::askForRule(HttpRequest request)
{
    const auto answer = co_await ask<AutoReplyRule>(std::move(request));
    // Every stored rule has an id. Without one in the answer, nobody knows whether the rule was
    // stored.
    if (answer && answer->status && !answer->data.id)
        co_return unexpectedFailure();
    co_return answer;
}

}
