/*
 * Runs a page of paid draws on which the player first picks a hero and is then promised him after
 * a set number of draws. The pick lives in the event's WishList, and render reads it from there
 * again whenever it fills the hero, the promise, the goal and the prices. Summon messages replace
 * the stored record, let the subclass take its own counts and then render. A press on a draw
 * button builds a request from the draw's table row and hands it to payFor. A pick comes back in
 * through want, which stores it before rendering.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { readPairs } from "#client/game/resource/format/lists";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { PlayerUIRole } from "#client/gamePlay/proxys/avatarImpl/role/PlayerUIRole";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { dianjiang3UI } from "#ui/dianjiang3UI";
import type { zixuanzhaohuan3UI } from "#ui/zixuanzhaohuan3UI";
import { CardCamp } from "../../card/type/CardCamp";
import { CardJob } from "../../card/type/CardJob";
import { FeatureTool } from "../../feature/FeatureTool";
import { hearing } from "../../ManagerBase";
import { IntroPanel } from "../../Others/IntroPanel";
import { CoinType } from "../../shop/CoinType";
import { ask, type Draw, drawOf, payFor } from "../../summon/Draw";
import { SummonCmd } from "../../summon/SummonCmd";
import "../../summon/SummonManager";
import { type DrawRecord, type DrawRow, drawsOf } from "../cardTable/featured";
import { DrawGoals, type GoalControls } from "../ybLottery/DrawGoals";
import { showDrawCost } from "../ybLottery/LotteryPage";
import type { WishBagPanel } from "./WishBagPanel";
import type { WantedHero, WishList } from "./WishList";

const ATTENTION = "1067";
const SIZE = 26;

/** What an event of this kind says of itself. */
export interface WishEvent {
  readonly wishes: WishList;
  /** The type of its draws. */
  readonly draw: number;
  /** The name of the draws where the player is asked to pay. */
  readonly name: string;
  /** The text with its rules. */
  readonly rules: number;
}

/** The base of draws in which the player himself says who comes at the latest after so many of them. */
export abstract class WishDraws<UI extends dianjiang3UI | zixuanzhaohuan3UI> extends DrawGoals<UI> {
  protected override readonly keepsOthers = true;

  /**
   * Subclasses set this as a field, and their fields are filled only after this base is
   * constructed. Read it inside handlers and methods, not in a field initializer here.
   */
  protected abstract readonly event: WishEvent;
  /** The list of those whom he can choose. */
  protected abstract get heroes(): WishBagPanel;

  /** All draws during the event. */
  protected override drawn = 0;
  /**
   * Empty until the first summon message, or when a message has no entry for this type of draw.
   * The readers therefore use ?. and count a missing record as nothing drawn and no free draw
   * used.
   */
  private _data: DrawRecord;
  private _figure?: PlayerUIRole;
  /**
   * The model that _figure was built for, so that showHero can tell whether a new figure is
   * needed.
   */
  private _model = "";

  protected override readonly hears = hearing({
    [SummonCmd.MSG_SUM]: data => {
      // The record and the subclass's counts must both be in place before render, which reads them
      // for the promise, the goal and the prices.
      this._data = data.infos.find(({ choukatype }) => choukatype === this.event.draw);
      this.updateData(data);
      this.render();
    },
  });

  protected override recount(): void {
    this.render();
  }

  /** Takes what is counted for this event alone. */
  protected abstract updateData(data: netData.pbChoukaData): void;

  /**
   * Widens the generic UI to the union of both scenes, so that destructuring offers just the
   * controls that the two have in common.
   */
  private get screen(): dianjiang3UI | zixuanzhaohuan3UI {
    return this._ui;
  }

  protected get controls(): GoalControls {
    const { imgItem, labPro, imgTip } = this.screen;
    return { goal: imgItem, progress: labPro, goalDot: imgTip };
  }

  /**
   * The first row for this type. Without one nothing counts as free, the prices stay as they are
   * and a press on a draw button ends without a request.
   */
  protected get draw(): DrawRow | undefined {
    return drawsOf(String(this.event.draw))[0];
  }

  // ---- the screen

  /** The page stands by itself, not in a hub. */
  override initPanel(): void {
    UITools.playBtnEff(this.screen.btnGift, ATTENTION, "texiao", true);
  }

  protected override renderPanel(): void {
    this.render();
  }

  protected render(): void {
    // Messages can call this while the page is closed or before its lines have arrived, and then
    // there is nothing to fill.
    if (!this.isOpen || !this._subTpls.length) return;
    const { wanted } = this.event.wishes;
    this.showHero(wanted);
    this.showPromise(wanted);
    this.showGoal();
    this.showPrices();
    this.checkTip();
  }

  private showHero(wanted?: WantedHero): void {
    const { boxCard, btnCard, btnAdd, boxModel, imgType, imgJob, labName, listStar } = this.screen;
    // The card and the add button take turns: with a wish the card shows, without one the add
    // button does. Both lead to the same list of heroes.
    boxCard.visible = btnCard.visible = wanted !== undefined;
    btnAdd.visible = !wanted;
    const row = wanted && QueryTools.findTpl(wanted.id, "mydb_cardobj_tbl");
    if (!wanted || !row) return;
    imgType.skin = getFullResUrl("uiACBase", CardCamp.getGridFlagRes(row.camp));
    imgJob.skin = getFullResUrl("uiACBase", CardJob.getIcon(row.job));
    labName.text = wanted.name;
    listStar.Star = row.star;
    // Render runs after each summon message, so the figure is kept while the model stays the same.
    // For another model the old figure is disposed before the new one is added.
    if (wanted.model === this._model) return;
    this._model = wanted.model;
    this._figure?.dispose();
    this._figure = FeatureTool.getUIModel(wanted.model);
    if (this._figure) boxModel.addChild(this._figure);
  }

  private showPromise(wanted?: WantedHero): void {
    const words = (text: string | number, color = "#e8e2b6"): string => RTTool.cStr(text, color, SIZE);
    const name = words(`【${wanted?.name}】`, "#fa5050");
    // With a promise after 60 draws and 12 counted, left is 48 and the text says 48次. Once 60 are
    // counted, left is 0 and the text promises him for the next draw.
    const left = (wanted?.reqCnt ?? 0) - (this._data?.oainstime ?? 0);
    this.screen.htmlTip.html = !wanted
      ? words("累计一定召唤次数必出指定英雄")
      : left > 0
        ? words("剩余") + words(`${left}次`, "#50bc83") + words("招募必出") + name
        : words("下次必出", "#fdf5c4") + name;
  }

  // ---- what draws cost

  /** One rule for the label, the dot and the draw itself. */
  protected get isFree(): boolean {
    return Boolean(this.draw?.freeCnt) && !this._data?.freetimesused;
  }

  private showPrices(): void {
    const { boxCost1, boxCost10, labFree, imgTipFree } = this.screen;
    // Only a single draw can be free, so its price gives way to the free label while the price of
    // ten stays.
    labFree.visible = imgTipFree.visible = this.isFree;
    boxCost1.visible = !this.isFree;
    const [[item], [coin]] = [readPairs(this.draw?.itemCost), readPairs(this.draw?.srcCost)];
    if (!item || !coin) return;
    showDrawCost(boxCost1, 1, item.type, coin.value);
    showDrawCost(boxCost10, 10, item.type, coin.value);
  }

  // ---- a draw

  private reqSummon(count: 1 | 10): void {
    const { wishes, name: label } = this.event;
    const { wanted } = wishes;
    // Without a wish the request would have no hero to name, so it ends here with a message and
    // nothing is paid.
    if (!wanted) return SendMsgTools.message("请先选择心仪英雄");
    const cost = this.draw && drawOf(this.draw, count);
    if (!cost?.id || !cost.srcType) return;
    const draw: Draw = {
      ...cost,
      label,
      // he may wish for somebody else before the results offer the next draw
      get herocardid(): number {
        // Being a getter, it looks the wish up each time it is read. If no wish is left by then,
        // the hero wished for at the press is used.
        return (wishes.wanted ?? wanted).itemid;
      },
      // Hands over this same object again, so a repeated draw keeps its count and cost but reads
      // the wish anew.
      fun: () => ask(draw),
    };
    // A lack of coins is passed on as text and does not stop the press here, because the draw may
    // also be paid with its item.
    const refusal = CoinType.getCoinNum(cost.srcType) < cost.price ? "元宝不足" : "";
    payFor(draw, { isFree: count === 1 && this.isFree, refusal });
  }

  want(hero: WantedHero): void {
    // Store first: render takes the wish from the list and not from the argument.
    this.event.wishes.wanted = hero;
    this.render();
  }

  // ---- presses

  override mouse_click({ target }: ClickEvent): void {
    const { btnOne, btnTen, btnAdd, btnCard, boxPmodel, imgItem, btnIntro } = this.screen;
    if (target === btnOne) this.reqSummon(1);
    if (target === btnTen) this.reqSummon(10);
    if (target === btnAdd || target === btnCard || target === boxPmodel)
      this.heroes.showPanel(this.event.wishes.wanted);
    if (target === imgItem && this._mainTpl) this.openGoals();
    if (target === btnIntro) IntroPanel.getMe().showIntro(this.event.rules);
  }
}
