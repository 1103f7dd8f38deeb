/*
 * Shows the treasure lottery on its tab and tells the server which kind of draw the player wants.
 * Each sync from the server replaces _used, from which the free draw, the ingot draws left and the
 * progress towards prizes are worked out; a press by itself changes none of these counts. A press
 * goes to draw() of the base, which leads to ask(), by way of askIngots() when ingots would have
 * to pay. The answer ends in grant(), which shows the prizes.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { pbQueryXQLottery as kinds } from "#messages/codes";
import { SysRef } from "#sys/SysRef";
import { xianshizi11UI } from "#ui/xianshizi11UI";
import { ItemTool } from "../../item/ItemTool";
import { hearing } from "../../ManagerBase";
import { enter } from "../../Others/enter";
import { IntroPanel } from "../../Others/IntroPanel";
import type { TabPlace } from "../ActivityImpl";
import type { GoalPrize } from "../cardTable/CardTableRwdBox";
import { LimitType } from "../limit/LimitType";
import { type LotteryControls, LotteryPage } from "./LotteryPage";
import { YBLotteGiftManager } from "./YBLotteGiftManager";

const [SYNC, QUERY, ANSWER] = ["2.93", "2.94", "2.95"] as const;
const HERO_EXP = 701_013;
const RULES = 1128;
const SHOP = [1, 12] as const;
const ATTENTION = "1067";

/** A vault full of treasures, on a tab of the limited-time activities. */
export class LimitXQLottery extends LotteryPage<xianshizi11UI> {
  protected override readonly price = {
    ingots: constants.TREASURE_LOTTERY_PRICE,
    item: constants.TREASURE_LOTTERY_TICKET,
  };
  protected override readonly label = "密藏抽奖";
  private readonly _packs = create(
    YBLotteGiftManager,
    this.MAIN_TYPE,
    LimitType.XQ_LOTTERY_GIFT,
    this.Master,
    "乾坤礼包",
  );
  /**
   * What has been used, not what is left. Until the first sync the zeros can make a free draw look
   * available.
   */
  private _used = { free: 0, ingots: 0, draws: 0 };

  constructor(...place: TabPlace) {
    super(xianshizi11UI, "xianshizi11", "", false, place);
  }

  protected override readonly hears = hearing({
    [SYNC]: ({ freetime: free, ybtime: ingots, totaltime: draws }) => {
      this._used = { free, ingots, draws };
      this.render();
      if (this._subTpls.length) this.checkTip();
    },
    [ANSWER]: ({ optype, thecode, items }) => {
      SendMsgTools.msgByOper(ANSWER, thecode);
      const unseen = [QueryTools.getConstant(constants.TREASURE_POINTS), HERO_EXP];
      const isTen = optype === kinds.OP_YB_TEN || optype === kinds.OP_ITEM_TEN;
      // A code other than 0 is a refusal and passes undefined, which frees the page for the next
      // press. The ids in unseen are left out of the prizes shown; should nothing else remain, the
      // empty list still counts as a success.
      this.grant(isTen, thecode ? undefined : items.filter(({ itemid }) => !unseen.includes(itemid)));
    },
  });

  protected override get controls(): LotteryControls {
    const { boxCost1, boxCost10, freedot, textFree, imgItem, labPro, imgTip } = this._ui;
    return {
      cost1: boxCost1,
      cost10: boxCost10,
      free: [freedot, textFree],
      goal: imgItem,
      progress: labPro,
      goalDot: imgTip,
    };
  }

  protected override get drawn(): number {
    return this._used.draws;
  }

  protected override get isFree(): boolean {
    return this._used.free < QueryTools.getConstant(constants.TREASURE_LOTTERY_FREE_DRAWS);
  }

  private get ingotDrawsLeft(): number {
    // Never below 0: with 105 used of 100, a plain difference of -5 would count as true in
    // askIngots(), and the player would still be asked to pay.
    return Math.max(0, QueryTools.getConstant(constants.TREASURE_LOTTERY_INGOT_DRAWS) - this._used.ingots);
  }

  // ---- the screen

  override initPanel(): void {
    super.initPanel();
    UITools.playBtnEff(this._ui.btnGift, ATTENTION, "texiao", true);
    // play() calls back only through this effect, and that callback shows the prizes and ends the
    // waiting, so the chest must be in place before a draw is answered.
    this.putChest(this._ui.treasureBox);
  }

  override afterOpen(): void {
    super.afterOpen();
    this._effect?.rest();
    this.render();
  }

  protected override renderPanel(): void {
    this.render();
  }

  private render(): void {
    if (!this._ui) return;
    const { labYbTime, labRwdTips } = this._ui;
    labRwdTips.text = "累计抽奖";
    labYbTime.html =
      RTTool.cStr("今日元宝抽奖剩余次数:", "#fdf5c4", 26) + RTTool.cStr(this.ingotDrawsLeft, "#50bc83", 26);
    this.showCosts();
    this.showGoal();
  }

  /** Of several things the one with the lowest id is shown, with all that there is of it. */
  protected override shownPrize(goal: ActivityLine): GoalPrize {
    const things = ItemTool.splitAsItems(goal.rwd0, "|", ":");
    const dwBaseId = Math.min(...things.map(one => one.dwBaseId));
    const same = things.filter(one => one.dwBaseId === dwBaseId);
    // For entries of id 5 with 2, id 7 with 1 and id 5 with 3, the first of id 5 is shown with a
    // count of 5. dwCount comes last so that it wins over both spreads. Without entries the base's
    // prize stays, with a count of 0.
    return { ...super.shownPrize(goal), ...same[0], dwCount: same.reduce((sum, one) => sum + (one.dwCount ?? 0), 0) };
  }

  protected override get goalHeading(): string {
    return "当前抽奖次数";
  }

  override checkTip(): void {
    this.showTip(this.isFree || this.hasPrize);
  }

  // ---- a draw

  protected override askIngots(isTen: boolean): void {
    // draw() gets here only when the tokens don't suffice and the draw isn't free, so the day's
    // limit holds for ingots alone.
    if (this.ingotDrawsLeft) return super.askIngots(isTen);
    SendMsgTools.message("道具数量不足");
    this._packs.openMe();
  }

  protected override ask(isTen: boolean): void {
    const hasTokens = this.hasTokens(isTen ? 10 : 1);
    // Chosen when the draw is sent, not when it is pressed, since the bag may change while the
    // question stands open. Free goes before tickets, and tickets before ingots. Ten at once are
    // never free: with 9 tickets and a free draw left, one is OP_FREE but ten is OP_YB_TEN.
    const one = this.isFree ? kinds.OP_FREE : hasTokens ? kinds.OP_ITEM_ONE : kinds.OP_YB_ONE;
    const ten = hasTokens ? kinds.OP_ITEM_TEN : kinds.OP_YB_TEN;
    this.sendRpcNotice(QUERY, { optype: isTen ? ten : one });
  }

  // ---- presses

  override mouse_click({ target }: ClickEvent): void {
    const { btnOne, btnTen, btnTips, btnGift, btnCardTrain, imgItem } = this._ui;
    if (target === btnOne || target === btnTen) this.draw(target === btnTen);
    if (target === btnTips) IntroPanel.getMe().showIntro(RULES);
    if (target === btnGift) this._packs.openMe();
    if (target === btnCardTrain) enter(SysRef.shopManager, shop => shop.openByType(...SHOP));
    if (target === imgItem && this._mainTpl) this.openGoals();
  }
}
