// The base of every panel, row and scene. It gives them the client's services by name.
#pragma once
#include "core/session/CommandName.h"
#include "core/tools/Texts.h"
#include "engine/tree/Fields.h"
#include "engine/widgets/Widgets.h"
#include <ctime>

class CacheData;
class DataManager;
class DialogManager;
class DiamondsDialogManager;
class GameManager;
class GameSocket;
class IndexMain;
class ResourceManager;
class TipsManager;

// One object of the running process, reached without being passed around. Include the header of its class to use it.
// False while the object doesn't exist.
template <class T> struct Service {
    T* get() const;
    T* operator->() const { return there(get()); }
    T& operator*() const { return *there(get()); }
    explicit operator bool() const { return get(); }
};
template <> CacheData* Service<CacheData>::get() const;
template <> DataManager* Service<DataManager>::get() const;
template <> DialogManager* Service<DialogManager>::get() const;
template <> DiamondsDialogManager* Service<DiamondsDialogManager>::get() const;
template <> GameManager* Service<GameManager>::get() const;
template <> GameSocket* Service<GameSocket>::get() const;
template <> IndexMain* Service<IndexMain>::get() const;
template <> ResourceManager* Service<ResourceManager>::get() const;
template <> TipsManager* Service<TipsManager>::get() const;

// The names of the services. Models and static helpers use them too.
struct Services {
    static constexpr Service<IndexMain> main{};                       // the hub, once the player is in the game
    static constexpr Service<ResourceManager> Res{};                  // design data and art
    static constexpr Service<DataManager> Data{};                     // all that the server has told about the player
    static constexpr Service<CacheData> Cache{};                      // the design tables
    static constexpr Service<GameManager> Manager{};                  // texts, settings, sign-in
    static constexpr Service<GameSocket> Socket{};                    // empty until the start-up is over
    static constexpr Service<DialogManager> Dialog{};                 // asks the player a question
    static constexpr Service<DiamondsDialogManager> DiamondsDialog{}; // asks before diamonds are spent
    static constexpr Service<TipsManager> Tip{};                      // shows a toast
    static constexpr CommandName CMD{};
};

class BaseBehaviour : public Component, public Services {
public:
    static void ConnectSocket(Handler<bool> successBack);             // to the chosen server; reports the result once
    static void NotificationMessage(const std::string&, int, bool) {} // notices of the device: none
    static void NotificationMessage(const std::string&, const std::tm&, bool) {}
    static void CleanNotification() {}

    // null: there is none
    template <class T> static T* getChildComponentByName(Node* object, std::string_view childName) {
        Node* child = childOf(object, childName);
        return child ? child->get<T>() : nullptr;
    }

private:
    static Node* childOf(Node* object, std::string_view name);
};
