import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { found } from "../../found";
import { QualityType } from "../../item/QualityType";
import { MessageBox } from "../../messageBox/MessageBox";
import type { Graph } from "../graphEntry";
import { GraphGrid } from "./GraphGrid";

/** A place of the page, and what stands there. */
interface Place {
  index: number;
  info?: Graph;
  /** An extra place that isn't open on this page. */
  locked: boolean;
}

interface Parts {
  lev: Label;
  levBg: Container;
  add?: Container;
  lock?: Container;
}

const TEXT = "#6d4226";

/** A place of the page in view. An empty one offers what fits, a locked one asks for its price. */
export class GraphOperGrid extends GraphGrid<Place, Parts> {
  protected override render({ info, locked }: Place): void {
    const { lev, levBg, add, lock } = this.parts;
    this.showIcon(info);
    lev.text = info?.tpl.lev ?? "";
    levBg.visible = info !== undefined;
    if (lock) lock.visible = locked;
    if (add) add.visible = this.canTake;
  }

  get isLocked(): boolean {
    return this.dataSource?.locked === true;
  }

  /** The place is empty, and the bag has something for it. */
  get canTake(): boolean {
    const { index, info, locked } = this.dataSource!;
    return !info && !locked && SysRef.graphMan.hasCanEquip(index);
  }

  protected override onClick(): void {
    const place = this.dataSource;
    if (!place) return;
    if (place.info) found("GraphTips")?.getMe().openIndex(place.info, place.index);
    else if (place.locked) MessageBox.showMsg(question(), () => SysRef.graphMan.reqUnlock(place.index));
    else SysRef.graphMan.openOper(undefined, place.index);
  }
}

function question(): string {
  const knife = QueryTools.getTpl(QueryTools.getConstant(constants.INSCRIPTION_KNIFE), "mydb_item_base_tbl_utf8");
  const price = `${knife?.name}*${QueryTools.getConstant(constants.INSCRIPTION_KNIVES)}`;
  return [
    RTTool.cStr("是否消耗", TEXT),
    RTTool.cStr(price, QualityType.getColor(knife?.quality ?? 0)),
    RTTool.cStr("开启铭文槽位", TEXT),
  ].join("");
}
