import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { treasureKinds } from "#client/gamePlay/rules/treasures";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { AttrType } from "../../attr/AttrType";
import { found } from "../../found";
import type { ItemInfo } from "../../item/ItemInfo";
import { ItemType } from "../../item/ItemType";
import { ListCell } from "../../Others/ListCell";
import { CardCmd } from "../cmd/CardCmd";
import { CardCamp } from "../type/CardCamp";
import { scoreOf } from "./pieces";
import { levelAttrs, treasureRow } from "./treasures";

/** A piece that can be put on, or the one that is worn. */
export interface EquipEntry {
  equip: ItemInfo;
  /** The score that the worn piece has by itself, on those of the bag. */
  cp?: number;
  cardid?: number;
}

interface Parts {
  ctn: Container;
  name: Label;
  /** The score. */
  rank: Label;
  attrs: List;
  /** Something better than what is worn. */
  tip?: Container;
  /** The level of a treasure. */
  intenLev: Label;
  /** One of the two: puts it on, or takes it off. */
  use?: Container;
  drop?: Container;
}

const isTreasure = ({ baseInfo }: ItemInfo): boolean => baseInfo?.subType === ItemType.SUB_JEWEL;

/** A piece of equipment in the list of what a hero may wear. */
export class EquipOperCell extends ListCell<EquipEntry, Parts> {
  protected override prepare(): void {
    const { ctn, use, drop } = this.parts;
    ctn.on("click", this, this.openTip);
    use?.on("click", this, this.putOn);
    drop?.on("click", this, this.takeOff);
  }

  protected override render({ equip, cp = 0, cardid }: EquipEntry): void {
    const { ctn, name, rank, attrs, tip, intenLev } = this.parts;
    const ofTreasure = isTreasure(equip);
    UITools.showItem(ctn, equip).canOperate = false;
    name.text = ofTreasure ? treasureName(equip) : equip.baseInfo?.name;
    intenLev.text = ofTreasure && equip.param1 ? `+${equip.param1}` : "";
    rank.text = ofTreasure ? `评分:${SysRef.jewIntensMan.getJewelCP(equip)}` : `评分: ${scoreOf(equip, cardid)}`;
    attrs.array = AttrType.addAttrs(equip.equipInfo?.attrArr ?? [], levelAttrs(equip), true);
    if (tip) tip.visible = !ofTreasure && (equip.equipInfo?.cp ?? 0) > cp;
  }

  private openTip(): void {
    const { equip, cardid } = this.dataSource!;
    const Tip = isTreasure(equip) ? found("JewelTip") : undefined;
    if (Tip) Tip.getMe().openTips(equip, false, false);
    else found("EquipTip")?.getMe().openTips(equip, true, false, true, cardid);
  }

  private putOn(): void {
    const { i64Id } = this.dataSource!.equip;
    SysRef.sendRpcNotice(CardCmd.REQ_TAKE_ON, { i64WearId: i64Id, cardonlyid: found("CardPanel")?.getMe().currID });
    closeLists();
  }

  private takeOff(): void {
    const { i64Id: itemid } = this.dataSource!.equip;
    SysRef.sendRpcNotice(CardCmd.REQ_TAKE_OFF, { itemid, cardonlyid: found("CardPanel")?.getMe().currID });
    closeLists();
  }
}

function closeLists(): void {
  found("EquiplistPanel")?.getMe().closeMe();
  found("JewelListPanel")?.getMe().closeMe();
}

/** The name, with whom the treasure is bound to. */
function treasureName(treasure: ItemInfo): string {
  const { name = "" } = treasure.baseInfo ?? {};
  const { type = 0, camp = -1, card = 0 } = treasureRow(treasure) ?? {};
  if (!type) return name;
  if (type === treasureKinds.camp) return `${name}(${CardCamp.getName2(camp)}系)`;
  const hero = QueryTools.getTplList("mydb_cardobj_tbl")?.find(({ sign }) => sign === card);
  return `${name}(${hero?.name ?? ""})`;
}
