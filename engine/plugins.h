#pragma once

#include "engine/embedding.h"

// The registration entries of the native services: each is a library of its own beside the engine,
// and the host decides which the application gets.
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
