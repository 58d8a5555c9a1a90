#pragma once

#include "core/network/http.h"

#include <QDateTime>

// This PC's clock may be minutes off, and then no moment that the service names can be compared
// with it.
namespace palindorvex {

/// The present moment by the service's clock, or by this PC's while no answer has told it.
QDateTime serviceTime();
/// Learns the service's time from an answer that has just come.
void followServiceTime(const HttpResponse& answer);

}
