#pragma once

#include "core/state/controller.h"
#include "core/system/native_services.h"

#include <QElapsedTimer>
#include <QTemporaryDir>
#include <QTimer>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::rooms {

/// Records one voice note at a time. Nothing of it stays on this device.
class VoiceRecorder : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Made by the page of the room")
    /// From the press on the microphone until the note is handed over.
    Q_PROPERTY(bool isRecording READ isRecording NOTIFY changed)
    /// "۰۰:۰۷"
    Q_PROPERTY(QString elapsed READ elapsed NOTIFY changed)
    /// The loudness, from 0 to 1.
    Q_PROPERTY(double level READ level NOTIFY levelChanged)

public:
    explicit VoiceRecorder(Container& container);

    bool isRecording() const { return m_note != nullptr; }
    QString elapsed() const;
    double level() const { return m_level; }

    Q_INVOKABLE void start();
    /// Hands the note over, or says why there is none.
    Q_INVOKABLE void finish();
    Q_INVOKABLE void cancel();

Q_SIGNALS:
    void levelChanged();
    void recorded(const QByteArray& note, const QString& name);

private:
    /// What is being recorded, and where: the folder goes with it.
    struct Note : QObject {
        QTemporaryDir folder;
        std::unique_ptr<engine::AudioRecorder> recorder;
        QElapsedTimer time;
        /// Once it has ended.
        std::optional<std::chrono::milliseconds> duration;

        std::chrono::milliseconds length() const
        {
            return duration.value_or(std::chrono::milliseconds(time.elapsed()));
        }
    };

    void onDispose() override { cancel(); }
    void record();
    void setLevel(double level);
    void take(const QString& path);

    std::shared_ptr<engine::AudioRecording> m_recording;
    std::shared_ptr<engine::Permissions> m_permissions;
    Tickets m_starts;
    std::unique_ptr<Note> m_note;
    QTimer m_seconds;
    double m_level = 0;
};

}
