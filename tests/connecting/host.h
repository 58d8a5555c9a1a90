/*
 * Gives tests of the connecting steps a signed-in stage, with shortcuts to open a wizard, fill in
 * its fields and read what was sent. A messenger is loaded before its wizard opens, so the page
 * starts with known data.
 */
#pragma once

#include "features/platform/instagram_controller.h"
#include "features/platform/platform_controller.h"
#include "harness/stage.h"
#include "harness/test.h"

namespace palindorvex {

/// A window for the steps that connect a messenger.
struct Host : Stage {
    static constexpr auto newcomer = "09350001234";

    explicit Host(const QString& phone = newcomer, Pace pace = Pace::Fast)
        : Stage(pace)
    {
        signIn(phone);
    }

    // Read before the constructor's body signs in, since members are initialized first.
    std::shared_ptr<platform::PlatformController> messengers
        = container.read(platform::platformControllerProvider);

    platform::Platform detail(const QString& messenger) const
    {
        return messengers->detail(messenger);
    }

    QQuickItem* show(const QString& wizard, const QString& messenger, QVariantMap properties = {},
        QSize size = { 420, 800 })
    {
        // Named in full because the await of Stage, which looks for items, hides it.
        palindorvex::await(messengers->show(messenger));
        // Only this page is told its messenger here; others get just the properties passed in.
        if (wizard == "Connecting/AccountSetup")
            properties["messenger"] = messenger;
        return open(wizard, properties, size);
    }

    /// Writes into the field that has the keyboard, and presses Enter.
    void enter(const QString& field, const QString& text)
    {
        auto* item = await(field);
        QTRY_VERIFY(item->hasActiveFocus());
        // Selects any old text so that the new one replaces it.
        press(Qt::Key_A, Qt::ControlModifier);
        type(text);
        press(Qt::Key_Return);
    }

    // At least one such request must have been made. A missing key and a value that is no string
    // both give an empty text.
    QString lastValue(const QString& request, const char* key) const
    {
        const auto json = service.requests(request).last().json();
        const auto* value = palindorvex::find(json, key);
        return value && value->is_string() ? toQString(value->get_string()) : QString();
    }
};

}
