// The game server's list of commands: a module and a method. It is complete, and all panels are compiled with it, so a
// command that comes later is a line in the header of whoever asks, or in the feature's …Data.h if several do:
//   inline constexpr std::string_view Friend_visitors = "Friend.visitors";
// Replies come under the command of their request; the server also sends some on its own.
#pragma once
#include <string_view>

// Holds the text keys under which game messages are requested and listened for, so that callers
// name a member, which the compiler checks, in place of a string, which it can't. Members are
// string_views with default values, grouped by module; a name usually joins module and method with
// an underscore because an identifier can't hold the dot. Nothing is computed: a caller reads a
// member from an instance, as Anew does through Services::CMD, and passes its text on. The views
// point at string literals, which last as long as the program, so a copied view outlives the
// instance it came from.
struct CommandName {
    // The one key without a dot, so it can't equal any Module.method text below. Code that splits
    // a command at the dot has to allow for it: find('.') gives npos, and substr(npos + 1) then
    // gives the whole word again, because npos + 1 wraps to 0.
    std::string_view Change = "Change"; // never sent: listeners for the changes that other messages carry

    // A reserved word in C++, as are private, delete, new and do further down. The module prefix
    // makes such methods legal as member names; a nested struct per module with the bare method
    // names would not compile.
    std::string_view Role_register = "Role.register";
    // Each view covers a whole literal, so data() on it ends in a null character. That doesn't
    // hold for every string_view, for example one cut with substr, so a function that takes a
    // command should use its size.
    std::string_view Role_getdata = "Role.getdata";
    std::string_view Role_logins = "Role.logins";
    // Differs from Role_logins in the last letter only, and as both have the same type the
    // compiler accepts either. This is one of the two keys behind Anew: if its text stops matching
    // the server's, everything still builds, but panels are no longer called again after a
    // sign-in.
    std::string_view Role_loginr = "Role.loginr";
    std::string_view Role_info = "Role.info";
    std::string_view Role_sign = "Role.sign";
    std::string_view Role_getInfo = "Role.getInfo";
    std::string_view Role_getUid = "Role.getUid";
    std::string_view Role_firstCombat = "Role.firstCombat";
    std::string_view Role_quick = "Role.quick";
    std::string_view Role_getmod = "Role.getmod";
    std::string_view Role_setmod = "Role.setmod";
    std::string_view Role_warn = "Role.warn";
    std::string_view Role_rename = "Role.rename";
    std::string_view Role_version = "Role.version";
    std::string_view Role_kick = "Role.kick";

    // The second key behind Anew. It runs the same callback as Role_loginr, and Anew drops the
    // message before calling the panel, so the panel's function can't tell which of the two came
    // and has to bear being run repeatedly.
    std::string_view Daily_init = "Daily.init";

    // Many modules have a getinfo, so the part after the dot doesn't identify a command. A table
    // keyed by the method alone would put Notice.getinfo and Sign.getinfo in one slot; the key has
    // to be the whole text.
    std::string_view Notice_getinfo = "Notice.getinfo";

    // Several module names begin with Role. A test for one module needs the dot:
    // starts_with("Role") also accepts "RoleItem.list", while starts_with("Role.") accepts only
    // the first group above.
    std::string_view RoleItem_list = "RoleItem.list";
    std::string_view RoleItem_use = "RoleItem.use";
    std::string_view RoleItem_sell = "RoleItem.sell";
    std::string_view RoleItem_merge = "RoleItem.merge";
    // The text of RoleItem_merge is the beginning of this one, so the two have to be compared for
    // equality. A starts_with test for "RoleItem.merge" accepts both.
    std::string_view RoleItem_mergex = "RoleItem.mergex";
    std::string_view RoleItem_lock = "RoleItem.lock";

    std::string_view RoleScout_getinfo = "RoleScout.getinfo";
    std::string_view RoleScout_search = "RoleScout.search";
    std::string_view RoleScout_save = "RoleScout.save";
    std::string_view RoleScout_cancel = "RoleScout.cancel";
    // Shares its method name with Role_sign, and Sign is also a module further down.
    // "RoleScout.sign", "Role.sign" and "Sign.start" are three separate keys, so take care which
    // one completion offers.
    std::string_view RoleScout_sign = "RoleScout.sign";
    std::string_view RoleScout_buyPlace = "RoleScout.buyPlace";
    std::string_view RoleScout_getHeroNews = "RoleScout.getHeroNews";
    std::string_view RoleScout_getHeroReward = "RoleScout.getHeroReward";
    std::string_view RoleScout_notify = "RoleScout.notify";

    std::string_view Tavern_getinfo = "Tavern.getinfo";
    std::string_view Tavern_start = "Tavern.start";
    std::string_view Tavern_exchange = "Tavern.exchange";
    std::string_view Tavern_gift = "Tavern.gift";
    std::string_view Tavern_getlog = "Tavern.getlog";

    // The spelling getHeros is part of the command. A string typed by hand as "RoleHero.getHeroes"
    // would compile and equal nothing in this list, which is a reason to use the member.
    std::string_view RoleHero_getHeros = "RoleHero.getHeros";
    std::string_view RoleHero_sell = "RoleHero.sell";
    std::string_view RoleHero_getSellRes = "RoleHero.getSellRes";
    std::string_view RoleHero_fighting = "RoleHero.fighting";
    std::string_view RoleHero_sleep = "RoleHero.sleep";
    std::string_view RoleHero_order = "RoleHero.order";
    std::string_view RoleHero_addexp = "RoleHero.addexp";
    std::string_view RoleHero_change = "RoleHero.change";
    std::string_view RoleHero_jobs = "RoleHero.jobs";
    std::string_view RoleHero_unlock = "RoleHero.unlock";

    std::string_view RoleWake_getinfo = "RoleWake.getinfo";
    std::string_view RoleWake_start = "RoleWake.start";
    std::string_view RoleWake_set = "RoleWake.set";
    std::string_view RoleWake_auto = "RoleWake.auto";
    std::string_view RoleWake_upSkill = "RoleWake.upSkill";
    // setSkill and autoSkill begin with the full text of RoleWake_set and RoleWake_auto.
    // Shortening one by accident still yields a valid command of this module, so neither the
    // compiler nor a lookup in this list would object.
    std::string_view RoleWake_setSkill = "RoleWake.setSkill";
    std::string_view RoleWake_autoSkill = "RoleWake.autoSkill";
    std::string_view RoleWake_merge = "RoleWake.merge";

    // The member has a small u, the text a capital one: Roleupgrade_getinfo stands for
    // "RoleUpgrade.getinfo". A case-sensitive search for the module name in the sources therefore
    // finds this line but not the places that use the member.
    std::string_view Roleupgrade_getinfo = "RoleUpgrade.getinfo";
    std::string_view Roleupgrade_start = "RoleUpgrade.start";

    // Gem is the module here, whereas in RoleMerge_gem it is the method. Only the side of the dot
    // tells them apart, so a search for the bare word mixes the two.
    std::string_view Gem_wake = "Gem.wake";
    std::string_view Gem_up = "Gem.up";

    std::string_view RoleTeam_getinfo = "RoleTeam.getinfo";
    // The 2 belongs to the method name, here and in takeoff2. The list has no member without the
    // digit, so dropping it gives a text that matches nothing here.
    std::string_view RoleTeam_takeon2 = "RoleTeam.takeon2";
    std::string_view RoleTeam_takeoff2 = "RoleTeam.takeoff2";
    std::string_view RoleTeam_getWeaponTypes = "RoleTeam.getWeaponTypes";
    std::string_view RoleTeam_upWeaponType = "RoleTeam.upWeaponType";
    std::string_view RoleTeam_setWeaponType = "RoleTeam.setWeaponType";
    std::string_view RoleTeam_getCombo = "RoleTeam.getCombo";
    // WorldWar has a sethero too. The texts differ in the module, so a listener for this key has
    // to be registered separately from one for WorldWar_sethero, even if both run the same
    // function.
    std::string_view RoleTeam_sethero = "RoleTeam.sethero";

    std::string_view RoleMerge_equip = "RoleMerge.equip";
    std::string_view RoleMerge_hero = "RoleMerge.hero";
    std::string_view RoleMerge_gem = "RoleMerge.gem";
    std::string_view RoleMerge_info = "RoleMerge.info";
    std::string_view RoleMerge_flush = "RoleMerge.flush";
    std::string_view RoleMerge_exchange = "RoleMerge.exchange";
    // The hero counterparts of info, flush and exchange don't follow one pattern: the word comes
    // first in heroInfo and heroFlush but last in exchangeHero. The names can't be formed by
    // putting "hero" before the plain method.
    std::string_view RoleMerge_heroInfo = "RoleMerge.heroInfo";
    std::string_view RoleMerge_heroFlush = "RoleMerge.heroFlush";
    std::string_view RoleMerge_exchangeHero = "RoleMerge.exchangeHero";
    std::string_view RoleMerge_exchangeNegotiate = "RoleMerge.exchangeNegotiate";
    std::string_view RoleMerge_addNegotiate = "RoleMerge.addNegotiate";
    std::string_view RoleMerge_delNegotiate = "RoleMerge.delNegotiate";
    std::string_view RoleMerge_buyRoom = "RoleMerge.buyRoom";
    std::string_view RoleMerge_composeInfo = "RoleMerge.composeInfo";
    std::string_view RoleMerge_compose = "RoleMerge.compose";
    std::string_view RoleMerge_decompose = "RoleMerge.decompose";
    // Capitals vary within the compose methods: composeInfo has one, while composeexchange,
    // composebuynum and composebuy have none. Copy the text exactly; "RoleMerge.composeExchange"
    // would be a different key.
    std::string_view RoleMerge_composeexchange = "RoleMerge.composeexchange";
    std::string_view RoleMerge_composebuynum = "RoleMerge.composebuynum";
    // This text is the beginning of "RoleMerge.composebuynum", so a prefix test for it accepts
    // both commands.
    std::string_view RoleMerge_composebuy = "RoleMerge.composebuy";
    std::string_view RoleMerge_integrate = "RoleMerge.integrate";

    std::string_view RoleExplore_getinfo = "RoleExplore.getinfo";
    std::string_view RoleExplore_start = "RoleExplore.start";
    std::string_view RoleExplore_event = "RoleExplore.event";
    std::string_view RoleExplore_box = "RoleExplore.box";
    std::string_view RoleExplore_eat = "RoleExplore.eat";
    std::string_view RoleExplore_update = "RoleExplore.update";
    std::string_view RoleExplore_balance = "RoleExplore.balance";
    std::string_view RoleExplore_getlist = "RoleExplore.getlist";

    // The only member of its module. Test_Combat near the end carries the same word as a method,
    // with the module Test.
    std::string_view Combat_complete = "Combat.complete";

    // A module apart from Friend, although both have getinfo and fight. Friend_fight gives
    // "Friend.fight" and FriendWar_fight gives "FriendWar.fight"; swapping the members compiles
    // without a warning.
    std::string_view FriendWar_getinfo = "FriendWar.getinfo";
    std::string_view FriendWar_refresh = "FriendWar.refresh";
    std::string_view FriendWar_fight = "FriendWar.fight";
    std::string_view FriendWar_reward = "FriendWar.reward";
    std::string_view FriendWar_exchange = "FriendWar.exchange";
    std::string_view FriendWar_inspire = "FriendWar.inspire";

    std::string_view Rich_getinfo = "Rich.getinfo";
    std::string_view Rich_enter = "Rich.enter";
    std::string_view Rich_back = "Rich.back";
    std::string_view Rich_play = "Rich.play";
    // Ends in the whole word play, so a test with ends_with("play") accepts both this and
    // Rich_play. Including the dot, as in ends_with(".play"), accepts only the latter.
    std::string_view Rich_autoplay = "Rich.autoplay";
    std::string_view Rich_event = "Rich.event";
    std::string_view Rich_reset = "Rich.reset";
    std::string_view Rich_sweep = "Rich.sweep";

    std::string_view Chat_send = "Chat.send";
    std::string_view Chat_msg = "Chat.msg";
    std::string_view Chat_logs = "Chat.logs";
    // Four methods in this module end in redpacket: the bare word, and the same word after get,
    // send and recv. A search for the bare word finds all four, so the verb is what has to be
    // checked when one of them is changed.
    std::string_view Chat_redpacket = "Chat.redpacket";
    std::string_view Chat_getredpacket = "Chat.getredpacket";
    std::string_view Chat_sendredpacket = "Chat.sendredpacket";
    std::string_view Chat_recvredpacket = "Chat.recvredpacket";
    std::string_view Chat_all = "Chat.all";

    std::string_view MsgBox_message = "MsgBox.message";
    std::string_view MsgBox_private = "MsgBox.private";

    std::string_view Comment_getNews = "Comment.getNews";
    std::string_view Comment_getCount = "Comment.getCount";
    std::string_view Comment_getTops = "Comment.getTops";
    std::string_view Comment_send = "Comment.send";
    std::string_view Comment_like = "Comment.like";

    std::string_view RoleEmail_getlist = "RoleEmail.getlist";
    std::string_view RoleEmail_delete = "RoleEmail.delete";
    std::string_view RoleEmail_read = "RoleEmail.read";
    std::string_view RoleEmail_fetch = "RoleEmail.fetch";
    std::string_view RoleEmail_batch = "RoleEmail.batch";
    std::string_view RoleEmail_new = "RoleEmail.new";

    // ActMall and ActMallSpecial are modules of their own. Looking for "Mall." anywhere in a text
    // also hits "ActMall.getinfo"; starts_with("Mall.") accepts only the commands of this group.
    std::string_view Mall_buy = "Mall.buy";
    std::string_view Mall_getinfo = "Mall.getinfo";

    // A constant declared elsewhere, like the Friend_visitors example above, has the same type as
    // these members, so one list of listeners can mix both. The difference is in how it is
    // reached: by its own name, not through an instance of this struct.
    std::string_view Friend_getinfo = "Friend.getinfo";
    std::string_view Friend_addFriend = "Friend.addFriend";
    std::string_view Friend_addBlack = "Friend.addBlack";
    std::string_view Friend_delBlack = "Friend.delBlack";
    // Continues the text of Friend_addFriend, so the shorter command is a prefix of this one. They
    // are two requests with separate keys, and a reply comes under the one that was asked.
    std::string_view Friend_addFriendByName = "Friend.addFriendByName";
    std::string_view Friend_delFriend = "Friend.delFriend";
    std::string_view Friend_ignore = "Friend.ignore";
    std::string_view Friend_agree = "Friend.agree";
    std::string_view Friend_recommend = "Friend.recommend";
    std::string_view Friend_bless = "Friend.bless";
    std::string_view Friend_blessnew = "Friend.blessnew";
    std::string_view Friend_notify = "Friend.notify";
    std::string_view Friend_fight = "Friend.fight";
    // Not a variant spelling of Friend_agree but a key of its own: a panel that needs both has to
    // list both. WorldWar has the same pair, agree and agreex.
    std::string_view Friend_agreex = "Friend.agreex";
    std::string_view Friend_online = "Friend.online";

    std::string_view Sign_getinfo = "Sign.getinfo";
    std::string_view Sign_start = "Sign.start";

    std::string_view Ladder_getinfo = "Ladder.getinfo";
    std::string_view Ladder_getrank = "Ladder.getrank";
    std::string_view Ladder_fight = "Ladder.fight";
    std::string_view Ladder_reward = "Ladder.reward";
    std::string_view Ladder_clearcd = "Ladder.clearcd";
    // The member says List, the text says Log: Ladder_getCardList stands for "Ladder.getCardLog".
    // When matching a logged message to the code, search for the text here first and then for the
    // member.
    std::string_view Ladder_getCardList = "Ladder.getCardLog";
    // The text is the beginning of "Ladder.getCardLog" just above, so the two need a comparison
    // for equality. Ladder_card is a third command, without the get.
    std::string_view Ladder_getCard = "Ladder.getCard";
    std::string_view Ladder_delEvent = "Ladder.delEvent";
    std::string_view Ladder_card = "Ladder.card";
    // The same difference as in Ladder_getCardList: the command is "Ladder.getFightLog". Making
    // the text agree with the member would change what is sent, while renaming the member affects
    // only the sources that use it.
    std::string_view Ladder_getFightList = "Ladder.getFightLog";
    std::string_view Ladder_getEventRes = "Ladder.getEventRes";

    std::string_view Arena_getinfo = "Arena.getinfo";
    std::string_view Arena_fight = "Arena.fight";
    std::string_view Arena_refresh = "Arena.refresh";
    std::string_view Arena_reward = "Arena.reward";
    std::string_view Arena_box = "Arena.box";
    std::string_view Arena_logs = "Arena.logs";
    std::string_view Arena_getrank = "Arena.getrank";
    // Arena_logs and Arena_combatlog are two commands, one ending in a plural and one not. Neither
    // text contains the other.
    std::string_view Arena_combatlog = "Arena.combatlog";
    std::string_view Arena_like = "Arena.like";
    std::string_view Arena_new = "Arena.new";
    std::string_view Arena_achievement = "Arena.achievement";
    // The suffix res is all that separates this from Arena_achievement, whose text is a prefix of
    // it. Check the end of the name when picking one from a completion list.
    std::string_view Arena_achievementres = "Arena.achievementres";
    std::string_view Arena_shop = "Arena.shop";
    std::string_view Arena_exchange = "Arena.exchange";

    // The defaults are constant expressions, so a text can be checked while compiling:
    // static_assert(CommandName{}.Quest_done == "Quest.done") holds. The members aren't const
    // themselves; only a const instance keeps a caller from assigning to them.
    std::string_view Quest_getinfo = "Quest.getinfo";
    std::string_view Quest_done = "Quest.done";

    std::string_view Magic_getinfo = "Magic.getinfo";
    std::string_view Magic_open = "Magic.open";

    std::string_view League_getinfo = "League.getinfo";
    std::string_view League_getGoddess = "League.getGoddess";
    std::string_view League_getMembers = "League.getMembers";
    std::string_view League_getLogs = "League.getLogs";
    std::string_view League_getPosList = "League.getPosList";
    std::string_view League_join = "League.join";
    std::string_view League_modify = "League.modify";
    std::string_view League_setManager = "League.setManager";
    std::string_view League_donate = "League.donate";
    std::string_view League_gift = "League.gift";
    std::string_view League_pray = "League.pray";
    std::string_view League_boss = "League.boss";
    std::string_view League_grablog = "League.grablog";
    std::string_view League_getEnterInfo = "League.getEnterInfo";
    std::string_view League_getWarInfo = "League.getWarInfo";
    std::string_view League_warClose = "League.warClose";
    std::string_view League_enterWar = "League.enterWar";
    std::string_view League_getWarMembers = "League.getWarMembers";
    std::string_view League_newWarMember = "League.newWarMember";
    std::string_view League_combatWar = "League.combatWar";
    std::string_view League_getWarRank = "League.getWarRank";
    std::string_view League_superWar = "League.superWar";
    std::string_view League_gloryUp = "League.gloryUp";
    std::string_view League_gloryDaily = "League.gloryDaily";
    std::string_view League_cityAward = "League.cityAward";
    std::string_view League_getCityInfo = "League.getCityInfo";
    // Separate from League_modify, whose text is a prefix of this one. A listener meant for both
    // has to name both.
    std::string_view League_modifyWar = "League.modifyWar";
    std::string_view League_event = "League.event";
    std::string_view League_agree = "League.agree";
    std::string_view League_inspire = "League.inspire";
    // joinwar and leavewar are written in small letters, while enterWar, combatWar and superWar in
    // the same module have a capital W. "League.joinWar" would not equal this text.
    std::string_view League_joinwar = "League.joinwar";
    std::string_view League_leavewar = "League.leavewar";
    std::string_view League_kill = "League.kill";
    // Here the capital is on Auto and not on info, unlike getEnterInfo, getWarInfo and
    // getScoreInfo in this module. The case can't be inferred from those neighbours.
    std::string_view League_getAutoinfo = "League.getAutoinfo";
    std::string_view League_startAutoWar = "League.startAutoWar";
    std::string_view League_stopAutoWar = "League.stopAutoWar";
    std::string_view League_getAutoWarReward = "League.getAutoWarReward";
    std::string_view League_addpay = "League.addpay";
    // League_grablog begins with the text of this command, so match it whole.
    std::string_view League_grab = "League.grab";
    std::string_view League_getScoreInfo = "League.getScoreInfo";
    std::string_view League_clear = "League.clear";
    std::string_view League_updateScore = "League.updateScore";
    std::string_view League_updateTop = "League.updateTop";
    std::string_view League_getWarList = "League.getWarList";
    std::string_view League_leaveScore = "League.leaveScore";
    std::string_view League_buylife = "League.buylife";
    // Has a module and a dot, so it is a different key from the bare Change at the top. It is in
    // turn a prefix of League_changeinfo.
    std::string_view League_change = "League.change";
    std::string_view League_changeinfo = "League.changeinfo";

    std::string_view Resource_new = "Resource.new";
    std::string_view Resource_fetch = "Resource.fetch";

    // The three members of this group have a small g, the texts a capital one: Actgoblin_buy
    // stands for "ActGoblin.buy". Names built from the module as the server spells it won't match
    // the members.
    std::string_view Actgoblin_getinfo = "ActGoblin.getinfo";
    std::string_view Actgoblin_buy = "ActGoblin.buy";
    std::string_view Actgoblin_refresh = "ActGoblin.refresh";

    std::string_view ActSplendid_getinfo = "ActSplendid.getinfo";
    std::string_view ActSplendid_reward = "ActSplendid.reward";

    std::string_view ActActive_getinfo = "ActActive.getinfo";
    std::string_view ActActive_reward = "ActActive.reward";
    std::string_view ActActive_box = "ActActive.box";

    std::string_view ActMeal_getinfo = "ActMeal.getinfo";
    std::string_view ActMeal_reward = "ActMeal.reward";
    std::string_view ActMeal_new = "ActMeal.new";

    std::string_view ActTarget_getinfo = "ActTarget.getinfo";
    std::string_view ActTarget_reward = "ActTarget.reward";

    // ActVip and Vip are two modules: the reward command is in this one, and the gift commands are
    // in the next. "Vip.reward" is not in the list.
    std::string_view ActVip_reward = "ActVip.reward";

    std::string_view Vip_getinfo = "Vip.getinfo";
    std::string_view Vip_gift = "Vip.gift";
    std::string_view Vip_dailyGift = "Vip.dailyGift";

    // The member has a small d, the text a capital one: Act2day_getinfo stands for
    // "Act2Day.getinfo". Act7Day further down uses the capital in both places.
    std::string_view Act2day_getinfo = "Act2Day.getinfo";
    std::string_view Act2day_reward = "Act2Day.reward";

    std::string_view ActFirstPay_getinfo = "ActFirstPay.getinfo";
    std::string_view ActFirstPay_reward = "ActFirstPay.reward";
    std::string_view ActFirstPay_buy = "ActFirstPay.buy";
    std::string_view ActFirstPay_update = "ActFirstPay.update";

    std::string_view ActGift_getinfo = "ActGift.getinfo";
    std::string_view ActGift_fetch = "ActGift.fetch";

    std::string_view ActVersion_getinfo = "ActVersion.getinfo";
    // The method in the text differs from the member: ActVersion_fetch stands for
    // "ActVersion.reward". In the group above, ActGift_fetch does stand for "ActGift.fetch", so
    // the member name alone doesn't tell which word is sent.
    std::string_view ActVersion_fetch = "ActVersion.reward";

    std::string_view Act7Day_getinfo = "Act7Day.getinfo";
    std::string_view Act7Day_reward = "Act7Day.reward";

    std::string_view ActShare_getinfo = "ActShare.getinfo";
    std::string_view ActShare_reward = "ActShare.reward";
    std::string_view ActShare_notify = "ActShare.notify";
    // The 2 makes this and ActShare_reward2 commands of their own beside the plain getinfo and
    // reward. A reply to this request comes under "ActShare.getinfo2", so a listener for
    // ActShare_getinfo is not enough.
    std::string_view ActShare_getinfo2 = "ActShare.getinfo2";
    std::string_view ActShare_reward2 = "ActShare.reward2";

    std::string_view ActRank_getinfo = "ActRank.getinfo";
    std::string_view ActRank_reward = "ActRank.reward";

    std::string_view ActMagicalGirl_getinfo = "ActMagicalGirl.getinfo";
    std::string_view ActMagicalGirl_fire = "ActMagicalGirl.fire";
    std::string_view ActMagicalGirl_pillage = "ActMagicalGirl.pillage";
    std::string_view ActMagicalGirl_exchange = "ActMagicalGirl.exchange";
    std::string_view ActMagicalGirl_buy = "ActMagicalGirl.buy";

    std::string_view ActForever_getinfo = "ActForever.getinfo";
    std::string_view ActForever_reward = "ActForever.reward";

    std::string_view ActGoldenHero_getinfo = "ActGoldenHero.getinfo";
    std::string_view ActGoldenHero_reward = "ActGoldenHero.reward";

    std::string_view Collect_getinfo = "Collect.getinfo";
    std::string_view Collect_set = "Collect.set";
    std::string_view Collect_reward = "Collect.reward";

    std::string_view Maze_getinfo = "Maze.getinfo";
    std::string_view Maze_run = "Maze.run";
    std::string_view Maze_next = "Maze.next";
    std::string_view Maze_clearcd = "Maze.clearcd";
    std::string_view Maze_search = "Maze.search";
    std::string_view Maze_change = "Maze.change";
    std::string_view Maze_show = "Maze.show";
    // A prefix of Maze_clearcd, and the two stand close together in a completion list. Both
    // compile wherever a command is expected, so a mix-up shows only at run time.
    std::string_view Maze_clear = "Maze.clear";

    std::string_view ActLevelGift_getinfo = "ActLevelGift.getinfo";
    std::string_view ActLevelGift_reward = "ActLevelGift.reward";

    std::string_view ActManyGold_getinfo = "ActManyGold.getinfo";
    std::string_view ActManyGold_reward = "ActManyGold.reward";

    std::string_view ActTimeLimit_getinfo = "ActTimeLimit.getinfo";
    std::string_view ActTimeLimit_reward = "ActTimeLimit.reward";

    std::string_view ActBeta_getinfo = "ActBeta.getinfo";

    std::string_view ActCountdown_getinfo = "ActCountdown.getinfo";
    std::string_view ActCountdown_reward = "ActCountdown.reward";

    // The digit is at the end of this module's name and in the middle of Act7Day's. Both have
    // getinfo and reward, but buy exists only here.
    std::string_view ActCrazy7_getinfo = "ActCrazy7.getinfo";
    std::string_view ActCrazy7_reward = "ActCrazy7.reward";
    std::string_view ActCrazy7_buy = "ActCrazy7.buy";

    std::string_view Guide_getinfo = "Guide.getinfo";

    std::string_view ActNeko_getinfo = "ActNeko.getinfo";
    std::string_view ActNeko_knock = "ActNeko.knock";

    // This module says info where its neighbours say getinfo. Code that forms the first request as
    // the module plus ".getinfo" would produce "ActCatchup.getinfo", which is not in the list.
    std::string_view ActCatchup_info = "ActCatchup.info";
    std::string_view ActCatchup_do = "ActCatchup.do";

    std::string_view ActPayOnce_getinfo = "ActPayOnce.getinfo";
    std::string_view ActPayOnce_reward = "ActPayOnce.reward";
    std::string_view ActPayOnce_notify = "ActPayOnce.notify";

    // ActPayOnce and ActPayMore have the same three methods. A panel copied from one to the other
    // needs every member changed; one left behind still compiles and uses the other module's
    // command.
    std::string_view ActPayMore_getinfo = "ActPayMore.getinfo";
    std::string_view ActPayMore_reward = "ActPayMore.reward";
    std::string_view ActPayMore_notify = "ActPayMore.notify";

    std::string_view ActMall_getinfo = "ActMall.getinfo";
    std::string_view ActMall_exchange = "ActMall.exchange";

    std::string_view ActHeroBank_getinfo = "ActHeroBank.getinfo";
    std::string_view ActHeroBank_reward = "ActHeroBank.reward";
    std::string_view ActHeroBank_notify = "ActHeroBank.notify";

    // ActMallSpecial repeats the two methods of ActMall. The dot after the module keeps them apart
    // in a prefix test: "ActMall." doesn't match "ActMallSpecial.exchange", but "ActMall" does.
    std::string_view ActMallSpecial_getinfo = "ActMallSpecial.getinfo";
    std::string_view ActMallSpecial_exchange = "ActMallSpecial.exchange";

    std::string_view Union_getlist = "Union.getlist";
    std::string_view Union_getinfo = "Union.getinfo";
    std::string_view Union_create = "Union.create";
    std::string_view Union_apply = "Union.apply";
    std::string_view Union_check = "Union.check";
    std::string_view Union_kick = "Union.kick";
    std::string_view Union_position = "Union.position";
    std::string_view Union_quit = "Union.quit";
    std::string_view Union_getInviteList = "Union.getInviteList";
    std::string_view Union_accept = "Union.accept";
    std::string_view Union_reject = "Union.reject";
    std::string_view Union_modify = "Union.modify";
    std::string_view Union_invite = "Union.invite";
    std::string_view Union_getMemberList = "Union.getMemberList";
    std::string_view Union_notify = "Union.notify";
    std::string_view Union_beinvite = "Union.beinvite";
    std::string_view Union_pass = "Union.pass";
    std::string_view Union_posamount = "Union.posamount";
    std::string_view Union_getApplyList = "Union.getApplyList";
    std::string_view Union_getRankList = "Union.getRankList";
    std::string_view Union_like = "Union.like";
    std::string_view Union_home = "Union.home";
    std::string_view Union_refresh = "Union.refresh";
    std::string_view Union_exchange = "Union.exchange";
    std::string_view Union_donate = "Union.donate";
    std::string_view Union_view = "Union.view";
    std::string_view Union_marriage = "Union.marriage";
    std::string_view Union_marry = "Union.marry";
    std::string_view Union_match = "Union.match";
    std::string_view Union_cancel = "Union.cancel";
    std::string_view Union_propose = "Union.propose";
    std::string_view Union_buyring = "Union.buyring";
    // Starts with the text of Union_marry. Union_marriage does not, as it parts from marry at the
    // fifth letter, so a prefix test for "Union.marry" accepts this command and Union_marry but
    // leaves out marriage.
    std::string_view Union_marrynotify = "Union.marrynotify";

    std::string_view UnionRace_getinfo = "UnionRace.getinfo";
    std::string_view UnionRace_getlist = "UnionRace.getlist";
    std::string_view UnionRace_auto = "UnionRace.auto";
    std::string_view UnionRace_save = "UnionRace.save";
    std::string_view UnionRace_agree = "UnionRace.agree";
    std::string_view UnionRace_getrewardlist = "UnionRace.getrewardlist";
    std::string_view UnionRace_reward = "UnionRace.reward";
    std::string_view UnionRace_notify = "UnionRace.notify";

    std::string_view UnionWar_getinfo = "UnionWar.getinfo";
    std::string_view UnionWar_agree = "UnionWar.agree";
    std::string_view UnionWar_relation = "UnionWar.relation";
    std::string_view UnionWar_select = "UnionWar.select";
    std::string_view UnionWar_enter = "UnionWar.enter";
    // enterland and leaveland exist beside enter and leave, whose texts are prefixes of them. A
    // handler that tests only for the start "UnionWar.enter" would run for both kinds of entry.
    std::string_view UnionWar_enterland = "UnionWar.enterland";
    std::string_view UnionWar_leaveland = "UnionWar.leaveland";
    std::string_view UnionWar_speed = "UnionWar.speed";
    std::string_view UnionWar_buyspeed = "UnionWar.buyspeed";
    std::string_view UnionWar_usecard = "UnionWar.usecard";
    // The text is "UnionWar.refreshCard", while the member is spelled refresCard. A search for the
    // method as it appears in a message finds this line, and the member name found here then leads
    // to its users.
    std::string_view UnionWar_refresCard = "UnionWar.refreshCard";
    std::string_view UnionWar_cardinfo = "UnionWar.cardinfo";
    std::string_view UnionWar_occupy = "UnionWar.occupy";
    std::string_view UnionWar_fire = "UnionWar.fire";
    std::string_view UnionWar_clearcd = "UnionWar.clearcd";
    std::string_view UnionWar_roleranks = "UnionWar.roleranks";
    std::string_view UnionWar_unionranks = "UnionWar.unionranks";
    std::string_view UnionWar_warlist = "UnionWar.warlist";
    std::string_view UnionWar_ahead = "UnionWar.ahead";
    std::string_view UnionWar_reward = "UnionWar.reward";
    std::string_view UnionWar_card = "UnionWar.card";
    std::string_view UnionWar_kill = "UnionWar.kill";
    std::string_view UnionWar_leave = "UnionWar.leave";
    std::string_view UnionWar_balance = "UnionWar.balance";
    std::string_view UnionWar_start = "UnionWar.start";
    std::string_view UnionWar_close = "UnionWar.close";
    std::string_view UnionWar_syncdouble = "UnionWar.syncdouble";
    // A prefix of UnionWar_syncdouble just above. They are two keys, and testing for the longer
    // one first matters wherever a chain of starts_with checks is used.
    std::string_view UnionWar_sync = "UnionWar.sync";
    std::string_view UnionWar_cardlog = "UnionWar.cardlog";
    std::string_view UnionWar_push = "UnionWar.push";
    std::string_view UnionWar_notify = "UnionWar.notify";

    std::string_view ActSpecial_getinfo = "ActSpecial.getinfo";
    std::string_view ActSpecial_buy = "ActSpecial.buy";

    // The module has a capital R, while the Chat methods write redpacket in small letters. A
    // case-sensitive search for either form misses the other.
    std::string_view ActRedpacket_getinfo = "ActRedpacket.getinfo";
    std::string_view ActRedpacket_reward = "ActRedpacket.reward";
    std::string_view ActRedpacket_notify = "ActRedpacket.notify";

    std::string_view LuckCard_getinfo = "LuckCard.getinfo";
    std::string_view LuckCard_wish = "LuckCard.wish";
    std::string_view LuckCard_shop = "LuckCard.shop";
    std::string_view LuckCard_search = "LuckCard.search";
    std::string_view LuckCard_notify = "LuckCard.notify";
    std::string_view LuckCard_start = "LuckCard.start";

    std::string_view ActCollectCard_getinfo = "ActCollectCard.getinfo";
    std::string_view ActCollectCard_card = "ActCollectCard.card";
    std::string_view ActCollectCard_gift = "ActCollectCard.gift";
    std::string_view ActCollectCard_dailyGift = "ActCollectCard.dailyGift";
    std::string_view ActCollectCard_avatar = "ActCollectCard.avatar";

    std::string_view ActUpdate_getinfo = "ActUpdate.getinfo";
    std::string_view ActUpdate_reward = "ActUpdate.reward";

    // Res is written with a capital in dailyRes and counterRes but small in giftres, and prayinfo
    // has a small i. ActFestival_gift and ActFestival_pray are prefixes of giftres and prayinfo,
    // so these need whole comparisons too.
    std::string_view ActFestival_getinfo = "ActFestival.getinfo";
    std::string_view ActFestival_calendar = "ActFestival.calendar";
    std::string_view ActFestival_dailyRes = "ActFestival.dailyRes";
    std::string_view ActFestival_counterRes = "ActFestival.counterRes";
    std::string_view ActFestival_gift = "ActFestival.gift";
    std::string_view ActFestival_giftres = "ActFestival.giftres";
    std::string_view ActFestival_shop = "ActFestival.shop";
    std::string_view ActFestival_exchange = "ActFestival.exchange";
    std::string_view ActFestival_prayinfo = "ActFestival.prayinfo";
    std::string_view ActFestival_pray = "ActFestival.pray";

    // This group alone holds 119 views, 1904 bytes at the usual 16 bytes each on 64-bit platforms.
    // Pass the single view, or the struct by reference, rather than copying the whole struct into
    // a lambda or a panel.
    std::string_view WorldWar_getinfo = "WorldWar.getinfo";
    std::string_view WorldWar_getMarkList = "WorldWar.getMarkList";
    std::string_view WorldWar_move = "WorldWar.move";
    std::string_view WorldWar_load = "WorldWar.load";
    std::string_view WorldWar_attack = "WorldWar.attack";
    std::string_view WorldWar_occupied = "WorldWar.occupied";
    std::string_view WorldWar_giveup = "WorldWar.giveup";
    std::string_view WorldWar_mark = "WorldWar.mark";
    std::string_view WorldWar_path = "WorldWar.path";
    // path, pathInfo and pathcls are three commands, and the first is a prefix of the others.
    std::string_view WorldWar_pathInfo = "WorldWar.pathInfo";
    std::string_view WorldWar_tile = "WorldWar.tile";
    std::string_view WorldWar_spy = "WorldWar.spy";
    std::string_view WorldWar_fortressInfo = "WorldWar.fortressInfo";
    std::string_view WorldWar_fortress = "WorldWar.fortress";
    std::string_view WorldWar_upfortress = "WorldWar.upfortress";
    // One of a family of close names: fortress, fortressInfo, fortressx, upfortress, speedFortress
    // and getFortressList. The capital F appears only where the word follows speed or get, so
    // "WorldWar.upFortress" would match nothing here.
    std::string_view WorldWar_fortressx = "WorldWar.fortressx";
    std::string_view WorldWar_back = "WorldWar.back";
    std::string_view WorldWar_speedFortress = "WorldWar.speedFortress";
    std::string_view WorldWar_evaluate = "WorldWar.evaluate";
    std::string_view WorldWar_getGrowRes = "WorldWar.getGrowRes";
    std::string_view WorldWar_recruit = "WorldWar.recruit";
    std::string_view WorldWar_pathcls = "WorldWar.pathcls";
    std::string_view WorldWar_hold = "WorldWar.hold";
    std::string_view WorldWar_idle = "WorldWar.idle";
    std::string_view WorldWar_cure = "WorldWar.cure";
    std::string_view WorldWar_vacation = "WorldWar.vacation";
    std::string_view WorldWar_shield = "WorldWar.shield";
    std::string_view WorldWar_dismiss = "WorldWar.dismiss";
    std::string_view WorldWar_finish = "WorldWar.finish";
    std::string_view WorldWar_enter = "WorldWar.enter";
    std::string_view WorldWar_notify = "WorldWar.notify";
    std::string_view WorldWar_fight = "WorldWar.fight";
    std::string_view WorldWar_migrate = "WorldWar.migrate";
    std::string_view WorldWar_attackCity = "WorldWar.attackCity";
    std::string_view WorldWar_migrateInfo = "WorldWar.migrateInfo";
    std::string_view WorldWar_troop = "WorldWar.troop";
    std::string_view WorldWar_sethero = "WorldWar.sethero";
    std::string_view WorldWar_conscript = "WorldWar.conscript";
    std::string_view WorldWar_conscriptinfo = "WorldWar.conscriptinfo";
    // conscript, conscriptinfo and conscriptdone are separate keys, all in small letters. A panel
    // that follows more than one of them needs an entry for each in its list of replies.
    std::string_view WorldWar_conscriptdone = "WorldWar.conscriptdone";
    std::string_view WorldWar_retreat = "WorldWar.retreat";
    std::string_view WorldWar_warlist = "WorldWar.warlist";
    std::string_view WorldWar_speed = "WorldWar.speed";
    std::string_view WorldWar_cancel = "WorldWar.cancel";
    std::string_view WorldWar_tech = "WorldWar.tech";
    std::string_view WorldWar_upgradeTech = "WorldWar.upgradeTech";
    std::string_view WorldWar_speedTech = "WorldWar.speedTech";
    // Here tech comes first and in small letters, whereas upgradeTech and speedTech put it last
    // with a capital. WorldWar_tech is a prefix of this text but not of those two.
    std::string_view WorldWar_techdone = "WorldWar.techdone";
    std::string_view WorldWar_buyLicense = "WorldWar.buyLicense";
    std::string_view WorldWar_alliance = "WorldWar.alliance";
    std::string_view WorldWar_createAlliance = "WorldWar.createAlliance";
    std::string_view WorldWar_getAllianceList = "WorldWar.getAllianceList";
    std::string_view WorldWar_apply = "WorldWar.apply";
    // apply, apply2 and, much further down, applyx are three commands that begin alike. They are
    // not next to each other in the list, so look for all of them before changing how one is
    // handled.
    std::string_view WorldWar_apply2 = "WorldWar.apply2";
    std::string_view WorldWar_getApplyList = "WorldWar.getApplyList";
    std::string_view WorldWar_getAllianceCity = "WorldWar.getAllianceCity";
    std::string_view WorldWar_agree = "WorldWar.agree";
    std::string_view WorldWar_reject = "WorldWar.reject";
    std::string_view WorldWar_modifyNotice = "WorldWar.modifyNotice";
    std::string_view WorldWar_op = "WorldWar.op";
    std::string_view WorldWar_getMemberList = "WorldWar.getMemberList";
    std::string_view WorldWar_sendMsg = "WorldWar.sendMsg";
    // The m is small here but a capital in getMsgReply, readMsg, sendMsg and fetchMsgRes.
    // "WorldWar.getMsgList" would be a different text, so don't adapt it to its neighbours.
    std::string_view WorldWar_getmsgList = "WorldWar.getmsgList";
    std::string_view WorldWar_getMsgReply = "WorldWar.getMsgReply";
    std::string_view WorldWar_readMsg = "WorldWar.readMsg";
    std::string_view WorldWar_fetchMsgRes = "WorldWar.fetchMsgRes";
    std::string_view WorldWar_msg = "WorldWar.msg";
    std::string_view WorldWar_getContactList = "WorldWar.getContactList";
    // Blacklist is one word with a small l, whereas getContactList has a capital L. The setters
    // are shorter, setContact and setBlack, so a getter's name can't be turned into its setter's
    // by changing get to set.
    std::string_view WorldWar_getBlacklist = "WorldWar.getBlacklist";
    std::string_view WorldWar_income = "WorldWar.income";
    std::string_view WorldWar_fieldnotify = "WorldWar.fieldnotify";
    std::string_view WorldWar_update = "WorldWar.update";
    std::string_view WorldWar_state = "WorldWar.state";
    std::string_view WorldWar_building = "WorldWar.building";
    std::string_view WorldWar_exchange = "WorldWar.exchange";
    std::string_view WorldWar_getNewsInfo = "WorldWar.getNewsInfo";
    // One letter s separates this from WorldWar_getNewsInfo, and both compile in any place that
    // takes a command. Compare the whole name when reading a use of either.
    std::string_view WorldWar_getNewInfo = "WorldWar.getNewInfo";
    std::string_view WorldWar_getNewAward = "WorldWar.getNewAward";
    std::string_view WorldWar_putnew = "WorldWar.putnew";
    std::string_view WorldWar_chat = "WorldWar.chat";
    std::string_view WorldWar_getChatList = "WorldWar.getChatList";
    // chat, chatmsg and the earlier msg are three keys. A prefix test for "WorldWar.chat" accepts
    // this one as well, and a suffix test for "msg" accepts this one and WorldWar_msg.
    std::string_view WorldWar_chatmsg = "WorldWar.chatmsg";
    std::string_view WorldWar_setContact = "WorldWar.setContact";
    std::string_view WorldWar_setBlack = "WorldWar.setBlack";
    std::string_view WorldWar_workshop = "WorldWar.workshop";
    std::string_view WorldWar_makeRune = "WorldWar.makeRune";
    std::string_view WorldWar_speedRune = "WorldWar.speedRune";
    std::string_view WorldWar_pickRune = "WorldWar.pickRune";
    std::string_view WorldWar_getRuneList = "WorldWar.getRuneList";
    std::string_view WorldWar_setRune = "WorldWar.setRune";
    std::string_view WorldWar_upgradeRune = "WorldWar.upgradeRune";
    std::string_view WorldWar_enchantRune = "WorldWar.enchantRune";
    std::string_view WorldWar_recastRune = "WorldWar.recastRune";
    std::string_view WorldWar_resolveRune = "WorldWar.resolveRune";
    std::string_view WorldWar_getHeroRune = "WorldWar.getHeroRune";
    // resolveRes and resolveRune are separate commands that share their first nine letters, so a
    // completion list offers them together.
    std::string_view WorldWar_resolveRes = "WorldWar.resolveRes";
    std::string_view WorldWar_home = "WorldWar.home";
    std::string_view WorldWar_save = "WorldWar.save";
    std::string_view WorldWar_field = "WorldWar.field";
    std::string_view WorldWar_getFortressList = "WorldWar.getFortressList";
    std::string_view WorldWar_getReportList = "WorldWar.getReportList";
    std::string_view WorldWar_getReportInfo = "WorldWar.getReportInfo";
    std::string_view WorldWar_shareReport = "WorldWar.shareReport";
    std::string_view WorldWar_viewReport = "WorldWar.viewReport";
    std::string_view WorldWar_replyCombat = "WorldWar.replyCombat";
    std::string_view WorldWar_report = "WorldWar.report";
    std::string_view WorldWar_playerRank = "WorldWar.playerRank";
    std::string_view WorldWar_allianceRank = "WorldWar.allianceRank";
    std::string_view WorldWar_getTargetList = "WorldWar.getTargetList";
    std::string_view WorldWar_fetchTargetRes = "WorldWar.fetchTargetRes";
    std::string_view WorldWar_exitAlliance = "WorldWar.exitAlliance";
    std::string_view WorldWar_role = "WorldWar.role";
    std::string_view WorldWar_achievement = "WorldWar.achievement";
    std::string_view WorldWar_applyx = "WorldWar.applyx";
    std::string_view WorldWar_tips = "WorldWar.tips";
    std::string_view WorldWar_agreex = "WorldWar.agreex";
    std::string_view WorldWar_loginReward = "WorldWar.loginReward";
    std::string_view WorldWar_cityRankEvent = "WorldWar.cityRankEvent";
    std::string_view WorldWar_getFInfo = "WorldWar.getFInfo";

    std::string_view KingWar_getinfo = "KingWar.getinfo";
    std::string_view KingWar_getAreaInfo = "KingWar.getAreaInfo";
    std::string_view KingWar_getLandInfo = "KingWar.getLandInfo";
    std::string_view KingWar_apply = "KingWar.apply";
    std::string_view KingWar_getRaceInfo = "KingWar.getRaceInfo";
    std::string_view KingWar_getEmperorRaceInfo = "KingWar.getEmperorRaceInfo";
    std::string_view KingWar_card = "KingWar.card";
    std::string_view KingWar_event = "KingWar.event";
    std::string_view KingWar_delEvent = "KingWar.delEvent";
    std::string_view KingWar_emperorLogs = "KingWar.emperorLogs";
    std::string_view KingWar_exchange = "KingWar.exchange";
    std::string_view KingWar_dailyGift = "KingWar.dailyGift";
    std::string_view KingWar_luckCardGift = "KingWar.luckCardGift";
    std::string_view KingWar_goldExchange = "KingWar.goldExchange";
    std::string_view KingWar_gift = "KingWar.gift";
    std::string_view KingWar_getLandRes = "KingWar.getLandRes";
    std::string_view KingWar_agree = "KingWar.agree";
    std::string_view KingWar_fetchEventRes = "KingWar.fetchEventRes";
    std::string_view KingWar_areaRank = "KingWar.areaRank";
    std::string_view KingWar_emperorRank = "KingWar.emperorRank";
    // Area and Emperor each have a fetch and a get form: fetchAreaRes and getAreaRes,
    // fetchEmperorRes and getEmperorRes. Land has only getLandRes and Event only fetchEventRes, so
    // swapping the verb doesn't always give a command from this list.
    std::string_view KingWar_fetchAreaRes = "KingWar.fetchAreaRes";
    std::string_view KingWar_fetchEmperorRes = "KingWar.fetchEmperorRes";
    std::string_view KingWar_roleRank = "KingWar.roleRank";
    std::string_view KingWar_details = "KingWar.details";
    std::string_view KingWar_getAreaRes = "KingWar.getAreaRes";
    std::string_view KingWar_getEmperorRes = "KingWar.getEmperorRes";

    std::string_view ActVote_getinfo = "ActVote.getinfo";
    std::string_view ActVote_vote = "ActVote.vote";

    std::string_view ActGoldSign_getinfo = "ActGoldSign.getinfo";
    std::string_view ActGoldSign_sign = "ActGoldSign.sign";
    // prosign and progift end in the full words sign and gift, which are commands here too.
    // ends_with("gift") accepts both gift and progift; with the dot, ends_with(".gift") tells them
    // apart.
    std::string_view ActGoldSign_prosign = "ActGoldSign.prosign";
    std::string_view ActGoldSign_progift = "ActGoldSign.progift";
    std::string_view ActGoldSign_gift = "ActGoldSign.gift";
    std::string_view ActGoldSign_recharge = "ActGoldSign.recharge";
    std::string_view ActGoldSign_wish = "ActGoldSign.wish";
    std::string_view ActGoldSign_notify = "ActGoldSign.notify";
    std::string_view ActGoldSign_shop = "ActGoldSign.shop";
    std::string_view ActGoldSign_exchange = "ActGoldSign.exchange";

    std::string_view ActHeroLimit_getinfo = "ActHeroLimit.getinfo";
    std::string_view ActHeroLimit_search = "ActHeroLimit.search";

    // This module has no plain getinfo; its information requests are getDayInfo and
    // getExchangeInfo. Code that assumes a getinfo in every module finds no member for it here.
    std::string_view ActAnniversary_getDayInfo = "ActAnniversary.getDayInfo";
    std::string_view ActAnniversary_getExchangeInfo = "ActAnniversary.getExchangeInfo";
    std::string_view ActAnniversary_reward = "ActAnniversary.reward";
    std::string_view ActAnniversary_exchange = "ActAnniversary.exchange";
    std::string_view ActAnniversary_redTip = "ActAnniversary.redTip";

    // The member has a capital E, the text a small e: "Test.echo". In Test_Combat the capital is
    // in the text as well, so the case of the member is no guide in this group.
    std::string_view Test_Echo = "Test.echo";
    std::string_view Test_Combat = "Test.Combat";
    std::string_view Test_msg = "Test.msg";

    std::string_view K5Pay_order = "K5Pay.order";
};
