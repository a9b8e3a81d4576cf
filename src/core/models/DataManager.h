// Everything that the server told the client about the player: one model for each feature, made when it is first asked
// for.
//
//   Data->of<MallData>().getBuyCount(id)   any model: its class is in the feature's …Data.h
//   auto& war = Data->of<KingWarData>();   for code that needs a model more than once
//   Data->role->level                      the four models that are used everywhere have names
//
// All models are thrown away whenever the login scene starts, so nothing of one login survives into the next. A model
// that several folders use should have its constructor and destructor in its .cpp; otherwise each of them compiles
// both.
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
    // Throws these models away; the next of() makes empty ones. Not for the four models with names.
    template <class... Models> void forget() { (keep(std::exchange(models_[&typeid(Models)], nullptr)), ...); }

    bool checkDiamondsTip(std::string_view kind) const; // the player ticked "don't ask again" for this spending
    void addDiamondsTip(std::string_view kind);

    std::function<int(std::string_view name)> setting; // a setting in the design data; 0 until that is loaded

    void clearAllData();
    void onCreate() override { clearAllData(); }

private:
    void keep(std::shared_ptr<void> model) { process().keep(std::move(model)); } // a reply may be filling it
    std::map<const std::type_info*, std::shared_ptr<void>> models_;
    std::vector<std::string> diamondsTips_;
};
