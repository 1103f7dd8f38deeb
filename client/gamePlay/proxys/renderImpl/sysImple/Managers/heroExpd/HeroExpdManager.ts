import { BASE_LOADED, DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { UINotice } from "#client/game/acg/render/UINotice";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { HeroRow } from "#client/gamePlay/proxys/logicImpl/rows";
import { constants } from "#client/gamePlay/rules/constants";
import { isFoe } from "#client/gamePlay/rules/expedition";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { lastRequest } from "#sys/exchange";
import { provideManager, SysRef } from "#sys/SysRef";
import { yuanzhengUI } from "#ui/yuanzhengUI";
import { Card } from "../card/cardBase/Card";
import type { DisplayRecord } from "../card/cardBase/HeroRecord";
import { type Condition, gatherHeroes, type HeroList } from "../card/cardBase/hiredHeroes";
import { AdvFmtType } from "../card/format/AdvFmtType";
import { learnOnceOpen } from "../funcOpen/learnOnceOpen";
import { hearing, ManagerBase } from "../ManagerBase";
import { MythShopTpl } from "../mythShop/MythShopTpl";
import { enter } from "../Others/enter";
import { FunID } from "../Others/FunID";
import { GameAction } from "../Others/GameAction";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { ExpeditionMap } from "./ExpeditionMap";
import { HExpdBuffPanel } from "./HExpdBuffPanel";
import { HExpdBuffSelector } from "./HExpdBuffSelector";
import { HExpdRelivePanel } from "./HExpdRelivePanel";
import { HExpdRestorePanel } from "./HExpdRestorePanel";
import { HExpdShopPanel } from "./HExpdShopPanel";
import { HExpdStagePanel } from "./HExpdStagePanel";
import { HExpdStageType } from "./HExpdStageType";
import { HExpdTavernPanel } from "./HExpdTavernPanel";
import { HeroExpdCmd } from "./HeroExpdCmd";
import { HeroListPanel } from "./HeroListPanel";
import { HeroListType } from "./HeroListType";
import { Journey, type Stage } from "./Journey";
import { HExpdBuffTpl, type RareItemRow } from "./tpl/HExpdBuffTpl";
import { HExpdTavernTpl } from "./tpl/HExpdTavernTpl";
import { HExpdTpl } from "./tpl/HExpdTpl";

/** A rare item with its place in the server's list. */
export interface RareItem {
  index: number;
  tpl: RareItemRow;
}

/** A hero who waits in a tavern. */
export interface TavernHero {
  /** The hero's clothes, as far as others can see. */
  disInfo: DisplayRecord;
  hero: Card;
  tpl: HeroRow;
  ins: netData.stServant;
}

const HERO_LEVEL = 30;
/** The action that leads to the map, or first to the difficulty, and the one back to the hub of the daily features. */
const ENTRANCE = 47;
const TRAINING_HUB = 99;
/** The first floors call the player until he has passed them. */
const LAST_FLOOR = 3;

/** The hero expedition: a map of stages that the player climbs with heroes who keep the wounds of each fight. */
export class HeroExpdManager extends ManagerBase<yuanzhengUI> {
  private readonly _journey = new Journey();
  private _map?: ExpeditionMap;
  private _reqHeroLev = HERO_LEVEL;
  private _cardVec?: readonly Card[];
  private _buffInfo?: netData.stSyncExpeditionRareItem;
  /** What a victory offers comes when the fight has been seen, and the player is on the map. */
  private _offerWaits = false;
  private _tavernInfo?: netData.stReturnExpeditionWaitHireServant;

  constructor() {
    super(yuanzhengUI, "yuanzheng", "yuanzheng.json");
  }

  protected override readonly hears = hearing({
    [HeroExpdCmd.UPDATE_INFO]: info => this.updateInfo(info),
    [HeroExpdCmd.UPDATE_HEROS]: heroes => this.updateHeroes(heroes as HeroList),
    // who has left the map meanwhile isn't called back
    [HeroExpdCmd.UPDATE_SHOP_ITEMS]: goods => this.isOpen && HExpdShopPanel.getMe().checkShowGoods(goods),
    [HeroExpdCmd.INFO_STAGE]: foe => this.showFoe(foe),
    [HeroExpdCmd.UPDATE_BUFF]: things => this.updateRareItems(things),
    [HeroExpdCmd.UPDATE_TAVERN]: info => {
      this._tavernInfo = info;
      if (this.isOpen) HExpdTavernPanel.getMe().openMe();
    },
    [BASE_LOADED]: () => void (this._reqHeroLev = QueryTools.getConstant(constants.EXPEDITION_LEVEL)),
    [DAY_CHANGED]: () => this.closeMe(),
    [UINotice.MASTER_LEVEL_CHANGE]: () => this.updateTip(),
    [UINotice.FUNC_CONDITION_INITED]: () => this.updateTip(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_Expedition_tbl", HExpdTpl);
    this.registerTplParser("mydb_shenmishangdian_tbl", MythShopTpl);
    this.registerTplParser("mydb_ExpeditionSkill_tbl", HExpdBuffTpl);
    this.registerTplParser("mydb_Arsenal_tbl", HExpdTavernTpl);
    SysRef.trainingManager.registerSysMan(FunID.HERO_EXPEDITION, this, RDType.HERO_EXPD);
    // whoever is on his way isn't asked for a difficulty
    learnOnceOpen(FunID.HERO_EXPEDITION, HeroExpdCmd.UPDATE_INFO, () => this.askState());
  }

  // ---- the server's messages

  private updateInfo(info: netData.stSyncExpeditionData): void {
    const isOver = this.stageLev > 0 && !info.nModel;
    this._journey.update(info);
    this.updateTip();
    this._map?.render(this._journey);
    if (isOver && this.isOpen) this.beginAnew();
  }

  /** Another expedition begins with its difficulty. */
  private beginAnew(): void {
    this.closeMe();
    GameAction.doAction(ENTRANCE);
  }

  private updateHeroes(list: HeroList & { funcType?: number }): void {
    if (list.funcType !== HeroListType.HERO_EXPD) return;
    this._cardVec = gatherHeroes(list, { level: this._reqHeroLev, fallen: true });
    SysRef.advFmtManager?.setCandi(AdvFmtType.HERO_EXPEDITION, this._cardVec);
    HExpdRelivePanel.getMe().refresh();
  }

  private updateRareItems(info?: netData.stSyncExpeditionRareItem): void {
    this._buffInfo = info;
    this._offerWaits = this.canGetBuffs.length > 0;
    if (this.isOpen && !SysRef.heroExpdField?.chlgInfo) this.offerRareItems();
  }

  /** Whoever has pressed another stage since wants to see that one, and fights it. */
  private showFoe(foe: netData.stSyncExpeditionAdversaryData): void {
    const { subId, pos } = lastRequest(HeroExpdCmd.REQ_STAGE_INFO) ?? {};
    if (this.isOpen && foe.subId === subId && foe.pos === pos) HExpdStagePanel.getMe().showStageInfo(foe);
  }

  private offerRareItems(): void {
    if (this._offerWaits) HExpdBuffSelector.getMe().openMe();
    this._offerWaits = false;
  }

  private updateTip(): void {
    const { info, levels, level, difficulty } = this._journey;
    if (!info) return;
    const isWaiting = info.nIndex < LAST_FLOOR || level < levels.length - 1 || !difficulty;
    const isOn = isWaiting && SysRef.funcopenManager?.sysAvailable(FunID.HERO_EXPEDITION) === true;
    for (const dot of [RDType.HERO_EXPD, RDType.TRAINING]) RDBinder.sendTip(this, dot, isOn);
  }

  // ---- for its panels

  get info(): netData.stSyncExpeditionData | undefined {
    return this._journey.info;
  }
  /** The map. */
  get view(): yuanzhengUI {
    return this._ui;
  }
  get curLev(): number {
    return this._journey.level;
  }
  get curPos(): number {
    return this._journey.place;
  }
  /** The chosen difficulty, 0 for none. */
  get stageLev(): number {
    return this._journey.difficulty;
  }

  /** All who can go: the player's own heroes from a level on, and the hired ones. */
  get cardVec(): readonly Card[] {
    if (!this._cardVec) this.updateHeroes({ funcType: HeroListType.HERO_EXPD, myHeros: [], hireHrros: [] });
    return this._cardVec!;
  }
  /** The same with what is left of their lives. */
  get heroList(): readonly Condition[] {
    return this.cardVec.map(({ ext }) => ext!);
  }

  get buffInfo(): netData.stSyncExpeditionRareItem | undefined {
    return this._buffInfo;
  }
  get gotBuffs(): RareItem[] {
    return readItems(this._buffInfo?.allItems);
  }
  /** The rare items of which the player may take one. */
  get canGetBuffs(): RareItem[] {
    return readItems(this._buffInfo?.waitGetItems);
  }

  get tavernInfo(): netData.stReturnExpeditionWaitHireServant | undefined {
    return this._tavernInfo;
  }
  get tavernHeros(): TavernHero[] {
    return (this._tavernInfo?.infos ?? []).map(makeGuest);
  }

  getCurTpl(): TplRows["mydb_Expedition_tbl"] | undefined {
    return QueryTools.findTpl(this.info?.nID ?? 0, "mydb_Expedition_tbl");
  }
  getStageNum(level: number): number {
    return this._journey.countAt(level);
  }
  getStageData(level: number, place: number): Stage | undefined {
    return this._journey.stageAt(level, place);
  }

  /** Whether the player may go to a stage now. */
  checkCanMove2(level: number, place: number): boolean {
    return this._journey.canMoveTo(level, place);
  }

  sendMove2(subId: number, pos: number, parm = 0): void {
    this.sendRpcNotice(HeroExpdCmd.REQ_MOVE, { subId, pos, parm });
  }

  /** Hires somebody in the tavern, which is over with that. */
  selectTavernHero(heroId: number): void {
    if (this._tavernInfo) this.sendMove2(this._tavernInfo.subId, this._tavernInfo.pos, heroId);
  }

  // ---- the map

  override beforeOpen(): boolean {
    const { funcopenManager, heroExpdField } = SysRef;
    return funcopenManager.panelCanOpen(FunID.HERO_EXPEDITION) && !heroExpdField?.openByCombating();
  }

  override initPanel(): void {
    this._map = new ExpeditionMap(this._ui, () => this.askState());
    if (this.info) this._map.render(this._journey);
  }

  override afterOpen(): void {
    this.offerRareItems();
    this.askState();
  }

  private askState(): void {
    this.sendRpcNotice(HeroExpdCmd.REQ_UPDATE_INFO);
  }

  /** The player taps a stage that has something for him. Whether he may go there the server decides. */
  visit({ nType, nState, lev, pos }: Stage): void {
    if (isFoe(nType)) {
      if (nState) HExpdBuffSelector.getMe().openMe();
      else this.sendRpcNotice(HeroExpdCmd.REQ_STAGE_INFO, { subId: lev, pos });
      return;
    }
    switch (nType) {
      case HExpdStageType.ABANDONED:
        return;
      case HExpdStageType.SHOP:
        return HExpdShopPanel.getMe().ask(lev, pos);
      case HExpdStageType.TAVERN:
        return this.sendRpcNotice(HeroExpdCmd.REQ_TAVERN_INFO, { subId: lev, pos });
      case HExpdStageType.PORTAL:
        return this.sendRpcNotice(HeroExpdCmd.REQ_GOTO_NEXT_LEV);
      case HExpdStageType.REVIVE:
      case HExpdStageType.FUNTAIN:
        return HExpdRestorePanel.getMe().showRestore(lev, pos, nType === HExpdStageType.REVIVE);
      default:
        this.sendMove2(lev, pos);
    }
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnHeroList, btnRevive, btnShop, btnSkills } = this._ui;
    const ways = new Map<Container, () => unknown>([
      [btnHeroList, () => HeroListPanel.getMe().showHeros(this.cardVec)],
      [btnRevive, () => HExpdRelivePanel.getMe().openMe()],
      [btnShop, () => enter(SysRef.shopManager, shop => shop.openByType(1, 1))],
      [btnSkills, () => HExpdBuffPanel.getMe().openMe()],
    ]);
    ways.get(target)?.();
  }

  protected override pressedClose(): void {
    this.closeMe();
    GameAction.doAction(TRAINING_HUB);
  }
}

const readItems = (ids: readonly number[] = []): RareItem[] =>
  ids.map((id, index) => ({ index, tpl: QueryTools.getTpl(id, "mydb_ExpeditionSkill_tbl")! }));

/** A guest wears the kit of his job and star. */
function makeGuest(ins: netData.stServant): TavernHero {
  const info = ins.info!;
  const tpl = QueryTools.getTpl(info.cardid, "mydb_cardobj_tbl")!;
  const disInfo = Card.getDisFmtInfo(info.cardid, info.lev, tpl.star, tpl.job, info.cardonlyid, info.task);
  return { disInfo, hero: new Card({ ...info, insqua: tpl.star, disInfo }), tpl, ins };
}

provideManager("heroExpdManager", HeroExpdManager);
