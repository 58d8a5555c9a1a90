#include "engine/plugins.h"
namespace palindorvex::plugins {
void registerDeepLinks(engine::PluginRegistrar*) {}
void registerAudioPlayback(engine::PluginRegistrar*) {}
void registerEmojiPicker(engine::PluginRegistrar*) {}
void registerFileSelection(engine::PluginRegistrar*) {}
void registerPushCore(engine::PluginRegistrar*) {}
void registerPermissions(engine::PluginRegistrar*) {}
void registerAudioRecording(engine::PluginRegistrar*) {}
void registerVideoPlayback(engine::PluginRegistrar*) {}
}
