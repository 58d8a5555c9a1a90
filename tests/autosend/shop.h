#pragma once

#include "features/autosend/autosend_controller.h"
#include "harness/stage.h"

namespace palindorvex::autosend {

inline QList<AutosendChat> chatsOf(const AutosendController& autosend, const QString& messenger)
{
    for (const auto& platform : autosend.state().platforms) {
        if (platform.name == messenger)
            return platform.chats;
    }
    return {};
}

/// A chat that plays no part in any rule yet.
inline qint64 freeChat(AutosendController& autosend, const QString& messenger)
{
    const auto used = autosend.state().otherUsedIds(0);
    const auto& setup = autosend.wizard()->setup();
    for (const auto& chat : chatsOf(autosend, messenger)) {
        if (chat.canSend && chat.canReceive && !used.contains(chat.id) && !setup.isSource(chat.id)
            && !setup.isDestination(chat.id))
            return chat.id;
    }
    return 0;
}

/// Fills the wizard as a user does: the rule sends from one channel to this many chats of each
/// messenger.
inline void fillIn(AutosendController& autosend, const QMap<QString, int>& targets)
{
    auto& wizard = *autosend.wizard();
    wizard.pickSourcePlatform("telegram");
    wizard.toggleSource(freeChat(autosend, "telegram"));
    for (auto target = targets.begin(); target != targets.end(); ++target) {
        int left = target.value();
        for (const auto& chat : chatsOf(autosend, target.key())) {
            if (left > 0 && chat.canSend && !wizard.setup().isSource(chat.id)) {
                wizard.targets()->choose(chat.id, true);
                --left;
            }
        }
    }
    wizard.chooseStatusChat(freeChat(autosend, "telegram"));
}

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
    /// Opens the page anew.
    void open()
    {
        autosend = stage.container.read(autosendControllerProvider);
        await(autosend->load());
    }

    StandIn& service() { return stage.service; }
    AutosendWizard& wizard() { return *autosend->wizard(); }
    const ShowData& rule(qint64 id) const { return *autosend->state().rule(id); }
    /// The body of the last request that matches the pattern; null when there was none.
    Json sent(const QString& pattern)
    {
        const auto requests = service().requests(pattern);
        return requests.isEmpty() ? Json() : requests.last().json();
    }

    QList<AutosendChat> chats(const QString& messenger) const
    {
        return chatsOf(*autosend, messenger);
    }
    void setUp(const QMap<QString, int>& targets = { { "bale", 2 } })
    {
        // A new wizard has the chats read again.
        await(autosend->load());
        fillIn(*autosend, targets);
    }
    qint64 free(const QString& messenger) const { return freeChat(*autosend, messenger); }
};

}
