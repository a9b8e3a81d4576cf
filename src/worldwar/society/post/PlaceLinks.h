// Places of the map in what somebody wrote: "(412, 87)" is a link, and a tap on it leads to that tile.
//
//   Field<Label> contentTxt{this, "contentTxt"};
//   Field<PlaceLinks> places{this, "contentTxt"};      // on the same node
//   contentTxt->set(withPlaces(plain(mail.text)));
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "worldwar/society/talk/WorldLink.h"

std::string withPlaces(std::string_view text); // with markup, which it keeps

class PlaceLinks : public Touch {
public:
    PlaceLinks() { sound = "click"; }
    bool taps() const override { return bool(link()); } // beside the links it is for what lies around
    void onTap() override;

private:
    WorldLink link() const; // under the finger
};
