#pragma once

#include "common/answer.h"
#include "core/network/network_service.h"

namespace palindorvex::media {

/// A file in the service's store.
struct Media {
    qint64 id = 0;
    QString path;
    qint64 size = 0;
    bool operator==(const Media&) const = default;
};

using StoreResponse = Answer<Media, StatusKey::DefaultsToTrue>;

/// Uploads files for messages, chat rooms and profiles, and gets them back by their path.
class MediaService {
public:
    explicit MediaService(std::shared_ptr<NetworkService> network);

    /// Uploads a file. The directory is "messages", "chatroom" or "avatars"; the type is "voice"
    /// for a recorded note, and otherwise empty.
    QCoro::Task<ServiceResult<StoreResponse>> store(QByteArray bytes, QString fileName,
        QString directory, Progress onSent = {}, QString type = {},
        std::optional<CancelToken> cancel = {});
    /// Downloads a file: it is the body of the answer.
    QCoro::Task<ServiceResult<HttpResponse>> show(QString path, Progress onReceived = {});

private:
    std::shared_ptr<NetworkService> m_network;
};

/// The MIME type of a file, by the signature in its bytes or else by its name's extension.
QByteArray contentTypeOf(const QByteArray& bytes, const QString& fileName);

inline const Provider<MediaService> mediaServiceProvider { "mediaServiceProvider", Lifetime::Run,
    [](Container& container) {
        return std::make_shared<MediaService>(container.read(networkServiceProvider));
    } };

}

namespace palindorvex {

template <> struct Schema<media::Media> {
    static constexpr auto name = "Media";
    static constexpr auto fields = std::tuple { required("id", &media::Media::id),
        required("path", &media::Media::path), required("size", &media::Media::size) };
};

}
