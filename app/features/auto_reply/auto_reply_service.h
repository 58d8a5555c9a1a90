#pragma once

#include "core/network/network_service.h"
#include "features/auto_reply/records/auto_reply_catalog.h"

namespace palindorvex::auto_reply {

template <class Data>
using AutoReplyAnswer = Answer<Data, StatusKey::DefaultsToTrue, MessageKey::Optional>;
template <class Data> using AutoReplyTask = QCoro::Task<ServiceResult<AutoReplyAnswer<Data>>>;

/// The service's operations on automatic replies.
class AutoReplyService {
public:
    explicit AutoReplyService(std::shared_ptr<NetworkService> network);

    AutoReplyTask<AutoReplyCatalog> catalog();
    AutoReplyTask<AutoReplyList> index(QString platform);
    AutoReplyTask<AutoReplyHistory> history(QString platform);
    /// Makes a new rule, or replaces the one that has this rule's id.
    AutoReplyTask<AutoReplyRule> save(AutoReplyRule rule);
    AutoReplyTask<AutoReplyRule> setEnabled(qint64 id, bool isEnabled);
    AutoReplyTask<Nothing> deleteRule(qint64 id);
    /// Asks which rule would answer this text. Nothing is sent to anybody.
    AutoReplyTask<AutoReplyMatch> tryText(QString platform, QString trigger, QString text);

private:
    template <class Data> AutoReplyTask<Data> ask(HttpRequest request);
    AutoReplyTask<AutoReplyRule> askForRule(HttpRequest request);

    std::shared_ptr<NetworkService> m_network;
};

inline const Provider<AutoReplyService> autoReplyServiceProvider { "autoReplyServiceProvider",
    Lifetime::Run, [](Container& container) {
        return std::make_shared<AutoReplyService>(container.read(networkServiceProvider));
    } };

}
