#pragma once

#include "features/message/delivery/sent_messages.h"
#include "features/message/schedule/send_time_choice.h"

namespace palindorvex::message {

/// Moves one scheduled message to another time; see RescheduleSheet.
class Rescheduling : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(palindorvex::message::SendTimeChoice* choice READ choice CONSTANT)
    /// When the message goes out so far, in words.
    Q_PROPERTY(QString current READ current NOTIFY changed)
    Q_PROPERTY(bool isSaving MEMBER m_isSaving NOTIFY changed)

public:
    explicit Rescheduling(QObject* parent = nullptr);

    Q_INVOKABLE void start(const palindorvex::message::Message& message);
    Q_INVOKABLE void save() { move(); }

    SendTimeChoice* choice() { return &m_choice; }
    QString current() const;

Q_SIGNALS:
    void changed();
    /// The sheet can be closed. `isMoved` is false when the message keeps the time that it had.
    void finished(bool isMoved);

private:
    void follow(const message::Message& message);
    QCoro::Task<> move();

    std::shared_ptr<SentMessages> m_sent;
    SendTimeChoice m_choice;
    qint64 m_id = 0;
    WrittenTime m_current;
    /// False while the message may have another time than `m_current`, since an answer was lost.
    bool m_isCertain = false;
    bool m_isSaving = false;
};

}
