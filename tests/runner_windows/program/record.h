#pragma once

#include <fstream>
#include <string>

/// What the program asked of its surroundings, a line each, in the working folder.
inline constexpr char recordFile[] = "record.txt";

inline void record(const std::string& line)
{
    std::ofstream(recordFile, std::ios::app | std::ios::binary) << line << '\n';
}
