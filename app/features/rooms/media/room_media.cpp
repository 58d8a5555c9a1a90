#include "features/rooms/media/room_media.h"

#include "core/network/http_client.h"
#include "core/network/outage.h"
#include "features/rooms/media/media_headers.h"

namespace palindorvex::rooms {

namespace {

constexpr int preparedAtOnce = 3;

using Kind = RoomMedia::Kind;

Kind kindOfType(const QByteArray& type)
{
    return type.startsWith("video/") ? Kind::Video
        : type.startsWith("image/")  ? Kind::Picture
                                     : Kind::Other;
}

Kind kindOfFile(const QByteArray& start)
{
    const auto inner = start.mid(8, 4);
    const bool isPicture = start.startsWith("GIF8") || start.startsWith("\x89PNG")
        || start.startsWith("\xFF\xD8\xFF") || inner == "WEBP";
    const bool isVideo
        = start.mid(4, 4) == "ftyp" || start.startsWith("\x1A\x45\xDF\xA3") || inner == "AVI ";
    return isPicture ? Kind::Picture : isVideo ? Kind::Video : Kind::Other;
}

/// The first bytes of a file. A server that doesn't know of ranges sends the whole file, so the
/// request is cancelled as soon as there are enough.
QCoro::Task<Result<QByteArray, TransportError>> firstBytes(QString address)
{
    constexpr qsizetype enough = 12;
    const CancelToken cancel;
    QByteArray bytes;
    HttpRequest request { .path = address, .headers = mediaHeaders() };
    request.headers.append({ "Range", "bytes=0-" + QByteArray::number(enough - 1) });
    request.cancel = cancel;
    request.onData = [&](const QByteArray& data) {
        bytes += data;
        if (bytes.size() >= enough)
            cancel.cancel();
    };
    HttpClient client;
    const auto answer = co_await client.send(std::move(request));
    if (!answer && bytes.isEmpty())
        co_return answer.error();
    co_return bytes;
}

}

RoomMedia::RoomMedia(Container& container)
    : m_files(container.read(mediaFilesProvider))
{
    connect(m_files.get(), &Controller::changed, this, &Controller::changed);
    // What could not be asked in an outage is asked again.
    connect(container.read(outageProvider).get(), &Outage::ended, this, [this] {
        erase_if(m_kinds, [](const auto& asked) { return asked.value().kind == Kind::Other; });
        touch();
    });
}

void RoomMedia::onDispose()
{
    for (const auto& transfer : std::exchange(m_transfers, {}))
        transfer.cancel.cancel();
    m_awaited.clear();
    m_players.clear();
}

MediaState RoomMedia::state(const QString& address) const
{
    const auto transfer = m_transfers.constFind(mediaFileName(address));
    const auto told
        = transfer == m_transfers.end() || transfer->isQuiet ? MediaState() : transfer->state;
    if (told.status == MediaState::Loading)
        return told;
    if (const auto path = m_files->find(address); !path.isEmpty())
        return { .status = MediaState::Here, .path = path };
    return told.status == MediaState::Gone && transfer->address != address ? MediaState() : told;
}

void RoomMedia::load(const QString& address)
{
    const auto name = mediaFileName(address);
    m_transfers[name].isQuiet = false;
    fetch(address);
    Q_EMIT fileChanged(name);
}

QCoro::Task<> RoomMedia::prepare(QString address)
{
    const Call call(this);
    m_awaited.append(address);
    if (m_preparing == preparedAtOnce)
        co_return;
    ++m_preparing;
    while (!m_awaited.isEmpty()) {
        // The file that was asked for last comes first: its message is most likely still in sight.
        const auto next = m_awaited.takeLast();
        const auto name = mediaFileName(next);
        if (m_transfers.contains(name) || !m_files->find(next).isEmpty())
            continue;
        m_transfers[name].isQuiet = true;
        co_await fetch(next);
    }
    --m_preparing;
}

QCoro::Task<> RoomMedia::fetch(QString address)
{
    const Call call(this);
    const auto name = mediaFileName(address);
    auto& transfer = m_transfers[name];
    if (isDisposed() || transfer.state.status == MediaState::Loading)
        co_return;
    const CancelToken cancel;
    transfer.cancel = cancel;
    transfer.address = address;
    transfer.state = { .status = MediaState::Loading };
    const auto onReceived = [=, this](qint64 done, qint64 total) {
        if (total <= 0 || cancel.isCancelled())
            return;
        m_transfers[name].state.progress = double(done) / double(total);
        Q_EMIT fileChanged(name);
    };
    const auto loaded = co_await m_files->load(address, onReceived, cancel);
    // After a cancelled download, another one of the same file may already be running.
    if (cancel.isCancelled())
        co_return;
    if (loaded.isWhole) {
        m_transfers.remove(name);
        m_soundLengths.remove(name);
    } else {
        m_transfers[name].state = { .status = loaded.isGone ? MediaState::Gone : MediaState::Failed,
            .error = loaded.error };
    }
    Q_EMIT fileChanged(name);
    if (loaded.isWhole && m_wanted.fileName == name)
        play(m_wanted.messageId, m_files->find(address));
}

void RoomMedia::cancel(const QString& address)
{
    const auto name = mediaFileName(address);
    const auto transfer = m_transfers.take(name);
    transfer.cancel.cancel();
    Q_EMIT fileChanged(name);
}

RoomMedia::Kind RoomMedia::kind(const QString& address)
{
    auto& asked = m_kinds[mediaFileName(address)];
    const auto kind = asked.kind;
    if (kind != Kind::Picture && kind != Kind::Video && asked.address != address) {
        asked.address = address;
        ask(address);
    }
    return kind;
}

void RoomMedia::askAgain(const QString& address)
{
    const auto name = mediaFileName(address);
    m_kinds.remove(name);
    if (m_transfers.value(name).state.status == MediaState::Gone)
        m_transfers.remove(name);
    Q_EMIT fileChanged(name);
}

QCoro::Task<> RoomMedia::ask(QString address)
{
    const Call call(this);
    HttpRequest request { .method = "HEAD", .path = address };
    HttpClient client;
    const auto head = co_await client.send(std::move(request));
    if (call.isOver())
        co_return;
    auto kind = head ? kindOfType(head->header("Content-Type").value_or("")) : Kind::Other;
    const auto name = mediaFileName(address);
    // Some hosts refuse HEAD requests, or don't tell the type in their answers.
    if (kind == Kind::Other && (head || head.error().status() / 100 == 4)) {
        const auto start = co_await firstBytes(address);
        if (call.isOver())
            co_return;
        if (start)
            kind = kindOfFile(*start);
        else if (isGone(start.error()) && m_transfers[name].state.status != MediaState::Loading)
            m_transfers[name] = { .state = { .status = MediaState::Gone }, .address = address };
    }
    // Meanwhile the user may have come to a newer address of the file: an answer without a result
    // must not replace what is known about that one.
    if (kind != Kind::Other || m_kinds[name].address == address)
        m_kinds[name] = { kind, address };
    Q_EMIT fileChanged(name);
}

qint64 RoomMedia::soundLength(const QString& address)
{
    const auto name = mediaFileName(address);
    if (!m_soundLengths.contains(name) && !m_files->find(address).isEmpty()) {
        m_soundLengths.insert(name, 0);
        measure(address);
    }
    return m_soundLengths.value(name);
}

QCoro::Task<> RoomMedia::measure(QString address)
{
    const Call call(this);
    const auto length = co_await m_files->soundLength(address);
    if (call.isOver())
        co_return;
    m_soundLengths[mediaFileName(address)] = length;
    touch();
}

void RoomMedia::toggleSound(qint64 messageId, const QString& address)
{
    m_wanted = { messageId, mediaFileName(address) };
    // The file of a sound that doesn't play may be damaged, or deleted
    // by another program: it is loaded again.
    const auto* failed = player(messageId);
    const bool isBroken = failed && failed->hasFailed();
    if (isBroken)
        m_players.remove(messageId);
    // A sound that is being loaded plays once it is here,
    // unless another one was asked for meanwhile.
    if (isBroken || state(address).status != MediaState::Here)
        load(address);
    else
        play(messageId, m_files->find(address));
}

void RoomMedia::play(qint64 messageId, const QString& path)
{
    auto& player = m_players[messageId];
    if (!player) {
        player = std::make_shared<message::ClipPlayer>();
        player->setSource(QUrl::fromLocalFile(path));
        connect(player.get(), &message::ClipPlayer::ended, this,
            [player = player.get()] { player->seek(0); });
        touch();
    }
    if (!player->isPlaying())
        pause();
    player->toggle();
}

void RoomMedia::pause()
{
    m_wanted = {};
    for (const auto& player : m_players) {
        if (player->isPlaying())
            player->toggle();
    }
}

void RoomMedia::unfold(const QString& album)
{
    m_unfolded.append(album);
    touch();
}

}
