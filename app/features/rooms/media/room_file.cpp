#include "features/rooms/media/room_file.h"

#include "core/design/toasts.h"
#include "core/system/documents.h"
#include "core/text/text.h"

namespace palindorvex::rooms {

void RoomFile::setMedia(RoomMedia* media)
{
    // QML sets null here for a moment while a page is made or closed.
    if (!media || m_media == media)
        return;
    if (m_media)
        m_media->disconnect(this);
    m_media = media;
    connect(media, &Controller::changed, this, &RoomFile::follow);
    connect(media, &RoomMedia::fileChanged, this, [this](const QString& name) {
        if (name == m_name)
            follow();
    });
    follow();
}

void RoomFile::setAddress(const QString& address)
{
    if (std::exchange(m_address, address) == address)
        return;
    m_name = mediaFileName(address);
    m_state = {};
    follow();
}

void RoomFile::setAsksForKind(bool asks)
{
    if (std::exchange(m_asksForKind, asks) != asks)
        follow();
}

void RoomFile::follow()
{
    // Asking for the kind of the file also finds out whether the file is gone.
    kind();
    const bool wasLoading = isLoading();
    m_state = m_media && !m_address.isEmpty() ? m_media->state(m_address) : MediaState();
    Q_EMIT changed();
    if (wasLoading && !m_state.error.isEmpty())
        Q_EMIT failed(m_state.error);
}

RoomMedia::Kind RoomFile::kind() const
{
    return m_asksForKind && m_media && !m_address.isEmpty() ? m_media->kind(m_address)
                                                            : RoomMedia::Kind::Unknown;
}

QString RoomFile::soundLength() const
{
    const auto length = m_media && !m_address.isEmpty() ? m_media->soundLength(m_address) : 0;
    return length ? message::timeLabel(length) : QString();
}

void RoomFile::load()
{
    if (m_media)
        m_media->load(m_address);
}

void RoomFile::prepare()
{
    if (m_media && !m_address.isEmpty())
        m_media->prepare(m_address);
}

void RoomFile::askAgain()
{
    if (m_media)
        m_media->askAgain(m_address);
}

void RoomFile::cancel()
{
    if (m_media)
        m_media->cancel(m_address);
}

void RoomFile::toggleSound()
{
    if (m_media)
        m_media->toggleSound(m_messageId, m_address);
}

void RoomFile::open(const QString& name)
{
    downloadDocument({ .name = name, .path = m_state.path, .address = m_address })
        .then([](bool isOpen) {
            if (!isOpen)
                failedDialog(text("این فایل باز نشد.", "This file couldn't be opened."));
        });
}

}
