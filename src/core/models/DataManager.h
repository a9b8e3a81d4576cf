// Everything that the server told about the player: one model for each feature, made when it is first asked for.
//
//   Data->of<MallData>().getBuyCount(id)   any of them: a class in the feature's …Data.h
//   auto& war = Data->of<KingWarData>();   for whoever needs it more than once
//   Data->role->level                      the four that everybody reads have names
//
// All of it is thrown away whenever the login scene starts, so nothing of one login survives into the next. A model for
// which several folders ask has its constructor and destructor in its .cpp, else each of them compiles both.
#pragma once
#include "core/panels/SceneSingleton.h"
#include <typeinfo>

class BagData;
class EquipData;
class HeroData;
class RoleData;

class DataManager : public SceneSingleton<DataManager> {
public:
    DataManager();
    RoleData* role = nullptr;
    BagData* bag = nullptr;
    HeroData* hero = nullptr;
    EquipData* equip = nullptr;

    template <class Model> Model& of() {
        auto& model = models_[&typeid(Model)];
        if (!model) model = std::make_shared<Model>();
        return *static_cast<Model*>(model.get());
    }
    // Whoever asks for them next finds them empty. Not for those that have names.
    template <class... Models> void forget() { (keep(std::exchange(models_[&typeid(Models)], nullptr)), ...); }

    bool checkDiamondsTip(std::string_view kind) const; // the player need not confirm this kind of spending again
    void addDiamondsTip(std::string_view kind);

    std::function<int(std::string_view name)> setting; // of the design tables, once they are there

    void clearAllData();
    void onCreate() override { clearAllData(); }

private:
    void keep(std::shared_ptr<void> model) { process().keep(std::move(model)); } // a reply may just be filling it
    std::map<const std::type_info*, std::shared_ptr<void>> models_;
    std::vector<std::string> diamondsTips_;
};
