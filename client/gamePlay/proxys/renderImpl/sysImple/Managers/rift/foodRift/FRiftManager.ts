/*
 * Holds what the client knows of the dreamland and draws it on the map screen. What the server
 * tells arrives through hears, or through troopsInfo for the party. It is stored first and then
 * drawn by render methods that return at once while there is no map, and initPanel calls them
 * again when the screen is built. The floor decides which foes exist, so it has to be set before
 * their lives are filled in. Taps leave as requests or open a panel, and goods asked for come back
 * through showGoods.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { BASE_LOADED, SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { formatDuration } from "#client/game/resource/format/times";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { timer } from "#engine/Timer";
import { emFdlCodeRet, stSyncRsGoods } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { dreamland1UI } from "#ui/dreamland1UI";
import { BuffListPanel } from "../../combat/BuffListPanel";
import { hearing, ManagerBase } from "../../ManagerBase";
import { MessageBox } from "../../messageBox/MessageBox";
import { MythShopCmd } from "../../mythShop/MythShopCmd";
import { MythShopType } from "../../mythShop/MythShopType";
import { countDown, fromNow } from "../../Others/countDown";
import { FunID } from "../../Others/FunID";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { RankCmd } from "../../rank/RankCmd";
import { RankType } from "../../rank/RankType";
import { readGoods } from "./dreamGoods";
import { FRiftChlgPanel } from "./FRiftChlgPanel";
import { FRiftCmd } from "./FRiftCmd";
import { FRiftCombatField } from "./FRiftCombatField";
import { FRiftEventTpl } from "./FRiftEventTpl";
import { FRiftExpelPanel } from "./FRiftExpelPanel";
import { FRiftFloorRwdPanel } from "./FRiftFloorRwdPanel";
import { FRiftHealPanel } from "./FRiftHealPanel";
import { FRiftKillingRwdPanel } from "./FRiftKillingRwdPanel";
import { FRiftKillingRwdTpl } from "./FRiftKillingRwdTpl";
import { FRiftMap } from "./FRiftMap";
import { FRiftMerchantPanel } from "./FRiftMerchantPanel";
import { FRiftRankPanel } from "./FRiftRankPanel";
import type { TroopsInfo } from "./FRiftSetOutManager";
import { FRiftShopPanel } from "./FRiftShopPanel";
import { FRiftTaskTpl } from "./FRiftTaskTpl";
import { type FloorRow, FRiftTpl } from "./FRiftTpl";
import { lives, type Party, partyOf } from "./fellows";
import { type Foe, foesOf, GUARDS, isAlive } from "./foes";
import { markSelected } from "./markSelected";

const RULES = 22;
/** How often the dots are reckoned: a function may open at any time. */
const CHECK = 500;

/**
 * Kinds of goods messages: EST_0 renews the panel that is open, EST_1 opens the shop, EST_2 and
 * EST_3 open the merchant.
 */
const { EST_0, EST_1, EST_2, EST_3 } = stSyncRsGoods;

/** The dreamland: floor after floor, with the same heroes until midnight. */
export class FRiftManager extends ManagerBase<dreamland1UI> {
  protected override readonly rules = RULES;
  private _riftInfo?: netData.stSyncFdlInfo;
  /** When all begins anew, in the server's seconds. */
  private _ends = 0;
  /**
   * Undefined until the server has told of a party. If bOk is false, there is none at the moment.
   */
  private _troopsInfo?: TroopsInfo;
  /** The floor that is played; behind the last one the last stays on show. */
  private _floor = 0;
  /** The party has gone: the next one begins with a floor that is laid out anew. */
  private _isOver = false;
  private _riftTpl?: FloorRow;
  /**
   * The guards stand at the places 0 to GUARDS - 1 and the boss at GUARDS. Empty until a floor is
   * known.
   */
  private _foes: readonly Foe[] = [];
  /**
   * Made in initPanel. While it is missing the screen isn't built, and the render methods do
   * nothing.
   */
  private _map?: FRiftMap;
  /** The boss was seen alive, so that his fall is news. */
  private _tipBossDead = false;
  private _selected = false;
  /**
   * The place of the living hero chosen last, to which a tap on a dead one falls back; -1 before
   * the first choice.
   */
  private _lastSelectIndex = -1;

  constructor() {
    super(dreamland1UI, undefined, "dreamland.json");
  }

  protected override readonly hears = hearing({
    [FRiftCmd.INFO_RIFT]: info => this.update(info),
    [FRiftCmd.INFO_FLOOR_RWDS]: found => this.isOpen && FRiftFloorRwdPanel.getMe().showRwds(found),
    [MythShopCmd.INFO_MYTH_GOODS]: goods => this.showGoods(goods),
    [BASE_LOADED]: () => {
      // they hear of battles and rankings
      FRiftCombatField.getMe();
      FRiftRankPanel.getMe();
    },
    [SERVER_READY]: () => this._map?.forgetAsked(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_shenjie_tbl", FRiftTpl);
    this.registerTplParser("mydb_shenjieqiyu_tbl", FRiftEventTpl);
    this.registerTplParser("mydb_shenjiemubiao_tbl", FRiftKillingRwdTpl);
    this.registerTplParser("mydb_shenjiedati_tbl", FRiftTaskTpl);
    SendMsgTools.addOperMsgHandler(FRiftCmd.RET_CODE, (_id, code, { nParam1 = 0, nParam4 = 0 } = {}) => {
      // Here nParam1 is the item and nParam4 the count. Without an item there is nothing to tell.
      if (code !== emFdlCodeRet.EC_COLLECT || !nParam1) return;
      SendMsgTools.messageItem(QueryTools.readItemTemplate({ dwBaseId: nParam1, dwCount: nParam4 }));
    });
    SendMsgTools.addOperMsgHandler(FRiftCmd.RET_OPER, (_id, code, { nParam1 = 0, nParam2 = 0, nParam3 = 0 } = {}) => {
      if (code !== emFdlCodeRet.EC_COLLECT) return;
      // nParam2 is the id of the monster in whose area the thing lay, and guardOf turns it into a
      // place on the map.
      this._map?.flyItem(nParam1, this.guardOf(nParam2), nParam3);
    });
  }

  // ---- for its panels

  get killingRwdPanel(): FRiftKillingRwdPanel {
    return FRiftKillingRwdPanel.getMe();
  }
  get combatField(): FRiftCombatField {
    return FRiftCombatField.getMe();
  }
  get chlgPanel(): FRiftChlgPanel {
    return FRiftChlgPanel.getMe();
  }

  /** How many keys for chests the player has. */
  get keyCnt(): number {
    return this._riftInfo?.keyNum ?? 0;
  }

  getKillingRwdReq(target: number): void {
    this.sendRpcNotice(FRiftCmd.REQ_GET_KILLING_RWD, { nIndex: target });
  }

  // ---- what the server tells

  private update(info: netData.stSyncFdlInfo): void {
    // Asked before the info is stored, as afterwards it would be false even for the first one, and
    // the loop that reckons the dots would not start.
    const isFirst = !this._riftInfo;
    this._riftInfo = info;
    this._ends = fromNow(info.verTime);
    if (isFirst) timer.loop(CHECK, this, this.checkTipOper);
    // Despite their names, itemid is the number of beaten foes and itemcount the bits of the
    // claimed targets. This comes before renderRiftInfo, which shows the number that the first
    // target asks for.
    this.killingRwdPanel.updateKillingInfo(info.tVal?.itemid ?? 0, info.tVal?.itemcount ?? 0);
    // who was beaten lives again, or the party has gone: another day has begun, perhaps on the same floor
    const isNew = info.monsters.some(({ itemid, itemcount }) => itemcount > 0 && this.isBeaten(itemid));
    // The field is reset, not the property, so that the assignment below counts as a change. On
    // the same floor, say 1 after 1, the setter would return at once and leave yesterday's map.
    // The foes compared for isNew are still the old ones here.
    if (isNew || this._isOver) this._floor = 0;
    this._isOver = false;
    // The server counts from 0, so nIndex 0 is floor 1. A changed floor gets fresh foes without
    // life data, which renderRiftInfo then fills in.
    this.floor = info.nIndex + 1;
    this.renderRiftInfo();
  }

  get floor(): number {
    return this._floor;
  }
  set floor(floor: number) {
    if (floor === this._floor) return;
    this._floor = floor;
    const row = QueryTools.findTpl(floor, "mydb_shenjie_tbl");
    // Behind the last floor there is no row, so the former one stays. If the client starts there
    // and has no former row, the floor before is taken. With ten floors, floor 11 would show floor
    // 10, while _floor remains 11.
    this._riftTpl = row ?? this._riftTpl ?? QueryTools.findTpl(floor - 1, "mydb_shenjie_tbl");
    this._foes = this._riftTpl ? foesOf(this._riftTpl) : [];
    this.renderFloorInfo();
  }

  /** The party of the day. */
  set troopsInfo(info: TroopsInfo) {
    this._troopsInfo = info;
    this.renderTroopsInfo();
  }

  private get party(): Party {
    return partyOf(this._troopsInfo?.infos ?? []);
  }

  /**
   * The place in _foes, which is GUARDS for the boss, or -1 for a monster that isn't on this
   * floor.
   */
  private guardOf(monster: number): number {
    return this._foes.findIndex(({ tpl }) => tpl.id === monster);
  }

  private isBeaten(monster: number): boolean {
    const foe = this._foes[this.guardOf(monster)];
    // A foe of whom nothing was told yet isn't beaten, nor is one from another floor, for whom the
    // lookup gives undefined.
    return foe?.insData !== undefined && !isAlive(foe);
  }

  private checkTipOper(): void {
    const isOpen = SysRef.funcopenManager.sysAvailable(FunID.FOOD_RIFT);
    const hasReward = isOpen && this.killingRwdPanel.canGetRwd();
    // As long as nothing is known of the party, the defaults make canFight false, so no dot
    // promises a fight too early. A party that is gone counts as able to fight, since a new one
    // can set out.
    const { bOk, infos } = this._troopsInfo ?? { bOk: true, infos: [] };
    const canFight = !bOk || infos.some(({ curhp }) => curhp > 0);
    // Asks for the row of _floor and not for _riftTpl, which keeps the last floor after it is
    // finished.
    const hasFloor = QueryTools.findTpl(this._floor, "mydb_shenjie_tbl") !== undefined;
    RDBinder.sendTip(this, RDType.FOOD_RIFT_KILLING_RWD, hasReward);
    for (const dot of [RDType.RIFT, RDType.FOOD_RIFT])
      RDBinder.sendTip(this, dot, hasReward || (isOpen && canFight && hasFloor));
  }

  // ---- the screen

  override beforeOpen(): boolean {
    // The checks stop at the first that refuses: the function is closed, a battle takes over, or a
    // party has yet to be chosen.
    return (
      SysRef.funcopenManager.panelCanOpen(FunID.FOOD_RIFT) &&
      !this.combatField.openByCombating() &&
      !SysRef.fRiftSetOutManager.checkOpen4SetOut()
    );
  }

  override initPanel(): void {
    const { listFellows, imgTipKillingRwd } = this._ui;
    // The map comes first, because without it the render methods return at once. The floor is laid
    // out before the foes and events are shown on it, and the list gets its handlers before the
    // first hero is selected.
    this._map = new FRiftMap(this._ui);
    this.renderFloorInfo();
    this.renderRiftInfo();
    listFellows.renderHandler = markSelected(listFellows);
    listFellows.selectHandler = index => this.heroSelected(index);
    this.renderTroopsInfo();
    RDBinder.bindRD(imgTipKillingRwd, RDType.FOOD_RIFT_KILLING_RWD);
  }

  private renderFloorInfo(): void {
    if (!this._map || !this._riftTpl) return;
    this._map.layOut(this._foes);
    this._ui.labFloor.text = `第${this._riftTpl.id}层`;
  }

  private renderRiftInfo(): void {
    const { _riftInfo: info, _map: map } = this;
    if (!info || !map || !this._foes.length) return;
    // The lives come first: the map, the news of the boss and the counts below read them from
    // _foes.
    this.takeLives(info);
    map.showFoes(this._foes);
    this.tellBoss();
    for (const area of info.events) map.showEvents(this.guardOf(area.monId), area);
    countDown(this._ui.labResetT, this._ends, tellReset);
    this.renderCounts(info);
  }

  /** Takes in what is left of the foes. */
  private takeLives({ monsters }: netData.stSyncFdlInfo): void {
    for (const insData of monsters) {
      // An id that isn't found on this floor is put down to the boss.
      const foe = this._foes[this.guardOf(insData.itemid)] ?? this._foes[GUARDS];
      foe.insData = insData;
    }
    const boss = this._foes[GUARDS];
    // The boss may be challenged while he lives and no guard does. This waits until all lives are
    // taken in: with 0, 0, 0, 0, 1 it is true, with 0, 0, 0, 1, 1 it is false.
    boss.boss = isAlive(boss) && !this._foes.slice(0, GUARDS).some(isAlive);
    const { chlgPanel } = this;
    const { foeData } = chlgPanel;
    // A new floor brings new foe objects, so the open panel gets the one with the same id, or
    // keeps its own if there is none.
    if (chlgPanel.isOpen && foeData) chlgPanel.updateFoeInfo(this._foes[this.guardOf(foeData.tpl.id)] ?? foeData);
  }

  private tellBoss(): void {
    const boss = this._foes[GUARDS];
    const lives = isAlive(boss);
    // before a party sets out, a server may tell of no foes
    if (!lives && boss.insData && this._tipBossDead) SendMsgTools.message("挑战boss成功，下一层入口已出现");
    // Cleared with the message, so that later infos about the same dead boss don't repeat it.
    this._tipBossDead = lives;
  }

  private renderCounts(info: netData.stSyncFdlInfo): void {
    const { labKilledNum, labHealPotNum, labExpelPotNum, labMerchantNum } = this._ui;
    const { tVal, dVal, trVal } = info;
    const [heal, expel] = [FRiftHealPanel.getMe(), FRiftExpelPanel.getMe()];
    const guards = this._foes.slice(0, GUARDS).filter(isAlive);
    // Potions work on living guards. When none is left the boss is offered, and when he has fallen
    // too the list is empty.
    const targets = guards.length ? guards : this._foes.filter(({ boss }) => boss);
    // Both panels take in the info before they are asked below how many potions are left.
    heal.updateRiftInfo(info);
    expel.updateRiftInfo(targets, dVal?.itemid ?? 0, dVal?.itemcount ?? 0);
    labKilledNum.text = `${tVal?.itemid ?? 0}/${this.killingRwdPanel.getCurShowReqNum()}`;
    labHealPotNum.text = heal.getRestPotNum();
    labExpelPotNum.text = expel.getRestPotNum();
    const calls = QueryTools.getConstant(constants.DREAM_MERCHANT_CALLS);
    // trVal holds the added calls in itemcount and the used ones in itemid: with a constant of 2,
    // none added and one used, 1 is shown.
    labMerchantNum.text = calls + (trVal?.itemcount ?? 0) - (trVal?.itemid ?? 0);
  }

  // ---- the party

  private renderTroopsInfo(): void {
    if (!this._map || !this._troopsInfo) return;
    // The loss is noted even when the map is closed, where leave does nothing, so that the next
    // info lays out its floor anew.
    if (!this._troopsInfo.bOk) {
      this._isOver = true;
      return this.leave();
    }
    const { party } = this;
    this._ui.listFellows.array = party;
    // Done once, so that later news of the party doesn't undo the player's choice.
    if (!this._selected) this.autoSelect(party);
    FRiftHealPanel.getMe().updateTroopsInfo(party);
    this.chlgPanel.updateTroopsInfo(party);
  }

  private autoSelect(party: Party): void {
    this._selected = true;
    // If nobody lives, findIndex gives -1 and the first place is selected.
    this._ui.listFellows.selectedIndex = Math.max(0, party.findIndex(lives));
  }

  private heroSelected(index: number): void {
    if (lives(this.party[index])) this._lastSelectIndex = index;
    else this._ui.listFellows.selectedIndex = this._lastSelectIndex;
  }

  // ---- what the player does

  override mouse_click({ target }: ClickEvent): void {
    const { btnRank, btnKillingRwd, btnHealPot, btnExpel, btnMerchant, btnGoods, btnBoss } = this._ui;
    const { btnSub1, btnSub2, btnSub3, btnSub4, imgBuffList } = this._ui;
    // The order of the buttons is the order of the guards in _foes, so the index found is the
    // foe's place. Other targets give -1 and go on to the switch.
    const guard = [btnSub1, btnSub2, btnSub3, btnSub4].indexOf(target as ScaleButton);
    if (guard >= 0) return this.checkChlgFoe(guard);
    switch (target) {
      case btnRank:
        return this.sendRpcNotice(RankCmd.REQ_RANK_INFO, { _type: RankType.FOOD_RIFT });
      case btnKillingRwd:
        return this.killingRwdPanel.checkGetRwdOrShowDetail();
      case btnHealPot:
        return void FRiftHealPanel.getMe().openMe();
      case btnExpel:
        return void FRiftExpelPanel.getMe().openMe();
      case btnMerchant:
        return this.sendRpcNotice(FRiftCmd.REQ_MERCHANT);
      case btnGoods:
        return this.sendRpcNotice(MythShopCmd.REQ_MYTH_GOODS, { nType: MythShopType.FOOD_RIFT, nStype: EST_1 });
      case btnBoss:
        return this.approachBoss();
      case imgBuffList:
        return this.showBuffs();
    }
  }

  private approachBoss(): void {
    const boss = this._foes[GUARDS];
    // His button has three meanings: with the boss dead it leads on after a question, with the
    // guards dead it starts his fight, and otherwise it explains what is missing.
    if (!isAlive(boss))
      MessageBox.showMsg("进入下一层后将无法返回，确定进入？", () => this.sendRpcNotice(FRiftCmd.REQ_GO2_NEXT_FLOOR));
    else if (boss.boss) this.checkChlgFoe(GUARDS);
    else SendMsgTools.message("需要击杀全部守卫才可挑战boss");
  }

  private checkChlgFoe(place: number): void {
    if (this.party.some(lives)) this.chlgPanel.open4Chlg(this._foes[place], this._ui.listFellows.selectedIndex);
    else SendMsgTools.message("当前无可出战伙伴");
  }

  private showBuffs(): void {
    // The level comes in itemcount. It also serves as the number of plies and picks the row among
    // those of the status.
    const buffs = (this._riftInfo?.buffs ?? []).map(({ itemid, itemcount: level }) => ({
      dwStatusId: itemid,
      dwLevel: level,
      statusplies: level,
      templateInfo: QueryTools.findTpl(itemid, "mydb_status_tbl")?.[level],
    }));
    BuffListPanel.getMe().showBuffs(buffs);
  }

  private showGoods({ nType, nStype, goods }: netData.stSyncRsGoods): void {
    // who has left meanwhile isn't called back
    if (nType !== MythShopType.FOOD_RIFT || !this.isOpen) return;
    const [merchant, shop, offers] = [FRiftMerchantPanel.getMe(), FRiftShopPanel.getMe(), readGoods(goods)];
    // EST_0 opens nothing by itself: if neither panel is open, the goods are dropped. If both
    // were, the merchant would get them.
    if (nStype === EST_0 && merchant.isOpen) merchant.openWidthGoods(offers, true);
    else if (nStype === EST_0 && shop.isOpen) shop.openWidthGoods(offers);
    else if (nStype === EST_1) {
      merchant.closeMe();
      shop.openWidthGoods(offers);
    } else if (nStype === EST_2 || nStype === EST_3) {
      shop.closeMe();
      merchant.openWidthGoods(offers);
    }
  }

  // ---- the way back

  protected override pressedClose(): void {
    this.leave();
  }

  /** Leads back to the hub. Battles close the map, too, but they come back here. */
  private leave(): void {
    // The party can end while the player is on another screen, and then he must not be pulled to
    // the hub.
    if (!this.isOpen) return;
    this.closeMe();
    SysRef.riftManager.openMe();
  }
}

const tellReset = (left: number): string =>
  RTTool.cStr(formatDuration(left, "[hour]:[mm]:[ss]"), "#fdf5c4") + RTTool.cStr("后重置", "#ffffff");

// Importing the module has this effect, after which the manager is reached as SysRef.fRiftManager.
provideManager("fRiftManager", FRiftManager);
