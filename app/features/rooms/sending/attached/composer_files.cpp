#include "features/rooms/sending/attached/composer_files.h"

#include "core/design/toasts.h"
#include "core/text/text.h"

namespace palindorvex::rooms {

namespace {

void tellOfRefusal(compose::Attachments::Refusal refusal)
{
    switch (refusal) {
    case compose::Attachments::AllTooLarge:
        failedDialog(text("حجم فایل نباید بیش از ۵۰ مگابایت باشد", "Files can be up to 50 MB"));
        break;
    case compose::Attachments::SomeTooLarge:
        warningDialog(
            text("برخی فایل‌ها بزرگ‌تر از ۵۰ مگابایت بودند",
                "Some files were over 50 MB"));
        break;
    case compose::Attachments::NotAllowed:
        warningDialog(
            text("برخی فایل‌ها مجاز نبودند و اضافه نشدند",
                "Some files aren't allowed and were left out"));
    }
}

}

ComposerFiles::ComposerFiles(Container& container)
    : m_single(attachments(container))
    , m_album(attachments(container))
    , m_recentFiles(container)
{
    compose::Attachments::takeTurns(*m_single, *m_album);
}

std::shared_ptr<compose::Attachments> ComposerFiles::attachments(Container& container)
{
    auto attachments = std::make_shared<compose::Attachments>(container);
    attachments->setTeller(tellOfRefusal);
    connect(attachments.get(), &Controller::changed, this, &Controller::changed);
    return attachments;
}

void ComposerFiles::setTaker(const compose::Attachments::Taker& taker)
{
    m_single->setTaker(taker);
    m_album->setTaker(taker);
}

void ComposerFiles::onDispose()
{
    m_single->dispose();
    m_album->dispose();
}

QList<message::WrittenFile> ComposerFiles::waiting() const
{
    return m_album->isEmpty() ? QList<message::WrittenFile>() : m_single->written();
}

bool ComposerFiles::isCompressible() const
{
    return next()->hasFile() && next()->files().first().kind.isEmpty()
        && compose::isCompressible(next()->fileName());
}

bool ComposerFiles::isVoice() const
{
    return next()->hasFile() && next()->files().first().kind == "voice";
}

void ComposerFiles::attach(const QList<compose::Attachments::File>& files)
{
    // An album of which only one file is left counts as a single file.
    if (m_album->hasFile() && m_single->isEmpty())
        std::swap(m_album, m_single);
    (files.size() > 1 || !m_single->isEmpty() ? m_album : m_single)->attach(files);
    remember(files);
}

void ComposerFiles::remember(const QList<compose::Attachments::File>& files)
{
    if (files.size() == 1)
        m_recentFiles.add(files.first().name, files.first().bytes.size());
}

void ComposerFiles::attachVoice(const QByteArray& recording, const QString& name)
{
    m_album->clear();
    m_single->attach({ { recording, name, "voice" } });
}

void ComposerFiles::join(const QList<compose::Attachments::File>& files)
{
    if (m_album->isEmpty())
        std::swap(m_album, m_single);
    m_album->add(files);
    remember(files);
}

void ComposerFiles::restore(const message::WrittenMessage& message)
{
    const auto& attachments = message.files.size() > 1 ? m_album : m_single;
    attachments->restore(message.files);
    attachments->setForceDocument(message.forceDocument);
}

void ComposerFiles::remove(const QList<message::WrittenFile>& files)
{
    auto left = next()->written();
    if (left.removeIf([&](const auto& file) { return files.contains(file); }))
        next()->restore(left);
}

}
