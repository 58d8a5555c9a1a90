#pragma once

#include "core/state/container.h"
#include "engine/media.h"
#include "engine/services.h"

// The native services that the host registered, put in place at start-up; a test puts its own.
namespace palindorvex {

template <class Interface> Provider<Interface> nativeService(const char* name)
{
    return { name, Lifetime::Run,
        [](Container&) -> std::shared_ptr<Interface> { return nullptr; } };
}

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
