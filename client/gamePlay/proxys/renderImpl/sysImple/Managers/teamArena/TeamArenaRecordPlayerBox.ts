import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { showStamp } from "../arena/showStamp";
import { FeatureTool } from "../feature/FeatureTool";
import { ListCell } from "../Others/ListCell";
import { type Person, robotPerson, showPortrait } from "./people";

type Member = netData.stTeamRaceRecordSingleMember;

interface Parts {
  head1: IconApe;
  border1: IconApe;
  /** How his battle has ended. */
  res1: Picture;
  lev1: Label;
}

/** What is told of somebody in a fight that is over. */
export function fighterOf(member: Member): Pick<Person, "name" | "level" | "icon" | "frame" | "power"> | undefined {
  const { onlyId, szname, lev, headId, headFrameId, scoreVal } = member;
  if (onlyId < 0) return robotPerson(onlyId);
  return { name: szname, level: lev, icon: FeatureTool.getIcon(headId), frame: headFrameId, power: scoreVal };
}

/** A member of one of the teams of a fight that is over. */
export class TeamArenaRecordPlayerBox extends ListCell<Member, Parts> {
  protected override showData(member: Member | undefined): void {
    this.visible = member !== undefined;
    super.showData(member);
  }

  protected override render(member: Member): void {
    const { head1, border1, res1, lev1 } = this.parts;
    showStamp(res1, member.bWin);
    const fighter = fighterOf(member);
    if (!fighter) return;
    showPortrait(head1, border1, fighter);
    lev1.text = fighter.level;
  }
}
