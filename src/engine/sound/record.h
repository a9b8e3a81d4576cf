// Writes each effect and a minute of each piece of music to sound files, for listening and measuring.
#pragma once
#include <string>
#include <string_view>

class Files;
class Log;

// Only names that begin with "only". False: a file could not be written.
bool recordSounds(const Files& files, Log& log, const std::string& folder, std::string_view only);
