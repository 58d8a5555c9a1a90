#pragma once

#include <fstream>
#include <string>

/// The file in the working folder that has a line for each call that the program made to the engine
/// and to Windows.
inline constexpr char recordFile[] = "record.txt";

inline void record(const std::string& line)
{
    std::ofstream(recordFile, std::ios::app | std::ios::binary) << line << '\n';
}
