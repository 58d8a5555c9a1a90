#pragma once

#include "features/platform/platform_controller.h"

namespace palindorvex::platform_kit {

/// Does what the user asks for on a messenger's page, one task at a time: a task that is asked for
/// meanwhile is ignored. The signals tell only of this object's own tasks.
///
///     MessengerTasks { id: tasks; messenger: "bale" }
///     PlatformSetupFeedback { visible: text; text: tasks.refusal }
///     Button { busy: tasks.task === "unlink"; enabled: !tasks.isBusy; onClicked: tasks.unlink() }
class MessengerTasks : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString messenger MEMBER m_messenger NOTIFY changed)
    /// The task that runs: "check", "refresh-chats", "sending", "repair", "unlink" or "remove-ID";
    /// empty when none does.
    Q_PROPERTY(QString task MEMBER m_task NOTIFY changed)
    Q_PROPERTY(bool isRunning READ isRunning NOTIFY changed)
    /// Whether the messenger is being changed, here or by another page. No task can start then.
    Q_PROPERTY(bool isBusy READ isBusy NOTIFY changed)
    /// Why the last task failed, in the service's words if they are fit to be shown.
    Q_PROPERTY(QString refusal MEMBER m_refusal NOTIFY changed)

public:
    explicit MessengerTasks(QObject* parent = nullptr);

    bool isRunning() const { return !m_task.isEmpty(); }
    virtual bool isBusy() const;

    /// These two ask the service how the messenger is doing and which chats it has.
    Q_INVOKABLE virtual void check();
    Q_INVOKABLE virtual void refreshChats();
    Q_INVOKABLE virtual void setSending(bool isOn);
    /// Lets a bot receive messages again.
    Q_INVOKABLE void repair();
    Q_INVOKABLE virtual void unlink();
    Q_INVOKABLE virtual void removeChat(qint64 id);

Q_SIGNALS:
    void changed();
    void done();
    void refused(const QString& reason);

protected:
    QCoro::Task<> run(QString task, std::function<QCoro::Task<Outcome>()> ask);

private:
    std::shared_ptr<platform::PlatformController> m_messengers;
    QString m_messenger;
    QString m_task;
    QString m_refusal;
};

}
