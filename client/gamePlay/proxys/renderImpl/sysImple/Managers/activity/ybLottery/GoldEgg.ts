/*
 * Runs the page where eggs are smashed for prizes. The server's news comes in pieces (activity
 * details, free smashes used, total smashed), and each piece is stored and then drawn by `render`,
 * which also renews the red dots. A smash passes through `_step`: from rest to the opening effect,
 * to the request, to the prize window and back to rest, and the page's buttons start a new one
 * only at rest. Failure, reconnecting and leaving the page lead back to rest too, or the buttons
 * would stay blocked.
 */
import { world } from "#client/game/acg/logic/world";
import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { type OperResult, SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { QueryGoldenEggsTreasure as codes } from "#messages/codes";
import { provideManager } from "#sys/SysRef";
import { jindanUI } from "#ui/jindanUI";
import { BtnID } from "../../funEntrance/BtnID";
import { ItemCmd } from "../../item/ItemCmd";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { ItemTool } from "../../item/ItemTool";
import { hearing } from "../../ManagerBase";
import { IntroPanel2 } from "../../Others/IntroPanel2";
import { PrizeEffect } from "../../Others/PrizeEffect";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { CoinType } from "../../shop/CoinType";
import { ActFrameManager } from "../ActFrameManager";
import { ActivityType } from "../ActivityType";
import { CardTableGift } from "../cardTable/CardTableGift";
import { CardTableRwd } from "../cardTable/CardTableRwd";
import { prizeOf } from "../cardTable/CardTableRwdBox";
import { ActivityCmd } from "../cmd/ActivityCmd";
import { hasBit, linesOf, timeLeft } from "../details";
import { GoldEggTpl } from "./GoldEggTpl";

/**
 * `SMASH` names both the request and the operation result that answers it.
 */
const [SMASH, STATE] = ["13.57", "13.58"] as const;
const EGGS = 30;
const RULES = 1050;
const EGG = "1037";
/** Constants: how many hammers one smash and ten take. */
const hammers = { one: 369, ten: 370 } as const;
const colors = { enough: "#87655e", short: "#bc3131" } as const;
const REWARD = 106;

/** From the player's press until he has seen what was in the eggs. */
type Step = "rest" | "opening" | "asked" | "shown";

/** Golden eggs, which are smashed with hammers. */
export class GoldEgg extends ActFrameManager<jindanUI> {
  /**
   * Undefined until details are accepted, which needs a built screen; the goals and the hammers'
   * share in the dot wait for it.
   */
  private _info?: netData.stQueryDetailOAInfo_RET;
  private _lines: readonly ActivityLine[] = [];
  /**
   * Undefined means that the server hasn't told yet, which differs from 0, a free smash still to
   * be had.
   */
  private _freeUsed?: number;
  private _count = 0;
  private _step: Step = "rest";
  /**
   * The size of the smash under way, needed when the effect ends and again when the result comes.
   */
  private _isTen = false;
  private _egg?: PrizeEffect;

  constructor() {
    super(jindanUI, "jindan", "huodong.json");
  }

  protected override readonly hears = hearing({
    [ActivityCmd.UPDATE_SUB_ACT]: info => this.updateInfo(info),
    [STATE]: ({ times }) => {
      this._freeUsed = times;
      this.render();
    },
    // an answer that was lost with the line won't come any more
    [SERVER_READY]: () => {
      // Only this step waits for an answer: during the opening nothing has been sent, and once
      // prizes are shown the answer is there.
      if (this._step === "asked") this.rest();
    },
    // Renews the dot alone; the hammer labels are redrawn by `recount`.
    [ItemCmd.UPDATE_BAG_ITEM]: () => this.checkTip(),
    [UINotice.GOLDEGG_TIME]: ({ finalValue }: { finalValue: number }) => {
      // The notice carries the new total, not an increase.
      this._count = finalValue;
      this.render();
    },
  });

  protected override recount(): void {
    this.showHammers();
  }

  override get MainID(): readonly number[] {
    return [ActivityType.GOLDEGG];
  }

  override get ButtonID(): number {
    return BtnID.GOLDEGG;
  }

  override get RdType(): number {
    return RDType.GOLDEGG;
  }

  override initManager(): void {
    this.registerTplParser("mydb_fenbao_tbl", GoldEggTpl);
    // Stays in force when the page is closed, so a result that comes late still shows its prizes.
    SendMsgTools.addOperMsgHandler(SMASH, (_command, code, result) => this.handleSmash(code, result));
  }

  // ---- the activity

  protected override onSubActChange(): void {
    const subid = this.getSubID(ActivityType.GOLDEGG, EGGS);
    if (this.isOpen && subid > 0)
      this.sendRpcNotice(ActivityCmd.REQ_UPDATE_SUB_ACT, { mainid: ActivityType.GOLDEGG, subid });
  }

  private updateInfo(info: netData.stQueryDetailOAInfo_RET): void {
    // The message carries details of any activity, so errors, other activities and other
    // sub-activities are dropped before anything is stored.
    if (!this._ui || info.thecode || info.mainid !== ActivityType.GOLDEGG) return;
    if (info.subid !== this.getSubID(ActivityType.GOLDEGG, EGGS)) return;
    this._info = info;
    this._lines = linesOf(info.subid);
    this.Time = timeLeft(info);
    this.render();
  }

  /**
   * The item's id, whereas `hammers` is how many of it are in the bag.
   */
  private get hammer(): number {
    return QueryTools.getConstant(constants.EGG_HAMMER);
  }

  private get hammers(): number {
    return world.data.bag.getItemCountByBaseId(this.hammer);
  }

  private costOf(isTen: boolean): number {
    return QueryTools.getConstant(isTen ? hammers.ten : hammers.one);
  }

  private get isFree(): boolean {
    // Strict on purpose of the undefined case: before the server has spoken, no smash counts as
    // free.
    return this._freeUsed === 0;
  }

  // ---- the screen

  override initPanel(): void {
    const { _ui: ui } = this;
    for (const icon of [ui.imgItem, ui.imgOne, ui.imgTen]) icon.resID = CoinType.getItemIcon(this.hammer);
    ui.labOne1.text = `/${this.costOf(false)}`;
    ui.labTen1.text = `/${this.costOf(true)}`;
    // Shown with each new panel until `openPacks` hides it.
    ui.imgTip.visible = true;
    RDBinder.bindRD(ui.imgTipPhase, RDType.GOLDEGG_PHASE);
    this._egg = new PrizeEffect(ui.boxEff, EGG);
  }

  override afterOpen(): void {
    super.afterOpen();
    this._egg?.rest("loop");
    this.render();
  }

  /**
   * May be called without a screen; the dot is worked out all the same.
   */
  private render(): void {
    if (this._ui) {
      this.showHammers();
      if (this._info) this.showEvent();
    }
    this.checkTip();
  }

  private showHammers(): void {
    const { labOne, labTen, labItem, labFree, labOne1, imgOne } = this._ui;
    const { hammers, isFree } = this;
    labItem.text = hammers;
    for (const [label, isTen] of [
      [labOne, false],
      [labTen, true],
    ] as const) {
      // Both labels show the hammers owned, and only the colour depends on the price: at prices of
      // 1 and 10, 3 hammers are enough for the first and short for the second.
      label.text = hammers;
      label.color = hammers >= this.costOf(isTen) ? colors.enough : colors.short;
    }
    labFree.visible = isFree;
    // A free smash hides the price of the single one only, since ten are never free.
    for (const part of [labOne, labOne1, imgOne]) part.visible = !isFree;
  }

  private showEvent(): void {
    const { listRwd, imgIcon, labPro } = this._ui;
    const shown = ItemTool.splitAsItems(this._lines[0]?.desc, "|", ":");
    // There is one gap fewer than there are prizes: five with a gap of 10 take (106 + 10) * 5 - 10
    // = 570.
    listRwd.width = (REWARD + listRwd.spaceX) * shown.length - listRwd.spaceX;
    listRwd.array = shown;
    // The first unclaimed goal stays even when it is passed, as in 11/5; when all are claimed, the
    // last one is shown.
    const goal = this._lines.find(line => !this.isClaimed(line)) ?? this._lines.at(-1);
    if (!goal) return;
    UITools.showItem(imgIcon, prizeOf(goal, false, false)).mouseEnabled = false;
    labPro.text = `${this._count}/${goal.param1}`;
    // it may be open for another lottery
    if (this.isOpen && CardTableRwd.getMe().isOpen) this.openGoals();
  }

  /**
   * Without details no bit is set, so nothing counts as claimed.
   */
  private isClaimed = (line: ActivityLine): boolean => hasBit(this._info?.awardedBit ?? 0, line);
  private isReached = ({ param1 }: ActivityLine): boolean => this._count >= param1;

  private openGoals(): void {
    CardTableRwd.getMe().showPanel(
      this._lines.map(line => prizeOf(line, this.isReached(line), this.isClaimed(line))),
      this._count,
      "当前砸蛋次数",
      "活动期间砸蛋到指定次数，可获得对应奖励",
    );
  }

  private openPacks(): void {
    // The first line's `bgRes` lists pack numbers here: "3|4" becomes [3, 4].
    const packs = this._lines[0]?.bgRes;
    this._ui.imgTip.visible = false;
    if (packs) CardTableGift.getMe().showPanel(packs.split("|").map(Number), "砸蛋礼包");
  }

  private openOdds(): void {
    // The first line's `param3` selects the rows of the prize table that belong to these eggs.
    const eggs = this._lines[0]?.param3 ?? 0;
    const prizes = TplTable.getTbl("mydb_fenbao_tbl")
      .getTplUnits({ type: eggs })
      .flatMap(({ item }) => item.split("|"))
      .map(text => {
        // Each entry reads id, count and chance, the last in hundredths of a percent:
        // "723105_1_25" gives a rate of 0.25%.
        const [dwBaseId, dwCount, chance] = text.split("_").map(Number);
        return { dwBaseId, dwCount, rate: `${chance / 100}%` };
      });
    IntroPanel2.getMe().showIntro(RULES, prizes);
  }

  /** The server knows of prizes for having smashed often; hammers and the free smash are known here. */
  protected override sendTip(on: boolean): void {
    // Goes to the dot for goals and into the page's own dot below. Before details are there,
    // `_lines` is empty and this is false.
    const hasPrize = this.actIsOpen && this._lines.some(line => this.isReached(line) && !this.isClaimed(line));
    RDBinder.sendTip(this, RDType.GOLDEGG_PHASE, hasPrize);
    // Hammers count only once details are known, so a full bag alone doesn't light the dot before
    // the page has been opened.
    super.sendTip(
      on || (this.actIsOpen && (hasPrize || this.isFree || (this._info !== undefined && this.hammers > 0))),
    );
  }

  // ---- a smash

  private smash(isTen: boolean): void {
    if (this._step !== "rest") return SendMsgTools.message("正在砸蛋中");
    // Set after the check above, since a press during a smash must not change what its result is
    // taken for.
    this._isTen = isTen;
    // With a free smash and no hammers, one egg goes through and ten are stopped.
    if ((isTen || !this.isFree) && this.hammers < this.costOf(isTen)) {
      SendMsgTools.message("道具不足");
      return this.openPacks();
    }
    this._step = "opening";
    // The request waits for the end of the opening effect, so until then the server knows nothing
    // of the smash.
    this._egg?.open("open", () => {
      this.ask();
      this._egg?.rest("loop2");
    });
  }

  /**
   * Also called from the prize window for another go, which skips the effect and the count of
   * hammers; the server then judges.
   */
  private ask(): void {
    this._step = "asked";
    this.sendRpcNotice(SMASH, { type: this._isTen ? codes.TEN : codes.ONE });
  }

  private handleSmash(code: number, result?: OperResult): void {
    // A refusal must free the page, or each later press would bring only the message that a smash
    // is under way.
    if (code !== codes.EC_SUCC) return this.rest();
    const isTen = this._isTen;
    this._step = "shown";
    ItemGetPanel.getMe().showPanel(result?.items ?? [], {
      again: () => this.ask(),
      againLabel: isTen ? "再砸十次" : "再砸一次",
      cost: { id: this.hammer, price: this.costOf(isTen) },
      close: () => {
        // After a press for another go the step is already "asked"; going to rest then would let a
        // second smash start before the answer.
        if (this._step === "shown") this.rest();
      },
    });
  }

  private rest(): void {
    this._step = "rest";
    // A closed page gets its step back, but no idle animation.
    if (this.isOpen) this._egg?.rest("loop");
  }

  /** Whoever leaves while the hammer falls has smashed the egg. */
  override afterClose(): void {
    super.afterClose();
    // Ends a running opening early, which runs its callback and sends the request. That sets the
    // step to "asked", so the reset has to come after it.
    this._egg?.finish();
    this._step = "rest";
  }

  // ---- presses

  override mouse_click({ target }: ClickEvent): void {
    const { btnOne, btnTen, btnAdd, btnIntro, imgIcon } = this._ui;
    if (target === btnOne || target === btnTen) this.smash(target === btnTen);
    if (target === btnAdd) this.openPacks();
    if (target === btnIntro) this.openOdds();
    if (target === imgIcon && this._info) this.openGoals();
  }
}

provideManager("goldEgg", GoldEgg);
