#pragma once

#include "core/state/controller.h"
#include "core/system/native_services.h"

#include <QElapsedTimer>
#include <QTimer>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::rooms {

/// Records one voice note at a time. Nothing of it stays on this device.
class VoiceRecorder : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Made by the page of the room")
    /// True from the press on the microphone until it is open.
    Q_PROPERTY(bool isStarting READ isStarting NOTIFY changed)
    /// True from the moment when the microphone is open until the note is handed over.
    Q_PROPERTY(bool isRecording READ isRecording NOTIFY changed)
    /// The length of the note so far, such as "۰۰:۰۷".
    Q_PROPERTY(QString elapsed READ elapsed NOTIFY changed)
    /// The loudness, from 0 to 1.
    Q_PROPERTY(double level READ level NOTIFY levelChanged)

public:
    explicit VoiceRecorder(Container& container);

    bool isStarting() const { return m_note && !m_note->time.isValid(); }
    bool isRecording() const { return m_note && m_note->time.isValid(); }
    QString elapsed() const;
    double level() const { return m_level; }

    Q_INVOKABLE void start();
    /// Ends the recording and hands the note over, or tells the user why there is none.
    Q_INVOKABLE void finish();
    Q_INVOKABLE void cancel();

Q_SIGNALS:
    void levelChanged();
    void recorded(const QByteArray& note, const QString& name);

private:
    /// The note that is being recorded. Its file is deleted together with the recorder.
    struct Note : QObject {
        std::unique_ptr<engine::AudioRecorder> recorder;
        /// Runs from the moment when the microphone is open.
        QElapsedTimer time;
        /// The length of the note, once its recording has ended.
        std::optional<std::chrono::milliseconds> duration;

        std::chrono::milliseconds length() const
        {
            return duration.value_or(
                std::chrono::milliseconds(time.isValid() ? time.elapsed() : 0));
        }
    };

    void onDispose() override;
    void open();
    void record();
    void setLevel(double decibels);
    void take(const QString& path);

    std::shared_ptr<engine::AudioRecording> m_recording;
    std::shared_ptr<engine::Permissions> m_permissions;
    Tickets m_starts;
    std::unique_ptr<Note> m_note;
    QTimer m_seconds;
    double m_level = 0;
};

}
