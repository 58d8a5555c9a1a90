#pragma once

#include <QObject>

#include <functional>

// What the user has set for all programs of the system.
namespace palindorvex::SystemSettings {

bool isDark();
bool reducesMotion();
/// How much larger than usual texts are read: 1 to 2.25.
qreal textScale();
/// Runs the action, for as long as the receiver lives, whenever one of them may have changed.
void onChange(QObject* receiver, std::function<void()> action);

}
