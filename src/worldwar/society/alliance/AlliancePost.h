// The posts of an alliance, by their number in members, chat lines and letters:
//   posTxt->set(AlliancePost::name(member.pos));   // 盟主
//   if (AlliancePost::officer(info.pos)) …         // may accept applicants and write to all
#pragma once
#include "data/CacheData.h"
#include "worldwar/society/alliance/AllianceTables.h"

struct AlliancePost {
    enum : int { Leader = 1, Deputy, Member, Envoy, Counsel };
    static bool officer(int pos) { return pos >= Leader && pos <= Counsel && pos != Member; }
    static std::string name(int pos) { // empty: unknown post
        auto* post = Services::Cache->of<AllianceTables>().WowAlliancePowerList[pos];
        return post ? post->name : "";
    }
};
