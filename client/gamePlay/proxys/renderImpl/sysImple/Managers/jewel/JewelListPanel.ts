import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { create } from "#engine/create";
import { yibaogenghuanUI } from "#ui/yibaogenghuanUI";
import type { EquipEntry } from "../card/equip/EquipOperCell";
import { rankedTreasures } from "../card/equip/treasures";
import { found } from "../found";
import type { ItemInfo } from "../item/ItemInfo";
import { single } from "../Others/single";
import { TipsBase } from "../tips/TipsBase";

/** A hero's slot, and what he wears there. */
interface Place {
  index: number;
  equip?: ItemInfo;
}

/** Raids, and the synthesis. */
const ways = [104, 141];
/** The list has the room of the worn treasure when there is none. */
const rooms = { withWorn: { y: 279, height: 441 }, alone: { y: 119, height: 611 } };
const heights = { full: 829, empty: 530 };

/** The treasures that the hero in view can wear; without any, where his own one comes from. */
export class JewelListPanel extends TipsBase<yibaogenghuanUI, Place> {
  static readonly getMe = single(() => create(JewelListPanel, yibaogenghuanUI));

  override initPanel(): void {
    const { listEquip, imgArrow, listGetWay } = this._ui;
    UITools.bindListScrollTip(listEquip, imgArrow);
    listGetWay.array = ways.map(id => QueryTools.findTpl(id, "mydb_huoqutujing_tbl")).filter(way => way !== undefined);
  }

  override renderInfo(): void {
    const { boxEquip, listEquip, imgNil } = this._ui;
    const { equip } = this._info;
    const treasures = rankedTreasures(found("CardPanel")?.getMe().card?.Camp);
    boxEquip.visible = equip !== undefined;
    if (equip) boxEquip.dataSource = { equip } satisfies EquipEntry;
    Object.assign(listEquip, equip ? rooms.withWorn : rooms.alone);
    listEquip.array = treasures.map((treasure): EquipEntry => ({ equip: treasure, cp: equip?.equipInfo?.cp ?? 0 }));
    imgNil.visible = !treasures.length && !equip;
    this.fitTo(imgNil.visible ? heights.empty : heights.full);
    if (imgNil.visible) this.renderJewel();
  }

  private fitTo(height: number): void {
    this._ui.height = height;
    this._ui.imgBg.height = height - this._ui.imgBg.y;
  }

  /** The treasure that was made for the hero. */
  private renderJewel(): void {
    const { boxItem, labNil, listGetWay } = this._ui;
    const family = found("CardPanel")?.getMe().card?.Sign;
    const own = family && QueryTools.getTplList("mydb_yibao_tbl_utf8")?.find(({ card }) => card === family);
    boxItem.visible = Boolean(own);
    labNil.visible = !own;
    if (own) boxItem.dataSource = QueryTools.readItemTemplate({ dwBaseId: own.id });
    listGetWay.refresh();
  }
}
