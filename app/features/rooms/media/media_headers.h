#pragma once

#include "core/network/http.h"

#include <QVariantMap>

namespace palindorvex::rooms {

/// The host of messages' files gives some of them only to the service's own pages: these headers
/// say that a request comes from there.
Headers mediaHeaders();
/// The headers for pictures, in the form in which QML passes them on.
QVariantMap pictureHeaders();

}
