#pragma once

#include "engine/embedding.h"

// The functions that register the native services. The host decides which of them the application
// gets.
namespace palindorvex::plugins {

PALINDORVEX_ENGINE void registerDeepLinks(engine::PluginRegistrar* registrar);
PALINDORVEX_ENGINE void registerAudioPlayback(engine::PluginRegistrar* registrar);
PALINDORVEX_ENGINE void registerEmojiPicker(engine::PluginRegistrar* registrar);
PALINDORVEX_ENGINE void registerFileSelection(engine::PluginRegistrar* registrar);
PALINDORVEX_ENGINE void registerPushCore(engine::PluginRegistrar* registrar);
PALINDORVEX_ENGINE void registerSecureStorage(engine::PluginRegistrar* registrar);
PALINDORVEX_ENGINE void registerPermissions(engine::PluginRegistrar* registrar);
PALINDORVEX_ENGINE void registerAudioRecording(engine::PluginRegistrar* registrar);
PALINDORVEX_ENGINE void registerUrlLaunching(engine::PluginRegistrar* registrar);
PALINDORVEX_ENGINE void registerVideoPlayback(engine::PluginRegistrar* registrar);

}
