/*
 * Draws one entry of the hub's list in two passes. What depends only on the feature (picture,
 * rewards, texts, red dot) is drawn when the cell gets another feature, while the lock is worked
 * out at each render, because level, server day and stars change under an unchanged entry. A plain
 * refresh of the list is therefore enough to bring locks up to date.
 */
import { world } from "#client/game/acg/logic/world";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Picture } from "#engine/Picture";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { tellNeededStar } from "../funcOpen/neededStar";
import { ItemTool } from "../item/ItemTool";
import { ListCell } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";

/** A feature of the hub, and the level and star that open it. */
export type TrainingEntry = TplRows["mydb_lilian_tbl"] & { lev: number; maxStar: number };

interface Parts {
  imgBg: Picture;
  imgTip: Container;
  listRwd: List;
  htmlDesc: HtmlText;
  boxLock: Container;
  labLev: Label;
  labDay: Label;
  htmlStar: HtmlText;
}

/** Texts stand on a dark part of the picture. */
const PALE = "#fff5c2";

/** A feature of the training hub: its picture, what it brings, and what is still missing to open it. */
export class TrainingCell extends ListCell<TrainingEntry, Parts> {
  /**
   * The sysID now drawn, -1 before the first render; it also tells which red dot the cell holds.
   */
  private _function = -1;

  protected override render(entry: TrainingEntry): void {
    if (entry.sysID !== this._function) this.showFeature(entry);
    this.showLock(entry);
  }

  private showFeature({ sysID, bgRes, rwdPrev, desc, maxStar }: TrainingEntry): void {
    const { imgTip, imgBg, listRwd, htmlDesc, htmlStar } = this.parts;
    const { trainingManager: hub } = SysRef;
    // The old dot must be released before _function is overwritten, or the cell would stay bound
    // to the feature it showed before.
    if (this._function >= 0) RDBinder.releaseRD(imgTip, hub.getRDType(this._function));
    this._function = sysID;
    RDBinder.bindRD(imgTip, hub.getRDType(sysID));
    imgBg.skin = getFullResUrl("uiClip", "richangfuben", bgRes);
    listRwd.array = ItemTool.splitAsItems(rwdPrev);
    htmlDesc.html = StrTools.formatHTML(desc, PALE);
    htmlStar.html = tellNeededStar(maxStar);
  }

  private showLock({ sysID, lev, maxStar }: TrainingEntry): void {
    const { imgBg, listRwd, boxLock, labLev, labDay, htmlStar } = this.parts;
    const isLocked = !SysRef.funcopenManager.sysAvailable(sysID);
    // Without a row daysOpen is 0, and the day text stays empty from the server's first day on.
    const { daysOpen = 0 } = QueryTools.findTpl(sysID, "mydb_FunctionOpen_tbl") ?? {};
    for (const part of [imgBg, listRwd, boxLock]) part.gray = isLocked;
    boxLock.visible = isLocked;
    labLev.text = isLocked && MyLogicData.getLevel() < lev ? `${lev}级后开启` : "";
    // daysOpen is the last closed day: with 7, the text shows through day 7 and names day 8.
    labDay.text = isLocked && world.data.openSrvDay <= daysOpen ? `开服第${daysOpen + 1}天开启` : "";
    htmlStar.visible = isLocked && SysRef.cardBagManager.maxStar < maxStar;
  }
}
