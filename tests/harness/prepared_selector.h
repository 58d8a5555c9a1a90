#pragma once

#include "core/system/native_services.h"

namespace palindorvex {

/// Gives these paths, as if the user had chosen them.
struct PreparedSelector : engine::FileSelector {
    QStringList paths;

    void open(const QString&, const Filter&, bool, Callback callback) override { callback(paths); }
    void save(const QString&, const QString&, Callback callback) override { callback({}); }
};

}
