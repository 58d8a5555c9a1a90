#include "features/message/files/silent_film.h"

#include "core/design/theme.h"

namespace palindorvex::message {

SilentFilm::SilentFilm()
    : m_theme(Container::current().read(themeProvider))
{
    connect(&m_sight, &Sight::changed, this, &SilentFilm::follow);
    connect(m_theme.get(), &Theme::motionChanged, this, &SilentFilm::follow);
}

bool SilentFilm::isMoving() const { return m_sight.isSeen() && !m_theme->reducedMotion(); }

void SilentFilm::setSource(const QUrl& source)
{
    if (std::exchange(m_source, source) != source)
        open();
}

void SilentFilm::setOutput(QObject* output)
{
    if (std::exchange(m_output, output) != output)
        open();
}

void SilentFilm::open()
{
    m_player.reset();
    m_hasFailed = false;
    if (!m_source.isEmpty() && m_output) {
        m_player = Container::current().read(videoPlaybackProvider)->createPlayer();
        connect(m_player.get(), &engine::MediaPlayer::changed, this, &SilentFilm::changed);
        connect(m_player.get(), &engine::MediaPlayer::failed, this, [this] {
            m_hasFailed = true;
            Q_EMIT changed();
        });
        m_player->setVolume(0);
        m_player->setLoops(true);
        m_player->setVideoOutput(m_output);
        m_player->open(m_source);
    }
    follow();
}

void SilentFilm::follow()
{
    if (m_player && isMoving())
        m_player->play();
    else if (m_player)
        m_player->pause();
    Q_EMIT changed();
}

}
