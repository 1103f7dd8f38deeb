/*
 * Keeps a boss page in step with the server: the synced state picks one row of the boss table, and
 * that row with the day's counters feeds the picture, the prizes, the number of chances and the
 * red dot. State and tables may come in either order, so both lead to `followState`, which waits
 * until it has both. A press on the challenge button opens the line-up, offers a purchase or
 * refuses; a purchase that the server confirms opens the line-up as well.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { readPairs } from "#client/game/resource/format/lists";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { PlayerUIRole } from "#client/gamePlay/proxys/avatarImpl/role/PlayerUIRole";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { fightPrice, type WorldBoss } from "#client/gamePlay/rules/worldBoss";
import type { ClickEvent } from "#engine/ClickEvent";
import { emWorldBossRet } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { bossUI } from "#ui/bossUI";
import { CardFormatType } from "../../card/format/CardFormatType";
import { FeatureTool } from "../../feature/FeatureTool";
import { BtnID } from "../../funEntrance/BtnID";
import { ItemTool } from "../../item/ItemTool";
import { hearing } from "../../ManagerBase";
import { MessageBox } from "../../messageBox/MessageBox";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { ActivityType } from "../ActivityType";
import { SingleActBase } from "../SingleActBase";
import { WorldBossCmd } from "./WorldBossCmd";
import { WorldBossTpl } from "./WorldBossTpl";

const RULES = 1062;

/** A boss whom all players fight, some times a day. Nobody beats him, but he is worth his damage. */
export class WorldBossManager extends SingleActBase<bossUI> {
  protected override readonly rules = RULES;
  protected override readonly kind = 1;

  /**
   * Replaced whole with each sync. Until the first one, the counters read from it count as 0.
   */
  private _state?: netData.stSyncWorldBossData;
  /**
   * The row of the present boss, undefined while there is none.
   */
  private _tpl?: WorldBoss;
  private _model?: PlayerUIRole;

  constructor() {
    super(bossUI);
  }

  protected override readonly hears = hearing({
    [WorldBossCmd.UPDATE_INFO]: state => {
      this._state = state;
      this.followState();
    },
  });

  override get MainID(): readonly number[] {
    return [ActivityType.WORLD_BOSS];
  }
  override get ButtonID(): number {
    return BtnID.WORLD_BOSS;
  }
  /** Its dot follows the fights that are left. */
  override get RdType(): number {
    // `followState` sends the dot itself, under `RDType.WORLD_BOSS`.
    return RDType.NONE;
  }

  override initManager(): void {
    this.registerTplParser("mydb_shijieboss_tbl", WorldBossTpl);
    SendMsgTools.addOperMsgHandler(WorldBossCmd.RET_OPER, (_id, code) => {
      // whoever has paid for a fight wants it now, unless he has left
      if (code === emWorldBossRet.EC_BUY_SUCC && this.isOpen) this.openLineUp();
    });
  }

  override beforeOpen(): boolean {
    return super.beforeOpen() && !SysRef.worldBossField.openByCombating() && this.actIsOpen;
  }

  // ---- what is known

  protected override initTpl(): void {
    super.initTpl();
    this.followState();
  }

  /** The server tells of him before the tables are there. */
  private followState(): void {
    // With either half missing, the page and the dot stay as they are.
    if (!this._tpls.length || !this._state) return;
    const { oakey3 } = this._state;
    // An `oakey3` of 0 means no boss, which closes the page if one was known before.
    const boss = oakey3 ? TplTable.getTbl("mydb_shijieboss_tbl").getTplInfo(oakey3) : undefined;
    // Compared by identity: a sync that changes only the counters finds the same row and leaves
    // model and prizes alone.
    if (boss !== this._tpl) {
      this._tpl = boss;
      if (boss) this.renderBoss();
      else this.closeMe();
    }
    this.renderChances();
    // Sent whether or not the page is open, since `renderChances` alone depends on the screen.
    RDBinder.sendTip(this, RDType.WORLD_BOSS, this.restChance > 0);
  }

  /** Fights that are left today, and those that can still be bought. */
  get restChance(): number {
    // Bought fights add to the free ones: 3 free, 2 bought and 4 fought leave 2 + 3 - 4 = 1.
    const { dailyBuyVal = 0, dailyBattleVal = 0 } = this._state ?? {};
    return this._tpl ? dailyBuyVal + this._tpl.freeNum - dailyBattleVal : 0;
  }
  private get purchases(): number {
    // Without a row this is 0 or below, so it must be tested with `<= 0`, not for equality.
    return (this._tpl?.buyNum ?? 0) - this.bought;
  }
  private get bought(): number {
    return this._state?.dailyBuyVal ?? 0;
  }

  // ---- the page

  override initPanel(): void {
    // Whatever was learnt before the screen existed was not drawn, so both halves are drawn now.
    this.renderBoss();
    this.renderChances();
  }

  private renderBoss(): void {
    if (!this._ui || !this._tpl) return;
    const { boxModel, labName, listRwd } = this._ui;
    // The first pair of the instance's `monInfo` decides who is shown; at least one pair must be
    // there.
    const [first] = readPairs(QueryTools.findTpl(this._tpl.insID, "mydb_insgenmon_tbl")?.monInfo);
    const monster = QueryTools.getCretTpl(first.type)!;
    // Each change of boss adds a child to `boxModel`, so the former model has to go first.
    this._model?.dispose();
    this._model = FeatureTool.getUIModel(monster.uiModel);
    if (this._model) boxModel.addChild(this._model);
    labName.text = monster.name;
    listRwd.array = ItemTool.splitAsItems(this._tpl.rwd);
  }

  private renderChances(): void {
    if (!this._ui || !this._tpl) return;
    const { labChanceType, labChance } = this._ui;
    const { restChance } = this;
    // One label serves two counts: with no fights left, 5 purchasable and 2 bought, it shows 3
    // under the heading for purchases.
    labChanceType.text = restChance > 0 ? "挑战次数：" : "可购买次数：";
    labChance.text = restChance > 0 ? restChance : this.purchases;
  }

  // ---- presses

  override mouse_click({ target }: ClickEvent): void {
    const { btnChlg } = this._ui;
    if (target === btnChlg) this.challenge();
  }

  private challenge(): void {
    const { _tpl: boss, purchases } = this;
    if (!boss) return;
    if (this.restChance > 0) this.openLineUp();
    else if (purchases <= 0) SendMsgTools.message("今日购买次数已用完");
    else
      MessageBox.showMsg(
        `今日剩余${purchases}次购买次数，是否花费${fightPrice(boss, this.bought)}元宝购买一次挑战次数`,
        () => this.sendRpcNotice(WorldBossCmd.REQ_BUY_CHANCE),
      );
  }

  private openLineUp(): void {
    // Handed over as a callback, so the challenge is not sent when the line-up opens but when that
    // window calls back.
    const fight = (): void => this.sendRpcNotice(WorldBossCmd.REQ_CHLG);
    SysRef.cardFormatManager.openID(CardFormatType.HUNT, fight, undefined, true);
  }
}

provideManager("worldBossManager", WorldBossManager);
