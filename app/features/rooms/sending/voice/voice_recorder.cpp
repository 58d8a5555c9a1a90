#include "features/rooms/sending/voice/voice_recorder.h"

#include "core/design/toasts.h"
#include "core/text/persian_format.h"
#include "core/text/text.h"

#include <QDateTime>
#include <QFile>

namespace palindorvex::rooms {

using namespace std::chrono_literals;

namespace {

constexpr auto shortest = 800ms;
/// The loudness in dBFS that is shown as silence, like everything below it.
constexpr double quietest = -45;

QString nameOfNow()
{
    return "voice_" + QString::number(QDateTime::currentMSecsSinceEpoch()) + ".m4a";
}

QByteArray contentOf(const QString& path)
{
    QFile file(path);
    return !path.isEmpty() && file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
}

void sayItFailed()
{
    warningDialog(text("ضبط صدا ممکن نشد.", "Couldn't record. Check your microphone."));
}

}

VoiceRecorder::VoiceRecorder(Container& container)
    : m_recording(container.read(audioRecordingProvider))
    , m_permissions(container.read(permissionsProvider))
{
    m_seconds.setInterval(1s);
    m_seconds.callOnTimeout([this] { touch(); });
}

void VoiceRecorder::onDispose()
{
    // The user may have left the page by mistake in the middle of a
    // recording, and must know that it is lost.
    if (isRecording() && m_note->length() >= shortest)
        warningDialog(text("پیام صوتی نیمه‌کاره ماند و پاک شد.",
            "The voice message wasn't finished and is gone."));
    cancel();
}

QString VoiceRecorder::elapsed() const { return faDuration(m_note ? m_note->length() : 0ms); }

void VoiceRecorder::start()
{
    if (m_note || isDisposed())
        return;
    if (!m_permissions) {
        open();
        return;
    }
    m_permissions->microphone([call = Call(this), start = m_starts.take(), this](bool isAllowed) {
        if (call.isOver() || !m_starts.isNewest(start))
            return;
        isAllowed ? open() : sayItFailed();
    });
}

void VoiceRecorder::open()
{
    if (!m_recording) {
        sayItFailed();
        return;
    }
    m_note = std::make_unique<Note>();
    m_note->recorder = m_recording->createRecorder();
    const auto* recorder = m_note->recorder.get();
    connect(recorder, &engine::AudioRecorder::started, this, &VoiceRecorder::record);
    connect(recorder, &engine::AudioRecorder::level, this, &VoiceRecorder::setLevel);
    connect(recorder, &engine::AudioRecorder::stopped, this, &VoiceRecorder::take);
    m_note->recorder->start();
    touch();
}

void VoiceRecorder::record()
{
    m_note->time.start();
    m_seconds.start();
    touch();
}

void VoiceRecorder::setLevel(double decibels)
{
    m_level = std::clamp((decibels - quietest) / -quietest, 0.0, 1.0);
    Q_EMIT levelChanged();
}

void VoiceRecorder::finish()
{
    if (!isRecording() || m_note->duration)
        return;
    m_note->duration = m_note->length();
    if (*m_note->duration < shortest) {
        cancel();
        warningDialog(text("پیام صوتی خیلی کوتاه بود.", "That voice message was too short."));
        return;
    }
    m_seconds.stop();
    m_note->recorder->stop();
}

/// The recorder has stopped, perhaps because the microphone was
/// unplugged: what was said until then counts.
void VoiceRecorder::take(const QString& path)
{
    const auto note = contentOf(path);
    cancel();
    if (note.isEmpty())
        sayItFailed();
    else
        Q_EMIT recorded(note, nameOfNow());
}

void VoiceRecorder::cancel()
{
    m_starts.invalidate();
    if (!m_note)
        return;
    m_note->recorder->disconnect(this);
    // The recorder may be what has called this function, so it is deleted later.
    m_note.release()->deleteLater();
    m_seconds.stop();
    m_level = 0;
    Q_EMIT levelChanged();
    touch();
}

}
