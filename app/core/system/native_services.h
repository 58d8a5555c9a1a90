#pragma once

#include "core/state/container.h"
#include "engine/media.h"
#include "engine/services.h"

// The native services that the host has registered. The program puts them here at start-up; a test
// puts its own.
namespace palindorvex {

template <class Interface> Provider<Interface> nativeService(const char* name)
{
    return { name, Lifetime::Run,
        [](Container&) -> std::shared_ptr<Interface> { return nullptr; } };
}

inline const auto platformSecureStorageProvider
    = nativeService<engine::SecureStore>("platformSecureStorageProvider");
inline const auto urlLauncherProvider = nativeService<engine::UrlLauncher>("urlLauncherProvider");
inline const auto pushCoreProvider = nativeService<engine::PushCore>("pushCoreProvider");
inline const auto fileSelectorProvider
    = nativeService<engine::FileSelector>("fileSelectorProvider");
inline const auto emojiSupportProvider
    = nativeService<engine::EmojiSupport>("emojiSupportProvider");
inline const auto permissionsProvider = nativeService<engine::Permissions>("permissionsProvider");
inline const auto audioPlaybackProvider
    = nativeService<engine::AudioPlayback>("audioPlaybackProvider");
inline const auto videoPlaybackProvider
    = nativeService<engine::VideoPlayback>("videoPlaybackProvider");
inline const auto audioRecordingProvider
    = nativeService<engine::AudioRecording>("audioRecordingProvider");

}
