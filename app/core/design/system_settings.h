#pragma once

#include <QObject>

#include <functional>

// What the user has set for all programs of the system.
namespace palindorvex::SystemSettings {

bool isDark();
bool reducesMotion();
/// How many times larger than usual the user reads texts: 1 to 2.25.
qreal textScale();
/// Runs the action whenever one of these settings may have changed, for as long as the receiver
/// lives.
void onChange(QObject* receiver, std::function<void()> action);

}
