#include "features/message/files/message_file.h"

#include "core/design/toasts.h"
#include "core/system/documents.h"
#include "core/text/text.h"

namespace palindorvex::message {

namespace {

/// Nothing for an address that leads to a file of this computer or its network: others chose it.
QUrl webAddress(const QString& text)
{
    const QUrl address(text);
    return address.scheme() == "https" || address.scheme() == "http" ? address : QUrl();
}

}

void MessageFile::follow()
{
    const auto shown = m_messages->shownItem();
    const bool isSame = shown.id == m_message.id && shown.fileUrl == m_message.fileUrl
        && shown.file.size() == m_message.file.size();
    m_message = shown;
    if (!isSame) {
        const auto address = webAddress(m_message.fileUrl);
        m_source = address.isEmpty() ? localCopy() : address;
    }
    Q_EMIT changed();
}

QUrl MessageFile::localCopy()
{
    m_copy.reset();
    if (m_message.file.isEmpty())
        return {};
    m_copy = std::make_unique<QTemporaryFile>();
    const bool isWritten = m_copy->open() && m_copy->write(m_message.file) == m_message.file.size()
        && m_copy->flush();
    return isWritten ? QUrl::fromLocalFile(m_copy->fileName()) : QUrl();
}

MessageFile::View MessageFile::view() const
{
    static const QHash<QString, View> views { { "photo", Photo }, { "gif", Gif },
        { "sticker", Sticker }, { "video", Video }, { "audio", Sound }, { "voice", Sound },
        { "document", Document }, { "location", NoFile }, { "contact", NoFile },
        { "poll", NoFile } };
    return m_source.isEmpty() ? Absent : views.value(m_message.type, Unsupported);
}

QString MessageFile::name() const
{
    if (!m_message.fileName.isEmpty())
        return m_message.fileName;
    if (m_message.path.contains('+'))
        return m_message.path.section('+', -1);
    const auto name = QUrl(m_message.fileUrl).fileName();
    return name.isEmpty() ? "document.pdf" : name;
}

QCoro::Task<> MessageFile::download()
{
    const auto outcome = co_await m_messages->download();
    // Without words, another message has taken its place.
    if (!outcome.message.isEmpty())
        failedDialog(outcome.message);
}

QCoro::Task<> MessageFile::openOutside()
{
    if (m_isOpening)
        co_return;
    const QPointer self(this);
    m_isOpening = true;
    Q_EMIT changed();
    // The message's path belongs to the service and says nothing about this device.
    const bool isOpen = co_await downloadDocument(
        { .bytes = m_message.file, .name = name(), .address = m_message.fileUrl });
    if (!self)
        co_return;
    if (!isOpen)
        failedDialog(text("این فایل باز نشد.", "This file couldn't be opened."));
    m_isOpening = false;
    Q_EMIT changed();
}

}
