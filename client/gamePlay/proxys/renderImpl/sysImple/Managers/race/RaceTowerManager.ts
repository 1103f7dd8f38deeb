/*
 * Runs the screen of one faction's tower and its exchange with the server. Each MSG_TOWER replaces
 * _data, from which the counts and stages are worked out anew whenever they are read. A challenge
 * goes from enter to begin, with a detour through offerPurchase and bought when none is left for
 * today. The prizes of a fight wait in _items until openRwd shows them with the result. showMe
 * must set the faction before the panel opens, and beforeOpen refuses as long as _data is missing.
 */
import { world } from "#client/game/acg/logic/world";
import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { readPairs } from "#client/game/resource/format/lists";
import { formatDuration, inSeconds } from "#client/game/resource/format/times";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { untilMonday } from "#client/gamePlay/rules/towers";
import type { ClickEvent } from "#engine/ClickEvent";
import { askUnlessTold } from "#sys/exchange";
import { countDown, fromNow } from "#sys/Managers/Others/countDown";
import { provideManager, SysRef } from "#sys/SysRef";
import { shilianzhita6UI } from "#ui/shilianzhita6UI";
import { CardCamp } from "../card/type/CardCamp";
import { ChlgFailPanel } from "../combat/result/ChlgFailPanel";
import { ChlgRwdPanel } from "../combat/result/ChlgRwdPanel";
import { ItemGetPanel } from "../item/ItemGetPanel";
import type { ItemInfo } from "../item/ItemInfo";
import { ItemTool } from "../item/ItemTool";
import { hearing, ManagerBase } from "../ManagerBase";
import { MessageBox } from "../messageBox/MessageBox";
import { FunID } from "../Others/FunID";
import { MapActType } from "../Others/MapActType";
import { RankCmd } from "../rank/RankCmd";
import { RankType } from "../rank/RankType";
import { fromMall, SPType } from "../spMall/SPType";
import { RaceMainPanel } from "./RaceMainPanel";
import { RaceOperType } from "./RaceOperType";
import { RaceTowerCmd } from "./RaceTowerCmd";
import { RaceTowerFormat } from "./RaceTowerFormat";
import { RaceTowerOpenTpl } from "./RaceTowerOpenTpl";
import { RaceTowerRankPanel } from "./RaceTowerRankPanel";
import { RaceTowerRankTpl } from "./RaceTowerRankTpl";
import { type RaceStage, RaceTowerTpl } from "./RaceTowerTpl";

const RULES = 1066;
const WEALTH = "#3b9063";
const TEXT = "#87655e";

/** A stage as the list shows it. */
export interface StageState {
  tpl: RaceStage;
  /** Cleared. */
  com: boolean;
  /** The one before isn't cleared. */
  lock: boolean;
}

/** The faction towers: stages that ask for heroes of one faction. */
export class RaceTowerManager extends ManagerBase<shilianzhita6UI> {
  protected override readonly rules = RULES;
  /** The faction whose tower is shown. */
  private _race = 0;
  /**
   * Undefined until the first MSG_TOWER; the getters then count nothing as used or bought.
   */
  private _data?: netData.stZZTInfo;
  /** The stage of the fight that is being prepared. */
  format?: StageState;
  /** What `format` tells waits for a purchase. */
  auto = false;
  /**
   * Filled when a challenge is accepted and emptied by openRwd, so it spans the time of the
   * battle.
   */
  private _items: readonly ItemInfo[] = [];

  constructor() {
    super(shilianzhita6UI, "shilianzhita6", "shilianzhita.json");
  }

  protected override readonly hears = hearing({
    [RaceTowerCmd.MSG_TOWER]: info => {
      // Stored even while the panel is closed, because beforeOpen and the tips of RaceMainPanel
      // depend on it then.
      this._data = info;
      if (this.isOpen) this.render();
    },
    [RaceTowerCmd.RET_CHA]: answer => this.accepted(answer),
    [RaceTowerCmd.RET_WIPE]: answer => this.swept(answer),
    [RaceTowerCmd.RET_BUY]: answer => this.bought(answer),
    [RankCmd.RET_RANK_INFO]: ranking => this.showRanking(ranking),
    [DAY_CHANGED]: () => this.closeMe(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_zhongzuta_tbl", RaceTowerTpl);
    this.registerTplParser("mydb_zhongzutakaiqi_tbl", RaceTowerOpenTpl);
    this.registerTplParser("mydb_zhongzutapaihang_tbl", RaceTowerRankTpl);
    // Creates the hall early, since its handler for SERVER_READY starts the check of the tips and
    // would otherwise miss the notice.
    RaceMainPanel.getMe();
  }

  // ---- what today still allows

  get myScore(): number {
    return this._data?.point ?? 0;
  }

  get price(): number {
    return QueryTools.getConstant(constants.FACTION_TOWER_PRICE);
  }

  private get free(): number {
    return QueryTools.getConstant(constants.FACTION_TOWER_CHALLENGES) + fromMall(SPType.RACETOWER_FREE);
  }

  private get left(): number {
    // With 3 free, 1 bought and 2 fought, 2 are left.
    return this.free + (this._data?.daybuytime ?? 0) - (this._data?.dayfighttime ?? 0);
  }

  private get buysLeft(): number {
    const most = QueryTools.getConstant(constants.FACTION_TOWER_BUYS) + fromMall(SPType.RACETOWER_BUY);
    // Never below zero: a limit of 2 with 3 already bought gives 0.
    return Math.max(0, most - (this._data?.daybuytime ?? 0));
  }

  /** A challenge is left for today. */
  get canCha(): boolean {
    return this.left > 0;
  }

  get canBuy(): boolean {
    return this.buysLeft > 0;
  }

  // ---- the screen

  /** Opens the tower of a faction. */
  showMe(race: number): void {
    this._race = race;
    this.openMe();
  }

  override beforeOpen(): boolean {
    if (SysRef.raceTowerField.openByCombating()) return false;
    return SysRef.funcopenManager.panelCanOpen(FunID.RACETOWER) && this._data !== undefined;
  }

  override initPanel(): void {
    UIStage.getInstance().setFriend(this, RaceMainPanel.getMe());
    UITools.bindListScrollTip(this._ui.listStage, this._ui.imgTipNext);
  }

  override afterOpen(): void {
    // Draws the known data at once; the request that follows is answered by MSG_TOWER, which draws
    // again.
    this.render();
    this.ask(RaceOperType.REQ_UI);
    this.countWeek();
  }

  /** Counts down to the next Monday, when the ranking begins anew. */
  private countWeek(): void {
    // From one full day on the text has days and hours, below that hours and minutes: 90000
    // seconds read as 1 day and 1 hour.
    const tell = (left: number): string =>
      formatDuration(left, left >= inSeconds.day ? "[day]天[hh]小时" : "[hh]小时[mm]分钟");
    // At zero it starts over with the time to the following Monday, so the label keeps running
    // while the panel stays open.
    countDown(this._ui.labTime, fromNow(untilMonday(world.data.srvSysSec)), tell, () => this.countWeek());
  }

  private get stages(): StageState[] {
    const { wave = 1, infos = [] } = this._data ?? {};
    // The itemcount is the order of the last cleared stage; a faction that isn't in infos has
    // cleared none.
    const cleared = infos.find(({ itemid }) => itemid === this._race)?.itemcount ?? 0;
    const rows = QueryTools.getTplList("mydb_zhongzuta_tbl") ?? [];
    // Only the rows of this faction and the current wave count. With 4 cleared, orders 1 to 4 are
    // com, 5 is open, and 6 and above are locked.
    return rows
      .filter(({ race, round }) => race === this._race && round === wave)
      .map(tpl => ({ tpl, com: tpl.order <= cleared, lock: tpl.order > cleared + 1 }));
  }

  private render(): void {
    const { imgBg, labCamp, labCount, labBuy, listSkill, listStage } = this._ui;
    const { stages } = this;
    labCamp.text = `${CardCamp.getName2(this._race)}之塔`;
    // Bought challenges raise only the first number, so 3 free and 1 bought with no fight yet
    // reads 4/3.
    labCount.text = `${this.left}/${this.free}`;
    labBuy.text = this.buysLeft;
    // what belongs to the whole tower stands in its first row
    const { bossSign, bossSkill } = stages[0]?.tpl ?? {};
    imgBg.skin = bossSign ? getFullResUrl("uiAtlasClip", "shilianzhita", bossSign) : "";
    // Each pair in bossSkill is a skill and its level, renamed here to the fields of a skill
    // entry.
    listSkill.array = readPairs(bossSkill).map(({ type: dwBaseId, value: dwLevel }) => ({
      dwBaseId,
      dwLevel,
      act: true,
      baseInfo: QueryTools.getLevelTpl(dwBaseId, dwLevel, "mydb_skillinfo_tbl"),
    }));
    listStage.array = stages;
    const next = stages.findIndex(({ com }) => !com);
    // Leaves one cleared stage in view above the next one: if row 5 is the first uncleared, it
    // scrolls to row 4. Row 0 stays at 0, and a finished tower goes to its last row.
    listStage.scrollTo(next < 0 ? stages.length - 1 : Math.max(0, next - 1));
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnRank } = this._ui;
    // Only asks; the ranking opens when RET_RANK_INFO reaches showRanking.
    if (target === btnRank) this.sendRpcNotice(RankCmd.REQ_RANK_INFO, { _type: RankType.RACETOWER });
  }

  // ---- challenges

  private ask(querytype: number, stage?: StageState): void {
    // Without a stage the three parameters stay undefined, as they do for REQ_UI and REQ_BUY.
    const { race: parm1, round: parm2, order: parm3 } = stage?.tpl ?? {};
    this.sendRpcNotice(RaceTowerCmd.REQ_OPER, { querytype, parm1, parm2, parm3 });
  }

  /** Nobody gets into a tower before the server has told how far he is, which some do only when asked. */
  learn(): void {
    if (!this._data && SysRef.funcopenManager.sysAvailable(FunID.RACETOWER)) this.ask(RaceOperType.REQ_UI);
  }

  /** Another challenge is used or bought. */
  private renew(): void {
    // Answers to a purchase or a sweep don't touch _data themselves, so the counts stay old until
    // the next MSG_TOWER.
    askUnlessTold(RaceTowerCmd.MSG_TOWER, () => this.ask(RaceOperType.REQ_UI));
  }

  /** The player wants to fight for a stage, or to sweep it. */
  enter(stage: StageState): void {
    // Sweeps pass through here too and need a challenge left just as fights do.
    if (this.canCha) this.begin(stage);
    else if (!this.canBuy) SendMsgTools.message("购买次数不足");
    else this.offerPurchase(stage);
  }

  private begin(stage: StageState): void {
    // Must be set before the line-up opens, because RaceTowerFormat reads its stage from this
    // field and asserts that it is there.
    this.format = stage;
    // A sweep needs no line-up and is sent at once; a challenge is sent only from the callback
    // given to the line-up.
    if (stage.com) this.ask(RaceOperType.REQ_WIPE, stage);
    else RaceTowerFormat.getMe().openForStage(() => this.ask(RaceOperType.REQ_CHA, stage));
  }

  private offerPurchase(stage: StageState): void {
    // Taken once, so the check of the player's wealth after he confirms uses the same price the
    // question named.
    const { price } = this;
    const plain = (text: string): string => RTTool.cStr(text, TEXT);
    const strong = (text: string | number): string => RTTool.cStr(text, WEALTH);
    const question = [plain("是否花费"), strong(price), plain("元宝购买"), strong("1"), strong("挑战次数")].join("");
    MessageBox.showMsg(question, () => {
      // midnight has brought new ones, and other towers
      if (this.canCha) return this.begin(stage);
      // Checked on confirming rather than before the question, since his wealth may change while
      // the box is open.
      if (world.data.wealth.yb < price) return SendMsgTools.message("元宝不足");
      // Both fields are set before the request, for bought reads them to go on with this stage.
      this.format = stage;
      this.auto = true;
      this.ask(RaceOperType.REQ_BUY);
    });
  }

  private bought({ thecode }: netData.stZZTQueryBuyTimeRet): void {
    SendMsgTools.msgByOper(RaceTowerCmd.RET_BUY, thecode);
    if (thecode) return;
    this.renew();
    if (!this.auto) return;
    // Cleared before going on, so that a later purchase answer doesn't begin the same stage again.
    this.auto = false;
    // If the panel was closed in the meantime, for instance by the change of day, the stage isn't
    // begun.
    if (this.isOpen) this.begin(this.format!);
  }

  private accepted({ thecode, prizeitems }: netData.stZZTQueryFightRet): void {
    SendMsgTools.msgByOper(RaceTowerCmd.RET_CHA, thecode);
    // Kept instead of shown, because the prizes would give away the result before the battle has
    // been seen.
    if (!thecode) this._items = ItemTool.querySrvItems(prizeitems);
  }

  private swept({ thecode, prizeitems }: netData.stZZTQuerySweepRet): void {
    SendMsgTools.msgByOper(RaceTowerCmd.RET_WIPE, thecode);
    if (thecode) return;
    // A sweep has no battle to wait for, so its prizes appear immediately.
    ItemGetPanel.getMe().showPanel(ItemTool.querySrvItems(prizeitems));
    this.renew();
  }

  /** Shows how the last challenge ended. */
  openRwd(win = true, insid = 0): void {
    const rwds = this._items;
    // Emptied whatever the outcome, so that prizes of this fight can't turn up with the next one.
    this._items = [];
    if (win) ChlgRwdPanel.getMe().showPanel({ rwds }, MapActType.RACETOWER, false, insid);
    else ChlgFailPanel.getMe().showPanel(MapActType.RACETOWER, insid);
  }

  private showRanking(answer: netData.stQueryRank_Ret): void {
    // RET_RANK_INFO serves other rankings as well, so answers of another type are ignored, as are
    // those without a valid retmsg.
    const isMeant = answer.retmsgValid && answer._type === RankType.RACETOWER;
    if (isMeant && this.isOpen) RaceTowerRankPanel.getMe().showPanel(answer);
  }
}

provideManager("raceTower", RaceTowerManager);
