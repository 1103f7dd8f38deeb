/*
 * Draws a match with its two sides and opens its details on a tap. render hands each side to
 * showSide, which finds the parts by the number in their names. A winside of zero means that the
 * left side has won; stamps, wording and arrow follow from it. The change of points is visible
 * only in the player's own matches.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { showStamp } from "../../../arena/showStamp";
import { FeatureTool } from "../../../feature/FeatureTool";
import { showBasePicture } from "../../../grid/basePicture";
import { ListCell } from "../../../Others/ListCell";
import { robotFace } from "../match/robotFace";

/** A match in a list. */
export interface MatchSummary extends netData.stZhuwangzhengbaSideCamp {
  /** The match was the player's own, who is on the left side then. */
  isMe: boolean;
}

interface Parts {
  labTime: Label;
  name1: Label;
  name2: Label;
  lev1: Label;
  lev2: Label;
  head1: IconApe;
  head2: IconApe;
  border1: IconApe;
  border2: IconApe;
  res1: Picture;
  res2: Picture;
  /** The points of both. */
  cp1: Label;
  cp2: Label;
  /** By how much those of the player have changed. */
  pt1: Label;
  pt2: Label;
  imgPtArrow1: Picture;
  btnStatistics: Container;
}

const GAIN = "#3b9063";
const LOSS = "#bc3131";

/** A match with both sides; its fights are a tap away. */
export class ZhuwangVedioCell extends ListCell<MatchSummary, Parts> {
  protected override prepare(): void {
    this.parts.btnStatistics.on("click", this, () => {
      const { nIndex, rightInfo, svrid, onlyid } = this.dataSource!;
      // Without a rightInfo the match is opened as one against no robot.
      SysRef.zhuwangDetailVideo.openById(nIndex, rightInfo?.robot ?? false, svrid, onlyid);
    });
  }

  protected override render({ leftInfo, rightInfo, nVal, winside, dTime, isMe }: MatchSummary): void {
    const { parts } = this;
    parts.labTime.text = writeTime(dTime);
    this.showSide(1, leftInfo, isMe ? "我的积分：" : "积分：");
    this.showSide(2, rightInfo, "积分：");
    showStamp(parts.res1, !winside);
    showStamp(parts.res2, winside !== 0);
    parts.pt1.visible = parts.pt2.visible = parts.imgPtArrow1.visible = isMe;
    parts.pt2.text = winside ? "失去积分:" : "获得积分:";
    parts.pt1.text = nVal;
    // Only a value above zero gets GAIN: 5 does, 0 and -5 get LOSS.
    parts.pt1.color = nVal > 0 ? GAIN : LOSS;
    showBasePicture(parts.imgPtArrow1, winside ? "downjiantou.png" : "upjiantou.png");
  }

  private showSide(side: 1 | 2, info: MatchSummary["leftInfo"], points: string): void {
    if (!info) return;
    const { parts } = this;
    // Both branches yield szName, lev, icon and playVal, so the lines below needn't tell a robot
    // from a player. A robot is looked up by its index; a player's own fields are spread and only
    // the icon is added.
    const face = info.robot ? robotFace(info.index) : { ...info, icon: FeatureTool.getIcon(info.headId) };
    parts[`name${side}`].text = face.szName;
    parts[`lev${side}`].text = face.lev;
    parts[`head${side}`].resID = face.icon;
    FeatureTool.setCosPortBorder(parts[`border${side}`], info.robot ? 0 : info.headFrameId);
    parts[`cp${side}`].text = points + face.playVal;
  }
}

/** "2024-3-5 9:7:3". */
function writeTime(seconds: number): string {
  // The input is in seconds, but Date takes milliseconds.
  const time = new Date(seconds * 1000);
  // getMonth counts from 0, so March comes as 2 and is written as 3. The numbers aren't padded,
  // and they are in the local time zone.
  const date = [time.getFullYear(), time.getMonth() + 1, time.getDate()].join("-");
  return `${date} ${[time.getHours(), time.getMinutes(), time.getSeconds()].join(":")}`;
}
