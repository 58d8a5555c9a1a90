#pragma once

#include "features/compose/attachments/attachments.h"
#include "features/rooms/sending/attached/recent_files.h"

namespace palindorvex::rooms {

/// The files in a room's composer: an album, a single file, or both. The album goes with the next
/// message; a single file beside it waits for the message after that.
class ComposerFiles : public Controller {
    Q_OBJECT

public:
    explicit ComposerFiles(Container& container);

    /// Those that go with the next message.
    compose::Attachments* next() const { return (m_album->isEmpty() ? m_single : m_album).get(); }
    /// The single file while it waits behind an album.
    QList<message::WrittenFile> waiting() const;
    bool isEmpty() const { return m_single->isEmpty() && m_album->isEmpty(); }
    bool isPicking() const { return m_single->isPicking() || m_album->isPicking(); }
    /// The next message has a single file, which can go out as it is, not as a photo or video.
    bool isCompressible() const;
    /// The next message has a single file, which is a recorded note.
    bool isVoice() const;

    /// One file takes the place of the single one, several that of the album.
    void attach(const QList<compose::Attachments::File>& files);
    /// In place of all other files.
    void attachVoice(const QByteArray& recording, const QString& name);
    /// They make an album with those of the next message.
    void join(const QList<compose::Attachments::File>& files);
    /// Puts the files of an unsent message back.
    void restore(const message::WrittenMessage& message);
    /// Takes these out of the next message's files.
    void remove(const QList<message::WrittenFile>& files);

    /// For a page that decides itself what becomes of picked and dropped files.
    void setTaker(const compose::Attachments::Taker& taker);

private:
    void onDispose() override;
    std::shared_ptr<compose::Attachments> attachments(Container& container);

    std::shared_ptr<compose::Attachments> m_single;
    std::shared_ptr<compose::Attachments> m_album;
    RecentFiles m_recentFiles;
};

}
