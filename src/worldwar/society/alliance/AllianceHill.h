// The hill of an alliance in the morning. Its banner hangs from the mast as high as the experience has come; the star
// above it is the next level. The leader stands below, the officers beside him, and those who gave most this week haul.
//
//   Field<AllianceHill> hill{this, "hill"};
//   hill->gather(Data->of<WorldWarSocietyData>().allianceMemberList);     // who stands there
//   hill->raise(info, &before);       // before: what was seen last, from where the banner goes up; null: nothing was
//   hill->announce(info.notice);      // the leader says it when all have arrived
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
    Field<Node> yard{this, "yard"}; // the banner with all that is on it
    Field<Sprite> cloth{this, "yard/cloth"};
    Field<Label> nameTxt{this, "yard/nameTxt"}, levelTxt{this, "yard/levelTxt"}, forceTxt{this, "yard/forceTxt"};
    Field<Sprite> rays{this, "rays", Hidden}, aim{this, "aim"};
    Field<Label> nextTxt{this, "aim/nextTxt"}, needTxt{this, "needTxt"};
    Fields<BaseAvatar> hauler{this, "hauler#", 6, Hidden}, officer{this, "officer#", 2, Hidden};
    Field<BaseAvatar> leader{this, "leader", Hidden};
    Fields<Button> lookBtn{this, "lookBtn#", 9, Hidden}; // to the card of whoever stands there
    Fields<Sprite> dust{this, "dust#", 2, Hidden};
    Field<Balloon> speech{this, "speech", Hidden};

    void gather(const Members& members);
    void guard(const std::string& leaderModel, const std::string& id); // of another alliance: only he and his guard
    void raise(const Info& info, const Info* before);
    void announce(const std::string& notice);
    // Beyond the last level there is what the last one brings; null: the tables know none.
    static const wow_alliance_level* levelOf(int level);
    enum Whose { Others, Own }; // The player's own banner is blue, all others have colours of their own.
    static std::string bannerOf(const std::string& id, Whose whose = Others); // its picture
    bool own = true;                                                          // the player's

private:
    struct Height {
        int level = 0;
        float part = 0; // of the way to the next one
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
