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

    /// The files that go with the next message.
    compose::Attachments* next() const { return (m_album->isEmpty() ? m_single : m_album).get(); }
    /// The single file while it waits behind an album.
    QList<message::WrittenFile> waiting() const;
    bool isEmpty() const { return m_single->isEmpty() && m_album->isEmpty(); }
    bool isPicking() const { return m_single->isPicking() || m_album->isPicking(); }
    /// Whether the next message has a single file that can go
    /// out as it is, not as a photo or video.
    bool isCompressible() const;
    /// Whether the next message has a single file that is a recording.
    bool isVoice() const;

    /// Attaches the files that the user has picked. A recording that is there waits behind them.
    void attach(const QList<compose::Attachments::File>& files);
    /// Attaches a recording in place of all other files.
    void attachVoice(const QByteArray& recording, const QString& name);
    /// Adds the files to those of the next message. Together they are an album.
    void join(const QList<compose::Attachments::File>& files);
    /// Puts the files of an unsent message back.
    void restore(const message::WrittenMessage& message);
    /// Removes these files from the next message.
    void remove(const QList<message::WrittenFile>& files);

    /// Sets what becomes of files that the user picks or drops.
    void setTaker(const compose::Attachments::Taker& taker);

private:
    void onDispose() override;
    std::shared_ptr<compose::Attachments> attachments(Container& container);
    void remember(const QList<compose::Attachments::File>& files);

    std::shared_ptr<compose::Attachments> m_single;
    std::shared_ptr<compose::Attachments> m_album;
    RecentFiles m_recentFiles;
};

}
