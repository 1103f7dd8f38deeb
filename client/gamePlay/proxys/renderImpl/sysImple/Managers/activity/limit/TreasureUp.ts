/*
 * Lets the player choose a treasure and draw for it once or ten times, free or paid with items. A
 * tap sends a request; its answer puts the winnings into _gains and starts the chest's opening
 * motion, and a timer or the closing of the tab then shows them in one panel. While _gains holds
 * something no new draw starts. The record of free draws and promises comes separately by notice
 * and leads to a new rendering. The rendering also loads _draws, which the cost, the draw and the
 * check of answers rely on.
 */
import { world } from "#client/game/acg/logic/world";
import type { SkeletonEffect } from "#client/game/acg/render/gamePlay";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { type OperResult, SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { readPairs } from "#client/game/resource/format/lists";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import type { ClickEvent } from "#engine/ClickEvent";
import { timer } from "#engine/Timer";
import { SysRef } from "#sys/SysRef";
import { xianshizi4UI } from "#ui/xianshizi4UI";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { SummonCmd } from "../../summon/SummonCmd";
import { ActivityImpl, type TabPlace } from "../ActivityImpl";
import { type DrawRecord, type DrawRow, drawsOf, tellPromise } from "../cardTable/featured";

const RET_DRAW = "3.63";
const MSG_DRAWS = "3.64";
/** The kind of draw whose record holds the free draw and the promise. */
const KIND = 57;
const CHEST = "1071";
const RULES = 1067;
/** Milliseconds until the chest is open. */
const OPENING = 1600;
const TEN = 10;

/** A chest in which the treasure that the player has chosen lies more often. */
export class TreasureUp extends ActivityImpl<xianshizi4UI> {
  protected override readonly rules = RULES;
  private _record: DrawRecord;
  private _draws: readonly DrawRow[] = [];
  private _index = 0;
  private _chest?: SkeletonEffect;
  /** What the chest holds while it opens. */
  private _gains: { dwBaseId: number; dwCount: number }[] = [];
  /** How many draws the server hasn't answered yet: those of this tab, not of another one with the same treasures. */
  private _asked = 0;

  constructor(...place: TabPlace) {
    super(xianshizi4UI, "xianshizi4", "", false, place);
  }

  override initManager(): void {
    super.initManager();
    SendMsgTools.addOperMsgHandler(RET_DRAW, (_id, code, result) => this.showResult(code, result));
  }

  override getNoticeList(): string[] {
    return [...super.getNoticeList(), MSG_DRAWS];
  }

  protected override executeNotice(notice: TotemNotice): void {
    if (notice.getName() !== MSG_DRAWS) return;
    const { infos } = notice.getBody<netData.pbChoukaData>();
    // A notice without a record of this kind leaves the earlier one in force.
    this._record = infos.find(({ choukatype }) => choukatype === KIND) ?? this._record;
    this.renderAgain();
  }

  protected override recount(): void {
    this.renderAgain();
  }

  // ---- the screen

  override initPanel(): void {
    super.initPanel();
    this._ui.listItems.selectHandler = index => this.choose(index);
    // This chest is replaced by a fresh one each time winnings have been shown.
    this.showChest();
  }

  private showChest(): void {
    this._chest = ResGetTools.playSkEffect(this._ui.treasureBox, CHEST, "idle", true);
  }

  private choose(index: number): void {
    // A cleared selection is ignored, and so is the treasure already chosen. The latter also ends
    // the matter if setting selectedIndex in renderPanel leads back here.
    if (index < 0 || index === this._index) return;
    this._index = index;
    this.renderPanel();
  }

  /** What a draw takes, the same for all treasures. */
  private get cost() {
    // Undefined until the first rendering has loaded the draws, so callers have to check it.
    return readPairs(this._draws[0]?.itemCost)[0];
  }

  private get stock(): number {
    return this.cost ? world.data.bag.getItemCountByBaseId(this.cost.type) : 0;
  }

  private get isFree(): boolean {
    // Without a record the draw counts as free, as it does with freetimesused at 0.
    return !this._record?.freetimesused;
  }

  protected override renderPanel(): void {
    const { listItems, onceBox, tenBox, labCnt, imgIcon, imgAni, descript, freedot, textFree } = this._ui;
    this._draws = drawsOf(this._subTpls[0].param4Desc);
    // Falls back to the first treasure if the list has become shorter than the chosen index.
    const chosen = this._draws[this._index] ?? this._draws[0];
    const { cost, stock, isFree } = this;
    // Rows without a treasure or a price leave the screen as it was.
    if (!chosen || !cost) return;
    listItems.array = this._draws.map(draw => ({
      dwBaseId: draw.card,
      dwCount: 1,
      remark: draw.pic,
      isChosen: draw === chosen,
    }));
    listItems.selectedIndex = this._draws.indexOf(chosen);
    onceBox.dataSource = { itemID: cost.type, cost: cost.value };
    tenBox.dataSource = { itemID: cost.type, cost: cost.value * TEN };
    labCnt.text = stock;
    imgIcon.resID = `${nameAndIcon(cost.type).icon}.png`;
    // Shown only when the player has none of the item that a draw takes.
    imgAni.visible = !stock;
    descript.html = tellPromise(chosen, this._record, nameAndIcon(chosen.card).name);
    // The free label and the price of a single draw exclude each other; the price of ten stays
    // either way.
    freedot.visible = textFree.visible = isFree;
    onceBox.visible = !isFree;
  }

  override checkTip(): void {
    this.showTip(this.isFree);
  }

  // ---- draws

  private draw(isTen: boolean): void {
    const { cost, stock, isFree } = this;
    const chosen = this._draws[this._index];
    // Winnings not yet shown block a further draw. Requests still unanswered don't, so two answers
    // can meet in one opening.
    if (!cost || !chosen || this._gains.length) return;
    // With a price of 1, a stock of 9 pays for a single draw but not for ten.
    const isPaid = stock >= cost.value * (isTen ? TEN : 1);
    // Three outcomes: a draw that is paid for, or a free single one, is sent; if nothing is free
    // and the stock is short, the player gets a message and the packs; ten draws without enough
    // stock do nothing while the single one is still free.
    if (isPaid || (isFree && !isTen)) {
      this._asked++;
      this.sendRpcNotice(SummonCmd.REQ_SUM, { counttype: isTen ? 1 : 0, choukatype: chosen.type });
    } else if (!isFree) {
      SendMsgTools.message("道具不足");
      this.openPacks();
    }
  }

  private showResult(code: number, { nParam1, errItems = [], operItems = [] }: OperResult = {}): void {
    // A successful answer has to name one of this tab's draw types, and without an open request no
    // answer is taken at all.
    const isOwn = Boolean(code) || this._draws.some(({ type }) => type === nParam1);
    if (!this._asked || !isOwn) return;
    // Failed draws are answered too, so the count goes down before the code is looked at.
    this._asked--;
    if (code) return;
    // The two lists run in parallel: errItems holds the item ids, and operItems the amount at the
    // same index.
    const won = errItems.map((dwBaseId, index) => ({ dwBaseId, dwCount: operItems[index] }));
    // Added to what is there: one item from a first answer and ten from a second are shown
    // together as 11.
    this._gains = [...this._gains, ...won];
    SendMsgTools.dropGains();
    this._chest?.changeMotion("open", false);
    // With the tab closed there is no motion to wait for.
    timer.once(this.isOpen ? OPENING : 0, this, this.showGains);
  }

  private showGains(): void {
    const gains = this._gains;
    // Emptied before the panel opens, which allows new draws and makes a second call, from the
    // timer or from afterClose, end at the next line.
    this._gains = [];
    if (!gains.length) return;
    ItemGetPanel.getMe().showPanel(gains);
    // The old chest stands open, so it gives way to a closed one for the next draw.
    this._chest?.dispose();
    this.showChest();
  }

  /** Nobody sees the chest open any more. */
  override afterClose(): void {
    // Whatever was won is shown at once rather than after the motion; a timer that still fires
    // finds nothing left.
    super.afterClose();
    this.showGains();
  }

  private openPacks(): void {
    const packs = TplTable.getTbl("mydb_rmblibao_tbl").getTplUnits();
    // Compares whole ids between the bars: 2049 is found in "2048|2049", but 204 is not.
    const own = packs.filter(({ mainIDs }) => mainIDs.split("|").includes(String(this._subid)));
    SysRef.activityMan.openRMBPanel(
      own.map(({ id }) => id),
      "藏宝礼包",
    );
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnOnce, btnRecovery, btnItemOutput } = this._ui;
    if (target === btnOnce || target === btnRecovery) this.draw(target === btnRecovery);
    if (target === btnItemOutput) this.openPacks();
  }
}

/**
 * The item has to be in the table, as callers read its name and icon without a check.
 */
const nameAndIcon = (item: number) => QueryTools.getTpl(item, "mydb_item_base_tbl_utf8")!;
