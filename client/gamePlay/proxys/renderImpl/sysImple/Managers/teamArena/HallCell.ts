/*
 * Fills a hall cell with portrait, name, points, power and rank of a member, and gives subclasses
 * the means to wire their buttons. A subclass calls `answerWith` in its `prepare` and supplies
 * `tellRank`, which `render` uses for the one text that differs between the lists.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { found } from "../found";
import { ListCell } from "../Others/ListCell";
import { type Person, personOf, showPortrait } from "./people";
import { TeamArenaCmd } from "./TeamArenaCmd";

interface Parts {
  imgHead: IconApe;
  imgBorder: IconApe;
  labName: Label;
  labPoint: Label;
  labCP: Label;
  labRank: Label;
}

/** Somebody in the hall, who could become a mate. */
export abstract class HallCell<Buttons extends object> extends ListCell<netData.stTeamRaceMember, Parts & Buttons> {
  protected override render(member: netData.stTeamRaceMember): void {
    const { imgHead, imgBorder, labName, labPoint, labCP, labRank } = this.parts;
    const person = personOf(member);
    // Without a person the cell keeps what it showed before.
    if (!person) return;
    showPortrait(imgHead, imgBorder, person);
    labName.text = person.name;
    labPoint.text = `积分：${person.points}`;
    labCP.text = `战力：${person.power}`;
    labRank.text = this.tellRank(person);
  }

  protected abstract tellRank(person: Person): string | number;

  /** Lets a button answer this person; the hall is over then. */
  protected answerWith(button: Container, eType: number): void {
    button.on("click", this, () => {
      // The member is read at the click and not when the listener is added, so one listener serves
      // whomever the cell shows by then. An empty cell sends 0 for both ids.
      const { onlyId: parm1 = 0, svrPlantId: parm2 = 0 } = this.dataSource ?? {};
      SysRef.sendRpcNotice(TeamArenaCmd.REQ_TEAMARENA_INFO, { eType, parm1, parm2 });
      found("TeamArenaHallPanel")?.getInstance().closeMe();
    });
  }
}
