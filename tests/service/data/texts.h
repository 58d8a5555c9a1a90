#pragma once

#include <span>

namespace palindorvex::service {

/// What a bookshop writes to its readers, in the service's markdown; from a few words to a long
/// letter.
std::span<const char* const> announcements();
/// Short texts that go under a picture or a file.
std::span<const char* const> captions();

}
