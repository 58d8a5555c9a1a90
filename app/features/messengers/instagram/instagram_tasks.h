#pragma once

#include "features/platform/instagram_controller.h"
#include "features/platform_kit/workspace/messenger_tasks.h"

namespace palindorvex::messengers {

/// The actions for the Instagram page, of which one runs at a time.
class InstagramTasks : public platform_kit::MessengerTasks {
    Q_OBJECT
    QML_ELEMENT

public:
    explicit InstagramTasks(QObject* parent = nullptr);

    bool isBusy() const override;
    /// Lets the service ask Instagram for the state of the connection.
    void check() override;
    void refreshChats() override;
    void setSending(bool isOn) override;
    void unlink() override;
    void removeChat(qint64 id) override;

    // The settings of a place on the Instagram page. While one is saved, `task` is "options-ID".
    Q_INVOKABLE void publish(qint64 id, bool isOn);
    Q_INVOKABLE void takeTexts(qint64 id, bool isOn);
    Q_INVOKABLE void setAudience(qint64 id, int audience);

private:
    void setOption(qint64 id, const char* name, const Json& value);

    std::shared_ptr<platform::InstagramController> m_instagram;
};

}
