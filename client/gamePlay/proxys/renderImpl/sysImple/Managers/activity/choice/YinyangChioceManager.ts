import { world } from "#client/game/acg/logic/world";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { readPairs } from "#client/game/resource/format/lists";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { PlayerUIRole } from "#client/gamePlay/proxys/avatarImpl/role/PlayerUIRole";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { dianjiang3UI } from "#ui/dianjiang3UI";
import { CardCamp } from "../../card/type/CardCamp";
import { CardJob } from "../../card/type/CardJob";
import { FeatureTool } from "../../feature/FeatureTool";
import { ItemCmd } from "../../item/ItemCmd";
import { hearing } from "../../ManagerBase";
import { IntroPanel } from "../../Others/IntroPanel";
import { CoinType } from "../../shop/CoinType";
import { CardRecommTeamPanel } from "../../summon/CardRecommTeamPanel";
import { SummonCmd } from "../../summon/SummonCmd";
import "../../summon/SummonManager";
import type { TabPlace } from "../ActivityImpl";
import { type DrawRecord, type DrawRow, drawsOf } from "../cardTable/featured";
import { linesOf } from "../details";
import { DrawGoals, type GoalControls } from "../ybLottery/DrawGoals";
import { showDrawCost } from "../ybLottery/LotteryPage";
import { keepWanted, readWanted, type WantedHero } from "./wantedHero";
import { YinyangBagPanel } from "./YinyangBagPanel";
import { YinyangChioceGift } from "./YinyangChioceGift";
import { YinyangChoiceRank } from "./YinyangChoiceRank";

/** The kinds of the tabs beside its own. */
const [PACKS, RANKING] = [92, 93];
const DRAW = 93;
const RULES = 1144;
const TEAMS = 2;
/** The constant that says how many draws a day can be paid with ingots. */
const INGOT_DRAWS = 582;
const [ATTENTION, LIGHT, SPARKS] = ["1067", "50032", "50027"];
const SIZE = 26;
const NAME = "阴阳抉择";

/** Draws in which the player himself says who comes at the latest after so many of them. */
export class YinyangChioceManager extends DrawGoals<dianjiang3UI> {
  protected override readonly keepsOthers = true;

  private readonly _packs = create(YinyangChioceGift, this.MAIN_TYPE, PACKS, this.Master);
  private readonly _ranking = create(YinyangChoiceRank, this.MAIN_TYPE, RANKING, this.Master);
  private _promisedNum = 0;
  private _ybNum = 0;
  private _data: DrawRecord;
  private _curTpl?: DrawRow;
  private _figure?: PlayerUIRole;
  private _model = "";

  constructor(...place: TabPlace) {
    super(dianjiang3UI, "dianjiang3", "dianjiang.json", false, place);
  }

  protected override readonly hears = hearing({
    [SummonCmd.MSG_SUM]: data => this.updateData(data),
    [ItemCmd.UPDATE_BAG_ITEM]: () => this.render(),
    [UINotice.UPDATE_WEALTH]: () => this.render(),
  });

  protected get controls(): GoalControls {
    const { imgItem, labPro, imgTip } = this._ui;
    return { goal: imgItem, progress: labPro, goalDot: imgTip };
  }

  protected override get drawn(): number {
    return this._promisedNum;
  }

  private updateData({ oaupchoukatimes6, oachoukaybtimes6, infos }: netData.pbChoukaData): void {
    this._promisedNum = oaupchoukatimes6;
    this._ybNum = oachoukaybtimes6;
    this._data = infos.find(({ choukatype }) => choukatype === DRAW);
    this.render();
  }

  // ---- the screen

  /** It stands by itself, not in a hub. */
  override initPanel(): void {
    const { btnGift, imgEff, imgEff1 } = this._ui;
    UITools.playBtnEff(btnGift, ATTENTION, "texiao", true);
    ResGetTools.playSkEffect(imgEff, LIGHT, "texiao", true);
    ResGetTools.playSkEffect(imgEff1, SPARKS, "texiao", true);
  }

  protected override renderPanel(): void {
    const [pool] = linesOf(this._subid - 1);
    this._curTpl = drawsOf(pool?.param4Desc)[0];
    this._ui.listZSItem.array = (pool?.desc ?? "").split("|").map(value => ({ value, isYinyang: true }));
    this.render();
  }

  private render(): void {
    if (!this._ui || !this._subTpls.length) return;
    const wanted = readWanted();
    this.showHero(wanted);
    this.showPromise(wanted);
    this.showGoal();
    this.showPrices();
    this.checkTip();
  }

  private showHero(wanted?: WantedHero): void {
    const { boxCard, btnAdd, boxModel, imgType, imgJob, labName, listStar } = this._ui;
    boxCard.visible = wanted !== undefined;
    btnAdd.visible = !wanted;
    const row = wanted && QueryTools.findTpl(wanted.id, "mydb_cardobj_tbl");
    if (!wanted || !row) return;
    imgType.skin = getFullResUrl("uiACBase", CardCamp.getGridFlagRes(row.camp));
    imgJob.skin = getFullResUrl("uiACBase", CardJob.getIcon(row.job));
    labName.text = wanted.name;
    listStar.Star = row.star;
    if (wanted.model === this._model) return;
    this._model = wanted.model;
    this._figure?.dispose();
    this._figure = FeatureTool.getUIModel(wanted.model);
    if (this._figure) boxModel.addChild(this._figure);
  }

  private showPromise(wanted?: WantedHero): void {
    const words = (text: string | number, color = "#e8e2b6"): string => RTTool.cStr(text, color, SIZE);
    const name = words(`【${wanted?.name}】`, "#fa5050");
    const left = (wanted?.reqCnt ?? 0) - (this._data?.oainstime ?? 0);
    this._ui.htmlTip.html = !wanted
      ? words("累计一定召唤次数必出指定英雄")
      : left > 0
        ? words("剩余") + words(`${left}次`, "#50bc83") + words("招募必出") + name
        : words("下次必出", "#fdf5c4") + name;
  }

  // ---- what draws cost

  /** One rule for the label, the dot and the draw itself. */
  private get isFree(): boolean {
    return Boolean(this._curTpl?.freeCnt) && !this._data?.freetimesused;
  }

  private showPrices(): void {
    const { boxCost1, boxCost10, labFree, imgTipFree, htmlYBTips } = this._ui;
    const left = Math.max(0, QueryTools.getConstant(INGOT_DRAWS) - this._ybNum);
    htmlYBTips.html = RTTool.cStr("今日元宝点将剩余次数：", "#e8e2b6", SIZE) + RTTool.cStr(left, "#50bc83", SIZE);
    labFree.visible = imgTipFree.visible = this.isFree;
    boxCost1.visible = !this.isFree;
    const [[item], [coin]] = [readPairs(this._curTpl?.itemCost), readPairs(this._curTpl?.srcCost)];
    if (!item || !coin) return;
    showDrawCost(boxCost1, 1, item.type, coin.value);
    showDrawCost(boxCost10, 10, item.type, coin.value);
  }

  override checkTip(): void {
    const { Master: hub } = this;
    if (this._ui) hub.updateSubActTip(this.MAIN_TYPE, this.SUB_TYPE, this.isFree || this.hasPrize);
  }

  // ---- a draw

  private reqGet(ten: 0 | 1): void {
    const wanted = readWanted();
    if (!wanted) return SendMsgTools.message("请先选择心仪英雄");
    const { _curTpl: row } = this;
    const [[item], [coin]] = [readPairs(row?.itemCost), readPairs(row?.srcCost)];
    if (!row || !item || !coin) return;
    const count = ten ? 10 : 1;
    const ask = (): void => SummonCmd.draw({ choukatype: row.type, counttype: ten, herocardid: wanted.itemid });
    const again = {
      herocardid: wanted.itemid,
      type: row.type,
      id: item.type,
      cnt: item.value * count,
      srcType: coin.type,
      price: coin.value * count,
      fun: ask,
    };
    SysRef.summonManager.againInfo = again;
    const isPaid = world.data.bag.getItemCountByBaseId(item.type) >= again.cnt;
    if ((!ten && this.isFree) || isPaid) ask();
    else if (CoinType.getCoinNum(coin.type) >= again.price) SysRef.summonManager.tipCost(again, NAME);
    else SendMsgTools.message("元宝不足");
  }

  want(hero: WantedHero): void {
    keepWanted(hero);
    this.render();
  }

  // ---- presses

  override mouse_click({ target }: ClickEvent): void {
    const { _ui: ui } = this;
    if (target === ui.btnOne) this.reqGet(0);
    if (target === ui.btnTen) this.reqGet(1);
    if (target === ui.btnAdd || target === ui.btnCard || target === ui.boxPmodel)
      YinyangBagPanel.getMe().showPanel(readWanted());
    if (target === ui.imgItem && this._mainTpl) this.openGoals();
    if (target === ui.btnGift) this._packs.openMe();
    if (target === ui.btnRank) this._ranking.showPanel(this._promisedNum);
    if (target === ui.btnRec) CardRecommTeamPanel.getInstance().showPanel(TEAMS);
    if (target === ui.btnIntro) IntroPanel.getMe().showIntro(RULES);
  }
}
