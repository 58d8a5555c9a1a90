#include "features/rooms/media/room_media.h"

#include "core/network/http_client.h"

namespace palindorvex::rooms {

RoomMedia::RoomMedia(Container& container)
    : m_files(container.read(mediaFilesProvider))
{
    connect(m_files.get(), &Controller::changed, this, &Controller::changed);
}

void RoomMedia::onDispose()
{
    for (const auto& transfer : std::exchange(m_transfers, {}))
        transfer.cancel.cancel();
    m_players.clear();
}

MediaState RoomMedia::state(const QString& address) const
{
    const auto transfer = m_transfers.constFind(mediaFileName(address));
    if (transfer != m_transfers.end() && transfer->state.status == MediaState::Loading)
        return transfer->state;
    if (const auto path = m_files->find(address); !path.isEmpty())
        return { .status = MediaState::Here, .path = path };
    return transfer == m_transfers.end() ? MediaState() : transfer->state;
}

QCoro::Task<> RoomMedia::load(QString address)
{
    const Call call(this);
    const auto name = mediaFileName(address);
    if (isDisposed() || m_transfers.value(name).state.status == MediaState::Loading)
        co_return;
    const CancelToken cancel;
    m_transfers[name] = { cancel, { .status = MediaState::Loading } };
    Q_EMIT fileChanged(name);
    const auto onReceived = [=, this](qint64 done, qint64 total) {
        if (total <= 0 || cancel.isCancelled())
            return;
        m_transfers[name].state.progress = double(done) / double(total);
        Q_EMIT fileChanged(name);
    };
    const auto loaded = co_await m_files->load(address, onReceived, cancel);
    // Another download of the file may have begun since.
    if (cancel.isCancelled())
        co_return;
    if (loaded.isWhole)
        m_transfers.remove(name);
    else
        m_transfers[name].state = { .status = loaded.isGone ? MediaState::Gone : MediaState::Failed,
            .error = loaded.error };
    Q_EMIT fileChanged(name);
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
    const auto name = mediaFileName(address);
    if (!m_kinds.contains(name)) {
        m_kinds.insert(name, Kind::Unknown);
        ask(address);
    }
    return m_kinds[name];
}

void RoomMedia::askAgain(const QString& address)
{
    const auto name = mediaFileName(address);
    m_kinds.remove(name);
    Q_EMIT fileChanged(name);
}

QCoro::Task<> RoomMedia::ask(QString address)
{
    const Call call(this);
    HttpRequest request { .method = "HEAD", .path = address };
    request.timeouts = { 8s, 8s, 8s };
    HttpClient client;
    const auto answer = co_await client.send(std::move(request));
    if (call.isOver())
        co_return;
    const auto type = answer ? answer->header("Content-Type").value_or("") : QByteArray();
    const auto name = mediaFileName(address);
    m_kinds[name] = type.startsWith("video/") ? Kind::Video
        : type.startsWith("image/")           ? Kind::Picture
                                              : Kind::Other;
    if (!answer && isGone(answer.error()))
        m_transfers[name].state = { .status = MediaState::Gone };
    Q_EMIT fileChanged(name);
}

QCoro::Task<> RoomMedia::toggleSound(qint64 messageId, QString address)
{
    const Call call(this);
    m_wanted = messageId;
    // One that doesn't play may be damaged, or deleted by somebody else.
    const auto* failed = player(messageId);
    const bool isBroken = failed && failed->hasFailed();
    if (isBroken)
        m_players.remove(messageId);
    if (isBroken || state(address).status != MediaState::Here)
        co_await load(address);
    const auto path = m_files->find(address);
    if (!call.isOver() && m_wanted == messageId && !path.isEmpty())
        play(messageId, path);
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
    m_wanted = 0;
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
