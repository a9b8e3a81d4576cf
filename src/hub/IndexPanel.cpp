#include "hub/IndexPanel.h"
#include "core/DataManager.h"
#include "core/RoleData.h"

void IndexPanel::onEnable() { nameTxt->set(plain(Data->role->role_name.get())); }
