#include "features/rooms/sending/attached/composer_files.h"

#include "core/design/toasts.h"
#include "core/text/text.h"

namespace palindorvex::rooms {

namespace {

const QString voice = "voice";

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
    : m_picked(attachments(container))
    , m_note(attachments(container))
    , m_recentFiles(container)
{
}

std::shared_ptr<compose::Attachments> ComposerFiles::attachments(Container& container)
{
    auto attachments = std::make_shared<compose::Attachments>(container);
    attachments->setTaker([this](const auto& files) { attach(files); });
    attachments->setTeller(tellOfRefusal);
    connect(attachments.get(), &Controller::changed, this, &Controller::changed);
    return attachments;
}

void ComposerFiles::onDispose()
{
    m_picked->dispose();
    m_note->dispose();
}

QList<message::WrittenFile> ComposerFiles::waiting() const
{
    return isVoice() ? QList<message::WrittenFile>() : m_note->written();
}

bool ComposerFiles::isCompressible() const
{
    return m_picked->hasFile() && compose::isCompressible(m_picked->fileName());
}

void ComposerFiles::attach(const QList<compose::Attachments::File>& files)
{
    const bool isNote = files.size() == 1 && files.first().kind == voice;
    (isNote ? m_note : m_picked)->add(files);
    if (files.size() == 1)
        m_recentFiles.add(files.first().name, files.first().bytes.size());
}

void ComposerFiles::restore(const message::WrittenMessage& message)
{
    const bool isNote = message.files.size() == 1 && message.files.first().kind == voice;
    const auto& attachments = isNote ? m_note : m_picked;
    attachments->restore(message.files);
    attachments->setForceDocument(message.forceDocument);
}

void ComposerFiles::remove(const QList<message::WrittenFile>& files)
{
    for (const auto& attachments : { m_picked, m_note }) {
        auto left = attachments->written();
        if (left.removeIf([&](const auto& file) { return files.contains(file); }))
            attachments->restore(left);
    }
}

}
