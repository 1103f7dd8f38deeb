/*
 * Draws the beast of the selected camp from the map and the offering passed to render, and turns
 * taps into requests to worship or to rise. It doesn't change a beast itself: a request is sent,
 * and the new state arrives through a later render, with celebrate for the effects. A change of
 * tab runs through select, which moves the red dots to the new camp and drops the heroes picked
 * for the old one. The picked heroes are the state that this page owns; the beasts belong to
 * whoever calls render.
 */
import { world } from "#client/game/acg/logic/world";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { worshipAttributes } from "#client/gamePlay/rules/companions";
import type { BeastLevel, BeastRank } from "#client/gamePlay/rules/companionTables";
import type { Container } from "#engine/Container";
import { timer } from "#engine/Timer";
import { pbSaintMonsterOpt } from "#messages/codes";
import { SysRef } from "#sys/SysRef";
import type { shengshouUI } from "#ui/shengshouUI";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { repeatWhileHeld } from "../../Others/repeatWhileHeld";
import { CoinType } from "../../shop/CoinType";
import { GetWayTip } from "../../tips/GetWayTip";
import { CardStarBag } from "../CardStarBag";
import { readCosts } from "../costs/readCosts";
import type { IStarUp, Selection, SlotCounts } from "../IStarUp";
import { CardCamp } from "../type/CardCamp";
import { type Beast, beastOf, levelRow, offerings, rankRow, ranksOf } from "./beasts";
import { ranksWithNext, totals } from "./gains";
import { SAChaosTip } from "./SAChaosTip";
import { SAGradePanel } from "./SAGradePanel";
import { SacredCmd } from "./SacredCmd";

/** The light around a beast, that of one who grows, and that of a bar that fills. */
const effects = { idle: "1068", growth: "1069", bar: "1066" } as const;
/** So long a beast enjoys what it got, in milliseconds. */
const PAUSE = 800;
/**
 * Colours of the hero count: the first when enough are chosen, the second when some are still
 * wanted.
 */
const [ENOUGH, SHORT] = ["#87655e", "#bc3131"];
const GAP = 10;

/** The screen of the sacred beasts: one after the other, how it is worshipped and how it rises. */
export class BeastPage {
  private _beasts: ReadonlyMap<number, Beast> = new Map();
  /**
   * Chosen by the player; used where a level names no offering of its own.
   */
  private _costItem = 0;
  private _camp: number;
  private _selection: Selection = {};
  private _count = 0;
  /**
   * Stays unset if no effect could be made, and celebrate then has no light to hide.
   */
  private readonly _light?: Container;

  /** @param _owner hears of the heroes that are chosen in the picker */
  constructor(
    private readonly _ui: shengshouUI,
    private readonly _owner: IStarUp,
  ) {
    // Set before any tab is selected. Should selecting the first tab call select, the camp is
    // already the same and it returns at once, which is why the dots are bound by hand at the end.
    [this._camp] = CardCamp.campArr;
    const { tabBelong, tabSASys, boxUplev, boxUpgrade, imgPic } = _ui;
    this._light = ResGetTools.playSkEffect(imgPic, effects.idle, "texiao", true);
    tabBelong.selectHandler = (tab: number) => this.select(CardCamp.campArr[tab]);
    tabSASys.selectHandler = (tab: number) => {
      boxUplev.visible = tab === 0;
      boxUpgrade.visible = tab === 1;
    };
    // The dots on the tabs belong to fixed camps and are bound once, unlike those on the page,
    // which follow the selected camp.
    for (const [tab, camp] of CardCamp.campArr.entries())
      RDBinder.bindRD(tabBelong.items[tab].getChildByName("tip")!, RDType.SACRED_ANI_CAMP + camp);
    repeatWhileHeld(_ui.btnUplev, () => this.worship());
    tabSASys.selectedIndex = 0;
    boxUpgrade.visible = false;
    tabBelong.selectedIndex = 0;
    this.bindDots();
  }

  /** The one on the screen. */
  get beast(): Beast {
    return beastOf(this._beasts, this._camp);
  }

  private select(camp: number): void {
    if (camp === this._camp) return;
    // Has to come before the camp changes: the dot types are reckoned from the current camp, so
    // afterwards the wrong ones would be released and the old ones would stay bound.
    this.releaseDots();
    this._camp = camp;
    this.bindDots();
    this.begin();
  }

  /**
   * Reckoned anew at each call as base type plus camp. Both dots of a pair show the same news.
   */
  private get dots(): [dot: Container, type: number][] {
    const { imgTipUplev, imgTipUplev1, imgTipUpgrade, imgTipUpgrade1 } = this._ui;
    const [worship, rise] = [RDType.SACRED_ANI_LEV + this._camp, RDType.SACRED_ANI_GRADE + this._camp];
    return [
      [imgTipUplev, worship],
      [imgTipUplev1, worship],
      [imgTipUpgrade, rise],
      [imgTipUpgrade1, rise],
    ];
  }
  private bindDots(): void {
    for (const [dot, type] of this.dots) RDBinder.bindRD(dot, type);
  }
  private releaseDots(): void {
    for (const [dot, type] of this.dots) RDBinder.releaseRD(dot, type);
  }

  // ---- drawing

  render(beasts: ReadonlyMap<number, Beast>, costItem: number): void {
    this._beasts = beasts;
    this._costItem = costItem;
    this.draw();
  }

  private draw(): void {
    const { beast, _camp: camp } = this;
    // A beast without a level counts as level 0. If the table has no such row, the screen keeps
    // what it showed.
    const level = levelRow(camp, beast.curlevel ?? 0);
    if (!level) return;
    const place = CardCamp.campArr.indexOf(camp);
    const { btnPre, btnNext, imgPic, labName, labLev, listStar } = this._ui;
    btnPre.visible = place > 0;
    btnNext.visible = place < CardCamp.campArr.length - 1;
    imgPic.skin = getFullResUrl("uiAtlasClip", "shengshou", level.pic);
    labName.text = `${level.name}:`;
    labLev.text = level.lev;
    const rank = beast.currank ?? 0;
    // One star for each rank in the table; at rank 2 those with a grade of 2 or less are lit.
    listStar.array = ranksOf(camp).map(({ grade }) => ({ imgStar: { visible: grade <= rank } }));
    this.showWorship(level, beast);
    this.showRank(level, beast, rankRow(camp, rank), rankRow(camp, rank + 1));
  }

  private showWorship(level: BeastLevel, { curexp = 0 }: Beast): void {
    const { listUplevAttr, labUplevProg, progUplev, btnUplev, boxUplevReqRes, boxUplevReqTool, labSwitch } = this._ui;
    // With 8 of 10 the bar stands at 0.8 and the button works; at 10 of 10 the button is switched
    // off and tells that the top is reached.
    const isFull = curexp >= level.reqTime;
    listUplevAttr.array = worshipAttributes(level, curexp);
    labUplevProg.text = `${curexp}/${level.reqTime}`;
    progUplev.value = curexp / level.reqTime;
    btnUplev.label = isFull ? "已满级" : "祭 拜";
    btnUplev.disabled = isFull;
    boxUplevReqRes.dataSource = { coinType: level.reqRes[0], cost: level.reqRes[1] };
    boxUplevReqTool.dataSource = { itemID: this.offeringOf(level), cost: level.reqTool[1] };
    labSwitch.visible = CardCamp.specialCamp.includes(this._camp);
    // Follows the offering's box, so it must be placed after that box has got its content.
    labSwitch.x = boxUplevReqTool.x + boxUplevReqTool.width + GAP;
  }

  private showRank(level: BeastLevel, beast: Beast, rank?: BeastRank, next?: BeastRank): void {
    const { listTotalAttr, listUpgradeAttr, boxUpgradeReq, btnUpgrade, boxUpgradeReqTool, labUpgradeReqCard } =
      this._ui;
    const own = worshipAttributes(level, beast.curexp ?? 0);
    listTotalAttr.array = totals(own, rank);
    listUpgradeAttr.array = ranksWithNext(own, rank, next);
    boxUpgradeReq.visible = next !== undefined;
    // Three cases: no further rank, level reached, level too low. If the next rank asks for level
    // 5, a beast of level 4 gets a disabled button reading 达到5级, and one of level 5 can be
    // pressed.
    const isReady = next !== undefined && level.lev >= next.reqLev;
    btnUpgrade.disabled = !isReady;
    btnUpgrade.label = !next ? "已满级" : isReady ? "进 阶" : `达到${next.reqLev}级`;
    // At the top rank the box of requirements is hidden, so its content needn't be filled.
    if (!next) return;
    boxUpgradeReqTool.dataSource = { itemID: next.reqTool[0], cost: next.reqTool[1] };
    labUpgradeReqCard.text = `${CardCamp.getNameTitle(next.reqCard[0])}${next.reqCard[1]}星英雄`;
    this.showCount(next);
  }

  /**
   * The need is a triple of camp, star and number of heroes; the last one is compared here. With 1
   * chosen of 2 it reads 1/2 in the colour for too few.
   */
  private showCount({ reqCard }: BeastRank): void {
    const { labUpgradeReqCardNum } = this._ui;
    labUpgradeReqCardNum.text = `${this._count}/${reqCard[2]}`;
    labUpgradeReqCardNum.color = this._count >= reqCard[2] ? ENOUGH : SHORT;
  }

  /** Only the beast of chaos leaves the choice. */
  private offeringOf({ reqTool }: BeastLevel): number {
    // An item id of 0 in the table means that the player's choice is taken.
    return reqTool[0] || this._costItem;
  }

  /** Lets everybody see that it has grown. */
  celebrate(isRank: boolean): void {
    const { imgPic, progUplev } = this._ui;
    if (!isRank) ResGetTools.playSkEffect(progUplev, effects.bar, "texiao");
    ResGetTools.playSkEffect(imgPic, effects.growth, "texiao");
    // The steady light is hidden while the growth effect plays, and comes back after the pause.
    if (!this._light) return;
    this._light.visible = false;
    timer.once(PAUSE, this, () => {
      this._light!.visible = true;
    });
  }

  // ---- heroes who are given

  /** Nobody is chosen. */
  begin(): void {
    // The page's choice and the picker's data are reset together, so that the count on the page
    // starts from 0 again.
    this._selection = {};
    this._count = 0;
    CardStarBag.getMe().initData();
    this.draw();
  }

  /** The picker brings the whole choice each time. */
  choose(counts: SlotCounts, selection: Selection): void {
    this._selection = selection;
    // A rise asks for one kind of hero, so the first slot holds the whole count.
    this._count = counts[0] ?? 0;
    // The count belongs to the next rank; at the top there is none, and nothing is written.
    const next = rankRow(this._camp, (this.beast.currank ?? 0) + 1);
    if (next) this.showCount(next);
  }

  // ---- buttons

  press(target: Container): void {
    const { btnUplev, btnUpgrade, btnPre, btnNext, tabBelong, labSelectCard, btnPrevGrade, labSwitch } = this._ui;
    if (target === btnUplev) this.worship();
    if (target === btnUpgrade) this.rise();
    // Moving the index lets the tab's own handler do the change of camp. The arrows are hidden at
    // both ends, which keeps the index within the camps.
    if (target === btnPre) tabBelong.selectedIndex--;
    if (target === btnNext) tabBelong.selectedIndex++;
    if (target === labSelectCard) this.pickHeroes();
    if (target === btnPrevGrade) SAGradePanel.getMe().showGradeAttr(ranksOf(this._camp));
    if (target === labSwitch)
      SAChaosTip.getMe().showPanel(offerings().map(item => ({ item, num: world.data.bag.getItemCountByBaseId(item) })));
  }

  /** Worships once; gives false when something is missing, and shows where to get it. */
  private worship(): boolean {
    // Checks the offering before the coins, so if both are short the player is told of the
    // offering. True means that the request was sent, not that the server has accepted it; the bar
    // moves when the answer comes.
    const level = levelRow(this._camp, this.beast.curlevel ?? 0);
    if (!level) return false;
    const costitemid = this.offeringOf(level);
    const [coin, price] = level.reqRes;
    const hasOffering = !costitemid || world.data.bag.getItemCountByBaseId(costitemid) >= level.reqTool[1];
    const hasCoins = CoinType.getCoinNum(coin) >= price;
    if (!hasOffering) GetWayTip.getMe().openID(costitemid, "祭品不足");
    else if (!hasCoins) CoinType.getCoinWay(coin);
    else
      SysRef.sendRpcNotice(SacredCmd.REQ_OPER, {
        opttype: pbSaintMonsterOpt.ET_WORSHIP,
        camptype: this._camp,
        costitemid,
      });
    return hasOffering && hasCoins;
  }

  private rise(): void {
    // The chosen heroes come as unique ids and as plain items. The items are sent counted by kind:
    // 5, 5, 7 becomes 5 twice and 7 once.
    const { Parm2OnlyId: costcardonlyids, Parm2Item: cards } = readCosts(this._selection);
    const costcarditems = [...new Set(cards)].map(itemid => ({
      itemid,
      itemcount: cards.filter(card => card === itemid).length,
    }));
    const opttype = pbSaintMonsterOpt.ET_RANK;
    SysRef.sendRpcNotice(SacredCmd.REQ_OPER, { opttype, camptype: this._camp, costcardonlyids, costcarditems });
  }

  private pickHeroes(): void {
    const next = rankRow(this._camp, (this.beast.currank ?? 0) + 1);
    if (!next) return;
    const [camp, star, count] = next.reqCard;
    // The owner goes along as the listener; it hands the picker's choice back to choose.
    CardStarBag.getMe().showMe(0, 0, 0, count, camp, star, true, false, this._owner);
  }
}
