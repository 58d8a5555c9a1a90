#pragma once

#include "features/platform/platform_controller.h"
#include "harness/stage.h"
#include "harness/test.h"

namespace palindorvex {

/// A stage on which the bookshop is signed in with its messengers, or a newcomer without any.
struct Shop : Stage {
    static constexpr auto newcomer = "09350001234";

    explicit Shop(const QString& phone = StandIn::phone, Pace pace = Pace::Fast)
        : Stage(pace)
    {
        signIn(phone);
    }

    std::shared_ptr<platform::PlatformController> messengers
        = container.read(platform::platformControllerProvider);
    std::shared_ptr<account::BaseController> account
        = container.read(account::baseControllerProvider);

    /// The messenger whose page was opened last.
    QString opened;

    const platform::PlatformState& state() const { return messengers->state(); }
    const platform::Platform& detail() const { return detail(opened); }
    const platform::Platform& detail(const QString& name) const
    {
        static const platform::Platform unknown;
        const auto detail = state().details.find(name);
        return detail == state().details.end() ? unknown : *detail;
    }
    const platform::IndexPlatform& row(const QString& name) const
    {
        static const platform::IndexPlatform missing;
        const auto* found = platform::findRow(state().platforms, name);
        return found ? *found : missing;
    }

    /// Loads what a messenger's page shows: the directory and the messenger's detail.
    void open(const QString& name)
    {
        opened = name;
        palindorvex::await(messengers->index());
        palindorvex::await(messengers->show(name));
    }

    /// Presses Tab until that control has the keyboard.
    void reach(const QString& name)
    {
        for (int press = 0; press < 40 && window().activeFocusItem() != find(name); ++press)
            Stage::press(Qt::Key_Tab);
        QCOMPARE(window().activeFocusItem(), find(name));
    }

    Json lastBody(const QString& request) const { return service.requests(request).last().json(); }
};

}
