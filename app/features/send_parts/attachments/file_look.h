#pragma once

#include <QString>

// What a file's name says about how to show it.
namespace palindorvex::send_parts {

/// It can be drawn from its bytes.
bool isPicture(const QString& name);
/// For AppIcon.
QString fileIcon(const QString& name);

}
