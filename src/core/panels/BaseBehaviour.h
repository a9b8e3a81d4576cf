// The base of every panel, row and scene: through it they reach the client's services by name.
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

// One object of the running process, reached without being passed around. Each class says in its own source how
// it is found; include its header to use it. Reads as empty while there is none.
template <class T> struct Service {
    T* get() const;
    T* operator->() const { return get(); }
    T& operator*() const { return *get(); }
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

// The names themselves, also for models and static helpers.
struct Services {
    static constexpr Service<IndexMain> main{};                       // the hub, once the player is in the game
    static constexpr Service<ResourceManager> Res{};                  // design data and art
    static constexpr Service<DataManager> Data{};                     // what the server told of the player
    static constexpr Service<CacheData> Cache{};                      // the design tables
    static constexpr Service<GameManager> Manager{};                  // texts, settings, sign-in
    static constexpr Service<GameSocket> Socket{};                    // empty until the start-up is over
    static constexpr Service<DialogManager> Dialog{};                 // a question
    static constexpr Service<DiamondsDialogManager> DiamondsDialog{}; // a question about spending
    static constexpr Service<TipsManager> Tip{};                      // a toast
    static constexpr CommandName CMD{};
};

class BaseBehaviour : public Component, public Services {
public:
    static void ConnectSocket(Handler<bool> successBack);             // to the chosen server; tells once whether it did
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
