/*
 * Shows one guild member in the helper list, and hands that member to escortHelp.setOut when the
 * button is pressed.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { FeatureTool } from "../feature/FeatureTool";
import { ListCell } from "../Others/ListCell";

interface Parts {
  labName: Label;
  labJob: Label;
  labCP: Label;
  border: IconApe;
  imgHead: IconApe;
  levl: Label;
  btnChoose: Container;
}

const GAP = 10;
const busy = { text: "(忙碌)", color: "#bc3131" };
const free = { text: "(空闲)", color: "#3b9063" };

/** A member of the guild: one who helps somebody already has no time. */
export class EscortClanHelpBox extends ListCell<netData.simpleClanMember, Parts> {
  protected override prepare(): void {
    // The member is read at the press, so a cell that has been filled again sends the one it shows
    // by then.
    this.parts.btnChoose.on("click", this, () => SysRef.escortHelp.setOut(this.dataSource));
  }

  protected override render(mate: netData.simpleClanMember): void {
    const { labName, labJob, labCP, border, imgHead, levl, btnChoose } = this.parts;
    labName.text = mate.cretName;
    // The name must be set before this, since its width places the state: x 100 and width 60 give
    // 170. The shared busy and free objects are only read.
    Object.assign(labJob, mate.inescortassit ? busy : free, { x: labName.x + labName.textWidth + GAP });
    btnChoose.disabled = mate.inescortassit;
    labCP.text = `战力：${mate.fightscore}`;
    FeatureTool.setCosPortBorder(border, mate.headframeId);
    imgHead.resID = FeatureTool.getIcon(mate.headId);
    levl.text = mate.cretlevel;
  }
}
