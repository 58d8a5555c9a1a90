#pragma once

#include "features/compose/attachments/attachments.h"
#include "features/rooms/sending/attached/recent_files.h"

namespace palindorvex::rooms {

/// The files in a room's composer. Those that the user picks go with the next message, several of
/// them as an album. A recorded note goes out by itself: it waits for the message after that.
class ComposerFiles : public Controller {
    Q_OBJECT

public:
    explicit ComposerFiles(Container& container);

    /// The files that go with the next message.
    compose::Attachments* next() const { return (isVoice() ? m_note : m_picked).get(); }
    /// The recorded note while it waits behind other files.
    QList<message::WrittenFile> waiting() const;
    bool isEmpty() const { return m_picked->isEmpty() && m_note->isEmpty(); }
    bool isPicking() const { return m_picked->isPicking() || m_note->isPicking(); }
    /// Whether the next message has a single file that can go
    /// out as it is, not as a photo or video.
    bool isCompressible() const;
    /// Whether the next message's file is a recorded note.
    bool isVoice() const { return m_picked->isEmpty() && !m_note->isEmpty(); }

    /// Adds the files to those that are there.
    void attach(const QList<compose::Attachments::File>& files);
    /// Puts the files of an unsent message back.
    void restore(const message::WrittenMessage& message);
    /// Removes these files.
    void remove(const QList<message::WrittenFile>& files);

private:
    void onDispose() override;
    std::shared_ptr<compose::Attachments> attachments(Container& container);

    std::shared_ptr<compose::Attachments> m_picked;
    std::shared_ptr<compose::Attachments> m_note;
    RecentFiles m_recentFiles;
};

}
