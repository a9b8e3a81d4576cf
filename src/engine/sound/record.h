// Leaves each effect and a minute of each piece of music in a folder, as files that can be heard and measured.
#pragma once
#include <string>
#include <string_view>

class Files;
class Log;

// Only those whose names begin so. False: a file could not be written.
bool recordSounds(const Files& files, Log& log, const std::string& folder, std::string_view only);
