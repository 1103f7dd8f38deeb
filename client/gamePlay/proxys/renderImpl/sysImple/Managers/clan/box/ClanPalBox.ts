/*
 * Shows a guild member with his level, contributions, job and whether he is online. One listener
 * covers the whole cell, and the target of the click decides between the options for managing him
 * and his line-up. The button for the options is visible only if the player stands above this
 * member.
 */
import { world } from "#client/game/acg/logic/world";
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { formatDuration, inSeconds } from "#client/game/resource/format/times";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { endOf } from "../../attr/AttrEntry";
import { FeatureTool } from "../../feature/FeatureTool";
import { found } from "../../found";
import { ListCell } from "../../Others/ListCell";
import { showLineUp } from "../../rank/visit";
import { ClanJobType } from "../ClanJobType";
import { MyClanData } from "../MyClanData";

interface Parts {
  imgIcon: IconApe;
  imgBorder: IconApe;
  labLev: Label;
  labName: Label;
  /** Whether the member is there, or since when he isn't. */
  labState: Label;
  labContr: Label;
  labCurContr: Label;
  job: Label;
  labActiveLev: Label;
  btnOper: Container;
}

/** How long ago somebody has gone; exactly an hour is still told in minutes. */
function tellAway(seconds: number): string {
  // A minute or less reads as just now. 3600 seconds are still told in minutes, 3601 in hours, and
  // exactly a day already in days, because that comparison is inclusive.
  const { minute, hour, day } = inSeconds;
  if (seconds <= minute) return "刚刚";
  return formatDuration(seconds, seconds >= day ? "[day]天前" : seconds > hour ? "[hour]小时前" : "[minute]分钟前");
}

/** A member of the guild. Leaders have a button for those below them; a click elsewhere shows his line-up. */
export class ClanPalBox extends ListCell<netData.simpleClanMember, Parts> {
  protected override prepare(): void {
    this.on("click", this, this.press);
  }

  protected override render(member: netData.simpleClanMember): void {
    const { imgIcon, imgBorder, labLev, labName, labState, labContr, labCurContr, job, labActiveLev, btnOper } =
      this.parts;
    imgIcon.resID = FeatureTool.getIcon(member.headId);
    FeatureTool.setCosPortBorder(imgBorder, member.headframeId);
    labLev.text = member.cretlevel;
    labName.text = member.cretName;
    // The time away is counted from the server's clock, so a wrong clock on the player's device
    // doesn't distort it.
    labState.text = `（${member.online ? "在线" : tellAway(world.data.srvSysSec - member.offline)}）`;
    labState.color = member.online ? "#3b9063" : "#878787";
    // Places the state right behind the name, so the name has to be set first; its length differs
    // from member to member.
    labState.x = endOf(labName);
    labContr.text = `总贡献：${member.conValTotal}`;
    labCurContr.text = `今日贡献：${member.conValue}`;
    job.text = `职位：${ClanJobType.getJobName(member.power)}`;
    labActiveLev.text = `活跃等级：${member.actLev}`;
    btnOper.visible = MyClanData.isAbove(member);
  }

  private press(event: ClickEvent): void {
    // A click on the button ends here, so the line-up isn't opened as well. If the member panel
    // isn't found, nothing happens. This cell is passed along with the member's data.
    if (event.target === this.parts.btnOper) return found("ClanMemberPanel")?.getMe().showOpt(this, this.dataSource!);
    showLineUp(this.dataSource!.onlyId);
    event.stopPropagation();
  }
}
