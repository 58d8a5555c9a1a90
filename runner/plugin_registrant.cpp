/*
 * Connects the native services to the engine by walking a table: each function gets the registrar
 * that the engine keeps under the name beside it.
 */
#include "runner/plugin_registrant.h"

#include "engine/plugins.h"

namespace palindorvex::runner {

void registerPlugins(engine::Engine& engine)
{
    struct Plugin {
        const char* registrationName;
        void (*registerWith)(engine::PluginRegistrar*);
    };
    static const Plugin table[] = {
        { "DeepLinksPlugin", plugins::registerDeepLinks },
        { "AudioPlaybackPlugin", plugins::registerAudioPlayback },
        { "EmojiPickerPlugin", plugins::registerEmojiPicker },
        { "FileSelectionPlugin", plugins::registerFileSelection },
        { "PushCorePlugin", plugins::registerPushCore },
        { "SecureStoragePlugin", plugins::registerSecureStorage },
        { "PermissionsPlugin", plugins::registerPermissions },
        { "AudioRecordingPlugin", plugins::registerAudioRecording },
        { "UrlLaunchingPlugin", plugins::registerUrlLaunching },
        { "VideoPlaybackPlugin", plugins::registerVideoPlayback },
    };
    // The engine makes a registrar when a name is first asked for, and returns the same one after
    // that. All registrars share one set of services, where a second service for the same
    // interface would replace the first.
    for (const auto& plugin : table)
        plugin.registerWith(engine.registrarForPlugin(plugin.registrationName));
}

}
