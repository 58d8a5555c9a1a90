#include "features/message/files/clip_player.h"

#include "core/system/pictures.h"
#include "core/text/digits.h"
#include "core/text/persian_format.h"

namespace palindorvex::message {

QString timeLabel(qreal milliseconds)
{
    const std::chrono::milliseconds time(qint64 { qRound64(std::floor(milliseconds)) });
    return latinDigits(faDuration(time));
}

ClipPlayer::ClipPlayer(QObject* parent)
    : QObject(parent)
{
    m_hiding.setSingleShot(true);
    m_hiding.setInterval(std::chrono::seconds(2));
    connect(&m_hiding, &QTimer::timeout, this, [this] {
        m_showsControls = false;
        Q_EMIT changed();
    });
}

void ClipPlayer::setSource(const QUrl& source)
{
    const auto former = std::exchange(m_source, source);
    if (former == source)
        return;
    // The service signs the address of one file anew in each answer: that must not interrupt what
    // plays.
    const bool isSameFile = mediaCacheKey(former.toString()) == mediaCacheKey(source.toString());
    if (!isSameFile || m_hasFailed)
        open();
}

void ClipPlayer::setVideoOutput(QObject* output)
{
    m_videoOutput = output;
    open();
}

void ClipPlayer::open()
{
    m_player.reset();
    m_hasFailed = false;
    m_scrubbed.reset();
    showControls();
    if (m_source.isEmpty())
        return;
    auto& container = Container::current();
    m_player = m_videoOutput ? container.read(videoPlaybackProvider)->createPlayer()
                             : container.read(audioPlaybackProvider)->createPlayer();
    connect(m_player.get(), &engine::MediaPlayer::changed, this, &ClipPlayer::changed);
    connect(m_player.get(), &engine::MediaPlayer::ended, this, &ClipPlayer::showControls);
    connect(m_player.get(), &engine::MediaPlayer::ended, this, &ClipPlayer::ended);
    connect(m_player.get(), &engine::MediaPlayer::failed, this, [this] {
        m_hasFailed = true;
        Q_EMIT changed();
    });
    if (m_videoOutput)
        m_player->setVideoOutput(m_videoOutput);
    m_player->open(m_source);
    m_player->setRate(m_rate);
}

void ClipPlayer::setRate(qreal rate)
{
    m_rate = rate;
    if (m_player)
        m_player->setRate(rate);
    Q_EMIT changed();
}

void ClipPlayer::toggle()
{
    if (isPlaying()) {
        m_player->pause();
        showControls();
    } else {
        play();
    }
}

void ClipPlayer::play()
{
    if (!m_player)
        return;
    m_player->play();
    hideControlsSoon();
}

void ClipPlayer::toggleControls()
{
    m_showsControls = !m_showsControls;
    if (isPlaying())
        hideControlsSoon();
    Q_EMIT changed();
}

void ClipPlayer::showControls()
{
    m_hiding.stop();
    m_showsControls = true;
    Q_EMIT changed();
}

void ClipPlayer::hideControlsSoon() { m_hiding.start(); }

qreal ClipPlayer::position() const
{
    return m_scrubbed.value_or(m_player ? m_player->position() : 0);
}

void ClipPlayer::scrub(qreal position)
{
    m_scrubbed = position;
    showControls();
}

void ClipPlayer::seek(qreal position)
{
    m_scrubbed.reset();
    if (m_player)
        m_player->seek(qRound64(position));
    if (isPlaying())
        hideControlsSoon();
    Q_EMIT changed();
}

QString ClipPlayer::positionLabel() const { return timeLabel(position()); }

QString ClipPlayer::durationLabel() const { return timeLabel(duration()); }

}
