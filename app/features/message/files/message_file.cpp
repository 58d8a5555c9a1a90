#include "features/message/files/message_file.h"

#include "core/design/toasts.h"
#include "core/network/http_client.h"
#include "core/system/addresses.h"
#include "core/system/documents.h"
#include "core/system/pictures.h"
#include "core/text/text.h"

namespace palindorvex::message {

void MessageFile::follow()
{
    const auto shown = m_messages->shownItem();
    const bool isSame = shown.id == m_message.id
        && mediaCacheKey(shown.fileUrl) == mediaCacheKey(m_message.fileUrl)
        && shown.file.size() == m_message.file.size();
    m_message = shown;
    const QUrl address(webAddress(m_message.fileUrl));
    if (!isSame) {
        m_isFilm = false;
        m_source = address.isEmpty() ? localCopy(m_message.file) : address;
    } else if (!m_isFilm && !address.isEmpty()) {
        m_source = address; // It was signed anew, and the former one runs out.
    }
    Q_EMIT changed();
}

QUrl MessageFile::localCopy(const QByteArray& bytes)
{
    m_copy.reset();
    if (bytes.isEmpty())
        return {};
    m_copy = std::make_unique<QTemporaryFile>();
    const bool isWritten
        = m_copy->open() && m_copy->write(bytes) == bytes.size() && m_copy->flush();
    return isWritten ? QUrl::fromLocalFile(m_copy->fileName()) : QUrl();
}

MessageFile::View MessageFile::view() const
{
    static const QHash<QString, View> views { { "photo", Photo }, { "gif", Gif },
        { "sticker", Sticker }, { "video", Video }, { "audio", Sound }, { "voice", Sound },
        { "document", Document }, { "location", NoFile }, { "contact", NoFile },
        { "poll", NoFile } };
    if (m_isFilm)
        return Film;
    return m_source.isEmpty() ? Absent : views.value(m_message.type, Unsupported);
}

QCoro::Task<> MessageFile::loadFilm()
{
    if (view() != Gif)
        co_return;
    m_isFilm = true;
    const auto address = m_source;
    if (address.isLocalFile()) {
        Q_EMIT changed();
        co_return;
    }
    // The film is played again and again, and not every server lets a player go back to the
    // beginning. So the film is loaded first.
    m_source.clear();
    Q_EMIT changed();
    const QPointer self(this);
    const auto id = m_message.id;
    HttpClient client;
    const auto film = co_await client.send({ .path = address.toString(QUrl::FullyEncoded) });
    if (!self || !m_isFilm || m_message.id != id)
        co_return;
    m_source = film ? localCopy(film->body) : address;
    Q_EMIT changed();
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
    // An outcome without a message means that another message was opened meanwhile.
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
