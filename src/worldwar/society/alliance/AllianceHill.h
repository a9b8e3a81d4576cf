// The hill of an alliance in the morning. The height of the banner on its mast is the alliance's experience; the star
// above it is the next level. The leader stands below with the officers, and the members who gave most this week haul.
//
//   Field<AllianceHill> hill{this, "hill"};
//   hill->gather(Data->of<WorldWarSocietyData>().allianceMemberList);     // shows the members
//   hill->raise(info, &before);       // before: the last shown state, from which the banner rises; null: none
//   hill->announce(info.notice);      // the leader's words, after everybody has arrived
#pragma once
#include "core/panels/Moves.h"
#include "core/popups/Balloon.h"
#include "pieces/people/BaseAvatar.h"
#include "worldwar/society/WorldWarSocietyData.h"

struct wow_alliance_level;

class AllianceHill : public BaseBehaviour {
public:
    using Info = WorldWarSocietyData::AllianceInfo;
    using Members = std::vector<WorldWarSocietyData::AllianceMemberInfo>;

    Field<Sprite> mast{this, "mast"};
    Fields<Sprite> rope{this, "rope#", 2};
    Field<Node> yard{this, "yard"}; // the banner with everything on it
    Field<Sprite> cloth{this, "yard/cloth"};
    Field<Label> nameTxt{this, "yard/nameTxt"}, levelTxt{this, "yard/levelTxt"}, forceTxt{this, "yard/forceTxt"};
    Field<Sprite> rays{this, "rays", Hidden}, aim{this, "aim"};
    Field<Label> nextTxt{this, "aim/nextTxt"}, needTxt{this, "needTxt"};
    Fields<BaseAvatar> hauler{this, "hauler#", 6, Hidden}, officer{this, "officer#", 2, Hidden};
    Field<BaseAvatar> leader{this, "leader", Hidden};
    Fields<Button> lookBtn{this, "lookBtn#", 9, Hidden}; // opens the member's card
    Fields<Sprite> dust{this, "dust#", 2, Hidden};
    Field<Balloon> speech{this, "speech", Hidden};

    void gather(const Members& members);
    void guard(const std::string& leaderModel, const std::string& id); // other alliances: the leader with a guard
    void raise(const Info& info, const Info* before);
    void announce(const std::string& notice);
    // The row of a level; above the highest level the last row. null: no such table.
    static const wow_alliance_level* levelOf(int level);
    enum Whose { Others, Own };               // The player's banner is blue, others have various colours.
    static int signOf(const std::string& id); // from 1 to 5; the same alliance always has the same sign and colour
    static std::string bannerOf(const std::string& id, Whose whose = Others); // the banner's picture
    bool own = true;                                                          // the player's alliance

private:
    struct Height {
        int level = 0;
        float part = 0; // progress towards the next level
    };
    static Height heightOf(const Info& info);
    void write(const Info& info);
    void climb();
    void grow();
    void burst();
    void takeUpRope();
    void all(const char* action);
    void meet(const Node& figure, const std::string& uid);
    Field<Moves> moves{this, "yard"};
    Info info_;
    std::string said_;
    size_t met_ = 0;
    bool led_ = false, opened_ = false, growing_ = false;
};
