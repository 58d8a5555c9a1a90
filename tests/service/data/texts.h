#pragma once

#include <span>

namespace palindorvex::service {

/// Messages that a bookshop writes to its readers, from a few words to a long letter, in the
/// service's Markdown.
std::span<const char* const> announcements();
/// Short texts that go under a picture or a file.
std::span<const char* const> captions();

}
