import { world } from "#client/game/acg/logic/world";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Pair } from "#client/game/resource/format/lists";
import type { Item } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import { readItem } from "#client/gamePlay/proxys/logicImpl/ItemHandlers";
import { ItemCus } from "#client/gamePlay/proxys/logicImpl/itemNotice/ItemCus";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { wornAttributes } from "#client/gamePlay/rules/wornAttributes";
import { provideManager, SysRef } from "#sys/SysRef";
import { found } from "../../found";
import { ItemCmd } from "../../item/ItemCmd";
import type { ItemInfo } from "../../item/ItemInfo";
import { hearing, ManagerBase } from "../../ManagerBase";
import type { Card } from "../cardBase/Card";
import { CardTool } from "../cardBase/CardTool";
import { CardCmd } from "../cmd/CardCmd";
import { CardEquipGrid } from "../runtime/CardEquipGrid";
import { EquiplistPanel } from "./EquiplistPanel";
import { canImprove, findBetter, GEAR_SLOTS, scoreOf } from "./pieces";
import { shownAttributes } from "./shownEquipment";
import { TREASURE } from "./treasures";
import { wornPiece } from "./wornPiece";

const SUCCESS = 0;
/** What counts here; the artifact and the divine gear belong to features of their own. */
const SLOTS = [...GEAR_SLOTS, TREASURE];

/** What the player's heroes wear, and what it gives them. */
export class CardEquipManager extends ManagerBase {
  /** All pieces that heroes wear, by their own ids. */
  private _pieces = new Map<number, Item>();
  /** The ids of the pieces in each hero's slots. */
  private readonly _slots = new Map<number, Map<number, number>>();

  protected override readonly hears = hearing({
    [CardCmd.MSG_EQUIP_BAG]: pieces => this.readPieces(pieces),
    [CardCmd.MSG_EQUIP_CARD]: slots => this.readSlots(slots),
    [CardCmd.RET_TAKE_ON]: answer => this.putOn(answer),
    [CardCmd.RET_TAKE_OFF]: answer => this.takeOff(answer),
    [CardCmd.RET_TAKE_ALL]: ({ nErrorCode }) => SendMsgTools.msgByOper(CardCmd.RET_TAKE_ALL, nErrorCode),
    [ItemCmd.UPDATE_BAG_ITEM]: () => CardEquipGrid.onUpdateEquip(),
  });

  override initManager(): void {
    CardTool.bindBounsAttrByID(this.getAttrsByID, this);
    CardTool.bindBounsAttr(shownAttributes);
  }

  // ---- the server's messages

  private readPieces({ cardequips }: netData.pbEquipBagSaveDB): void {
    const before = this._pieces;
    const pieces = cardequips.flatMap(item => readItem(new ItemCus().customizeBody(item)) ?? []);
    this._pieces = new Map(pieces.map(piece => [piece.i64ItemID, piece]));
    let isNews = false;
    for (const slots of this._slots.values())
      for (const [slot, id] of slots)
        if (!this._pieces.has(id)) slots.delete(slot);
        else isNews ||= !before.has(id);
    for (const { i64ItemID: onlyid, mark } of pieces)
      if (before.has(onlyid) && before.get(onlyid)!.mark !== mark)
        ACGRender.proxy?.commandHandler("updateMark", { onlyid });
    if (isNews) this.redraw();
    else this.forgetPowers();
    // a gem or a level may be new, and nothing else need come
    found("CardPanel")?.getMe().refresh();
  }

  private readSlots({ theitems }: netData.stEquipItems): void {
    for (const { cardonlyid, itemonlyids } of theitems) {
      const pieces = itemonlyids.map(id => this._pieces.get(id)).filter(piece => piece?.equipInfo !== undefined);
      this._slots.set(cardonlyid, new Map(pieces.map(piece => [piece!.equipInfo!.index, piece!.i64ItemID])));
    }
    this.forgetPowers();
    found("CardPanel")?.getMe().refresh();
  }

  /** A piece was put on: it leaves the bag without another message. The list of all pieces may come before or after. */
  private putOn({ nErrorCode, btPos, i64WearId, roleIndex }: netData.stCretWearItemRet): void {
    SendMsgTools.msgByOper(CardCmd.RET_TAKE_ON, nErrorCode);
    if (nErrorCode !== SUCCESS) return;
    const piece = world.data.bag.take(i64WearId);
    if (piece && !this._pieces.has(i64WearId)) this._pieces.set(i64WearId, piece);
    EquiplistPanel.getMe().closeMe();
    const slots = this._slots.get(roleIndex);
    if (slots) slots.set(btPos, i64WearId);
    else this._slots.set(roleIndex, new Map([[btPos, i64WearId]]));
    this.redraw();
  }

  private takeOff({ thecode, itemid, cardonlyid }: netData.stTakeOffItemRet): void {
    SendMsgTools.msgByOper(CardCmd.RET_TAKE_OFF, thecode);
    const piece = this._pieces.get(itemid);
    if (thecode !== SUCCESS || !piece) return;
    this._slots.get(cardonlyid)?.delete(piece.equipInfo!.index);
    this._pieces.delete(itemid);
    this.redraw();
  }

  /** What heroes wear is part of their combat power, by which lists are sorted. */
  private forgetPowers(): void {
    for (const heroId of this._slots.keys()) CardTool.getCard(heroId)?.forgetPower();
  }

  private redraw(): void {
    this.forgetPowers();
    found("CardPanel")?.getMe().renderEquip();
    if (SysRef.szManager?.isOpen) SysRef.szManager.renderPanel?.();
  }

  // ---- for others

  /** Slots 0 to 3 hold gear, 4 a treasure, 5 a fairy artifact, 6 to 9 divine gear. */
  getEquip(heroId: number, slot: number): Item | undefined {
    return this.getEquip2(this._slots.get(heroId)?.get(slot) ?? 0);
  }

  /** A worn piece by its own id. */
  getEquip2(itemId: number): Item | undefined {
    return this._pieces.get(itemId);
  }

  /** The hero who wears a piece; -1 for nobody. */
  getOnlyidByEquipId(itemId: number): number {
    for (const [heroId, slots] of this._slots) if ([...slots.values()].includes(itemId)) return heroId;
    return -1;
  }

  /** Changes one thing about a worn piece, such as its level; the piece may lie in the bag as well. */
  updateSingleInfo<Field extends keyof Item>(itemId: number, field: Field, value: Item[Field]): void {
    const piece = this.getEquip2(itemId);
    if (!piece) return;
    piece[field] = value;
    this.forgetPowers();
    found("CardPanel")?.getMe().refresh();
  }

  getEquipCP(piece: ItemInfo, heroTemplate = 0): number {
    return scoreOf(piece, heroTemplate);
  }

  /** Whether a hero's gear can become better. */
  checkTipEquip({ OnlyID, CardID }: Card): boolean {
    return GEAR_SLOTS.some(slot => {
      const worn = this.getEquip(OnlyID, slot);
      return canImprove(worn) || findBetter(slot, worn, CardID) !== undefined;
    });
  }

  /** What a hero's gear and treasure give to him. */
  private getAttrsByID(heroId: number): Pair[] {
    const pieces = SLOTS.map(slot => this.getEquip(heroId, slot)).filter(piece => piece !== undefined);
    const camp = pieces.length ? (CardTool.getCard(heroId)?.Camp ?? -1) : -1;
    return wornAttributes(
      pieces.map(piece => wornPiece(piece, camp)),
      pieces.length ? (QueryTools.getTplList("mydb_item_equiptz_tbl") ?? []) : [],
    );
  }
}

provideManager("cardEquipManager", CardEquipManager);
