/*
 * Fills one row of the ranking from a RankedMember that TeamArenaRankPanel has built. The place
 * decides between medal and number, while the helpers in people turn the message's record into a
 * person, be it a player or a robot.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { showBasePicture } from "../grid/basePicture";
import { ListCell } from "../Others/ListCell";
import { personOf, showPortrait, showTier, tellPoints } from "./people";
import type { RankedMember } from "./TeamArenaRankPanel";

interface Parts {
  imgRank: Picture;
  labRank: Label;
  imgHead: IconApe;
  imgBorder: IconApe;
  labName: Label;
  labCP: Label;
  imgPointIcon: Picture;
  labPoint: Label;
}

const medals = ["1st.png", "2nd.png", "3rd.png"];

/** A place of the ranking. */
export class TeamArenaRankBox extends ListCell<RankedMember, Parts> {
  protected override render({ member, idx }: RankedMember): void {
    const { imgRank, labRank, imgHead, imgBorder, labName, labCP, imgPointIcon, labPoint } = this.parts;
    // Places count from 1 and the array from 0: place 3 takes medals[2], while place 4 finds
    // nothing and is written as a number.
    const medal = medals[idx - 1];
    showBasePicture(imgRank, medal ?? "");
    labRank.text = medal ? "" : idx;
    const person = personOf(member);
    if (!person) return;
    showPortrait(imgHead, imgBorder, person);
    labName.text = person.name;
    labCP.text = `战力：${person.power}`;
    labPoint.text = tellPoints(person);
    showTier(imgPointIcon, person.points);
  }
}
