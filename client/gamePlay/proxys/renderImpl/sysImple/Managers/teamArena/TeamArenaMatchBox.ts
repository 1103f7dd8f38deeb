import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { ListCell, partsOf } from "../Others/ListCell";
import { personOf, showPortrait } from "./people";

/** Somebody of one of the teams that will meet. */
export interface MatchMember {
  member: netData.stTeamRaceMember;
  /** His place in the team, from 0. */
  idx: number;
  left: boolean;
  /** The member doesn't tell how strong he is. */
  hide: boolean;
}

interface Parts {
  boxMember: Container;
  labName: Label;
  labPoint: Label;
  labCP: Label;
}

interface Portrait {
  imgHead: IconApe;
  imgBorder: IconApe;
  labLev: Label;
}

const SECRET = "?????";
/** Where the members of both teams stand, so that those in the middle are a step nearer to each other. */
const places = { left: { middle: 20, others: 50 }, right: { middle: 30, others: 0 } };
const MIDDLE = 1;

/** A member of a team that was matched. */
export class TeamArenaMatchBox extends ListCell<MatchMember, Parts> {
  protected override render({ member, idx, left, hide }: MatchMember): void {
    const { boxMember, labName, labPoint, labCP } = this.parts;
    const { middle, others } = left ? places.left : places.right;
    this.x = idx === MIDDLE ? middle : others;
    const person = personOf(member);
    if (!person) return;
    const { imgHead, imgBorder, labLev } = partsOf<Portrait>(boxMember);
    showPortrait(imgHead, imgBorder, person);
    labLev.text = person.level;
    labName.text = person.name;
    labPoint.text = `积分:${hide ? SECRET : person.points}`;
    labCP.text = `战力:${hide ? SECRET : person.power}`;
  }
}
