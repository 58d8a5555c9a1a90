#pragma once

#include "features/autosend/autosend_controller.h"
#include "support/stage.h"

namespace palindorvex::autosend {

/// The AutoSend page's controller, loaded for a bookshop. Rule 21 sends from two chats to forty on
/// five messengers, 22 to ten, and 23, which is off, to three.
struct Shop {
    static constexpr auto withOneRule = "09121234568";
    static constexpr auto withoutRules = "09121234569";
    static constexpr auto list = "GET /api/v1/auto-sends";
    static constexpr auto create = "POST /api/v1/auto-sends";

    Stage stage;
    std::shared_ptr<AutosendController> autosend;

    explicit Shop(const QString& phone = StandIn::phone)
    {
        stage.signIn(phone);
        open();
    }
    /// The page is opened anew.
    void open()
    {
        autosend = stage.container.read(autosendControllerProvider);
        await(autosend->load());
    }

    StandIn& service() { return stage.service; }
    AutosendWizard& wizard() { return *autosend->wizard(); }
    const ShowData& rule(qint64 id) const { return *autosend->state().rule(id); }
    /// What the last such request asked for; null when there was none.
    Json sent(const QString& pattern)
    {
        const auto requests = service().requests(pattern);
        return requests.isEmpty() ? Json() : requests.last().json();
    }

    QList<AutosendChat> chats(const QString& messenger) const
    {
        for (const auto& platform : autosend->state().platforms) {
            if (platform.name == messenger)
                return platform.chats;
        }
        return {};
    }
    /// Fills the wizard as a user does: from one channel to so many chats of each messenger.
    void setUp(const QMap<QString, int>& targets = { { "bale", 2 } })
    {
        wizard().pickSourcePlatform("telegram");
        wizard().toggleSource(free("telegram"));
        for (auto target = targets.begin(); target != targets.end(); ++target) {
            int left = target.value();
            for (const auto& chat : chats(target.key())) {
                if (left > 0 && chat.canSend && !wizard().setup().isSource(chat.id)) {
                    wizard().targets()->choose(chat.id, true);
                    --left;
                }
            }
        }
        wizard().chooseStatusChat(free("telegram"));
    }
    /// A chat that plays no part in any rule yet.
    qint64 free(const QString& messenger) const
    {
        const auto used = autosend->state().otherUsedIds(0);
        for (const auto& chat : chats(messenger)) {
            const auto& setup = autosend->wizard()->setup();
            if (chat.canSend && chat.canReceive && !used.contains(chat.id)
                && !setup.isSource(chat.id) && !setup.isDestination(chat.id))
                return chat.id;
        }
        return 0;
    }
};

}
