import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Pair } from "#client/game/resource/format/lists";
import { pbQueryReburnAmuletRet, stAmuletIntensifyRet } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { CardTool } from "../card/cardBase/CardTool";
import { found } from "../found";
import { hearing, ManagerBase } from "../ManagerBase";
import { RuneBagPanel } from "./RuneBagPanel";
import { RuneCmd } from "./RuneCmd";
import { RuneIntensPanel } from "./RuneIntensPanel";
import { RuneTips } from "./RuneTips";
import { attributesOf, listNames, readStone, type Stone, type StoneItem, type StoneSkill } from "./stone";

/** The same number for breakthrough, intensifying and grades. */
const { ER_SUCC: GROWN } = stAmuletIntensifyRet;
const DONE = 0;

interface Worn {
  amulets?: readonly netData.Body<netData.pbAmulet>[];
}

const byQuality = (a: Stone, b: Stone): number => b.tpl.quality - a.tpl.quality;

/** The divine stones of the player's bag, and what all stones give to their heroes. */
export class RuneManager extends ManagerBase {
  private _runeBagInfos: Stone[] = [];
  private _score = 0;
  /** The re-rolls of each tier that count toward a great one. */
  private _cntInfo = new Map<number, number>();

  protected override readonly hears = hearing({
    [RuneCmd.MSG_RUNE_BAG]: bag => this.refreshRuneBag(bag),
    [RuneCmd.CHANGE_RUNE_BAG]: change => this.changeRune(change),
    [RuneCmd.RET_WEAR_RUNE]: answer => this.wearResult(answer),
    [RuneCmd.RET_DROP_RUNE]: ({ thecode }) => {
      SendMsgTools.msgByOper(RuneCmd.RET_DROP_RUNE, thecode);
      if (thecode === DONE) this.closePanels();
    },
    [RuneCmd.RET_CHANGE]: answer => this.takeRoll(answer),
    [RuneCmd.RET_BREAK]: answer => this.handleRet(RuneCmd.RET_BREAK, answer),
    [RuneCmd.RET_INTEN]: answer => this.handleRet(RuneCmd.RET_INTEN, answer),
    [RuneCmd.RET_UPGRADE]: answer => this.handleRet(RuneCmd.RET_UPGRADE, answer),
  });

  override initManager(): void {
    CardTool.bindBounsAttrByID(this.getAttrs, this);
    CardTool.bindBounsAttr(record => this.getBounsAttr(record));
    CardTool.bindBonusCP(this.getCP, this);
  }

  // ---- what heroes gain

  private getAttrs(heroId: number): Pair[] {
    return attributesOf((CardTool.getCard(heroId)?.rune ?? []) as readonly Stone[]);
  }

  private getBounsAttr({ amulets = [] }: Worn): Pair[] {
    return attributesOf(amulets.flatMap(stone => readStone({ ...stone }) ?? []));
  }

  /** The skills of a hero's stones. */
  private getCP({ amulets = [] }: Worn): StoneSkill[] {
    return amulets.flatMap(stone => readStone({ ...stone })?.data.skills ?? []);
  }

  // ---- the bag

  /** The score that forging brings, as it was at the login. */
  get score(): number {
    return this._score;
  }

  /** Everything in the bag, the best first. */
  get allRune(): readonly Stone[] {
    return this._runeBagInfos;
  }

  /** The same without stones that only give experience. */
  get runeBag(): readonly Stone[] {
    return this._runeBagInfos.filter(({ tpl }) => !tpl.isExp);
  }

  /** How many of an item the bag has. */
  getCountById(itemId: number): number {
    return this._runeBagInfos.filter(({ data }) => data.dwBaseId === itemId).length;
  }

  /** Whether a stone lies in the bag. */
  exitBag(id: number): boolean {
    return this._runeBagInfos.some(({ onlyid }) => onlyid === id);
  }

  getValByQua(tier: number): number {
    return this._cntInfo.get(tier) ?? 0;
  }

  setValByQua(tier: number, count: number): void {
    this._cntInfo.set(tier, count);
  }

  private refreshRuneBag(bag?: netData.pbAmuletBag): void {
    if (!bag) return;
    this._runeBagInfos = [];
    this._cntInfo.clear();
    this.take(bag.amulets);
    this._score = bag.amuletpoint;
    for (const { itemid, itemcount } of bag.refreshtimes)
      if (!this._cntInfo.has(itemid)) this._cntInfo.set(itemid, itemcount);
    this.showBag();
  }

  private changeRune(change?: netData.pbAmuletChanged): void {
    if (!change) return;
    if (change.isadd) this.take(change.changed);
    else this.drop(...change.changed.map(({ onlyid }) => onlyid));
    this.showBag();
  }

  private showBag(): void {
    RuneIntensPanel.getMe().refreshRune();
    SysRef.bagManager?.refreshItems();
  }

  /** Puts stones into the bag; one that is there already is replaced. */
  private take(stones: readonly netData.pbAmulet[]): void {
    const come = stones.flatMap(stone => readStone(stone) ?? []);
    this.drop(...come.map(({ onlyid }) => onlyid));
    this._runeBagInfos = [...this._runeBagInfos, ...come].sort(byQuality);
  }

  private drop(...ids: number[]): void {
    this._runeBagInfos = this._runeBagInfos.filter(({ onlyid }) => !ids.includes(onlyid));
  }

  // ---- records that others have

  /**
   * Adds rows and lists to stones: to those of a hero's record, or to a list. A stone of a list has changed, so that whoever
   * shows the same one gets its new lists too.
   */
  refreshRune(record: Worn | undefined, list: readonly object[] = [], worn = false): void {
    for (const stone of record?.amulets ?? list) {
      const read = readStone(stone, worn);
      if (read && !record && read.onlyid) this.refreshBagRune(read);
    }
  }

  private refreshBagRune({ onlyid, data }: Stone): void {
    const hero = found("CardPanel")?.getMe().card;
    for (const stone of [...((hero?.rune ?? []) as readonly Stone[]), ...this._runeBagInfos])
      if (stone.onlyid === onlyid && stone.data)
        Object.assign(stone.data, Object.fromEntries(listNames.map(name => [name, data[name]])));
  }

  /** A stone has changed by what the player did with it. Gives it as an item. */
  renew(stone: netData.pbAmulet): StoneItem | undefined {
    const panel = found("CardPanel")?.getMe();
    const read = readStone(stone);
    if (!read) return;
    this.refreshBagRune(read);
    if (panel?.isOpen) {
      panel.card?.refreshRune(read);
      panel.refresh();
    }
    return read.data;
  }

  // ---- results

  private closePanels(): void {
    RuneTips.getMe().closeMe();
    RuneBagPanel.getMe().closeMe();
  }

  private wearResult({ thecode, amuletonlyid }: netData.pbWearAmuletRet): void {
    SendMsgTools.msgByOper(RuneCmd.RET_WEAR_RUNE, thecode);
    if (thecode !== DONE) return;
    this.closePanels();
    this.drop(amuletonlyid);
  }

  /** A stone was rolled, or a roll was kept, also when the screen that asked for it is closed by now. */
  private takeRoll({ thecode, target, refreshtype, refreshtime }: netData.pbQueryReburnAmuletRet): void {
    if (thecode !== pbQueryReburnAmuletRet.EC_SUCC || !target) return;
    this.setValByQua(refreshtype, refreshtime);
    this.renew(target);
  }

  private handleRet(id: string, { nRetVal, newInfo }: netData.stAmuletIntensifyRet): void {
    SendMsgTools.msgByOper(id, nRetVal);
    if (nRetVal !== GROWN || !newInfo) return;
    const item = this.renew(newInfo);
    if (this.exitBag(newInfo.onlyid)) this.take([newInfo]);
    if (item) RuneIntensPanel.getMe().redraw(item);
    SysRef.bagManager?.refreshItems();
  }
}

provideManager("runeManager", RuneManager);
