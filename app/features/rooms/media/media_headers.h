#pragma once

#include "core/network/http.h"

#include <QVariantMap>

namespace palindorvex::rooms {

/// The host of messages' files gives some of them only to the service's own pages: these headers
/// say that a request comes from there.
Headers mediaHeaders();
/// The same for pictures, as views give them along.
QVariantMap pictureHeaders();

}
