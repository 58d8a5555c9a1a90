#include "features/messengers/soroush_bot/guide_clip.h"

#include <QFile>

namespace palindorvex::messengers {

void GuideClip::play(QObject* output)
{
    const auto playback = Container::current().read(videoPlaybackProvider);
    m_hasFailed = !playback || !QFile::exists(":/" + m_video);
    if (!m_hasFailed) {
        m_player = playback->createPlayer();
        connect(m_player.get(), &engine::MediaPlayer::changed, this, &GuideClip::changed);
        connect(m_player.get(), &engine::MediaPlayer::failed, this, [this] {
            m_hasFailed = true;
            Q_EMIT changed();
        });
        m_player->setVideoOutput(output);
        m_player->setVolume(0);
        m_player->setLoops(true);
        m_player->open("qrc:/" + m_video);
        m_player->play();
    }
    Q_EMIT changed();
}

void GuideClip::toggle()
{
    if (m_player)
        isPlaying() ? m_player->pause() : m_player->play();
}

void GuideClip::close()
{
    m_player.reset();
    Q_EMIT changed();
}

}
