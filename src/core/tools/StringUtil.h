// Durations, dates and counts as players read them, and the splitting of texts from the design data.
#pragma once
#include "core/tools/Texts.h"
#include <ctime>
#include <functional>

struct StringUtil {
    static std::string leadingZero(uint32_t num, int max); // max: the least number of digits, from 2 to 5

    // Countdowns: 00:59, 01:00:59, 02天01:00:59. Without hours the minutes can exceed 59; without days the hours can
    // exceed 23.
    static std::string timeFormat(double seconds, bool containsHour = false, bool containsDays = false);
    static std::string timeFormatOnlyMin(double seconds, bool containsHour = false, bool containsDays = false);

    // Converts Unix seconds to the date and time in the time zone of the clock, which is that of the game, and back.
    static std::tm ConvertIntDateTime(double d);
    static double ConvertDateTimeInt(const std::tm& time);
    static int64_t GetTimeStamp(); // seconds, shifted by the time zone; use only differences
    static std::string dateText(const std::tm& time, std::string_view pattern = "yyyy-MM-dd HH:mm:ss");

    // How long a time is: 1天0小时5分钟, 3分钟, 35秒.
    static std::string DateDiff(const std::tm& t1, const std::tm& t2);
    static std::string Data2Str(int64_t span); // in seconds
    static std::string Data2Str(const std::tm& time);
    // How long ago something was (span: seconds), in the largest unit: 5分钟前, 2小时前, 3天前.
    //   stateTxt->set(StringUtil::ago(Data->role->now() - friendInfo.login_time));
    static std::string ago(int64_t span);
    static bool IsExpriredByHour(const std::tm& joinDate, int duration);

    static std::string format(int64_t value) { return grouped(std::to_string(value)); }
    static std::string formatCount(int64_t value); // like 12万
    // What the player has and what is needed, like "12/5": green if it is enough, else red.
    //   countTxt->set(StringUtil::ofNeeded(Data->bag->getItemCount(row.id), row.num));
    static std::string ofNeeded(int64_t held, int64_t needed) { return ofNeeded(held, needed, held >= needed); }
    // For cases in which "enough" doesn't follow from the two numbers, such as when the missing items can be made.
    static std::string ofNeeded(int64_t held, int64_t needed, bool enough);
    static std::string inked(bool enough, std::string_view text); // any other text in green or red
    static std::vector<std::string> Split(std::string_view str, char sign);
    // Joins the elements of a list to one text.
    //   StringUtil::join(cards, ",", &ItemInfo::id)      // 12,15,20
    template <class All, class Text = std::identity>
    static std::string join(const All& all, std::string_view between, Text text = {}) {
        std::string out;
        for (std::string_view mark; auto& one : all) {
            out += mark;
            out += shown(std::invoke(text, one));
            mark = between;
        }
        return out;
    }
    static bool IsChinese(std::string_view text);
    template <class T> static std::string getStarName(const T& value) { return "☆" + shown(value) + "☆"; }
};
