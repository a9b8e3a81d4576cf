#include "core/tools/StringUtil.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/GameDay.h"
#include "core/tools/MathUtil.h"
#include "engine/Process.h"
#include "engine/system/Utf.h"

std::string StringUtil::leadingZero(uint32_t num, int max) {
    std::string text = std::to_string(num);
    size_t wide = size_t(MathUtil::range(max, 5, 2));
    return text.size() < wide ? std::string(wide - text.size(), '0') + text : text;
}

static std::string countdown(double seconds, bool hours, bool days, bool withSeconds) {
    auto two = [](int64_t n) { return StringUtil::leadingZero(uint32_t(n), 2); };
    if (!(seconds > 0)) return hours ? "00:00:00" : "00:00";
    auto s = int64_t(seconds);
    std::string end = withSeconds ? ":" + two(s % 60) : "";
    if (!hours) return two(s / 60) + end;
    std::string clock = ":" + two(s / 60 % 60) + end;
    return days ? two(s / GameDay::length) + tr("StringUtil.Day") + two(s / 3600 % 24) + clock : two(s / 3600) + clock;
}

std::string StringUtil::timeFormat(double seconds, bool containsHour, bool containsDays) {
    return countdown(seconds, containsHour, containsDays, true);
}

std::string StringUtil::timeFormatOnlyMin(double seconds, bool containsHour, bool containsDays) {
    return countdown(seconds, containsHour, containsDays, false);
}

// --- dates ---

std::tm StringUtil::ConvertIntDateTime(double d) { return Process::current().clock.local(d); }
double StringUtil::ConvertDateTimeInt(const std::tm& time) { return Process::current().clock.fromLocal(time); }

int64_t StringUtil::GetTimeStamp() {
    auto& clock = Process::current().clock;
    return std::llrint(clock.unix()) - clock.offset(0);
}

// A letter is repeated for the number of digits. A backslash before a letter makes it plain text.
std::string StringUtil::dateText(const std::tm& t, std::string_view pattern) {
    std::string out;
    for (size_t i = 0; i < pattern.size();) {
        size_t many = std::min(pattern.find_first_not_of(pattern[i], i), pattern.size()) - i;
        auto number = [&](int n) { out += std::string(many > 1 && n < 10 ? "0" : "") + std::to_string(n); };
        switch (pattern[i]) {
        case 'y': many > 2 ? number(1900 + t.tm_year) : number(t.tm_year % 100); break;
        case 'M': number(t.tm_mon + 1); break;
        case 'd': number(t.tm_mday); break;
        case 'H': number(t.tm_hour); break;
        case 'h': number((t.tm_hour + 11) % 12 + 1); break;
        case 'm': number(t.tm_min); break;
        case 's': number(t.tm_sec); break;
        case 't': out += std::string(t.tm_hour < 12 ? "AM" : "PM").substr(0, many); break;
        case '\\':
            out += pattern.substr(i + 1, 1);
            many = 2;
            break;
        default: out += pattern.substr(i, many);
        }
        i += many;
    }
    return out;
}

static int64_t secondsOf(std::tm t) { return timegm(&t); }

std::string StringUtil::DateDiff(const std::tm& t1, const std::tm& t2) {
    return Data2Str(std::abs(secondsOf(t1) - secondsOf(t2)));
}
// the time since the year 1
std::string StringUtil::Data2Str(const std::tm& time) { return Data2Str(secondsOf(time) + 62135596800); }

std::string StringUtil::Data2Str(int64_t span) {
    int64_t days = span / GameDay::length, hours = span / 3600 % 24, minutes = span / 60 % 60;
    std::string out;
    if (days >= 1) out += std::to_string(days) + tr("StringUtil.Day");
    if (days + hours >= 1) out += std::to_string(hours) + tr("StringUtil.Hour");
    if (days + hours + minutes < 1) return std::to_string(span % 60) + tr("StringUtil.Second");
    return out + std::to_string(minutes) + tr("StringUtil.Minute");
}

std::string StringUtil::ago(int64_t span) {
    constexpr double minute = 60, hour = 3600, day = GameDay::length;
    double time = double(std::max<int64_t>(span, 0));
    int unit = time < hour ? 1 : time <= day ? 2 : 3;
    int64_t count = std::llrint(time / (unit == 1 ? minute : unit == 2 ? hour : day)); // halves: to the even number
    if (count == 0) return tr("StringUtil.ago0");
    return tr("StringUtil.ago" + std::to_string(unit), count);
}

bool StringUtil::IsExpriredByHour(const std::tm& joinDate, int duration) {
    return Services::Data->role->now() - ConvertDateTimeInt(joinDate) > duration * 3600.;
}

// --- counts and lists ---

std::string StringUtil::formatCount(int64_t value) {
    return value < 100000 ? std::to_string(value) : std::to_string(value / 10000) + tr("StringUtil.tenThousand");
}

std::string StringUtil::inked(bool enough, std::string_view text) {
    return (enough ? "[00FF00]" : "[FF0000]") + std::string(text) + "[-]";
}

std::string StringUtil::ofNeeded(int64_t held, int64_t needed, bool enough) {
    return inked(enough, formatCount(held) + "/" + formatCount(needed));
}

std::vector<std::string> StringUtil::Split(std::string_view str, char sign) {
    std::vector<std::string> out;
    for (size_t at; (at = str.find(sign)) != str.npos; str.remove_prefix(at + 1))
        out.emplace_back(str.substr(0, at));
    out.emplace_back(str);
    return out;
}

bool StringUtil::IsChinese(std::string_view text) {
    bool some = !text.empty();
    while (!text.empty())
        if (char32_t c = takeChar(text); c < 0x4e00 || c > 0x9fa5) return false;
    return some;
}
