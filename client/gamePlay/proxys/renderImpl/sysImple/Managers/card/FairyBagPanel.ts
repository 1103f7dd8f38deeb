/*
 * Lists the fairy artifacts in the bag, with the worn one above them if the caller passes it.
 * showPanel stores that piece before opening, and preOpen then builds the whole view from the bag,
 * the hero in view and the level rows. toEntry turns each item into what a box shows. If there is
 * nothing to list and nothing worn, the panel shrinks and names an advised artifact instead.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { create } from "#engine/create";
import { fairybagUI } from "#ui/fairybagUI";
import { EquipType } from "../item/EquipType";
import type { ItemInfo } from "../item/ItemInfo";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { CardTool } from "./cardBase/CardTool";
import { piecesInBag } from "./equip/pieces";
import { ownIdOf } from "./equip/wearer";
import type { ArtifactEntry } from "./FairyBagBox";
import { findArtifact, heroInView, isActiveOn, levelRow } from "./fairyEquip/artifactRows";

/** Where artifacts come from: a limited lottery, and the hunt. */
const ways = [137, 2];
const ROW = 113;
/** The list has the room of the worn artifact when there is none. */
const list = { withWorn: { y: 257, rows: 4 }, alone: { y: 121, rows: 5 } };
const heights = { full: 800, nothing: 390 };

/** The artifacts that the hero in view can wear: those that awake on him first. */
export class FairyBagPanel extends ManagerBase<fairybagUI> {
  protected override readonly keepsOthers = true;

  private _worn?: ItemInfo;

  static readonly getMe = single(() => create(FairyBagPanel, fairybagUI));

  showPanel(worn?: ItemInfo): void {
    // Must be set before openMe, because renderPanel reads it. A call without an argument also
    // clears the piece of an earlier opening.
    this._worn = worn;
    this.openMe();
  }

  override initPanel(): void {
    const { listBag, imgTipDown, listGetWay } = this._ui;
    UITools.bindListScrollTip(listBag, imgTipDown);
    // Ids without a row in the table are dropped, so the list gets no empty entries.
    listGetWay.array = ways.map(id => QueryTools.findTpl(id, "mydb_huoqutujing_tbl")).filter(way => way !== undefined);
  }

  override preOpen(): void {
    this.renderPanel();
  }

  private renderPanel(): void {
    const { listBag, boxEquip, boxNil, imgBg } = this._ui;
    const { _worn: worn } = this;
    const hero = heroInView();
    // The level row is kept beside its item, so that the sort needn't look it up for each
    // comparison.
    const rows = piecesInBag(EquipType.FAIRY).map(item => ({ item, row: levelRow(item) }));
    const rankOf = ({ row }: (typeof rows)[number]): number => (isActiveOn(hero?.CardID, row) ? 1 : 0);
    // Being active outweighs strength: an active piece with cp 100 stands before an inactive one
    // with cp 900. Within each group the higher cp comes first, and a missing row counts as 0.
    rows.sort((a, b) => rankOf(b) - rankOf(a) || (b.row?.cp ?? 0) - (a.row?.cp ?? 0));
    listBag.array = rows.map(({ item }) => toEntry(item, false));
    boxEquip.visible = worn !== undefined;
    if (worn) boxEquip.dataSource = toEntry(worn, true);
    const { y, rows: shown } = worn ? list.withWorn : list.alone;
    // The height is that of whole rows with gaps only between them: four rows give 452 plus three
    // gaps, five give 565 plus four.
    Object.assign(listBag, { y, height: ROW * shown + listBag.spaceY * (shown - 1) });
    // A worn artifact with an empty bag still gets the full panel, since there is something to
    // show.
    boxNil.visible = !worn && !rows.length;
    imgBg.height = this._ui.height = boxNil.visible ? heights.nothing : heights.full;
    if (boxNil.visible) this.showAdvice();
  }

  /** Without any artifact it tells which one would be the best for him. */
  private showAdvice(): void {
    const { boxItem, labNil } = this._ui;
    const hero = heroInView();
    // 0 stands for no advice, also when no hero is in view; then the label takes the place of the
    // item.
    const advice = hero ? CardTool.getCardFairy(hero) : 0;
    boxItem.visible = advice !== 0;
    labNil.visible = !advice;
    if (advice) boxItem.dataSource = QueryTools.readItemTemplate({ dwBaseId: advice });
  }
}

/**
 * Joins the item with its level row and its artifact row. Missing rows give empty attributes, cp 0
 * and empty texts rather than an error.
 */
function toEntry(item: ItemInfo, equip: boolean): ArtifactEntry {
  const { dwBaseId, param1 } = item;
  const { attr = [], cp = 0 } = levelRow(item) ?? {};
  const { name = "", type = "" } = findArtifact(dwBaseId) ?? {};
  const entry = { dwBaseId, param1, i64Id: ownIdOf(item), equip, attr, cp, name: `${name}(${type})` };
  return QueryTools.readItemTemplate(entry);
}
