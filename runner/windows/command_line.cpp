/*
 * Splits the command line of the process by the rules of Windows, and converts what follows the
 * program's path to UTF-8.
 */
#include "runner/windows/command_line.h"

#include <windows.h>

#include <shellapi.h>

namespace palindorvex::runner {

namespace {

/// The text in UTF-8; empty when it is no valid UTF-16.
std::string toUtf8(const wchar_t* text)
{
    const auto convert = [text](char* buffer, int size) {
        return WideCharToMultiByte(
            CP_UTF8, WC_ERR_INVALID_CHARS, text, -1, buffer, size, nullptr, nullptr);
    };
    // The length -1 makes the size include the terminating zero: "é" gives 3, an empty text 1, and
    // a failure 0.
    const int sizeWithTerminator = convert(nullptr, 0);
    if (sizeWithTerminator <= 1)
        return {};
    std::string utf8(sizeWithTerminator, '\0');
    if (convert(utf8.data(), sizeWithTerminator) == 0)
        return {};
    utf8.pop_back();
    return utf8;
}

}

std::vector<std::string> commandLineArguments()
{
    int count = 0;
    wchar_t** const arguments = CommandLineToArgvW(GetCommandLineW(), &count);
    if (!arguments)
        return {};

    std::vector<std::string> converted;
    // An argument that can't be converted becomes an empty string, so the others keep their
    // places.
    for (int i = 1; i < count; ++i)
        converted.push_back(toUtf8(arguments[i]));
    LocalFree(arguments);
    return converted;
}

}
