#pragma once

#include "engine/services.h"

#include <QFuture>

namespace palindorvex {

/// Lets the user choose one file of that kind, or several. Gives their paths, and none when the
/// user cancels.
QFuture<QStringList> chooseFiles(engine::FileSelector& selector, const QString& title,
    const engine::FileSelector::Filter& kind, bool several);

}
