/*
 * Runs the altar, where goods are bought for one of four jobs to raise its level. The server's
 * records are kept by job, and levels, prices, refreshes left and tips are all worked out from
 * them and from the templates when needed. Each change of the records or of the privileges leads
 * through refresh, which renews the tips and then the screen, if there is one. Clicks only send
 * requests, and the screen changes when the server answers. Buying everything takes two steps: the
 * server first sends a bill, and the purchase follows once the player agrees.
 */
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { readPairs } from "#client/game/resource/format/lists";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { pbGodFightQuery } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { wushenjtUI } from "#ui/wushenjtUI";
import type { AttrEntry } from "../../attr/AttrEntry";
import { ItemTool } from "../../item/ItemTool";
import { hearing, ManagerBase } from "../../ManagerBase";
import { MessageBox } from "../../messageBox/MessageBox";
import { FunID } from "../../Others/FunID";
import { partsOf } from "../../Others/ListCell";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { CoinType } from "../../shop/CoinType";
import { SPMallCmd } from "../../spMall/SPMallCmd";
import { fromMall, SPType } from "../../spMall/SPType";
import { WorShipCmd } from "./WorShipCmd";
import type { Offering } from "./WorshipCell";
import { WorshipAttrTpl, type WorshipLevel, WorshipTpl } from "./WorshipTpl";
import { WorshipWheel } from "./WorshipWheel";

const { QT_BUYITEM, QT_REFRESH, QT_ONEKEYPREPAIR, QT_ONEKEYREAL } = pbGodFightQuery;

type Info = netData.pbJiSiSingleInfo;

const RULES = 1130;
/** A local text: what a purchase of everything costs. */
const BILL = 3;
const PROGRESS_EFFECT = "1066";

/** The jobs as they stand on the wheel, with their marks and titles. */
const JOB = [1, 2, 0, 3];
/**
 * This list and the next follow the places on the wheel and not the numbers of the jobs: job 0
 * stands at place 2 and so takes the third picture.
 */
const RES = [
  "ui/wushenjitan/tx_jszhan.png",
  "ui/wushenjitan/tx_jsfa.png",
  "ui/wushenjitan/tx_jsta.png",
  "ui/wushenjitan/tx_jsfu.png",
];
const RES2 = ["ui/baseUI/tx_zstt.png", "ui/baseUI/tx_fstt.png", "ui/baseUI/tx_tktt.png", "ui/baseUI/tx_fztt.png"];

/** The price of a refresh stands in the middle of its button, behind its coin. */
const PRICE = { width: 195, coin: 33, gap: 5 };

/**
 * Stands for a job without a record. All such jobs share this one object, so whoever gets it must
 * only read it.
 */
const nothing = { lev: 0, step: 0, buyedtime: [0, 0], usedfreetime: 0, dayusedtotal: 0 };

/** Offerings to the war gods, by which the heroes of a job grow stronger in the battles of the altar. */
export class WorshipManager extends ManagerBase<wushenjtUI> {
  protected override readonly rules = RULES;
  protected override readonly keepsOthers = true;

  /** What was offered for each job, once the server has told it; a job of which it says nothing is at its beginning. */
  private _info?: Map<number, Info>;
  /**
   * This and the next two are 0 until the base data is loaded, and hold what everybody gets
   * without privileges.
   */
  private _dayFree = 0;
  private _dayBuy = 0;
  private _ybRefresh = 0;
  /**
   * Made together with the screen, so it can be used only after initPanel.
   */
  private _wheel!: WorshipWheel;

  constructor() {
    super(wushenjtUI, "wushenjt", "wushenjitan.json");
  }

  protected override readonly hears = hearing({
    [WorShipCmd.MSG_INFO]: ({ infos }) => {
      // The whole map is replaced, so a job missing from the new message falls back to its
      // beginning.
      this._info = new Map(infos.map(info => [info.job, info]));
      this.refresh();
    },
    // privileges lower the prices, and bring refreshes
    [SPMallCmd.MSG_MALL_INFO]: () => this.refresh(),
    [WorShipCmd.RET_OPER]: ({ thecode, optype }) => {
      SendMsgTools.msgByOper(WorShipCmd.RET_OPER, thecode);
      // The effect belongs to a purchase that succeeded, and needs a screen to play on.
      if (!thecode && optype === QT_BUYITEM && this._ui) ResGetTools.playSkEffect(this._ui.proUp, PROGRESS_EFFECT);
    },
    [WorShipCmd.MSG_ALL_ITEM]: bill => this.confirmAll(bill),
    [BASE_LOADED]: () => {
      // The constants are read once here. The price has to be known before the screen is made,
      // because its label is written only then.
      this._dayFree = QueryTools.getConstant(constants.OFFERING_REFRESHES);
      this._dayBuy = QueryTools.getConstant(constants.OFFERING_PAID_REFRESHES);
      this._ybRefresh = QueryTools.getConstant(constants.OFFERING_REFRESH_PRICE);
    },
    [UINotice.FUNC_CONDITION_INITED]: () => this.checkTip(),
    [UINotice.MASTER_LEVEL_CHANGE]: () => this.checkTip(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_wushenjisi_tbl", WorshipTpl);
    this.registerTplParser("mydb_wushentanshuxing_tbl", WorshipAttrTpl);
  }

  // ---- what there is

  /** The job that the player has chosen. */
  private get _job(): number {
    // With nothing selected the index is -1; it is raised to 0, and the first place gives job 1.
    return JOB[Math.max(0, this._ui.radioSkill.selectedIndex)];
  }

  private infoOf(job: number): typeof nothing {
    return this._info?.get(job) ?? nothing;
  }

  private levelOf(job: number, level: number): WorshipLevel | undefined {
    // The first matching row, or undefined if there is none. A missing row for the next level is
    // how the code knows that a job has reached its end.
    return TplTable.getTbl("mydb_wushentanshuxing_tbl").getTplUnits({ job, lev: level })[0];
  }

  private freeLeft(job: number): number {
    // Privilege and daily allowance together, less the free ones used: 1 + 2 - 1 leaves 2.
    return fromMall(SPType.WORSHIP_FREE) + this._dayFree - this.infoOf(job).usedfreetime;
  }

  private paidLeft(job: number): number {
    const { dayusedtotal, usedfreetime } = this.infoOf(job);
    // The daily total counts both kinds of refresh, so the free ones are taken out first. With a
    // total of 5, of which 2 were free, 3 were paid for; an allowance of 10 then leaves 7.
    return fromMall(SPType.WORSHIP_BUY) + this._dayBuy - (dayusedtotal - usedfreetime);
  }

  /** Whether the player has the privilege by which goods are cheaper, and all of them bought at once. */
  private get _hasPrivilege(): boolean {
    // Without the manager of the privileges, or with no time left on this one, the answer is no.
    return Boolean(SysRef.spMallManager?.getTimeByType(SPType.WORSHIP_BUY));
  }

  /** A job calls while it has a free refresh, and a level to come. */
  private calls(job: number): boolean {
    return (
      this._info !== undefined && this.freeLeft(job) > 0 && this.levelOf(job, this.infoOf(job).lev + 1) !== undefined
    );
  }

  /**
   * One calling job is enough. The tip of the altar itself does not ask whether the function is
   * open, but that of the entrance does.
   */
  checkTip(): void {
    const waits = JOB.some(job => this.calls(job));
    RDBinder.sendTip(this, RDType.WORSHIP, waits);
    RDBinder.sendTip(this, RDType.WG_ENTRAN, waits && SysRef.funcopenManager.sysAvailable(FunID.WARGOD));
  }

  // ---- the screen

  override initPanel(): void {
    const { radioSkill, imgCircle, labCost, imgIcon } = this._ui;
    // The wheel must exist before the handler is attached, since choosing a job turns it.
    this._wheel = new WorshipWheel(radioSkill, imgCircle);
    radioSkill.selectHandler = index => {
      this._wheel.turn(index);
      this.renderItem();
    };
    labCost.text = `${this._ybRefresh}刷新`;
    // The text is set first because its width is measured here. A text 57 wide makes 33 + 5 + 57 =
    // 95 with its coin, so the coin starts at (195 - 95) / 2 = 50 and the text at 50 + 33 + 5 =
    // 88.
    imgIcon.x = (PRICE.width - (PRICE.coin + PRICE.gap + labCost.textWidth)) / 2;
    labCost.x = imgIcon.x + PRICE.coin + PRICE.gap;
  }

  override afterOpen(): void {
    this.renderPanel();
  }

  private refresh(): void {
    // The tips are renewed even while there is no screen, as they show elsewhere.
    this.checkTip();
    if (this._ui) this.renderPanel();
  }

  private renderPanel(): void {
    const { radioSkill, btnSP, labSP, btnAll } = this._ui;
    // The places of the wheel are turned into jobs through JOB: the third place shows the level
    // and the tip of job 0.
    for (const [index, item] of radioSkill.items.entries()) {
      const { num, tip } = partsOf<{ num: Label; tip: Container }>(item);
      num.text = this.infoOf(JOB[index]).lev;
      tip.visible = this.calls(JOB[index]);
    }
    this.renderItem();
    const { _hasPrivilege: has } = this;
    btnSP.visible = !has;
    labSP.visible = btnAll.visible = has;
  }

  private renderItem(): void {
    const { _ui: ui, _job: job } = this;
    const { lev, step } = this.infoOf(job);
    ui.subject = job;
    // Either row may be missing: the one for this level before the first, the one for the next at
    // the end.
    const [current, next] = [this.levelOf(job, lev), this.levelOf(job, lev + 1)];
    ui.listUplevAttr.array = compare(current, next);
    ui.labProg.text = `${step}/${current?.prog ?? 0}`;
    // A step of 30 towards 120 fills a quarter of the bar. If either row is missing there is no
    // share to work out, and the bar is shown full.
    ui.proUp.value = next && current ? step / current.prog : 1;
    ui.labProg.visible = ui.imgTip.visible = next !== undefined;
    ui.imgMax.visible = !next;
    ui.labLev.text = `${lev}级`;
    ui.listWorship.array = this.goodsOf(job);
    // Back from the job to its place on the wheel, by which the pictures are ordered.
    const index = JOB.indexOf(job);
    ui.imgMark.skin = RES[index];
    ui.imgJob.skin = RES2[index];
    ui.labTime.text = this.freeLeft(job);
    ui.labTime2.text = this.paidLeft(job);
    // One of the two refresh buttons is in sight at a time: this one while free refreshes remain,
    // the other after that.
    ui.btnRefresh.visible = this.freeLeft(job) > 0;
    ui.btnRefresh2.visible = !ui.btnRefresh.visible;
  }

  private goodsOf(job: number): Offering[] {
    const [row] = TplTable.getTbl("mydb_wushenjisi_tbl").getTplUnits({ job });
    // Each price is a pair, the full one first and the privileged one second, and the answer
    // turned into 0 or 1 picks between them. A gold price of 100 lowered to 80 gives a discount of
    // 0.8; without the privilege it is 1, and the cell hides its badge.
    const price = Number(this._hasPrivilege);
    // both goods show what is taken off the one for gold
    const discount = row.goldPrice[price] / row.goldPrice[0];
    // The order is fixed: the index of a good becomes its type, which is sent to the server when
    // it is bought and also finds its entry in buyedtime.
    const goods = [
      { thing: row.goldGood, coinType: CoinType.GOLD, cost: row.goldPrice[price], prog: row.goldPro },
      { thing: row.ybGood, coinType: CoinType.YB, cost: row.ybPrice[price], prog: row.ybPro },
    ];
    return goods.map(({ thing, ...good }, type) => {
      const hasGet = this.infoOf(job).buyedtime[type] === 1;
      // Only the first item of the text is offered; the data of the sale are put onto that item
      // itself.
      return Object.assign(ItemTool.splitAsItems(thing)[0], { tplData: { ...good, type, hasGet, discount } });
    });
  }

  // ---- requests

  private operate(querytype: number, job = this._job, parm1 = 0): void {
    this.sendRpcNotice(WorShipCmd.REQ_OPER, { querytype, job, parm1 });
  }

  /** Buys a good of the chosen job: 0 for gold, 1 for ingots. */
  reqBuy(good: number): void {
    this.operate(QT_BUYITEM, this._job, good);
  }

  reqRefresh(): void {
    // The same request serves the free and the paid button, and does not say which kind is meant.
    this.operate(QT_REFRESH);
  }

  /** Asks what it would cost to buy and refresh as often as possible. */
  buyAll(): void {
    const { _job: job } = this;
    // This buys nothing yet. It asks for the bill, which comes back as its own message and is
    // handled by confirmAll.
    if (this.freeLeft(job) + this.paidLeft(job)) this.operate(QT_ONEKEYPREPAIR);
    else SendMsgTools.message("已无可用次数");
  }

  private confirmAll(bill: netData.pbGodFightJiSiDetailOneKey): void {
    // he has gone elsewhere
    if (!this.isOpen) return;
    const { costfreetime, costpaytime, costyb, costgold, gotitemcount, gotitemid, job } = bill;
    // The order of the values is the order of the places in the text. The two counts of refreshes
    // go in as they are, the three amounts are formatted as currency, and an item without a
    // template leaves its name empty.
    const text = StrTools.getLocalText(BILL, [
      ...[costfreetime, costpaytime],
      ...[costyb, costgold, gotitemcount].map(StrTools.getCurrencyStr),
      QueryTools.findTpl(gotitemid, "mydb_item_base_tbl_utf8")?.name ?? "",
    ]);
    // The job comes from the bill and not from the wheel, because the player may turn to another
    // job before he agrees.
    MessageBox.showMsg(text, () => this.operate(QT_ONEKEYREAL, job));
  }

  private readonly _buttons: { readonly [name: string]: () => void } = {
    btnRefresh: () => this.reqRefresh(),
    btnRefresh2: () => this.reqRefresh(),
    btnAll: () => this.buyAll(),
    btnSP: () => SysRef.spMallManager.openMe(),
  };

  override mouse_click({ target }: ClickEvent): void {
    this._buttons[target.name]?.();
  }
}

/** The attributes of a level, and how much more the next one gives; before the first level there are only those to come. */
function compare(current?: WorshipLevel, next?: WorshipLevel): AttrEntry[] {
  // A missing level gives an empty list, so the rest works the same at both ends.
  const [now, later] = [current, next].map(level => (level ? readPairs(level.attr) : []));
  const gains = new Map(later.map(({ type, value }) => [type, value]));
  // The next value is the figure of the next row as it stands: 10 now and 15 there give 10 and 15.
  // It is 0 where the next row lacks the attribute or does not exist.
  const entries = now.map(({ type, value }) => ({ type, value, nextValue: gains.get(type) ?? 0 }));
  const isNew = ({ type }: { type: number }): boolean => now.every(other => other.type !== type);
  // Attributes that only the next level has come last, with a present value of 0. Without a
  // present level those are all there is.
  return [...entries, ...later.filter(isNew).map(({ type, value }) => ({ type, value: 0, nextValue: value }))];
}

// The cells of the altar reach the manager under this name through SysRef.
provideManager("worShipManager", WorshipManager);
