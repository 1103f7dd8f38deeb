/*
 * Fills the equipment places on a hero's screen and turns presses on its two buttons into requests
 * to the server. render has to come first, since it keeps the hero that the other methods read,
 * hands the cells their pieces and then decides which button shows. Pressing a button only sends
 * messages; what the hero wears isn't changed here. A hero whose OnlyID is 0 isn't owned: his gear
 * cells are emptied, and the other places and both buttons are hidden.
 */
import { world } from "#client/game/acg/logic/world";
import type { Item } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import type { Container } from "#engine/Container";
import { timer } from "#engine/Timer";
import { SysRef } from "#sys/SysRef";
import type { yingxiongxinxiUI } from "#ui/yingxiongxinxiUI";
import { found } from "../../found";
import { EquipType } from "../../item/EquipType";
import type { ItemInfo } from "../../item/ItemInfo";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import type { RuinItem, StonePlace } from "../../Rune/RuinItem";
import type { Card } from "../cardBase/Card";
import { CardTool } from "../cardBase/CardTool";
import { CardCmd } from "../cmd/CardCmd";
import type { HeroPart } from "../panel/HeroPart";
import { CardEquipGrid } from "../runtime/CardEquipGrid";
import { artifactLock } from "./artifacts";
import { GEAR_SLOTS } from "./pieces";
import { checkTipRunePos } from "./stones";
import { TREASURE } from "./treasures";

/** What a hero wears. */
export class EquipSlots implements HeroPart {
  /**
   * The index of a cell is its slot number, so the boxes must stay in the order of slots 0 to 3.
   */
  private readonly _gear: readonly CardEquipGrid[];
  private readonly _stones: readonly RuinItem[];
  private _hero!: Card;

  constructor(private readonly _ui: yingxiongxinxiUI) {
    const { boxEquip0, boxEquip1, boxEquip2, boxEquip3, boxEquip4, boxEquip5 } = _ui;
    this._gear = [boxEquip0, boxEquip1, boxEquip2, boxEquip3];
    this._stones = [boxEquip4, boxEquip5];
    for (const cell of this._gear) CardEquipGrid.follow(cell);
  }

  render(hero: Card): void {
    this._hero = hero;
    const { btnEquip, btnDropAll, imgTipEquip, boxEquip6, boxEquip7 } = this._ui;
    // whoever only looks at a hero sees his empty places for gear
    const isOwned = hero.OnlyID !== 0;
    for (const cell of [...this._stones, boxEquip7]) cell.visible = isOwned;
    boxEquip6.visible = isOwned && Boolean(hero.Tpl.canEquipJewel);
    for (const slot of GEAR_SLOTS) this.showGear(slot, isOwned);
    if (isOwned) this.showExtras(hero);
    this.showStones(isOwned);
    const hasBetter = isOwned && this.findBetter().length > 0;
    // At most one of the two buttons shows: taking everything off is offered only while the bag
    // has nothing better, and is gray when the four gear slots are empty.
    btnEquip.visible = imgTipEquip.visible = hasBetter;
    btnDropAll.visible = isOwned && !hasBetter;
    btnDropAll.gray = this.findWorn().length === 0;
    btnEquip.meaning = btnDropAll.meaning = hero.OnlyID;
  }

  private showGear(slot: number, isOwned: boolean): void {
    const cell = this._gear[slot];
    // Only the index goes in, so no piece of the hero shown before stays in the cell.
    if (!isOwned) return void (cell.dataSource = { index: slot });
    const { OnlyID, CardID: cardid } = this._hero;
    const equip = CardTool.getEquip(OnlyID, slot);
    // the gem stands at the side where the hero is
    if (equip) Object.assign(equip, slot % 2 ? { left1: 1 } : { right1: 1 });
    cell.dataSource = { index: slot, equip, noGem: false, cardid };
    if (equip && found("CardGem")?.getMe().checkEquipGem(equip)) cell.checkTip(cardid, true);
  }

  /** Treasure and artifact. */
  private showExtras(hero: Card): void {
    const { boxEquip6, boxEquip7 } = this._ui;
    const { OnlyID, CardID: cardid, Star: star } = hero;
    const equip = CardTool.getEquip(OnlyID, TREASURE);
    boxEquip6.dataSource = { index: TREASURE, equip, star, worldLev: world.data.worldLev, cardid };
    boxEquip7.dataSource = CardTool.getEquip(OnlyID, EquipType.FAIRY);
    // The lock is gone only when the hero has both the star and the level, and the artifact
    // feature is available as well.
    boxEquip7.checkLock(artifactLock(hero));
    // Without a fairyManager the check yields undefined, which counts as no tip.
    boxEquip7.checkTip(SysRef.fairyManager?.checkTipFairy(hero) === true);
    found("CardGem")?.getMe().checkTipGem(hero);
  }

  private showStones(isOwned: boolean): void {
    const { _hero: hero } = this;
    const dots = [RDType.RUNE_0, RDType.RUNE_1];
    for (const [index, cell] of this._stones.entries()) {
      // For a hero who isn't owned the cell keeps its old data, which does no harm because render
      // has hidden it.
      if (isOwned) cell.dataSource = { index, info: hero.rune.find(({ pos }) => pos === index) as StonePlace["info"] };
      // Sent even when false, so that a dot lit for the hero before goes out again.
      RDBinder.sendTip(this, dots[index], isOwned && checkTipRunePos(hero, index));
    }
  }

  /** The pieces of the bag that are better than what he wears. */
  private findBetter(): Item[] {
    // Slots without a better piece drop out, so an index in this list is no slot number: with
    // finds for slots 1 and 3 it has just two entries.
    return this._gear.map(cell => cell.getMaxEquip(this._hero.CardID)).filter(piece => piece !== undefined);
  }

  /**
   * Gear only: a treasure or an artifact neither enables the button for taking off nor comes off
   * with the rest.
   */
  private findWorn(): ItemInfo[] {
    return GEAR_SLOTS.map(slot => CardTool.getEquip(this._hero.OnlyID, slot)).filter(piece => piece !== undefined);
  }

  // ---- presses

  press(target: Container): boolean {
    const { btnEquip, btnDropAll } = this._ui;
    if (target === btnEquip) this.wearBest();
    else if (target === btnDropAll) this.dropAll();
    else return false;
    return true;
  }

  /** Puts on the better pieces of the bag; the gems of those before move into them. */
  private wearBest(): void {
    const { OnlyID: cardonlyid } = this._hero;
    const pieces = this.findBetter();
    // Gathered before the first request, because findGem compares with what the hero wears at this
    // moment.
    const gems = pieces.flatMap(piece => this.findGem(piece));
    for (const { from } of gems) SysRef.sendRpcNotice("3.96", { itemOnlyId: from, cardonlyid });
    SysRef.sendRpcNotice(CardCmd.REQ_TAKE_ALL, { i64EquipId: pieces.map(({ i64Id }) => i64Id), cardonlyid });
    // The old pieces give up their gems first, then the swap is asked for, and only afterwards are
    // the gems set into the new pieces.
    timer.callLater({}, () => {
      for (const { stoneId, to: itemOnlyId } of gems) SysRef.sendRpcNotice("3.95", { stoneId, itemOnlyId, cardonlyid });
    });
  }

  /** The gem that a piece takes over from the one whose place it takes. */
  private findGem({ gemstoneID, i64Id: to, equipInfo }: Item): { stoneId: number; from: number; to: number }[] {
    // A worn piece with gem 7 gives one move if the new piece has no gem. If the new one has its
    // own, or the worn one has none, the list is empty and no gem moves.
    const worn = CardTool.getEquip(this._hero.OnlyID, equipInfo!.index);
    return worn?.gemstoneID && !gemstoneID ? [{ stoneId: worn.gemstoneID, from: worn.i64Id!, to }] : [];
  }

  private dropAll(): void {
    const { OnlyID: cardonlyid } = this._hero;
    for (const { i64Id: itemid } of this.findWorn()) SysRef.sendRpcNotice(CardCmd.REQ_TAKE_OFF, { itemid, cardonlyid });
  }
}
