// Turns places in players' texts into links: a tap on "(412, 87)" opens the map at that tile.
//
//   Field<Label> contentTxt{this, "contentTxt"};
//   Field<PlaceLinks> places{this, "contentTxt"};      // on the same node
//   contentTxt->set(withPlaces(plain(mail.text)));
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "worldwar/society/talk/WorldLink.h"

std::string withPlaces(std::string_view text); // text: may contain markup, which stays

class PlaceLinks : public Touch {
public:
    PlaceLinks() { sound = "click"; }
    bool taps() const override { return bool(link()); } // taps beside a link go to the area around
    void onTap() override;

private:
    WorldLink link() const; // the link under the finger
};
