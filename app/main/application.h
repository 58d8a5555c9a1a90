#pragma once

#include "core/state/container.h"
#include "engine/services.h"

namespace palindorvex {

/// The running application: made with the first frame, gone with the window.
class Application : public engine::Application {
public:
    explicit Application(const engine::Context& context);
    ~Application() override;

    bool mayClose(std::function<void()> close) override;

private:
    void provideServices(const engine::Services& services);
    /// What goes on behind the splash scene.
    void start();
    void show(QQmlEngine& qml, QQuickWindow& window);

    Container m_container;
    std::unique_ptr<QObject> m_view;
};

}
