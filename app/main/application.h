#pragma once

#include "core/state/container.h"
#include "engine/services.h"

namespace palindorvex {

/// The running application. It is made with the first frame and goes with the window.
class Application : public engine::Application {
public:
    explicit Application(const engine::Context& context);
    ~Application() override;

    bool mayClose(std::function<void()> close) override;

private:
    void provideServices(const engine::Services& services);
    /// Starts the session and whatever else works without a page, behind the splash scene.
    void start();
    void show(QQmlEngine& qml, QQuickWindow& window);

    Container m_container;
    std::unique_ptr<QObject> m_view;
};

}
