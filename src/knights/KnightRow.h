// Converts a member of an order for a row in a list of members. Each list adds its own details.
//   showMember(lineOf(info));
#pragma once
#include "knights/KnightData.h"
#include "pieces/KnightBadge.h"
#include "pieces/rows/MemberRow.h"

inline MemberLine lineOf(const KnightData::MemberInfo& member) {
    return {
        .uid = member.uid,
        .name = member.role_name,
        .mod = member.mod,
        .quality = member.quality,
        .level = member.level,
        .badge = PostSign::of(member.pos),
        .total = member.total,
        .online = member.online == 1,
        .time = member.time,
    };
}
