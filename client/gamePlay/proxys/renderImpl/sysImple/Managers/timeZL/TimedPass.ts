import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { inSeconds } from "#client/game/resource/format/times";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { PassTaskType } from "#client/gamePlay/rules/passTasks";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import type { ClickEvent } from "#engine/ClickEvent";
import { SysRef } from "#sys/SysRef";
import type { zhanlingUI } from "#ui/zhanlingUI";
import { ActivityCmd } from "../activity/cmd/ActivityCmd";
import { timeLeft } from "../activity/details";
import { SingleActBase } from "../activity/SingleActBase";
import { ItemTool } from "../item/ItemTool";
import type { ScreenClass } from "../ManagerBase";
import { MessageBox } from "../messageBox/MessageBox";
import { IntroPanel } from "../Others/IntroPanel";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import type { Pass } from "../reward/Pass";
import { type PassDots, PassPage, type PassScreen, sendPassDots } from "../reward/PassPage";
import { isDue, type PassDuty } from "../reward/PassTaskCell";
import { RewardBuy } from "../reward/RewardBuy";
import { RewardCmd } from "../reward/RewardCmd";
import { TimeZLCmd } from "./TimeZLCmd";
import "../reward/RewardManager";

const RULES = 1052;
/** So long before its end players are warned before they buy the pass. */
const WARNED = 3 * inSeconds.day;

/** What tells such passes apart. */
export interface PassKind {
  /** Its family of activities, and its place in the hub of passes. */
  readonly family: number;
  readonly tab: number;
  readonly box: keyof zhanlingUI & string;
  /** The family of its tasks, and their list in "13.52". */
  readonly tasks: number;
  readonly list: keyof netData.stAccomplishmentInfo & string;
  readonly dots: PassDots;
}

type Round = netData.stAccomplishmentRound;

/** The base of passes that run as activities. Their points come from tasks, which are claimed by themselves. */
export abstract class TimedPass<UI extends PassScreen = PassScreen> extends SingleActBase<UI> {
  protected _page?: PassPage;
  private _rounds: readonly Round[] = [];
  /** What was claimed by itself already. */
  private readonly _claimed = new Set<string>();

  constructor(
    uiClass: ScreenClass<UI>,
    scene: string,
    readonly pass: Pass,
    protected readonly _kind: PassKind,
  ) {
    super(uiClass, scene, "zhanling.json", false);
  }

  override get MainID(): readonly number[] {
    return [this._kind.family];
  }
  override get ButtonID(): number {
    return 0;
  }
  override get RdType(): number {
    return this._kind.dots.entrance;
  }

  override initManager(): void {
    const { tab, box } = this._kind;
    this.standOnTab(SysRef.rewardManager, "tabReward", tab, box, () => this.actIsOpen);
  }

  // ---- notices

  override getNoticeList(): string[] {
    const { UPDATE_ALL_TASK, UPDATE_SINGLE } = TimeZLCmd;
    return [...super.getNoticeList(), RewardCmd.MSG_INFO, UPDATE_ALL_TASK, UPDATE_SINGLE];
  }

  override getCallList(): string[] {
    return [...super.getCallList(), UINotice.UPDATE_WEALTH];
  }

  protected override executeNotice(notice: TotemNotice): void {
    switch (notice.getName()) {
      case RewardCmd.MSG_INFO:
        this.pass.learn(notice.getBody());
        return this.refresh();
      case TimeZLCmd.UPDATE_ALL_TASK:
        this._rounds = notice.getBody<netData.stAccomplishmentInfo>()[this._kind.list] as Round[];
        return this.tasksChanged();
      case TimeZLCmd.UPDATE_SINGLE:
        return this.count(notice.getBody());
      case UINotice.UPDATE_WEALTH:
        return this.refresh();
    }
  }

  private count({ trigger, num, type, fromtype }: netData.stSingleAccomplishment): void {
    if (fromtype !== this._kind.tasks) return;
    const round = this._rounds.find(round => round.type === type);
    const counted = round?.info.find(count => count.trigger === trigger);
    if (!counted) return;
    counted.num = num;
    this.tasksChanged();
  }

  // ---- tasks

  /** What is due stands first, what was claimed last. */
  dutiesOf(type: number): PassDuty[] {
    const round = this._rounds.find(round => round.type === type);
    if (!round) return [];
    const place = (duty: PassDuty): number => (duty.isClaimed ? 2 : isDue(duty) ? 0 : 1);
    return TplTable.getTbl("mydb_xianshizhanlingrenwu_tbl")
      .getTplUnits({ mainid: this._kind.tasks, type, round: round.round })
      .map((tpl): PassDuty => {
        const { taskID: order, reqType, mainid: fromType } = tpl;
        const count = round.info.find(({ trigger }) => trigger === reqType)?.num ?? 0;
        const isClaimed = ((round.bitlog >> order) & 1) === 1;
        const claim = (): void => this.sendRpcNotice(TimeZLCmd.REQ_GET_TASK_RWD, { type, order, fromType });
        return { tpl, count, isClaimed, claim };
      })
      .sort((a, b) => place(a) - place(b) || a.tpl.value - b.tpl.value);
  }

  private tasksChanged(): void {
    if (this.actIsOpen) this.claimTasks();
    this.refresh();
  }

  /** Claims what is done, each task once. */
  private claimTasks(): void {
    for (const duty of Object.values(PassTaskType).flatMap(type => this.dutiesOf(type))) {
      const key = `${duty.tpl.type}_${duty.tpl.taskID}`;
      if (!isDue(duty) || this._claimed.has(key)) continue;
      this._claimed.add(key);
      duty.claim();
    }
  }

  // ---- dots

  /** Its dots follow its rewards and tasks, not the activity. */
  protected override sendTip(): void {
    const source = this.actIsOpen ? this : undefined;
    sendPassDots(this, this._kind.dots, source);
    RDBinder.sendTip(this, RDType.REWARD, RDBinder.tipType(this._kind.dots.entrance));
  }

  private refresh(): void {
    this.sendTip();
    if (this.isOpen) this.render();
  }

  // ---- the screen

  /** The row before the last one where something waits; else the first that is still to be reached. */
  get firstRow(): number {
    const { rows } = this.pass;
    const waiting = rows.findLastIndex(({ waits }) => waits);
    if (waiting >= 0) return Math.max(0, waiting - 1);
    const next = rows.findIndex(({ isReached }) => !isReached);
    return next < 0 ? rows.length - 1 : next;
  }

  override initPanel(): void {
    this._page = new PassPage(this._ui, this, this._kind.dots);
  }

  override afterOpen(): void {
    super.afterOpen();
    this.render(true);
  }

  protected render(scrolls = false): void {
    this._page!.show(scrolls);
    // it lights up when the pass is bought
    this._ui.btnActive.gray = !this.pass.isBought;
  }

  /** What the activity's only line sells. */
  private get pointsOnSale() {
    const [line] = this._subTpls;
    return line && { line, price: line.param1, item: ItemTool.splitAsItems(line.rwd0, "|", ":")[0] };
  }

  protected override renderPanel(): void {
    const sale = this.pointsOnSale;
    if (sale) this._page!.decorate(this._mainTpl!.picRes, sale.item.dwBaseId);
  }

  // ---- buttons

  override mouse_click({ target }: ClickEvent): void {
    const { btnActive, btnBuyPoints, btnIntro } = this._ui;
    if (target === btnActive) this.buyPass();
    if (target === btnBuyPoints) this.buyPoints();
    if (target === btnIntro) IntroPanel.getMe().showIntro(RULES);
  }

  protected buyPass(): void {
    const [row] = this.pass.rows;
    const endsSoon = timeLeft(this._info) <= WARNED;
    if (row) RewardBuy.getMe().showMe(row.tpl, endsSoon ? "战令剩余时间不足3天，是否继续购买?" : "");
  }

  private buyPoints(): void {
    const sale = this.pointsOnSale;
    if (!sale) return;
    const { price, item, line } = sale;
    MessageBox.showMsg(`是否花费${price}元宝购买${item.dwCount}${item.baseInfo!.name}`, () => {
      if (world.data.wealth.yb < price) SendMsgTools.message("元宝不足");
      else ActivityCmd.getSubActRwd(line.mainID, line.subID);
    });
  }
}
