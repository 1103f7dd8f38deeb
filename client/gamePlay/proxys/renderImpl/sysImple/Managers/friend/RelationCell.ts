import { world } from "#client/game/acg/logic/world";
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { formatDuration, inSeconds } from "#client/game/resource/format/times";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { endOf } from "../attr/AttrEntry";
import { FeatureTool } from "../feature/FeatureTool";
import { ListCell } from "../Others/ListCell";
import { showLineUp } from "../rank/visit";
import type { Relation } from "./Relations";

interface RelationParts {
  imgPort: IconApe;
  imgBorder: IconApe;
  labLev: Label;
  labName: Label;
  labCP: Label;
  /** Whether the friend is there, or since when he isn't. */
  labOffT?: Label;
}

const GAP = 5;

/** A player whom the player knows. A click on his portrait shows his line-up. */
export abstract class RelationCell<Parts extends object = object> extends ListCell<Relation, RelationParts & Parts> {
  /** How long ago somebody was there, whose last second that was. */
  static getOffTStr(lastSecond: number): string {
    const away = Math.max(0, world.data.srvSysSec - lastSecond);
    const { hour, day } = inSeconds;
    return formatDuration(away, away < hour ? "[minute]分钟前" : away < day ? "[hour]小时前" : "[day]天前");
  }

  protected override prepare(): void {
    this.parts.imgPort.on("click", this, () => showLineUp(this.dataSource?.dwOnlyId));
  }

  /** Asks the server something about this player when a button is pressed; not about one who has just moved up. */
  protected askWith(button: Container, request: (relation: Relation) => void): void {
    button.on("click", this, () => request(this.dataSource!));
  }

  protected override render(relation: Relation): void {
    const { imgPort, imgBorder, labLev, labName, labCP, labOffT } = this.parts;
    const { szName, headId, headFrameId, headFrameEndTime, dwLevel, dwFightScore } = relation;
    imgPort.resID = FeatureTool.getIcon(headId);
    FeatureTool.setCosPortBorder(imgBorder, headFrameId, headFrameEndTime);
    labLev.text = dwLevel;
    labName.text = StrTools.cutSrvSuffix(szName);
    labCP.text = `战力：${dwFightScore}`;
    if (!labOffT) return;
    const isThere = relation.btState !== 0;
    labOffT.text = this.tellState(isThere ? "在线" : RelationCell.getOffTStr(relation.dwLastOnlineTime));
    labOffT.color = isThere ? "#3b9063" : "#878787";
    labOffT.x = endOf(labName) + GAP;
  }

  protected tellState(state: string): string {
    return state;
  }
}
