/*
 * Runs the growth funds, which are bought stage by stage and pay out as the player's level or
 * tower progress rises. Table rows are grouped by fund and stage in `_funds`, the server's
 * purchases are kept in `_bought`, and `rewardsOf` joins the two with the current progress.
 * `shownStage` picks the stage that the page, the dots and the tabs all go by. The tables must be
 * read before anything is shown, and a tab must be selected before the page is drawn. Each change
 * ends in `refreshData`, which sets the dots and redraws the page if it is open.
 */
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { BitTools } from "#client/game/acg/render/sysTools/utils/BitTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { timer } from "#engine/Timer";
import { mayBeLeftOut } from "#sys/exchange";
import { provideManager, SysRef } from "#sys/SysRef";
import { jijinUI } from "#ui/jijinUI";
import { BtnID } from "../../funEntrance/BtnID";
import { hearing, ManagerBase } from "../../ManagerBase";
import { FunID } from "../../Others/FunID";
import { IntroPanel } from "../../Others/IntroPanel";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { PracticeTowerCmd } from "../../practice/PracticeTowerCmd";
import { EconomySrv } from "../../Server/EconomySrv";
import "../WelfareManager";
import { FundCmd } from "./FundCmd";
import type { FundReward } from "./FundRwdBox";
import type { FundTab } from "./FundTabCell";
import { FundTpl } from "./FundTpl";

type Row = FundReward["tpl"];

/** The rules of each kind of fund, and the colour of its stage. */
const looks: { readonly [type: number]: { rules: number; color: string } } = {
  1: { rules: 1055, color: "#fdf5c4" },
  3: { rules: 1056, color: "#ffe59e" },
};

/** Its tabs in the hub. */
const tags = ["fund0", "fund1"];
/**
 * `show` holds texts, so the value that counts as none is compared as a text too.
 */
const NOTHING = "0";

/** Funds that are bought by stages, each with rewards for how far the player comes. */
export class FundManager extends ManagerBase<jijinUI> {
  /** The rewards by kind of fund and stage. */
  private _funds = new Map<number, Map<number, Row[]>>();
  /** The stages that were bought, by "kind_stage"; nothing until the server has told them. */
  private _bought?: Map<string, netData.pbFundsInfo>;
  /** The tab with which it opens. */
  private _tag = tags[0];

  constructor() {
    super(jijinUI, "jijin", "jijin.json");
  }

  protected override readonly hears = hearing({
    // Until then `types` is empty, so no fund is offered and `refreshData` finds no fund to check.
    [BASE_LOADED]: () => this.readTables(),
    [FundCmd.MSG_FUND]: ({ info }) => {
      // Each message replaces the whole map, so a stage that it doesn't name counts as not bought.
      this._bought = new Map(info.map(stage => [`${stage.type}_${stage.step}`, stage]));
      this.refreshData();
    },
    // the tower hears of itself first
    [PracticeTowerCmd.RET_INFO_UI]: () => timer.callLater(this, this.refreshData),
    [PracticeTowerCmd.RET_FIGHT_INFO]: () => timer.callLater(this, this.refreshData),
    [UINotice.MASTER_LEVEL_CHANGE]: () => this.refreshData(),
    [UINotice.FUNC_CONDITION_INITED]: () => this.refreshData(),
  });

  override initManager(): void {
    mayBeLeftOut(FundCmd.MSG_FUND);
    // Both tabs open this one manager in the same box; `openTag` tells it which fund is meant.
    for (const [place, tag] of tags.entries())
      this.standOnTab(SysRef.welfareManager, "tabWelfare", tag, "boxFund", () => this.isOffered(place));
    this.registerTplParser("mydb_ChaoZhiJin_tbl", FundTpl);
  }

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.FUND);
  }

  /** The hub opens it with this tab. */
  openTag(tag: string): void {
    this._tag = tag;
    // On a closed screen the tag just waits until `afterOpen` chooses it.
    if (this.isOpen) this.choose();
  }

  // ---- funds and their stages

  private readTables(): void {
    // Starting from an empty map keeps a second reading from doubling the rows.
    this._funds = new Map();
    for (const row of TplTable.getTbl("mydb_ChaoZhiJin_tbl").getTplUnits()) {
      const stages = this._funds.get(row.type) ?? new Map<number, Row[]>();
      this._funds.set(row.type, stages.set(row.grade, [...(stages.get(row.grade) ?? []), row]));
    }
  }

  /** The rewards by kind of fund and stage. */
  get tplDic(): ReadonlyMap<number, ReadonlyMap<number, readonly Row[]>> {
    return this._funds;
  }

  /** The kinds of funds in the order of their tabs. */
  private get types(): number[] {
    // The place in this array is also the index in `tags` and the offset of the red dot. With the
    // types 1 and 3 of `looks`, "fund1" is type 3, not type 1.
    return [...this._funds.keys()].sort((a, b) => a - b);
  }

  private stateOf({ type, grade }: Row): netData.pbFundsInfo | undefined {
    return this._bought?.get(`${type}_${grade}`);
  }

  private rewardsOf(type: number, stage: number): FundReward[] {
    // The type of the fund is also the kind of progress that is asked for, so all rewards of a
    // stage share one value.
    const val = SysRef.othersManager.getValByType(type);
    return (this._funds.get(type)?.get(stage) ?? []).map(tpl => {
      const state = this.stateOf(tpl);
      // `nawardlog` keeps one bit per reward, at the place given by `order`. For a stage that
      // wasn't bought it reads as 0, so nothing counts as claimed.
      const hasGet = BitTools.isIndexSet(state?.nawardlog ?? 0, tpl.order);
      // `canGet` stays true after the claim, so whoever looks for a waiting reward must test
      // `hasGet` as well.
      return { tpl, val, canGet: state !== undefined && val >= tpl.req, hasGet };
    });
  }

  /** The stage on display: the first one with something to claim. One that was finished today stays until tomorrow. */
  private shownStage(type: number): FundReward[] {
    // Stages are sorted by number, as the map keeps them in the order of the table rows.
    const stages = [...this._funds.get(type)!.keys()].sort((a, b) => a - b).map(stage => this.rewardsOf(type, stage));
    // If stage 1 is all claimed and its `todayget` is set, it is still shown; once the server
    // clears that, stage 2 follows. When no stage qualifies, the last one is shown.
    const isShown = (stage: FundReward[]): boolean =>
      stage.some(({ hasGet }) => !hasGet) || Boolean(this.stateOf(stage[0].tpl)?.todayget);
    return stages.find(isShown) ?? stages.at(-1)!;
  }

  private waits(type: number): boolean {
    return this.shownStage(type).some(({ canGet, hasGet }) => canGet && !hasGet);
  }

  /** A fund goes with its last stage. */
  private isOffered(place: number): boolean {
    // Without the server's message the answer is no, so the tabs don't appear before it is known
    // what was claimed. Afterwards a fund stays as long as its last stage has an unclaimed reward,
    // even if that stage wasn't bought.
    const type = this.types[place];
    if (!this._bought || type === undefined || !SysRef.funcopenManager.sysAvailable(FunID.FUND)) return false;
    const last = Math.max(...this._funds.get(type)!.keys());
    return this.rewardsOf(type, last).some(({ hasGet }) => !hasGet);
  }

  // ---- the screen

  /** The player has come further, or something was bought or claimed. */
  refreshData(): void {
    const isOpen = SysRef.funcopenManager.sysAvailable(FunID.FUND);
    // While the function is closed all values are false, which also clears dots that were lit
    // before.
    const waiting = this.types.map(type => isOpen && this.waits(type));
    // The dots count from 1: place 0 uses `RDType.FUND + 1`.
    for (const [place, waits] of waiting.entries()) RDBinder.sendTip(this, RDType.FUND + place + 1, waits);
    RDBinder.sendTip(this, RDType.WELFARE, waiting.includes(true));
    SysRef.actEntranceManager?.setBtnState(BtnID.WELFARE, isOpen, this);
    if (this.isOpen) this.renderPanel();
  }

  override initPanel(): void {
    const { listType, listItem, imgMore } = this._ui;
    listType.selectHandler = place => {
      // A negative index means that nothing is selected, and then `type` would be undefined.
      if (place < 0) return;
      this.renderPanel();
      SysRef.welfareManager.lightTag(tags[place]);
    };
    UITools.bindListScrollTip(listItem, imgMore);
  }

  override afterOpen(): void {
    // The choice must come first, because `renderPanel` takes the fund from the selected tab. The
    // refresh then draws the page even if the selection didn't change.
    this.choose();
    this.refreshData();
  }

  private choose(): void {
    this._ui.listType.selectedIndex = tags.indexOf(this._tag);
  }

  private get type(): number {
    return this.types[this._ui.listType.selectedIndex];
  }

  private renderPanel(): void {
    const { listType, listItem, imgRes, btnBuy, labGrade } = this._ui;
    const { type } = this;
    listType.array = this.types.map((other): FundTab => {
      // The picture of the tab comes from the first row of the first stage that was read, whatever
      // stage is on display.
      const [{ tabRes }] = this._funds.get(other)!.values().next().value!;
      return { tabRes, isChosen: other === type, waits: this.waits(other) };
    });
    // Rewards to claim come first, then those out of reach, then the claimed ones; equals follow
    // `index`. Sorting in place is harmless, since `rewardsOf` builds a new array on each call.
    const rewards = this.shownStage(type).sort(
      (a, b) => Number(a.hasGet) - Number(b.hasGet) || Number(b.canGet) - Number(a.canGet) || a.tpl.index - b.tpl.index,
    );
    listItem.array = rewards;
    // Picture, stage number and payment are taken from the first reward after sorting, so the rows
    // of a stage must agree on them. There is always one, as `readTables` creates no empty stage.
    const [{ tpl }] = rewards;
    imgRes.skin = getFullResUrl("uiAtlasClip", "jijin", tpl.res);
    labGrade.text = `第${tpl.grade}期`;
    labGrade.color = looks[type].color;
    const isBought = this.stateOf(tpl) !== undefined;
    const price = QueryTools.findTpl(tpl.rechargeid, "mydb_recharge_tbl")!.needMoney;
    btnBuy.label = isBought ? "已购买" : `${price}元购买`;
    btnBuy.disabled = isBought;
    this.showWorth(rewards);
  }

  /** What the stage brings, and how much more that is than it costs. */
  private showWorth(rewards: readonly FundReward[]): void {
    const { boxTip, boxTip2, lab1, lab2, lab3 } = this._ui;
    // The first reward whose `show` doesn't begin with "0" speaks for the stage. "5000_8" fills
    // `boxTip` with both numbers; "5000" alone leaves `times` at "0" and shows `boxTip2`. If no
    // row has a value, the sum is empty.
    const [sum, times = NOTHING] = rewards.find(({ tpl }) => tpl.show[0] !== NOTHING)?.tpl.show ?? [""];
    boxTip.visible = times !== NOTHING;
    boxTip2.visible = times === NOTHING;
    lab1.text = lab3.text = sum;
    lab2.text = times;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnBuy, btnIntro, listItem } = this._ui;
    // Any row would do, as the stage is paid for as a whole; an empty list starts no payment.
    const [reward] = listItem.array as FundReward[];
    if (target === btnBuy && reward) EconomySrv.rechargeGoods(reward.tpl.rechargeid);
    if (target === btnIntro) IntroPanel.getMe().showIntro(looks[this.type].rules);
  }
}

provideManager("fundManager", FundManager);
