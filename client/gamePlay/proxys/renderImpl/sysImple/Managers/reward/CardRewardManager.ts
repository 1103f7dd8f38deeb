/*
 * Runs the tab of the hero passes in the reward hub. Messages update the passes and the task
 * states, and then `refresh` sends the red dots and redraws the screen if it is open. The manager
 * is itself the source that `PassPage` and `sendPassDots` read: they take the pass, its tasks and
 * the first row from it. Which pass that is gets worked out from the server's day at each access,
 * so nothing has to be switched when one follows the other.
 */
import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { WealthType } from "#client/gamePlay/proxys/logicImpl/types/WealthType";
import { constants } from "#client/gamePlay/rules/constants";
import { PassTaskType } from "#client/gamePlay/rules/passTasks";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager, SysRef } from "#sys/SysRef";
import { zhanling4UI } from "#ui/zhanling4UI";
import { hearing, ManagerBase } from "../ManagerBase";
import { countDown } from "../Others/countDown";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { buyPoints, type PointSale } from "./buyPoints";
import { CardRewardCmd } from "./CardRewardCmd";
import { CardRewardTpl } from "./CardRewardTpl";
import { HeroPass } from "./HeroPass";
import type { Pass } from "./Pass";
import { type PassDots, PassPage, sendPassDots } from "./PassPage";
import { isDue, type PassDuty } from "./PassTaskCell";
import { RewardBuy } from "./RewardBuy";
import { RewardCmd } from "./RewardCmd";
import { RewardTagType } from "./RewardTagType";
import { RewardType } from "./RewardType";
import "./RewardManager";

const RULES = 1088;

const dots: PassDots = {
  entrance: RDType.CARD_REWARD,
  rewards: RDType.CARD_REWARD_RWD,
  daily: RDType.CARD_REWARD_DAY,
  weekly: RDType.CARD_REWARD_WEEK,
};

const { HERO_PASS_DAY, HERO_PASS_DAYS, SECOND_HERO_PASS_DAY, SECOND_HERO_PASS_DAYS } = constants;

/** The passes, and how their points are sold. On days of both the later one runs. */
const passes: readonly ({ readonly pass: HeroPass } & PointSale)[] = [
  {
    pass: new HeroPass(RewardType.CARD_REWARD1, WealthType.CARD_SCORE2, SECOND_HERO_PASS_DAY, SECOND_HERO_PASS_DAYS),
    price: constants.SECOND_HERO_PASS_PRICE,
    item: constants.SECOND_HERO_PASS_ITEM,
  },
  {
    pass: new HeroPass(RewardType.CARD_REWARD, WealthType.CARD_SCORE, HERO_PASS_DAY, HERO_PASS_DAYS),
    price: constants.HERO_PASS_PRICE,
    item: constants.HERO_PASS_ITEM,
  },
];

/** The hero passes of the server's first weeks: one follows the other. */
export class CardRewardManager extends ManagerBase<zhanling4UI> {
  protected override readonly rules = RULES;
  private _page?: PassPage;
  /**
   * The round of the daily tasks that is on. It comes with the tasks' message and is 0 until then.
   */
  private _day = 0;
  /** How far he is with the tasks, by their ids. */
  private readonly _tasks = new Map<number, netData.stThreeVal>();

  constructor() {
    super(zhanling4UI, "zhanling4", "zhanling.json");
  }

  protected override readonly hears = hearing({
    [RewardCmd.MSG_INFO]: state => {
      // Each pass picks its own entry by type and keeps its old state if there is none, so both
      // may hear every message.
      for (const { pass } of passes) pass.learn(state);
      this.refresh();
    },
    [CardRewardCmd.MSG_INFO]: tasks => {
      // a message may bring only what has changed
      for (const task of tasks.tasks) this._tasks.set(task.val1, task);
      this._day = tasks.day;
      this.refresh();
    },
    [CardRewardCmd.REQ_RWD]: ({ nRet }) => SendMsgTools.msgByOper(CardRewardCmd.REQ_RWD, nRet),
    [UINotice.FUNC_CONDITION_INITED]: () => this.refresh(),
    // A new day may end the pass on show or start the other one, so the screen closes rather than
    // stay on a pass that is over. The dots are then sent for the new day.
    [DAY_CHANGED]: () => {
      this.closeMe();
      this.refresh();
    },
    // Points are a kind of wealth, and which rows are reached depends on them. Other kinds change
    // nothing here.
    [UINotice.UPDATE_WEALTH]: ({ type }: { type: number }) => type === this.pass.wallet && this.refresh(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_yxzl_tbl", CardRewardTpl);
    const tab = RewardTagType.GOD_REWARD;
    // The condition ties the tab to a running pass: before, between and after the passes there is
    // nothing to stand on it.
    this.standOnTab(SysRef.rewardManager, "tabReward", tab, "boxContent", () => this.running !== undefined);
  }

  /** The pass that runs, if one does. */
  private get running() {
    // `find` takes the first match, so the order of `passes` decides on days that belong to both.
    return passes.find(({ pass }) => pass.isRunning);
  }

  get pass(): Pass {
    // Falls back to the later pass when none runs, so that readers get a pass in any case. Whoever
    // needs one that really runs has to ask `running`, as `render` and `mouse_click` do.
    return (this.running ?? passes[0]).pass;
  }

  get firstRow(): number {
    return this.pass.firstRow;
  }

  /** What is done stands first, what was claimed last. */
  dutiesOf(type: number): PassDuty[] {
    // Lower comes first: 0 for done and unclaimed, 1 for still to do, 2 for claimed. Equal places
    // are ordered by the task's id.
    const place = (duty: PassDuty): number => (duty.isClaimed ? 2 : isDue(duty) ? 0 : 1);
    // Daily tasks change with the day, so `_day` is their round: on day 3 those of round 3 show.
    // The other tasks have round 1 throughout.
    return TplTable.getTbl("mydb_yxzl_tbl")
      .getTplUnits({ mainid: this.pass.type, type, round: type === PassTaskType.DAILY ? this._day : 1 })
      .map((tpl): PassDuty => {
        // A task that no message has named yet counts as 0 and unclaimed. `val2` is the count, and
        // `val3` is nonzero once it is claimed.
        const state = this._tasks.get(tpl.id);
        const claim = (): void => this.sendRpcNotice(CardRewardCmd.REQ_RWD, { index: tpl.id });
        return { tpl, count: state?.val2 ?? 0, isClaimed: Boolean(state?.val3), claim };
      })
      .sort((a, b) => place(a) - place(b) || a.tpl.id - b.tpl.id);
  }

  private refresh(): void {
    // Without a running pass the source is undefined, which turns all four dots off.
    sendPassDots(this, dots, this.running && this);
    // Passes on what the entrance dot shows, so it has to follow the line that sets that dot.
    RDBinder.sendTip(this, RDType.REWARD, RDBinder.tipType(dots.entrance));
    if (this.isOpen) this.render();
  }

  // ---- the screen

  override initPanel(): void {
    this._page = new PassPage(this._ui, this, dots);
  }

  override afterOpen(): void {
    this.render(true);
  }

  private render(scrolls = false): void {
    const { pass, running } = this;
    const [row] = pass.rows;
    // Picture and goods come from the first row, so without rows there is nothing to draw.
    if (!running || !row) return;
    const { btnActive, labTime, imgActived, imgActiveTip } = this._ui;
    // Must come before the two marks are set below, because `show` sets them the other way round.
    this._page!.show(scrolls);
    // here the marks have changed places
    imgActived.visible = !pass.isBought;
    imgActiveTip.visible = pass.isBought;
    this._page!.decorate(row.tpl.bg, QueryTools.getConstant(running.item));
    btnActive.disabled = pass.isBought;
    countDown(labTime, pass.end);
  }

  // ---- buttons

  override mouse_click({ target }: ClickEvent): void {
    const { btnActive, btnBuyPoints } = this._ui;
    // The first row stands for the whole pass here: the goods to buy are read from it.
    if (target === btnActive) RewardBuy.getMe().showMe(this.pass.rows[0].tpl);
    // The entry of `passes` is also the `PointSale`, so price and item belong to the pass that
    // gets the points.
    if (target === btnBuyPoints && this.running) buyPoints(this.running.pass, this.running);
  }
}

provideManager("cardRewardManager", CardRewardManager);
