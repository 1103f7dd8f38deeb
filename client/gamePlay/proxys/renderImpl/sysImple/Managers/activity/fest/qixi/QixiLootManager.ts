/*
 * Runs a raffle page with one pool per tab: it draws prizes, turns cards over one by one and lets
 * the player take what was won. Server messages fill _syncInfos, readPool turns the selected
 * pool's entry into _prizes and _faces, and showCards builds the card list from those two. A
 * successful draw goes through showResult, startFlips and flip, which ends in showPool. While
 * _isFlipping is set, the info message, recount and renderPanel leave _prizes and _faces alone,
 * because the running chain reads and writes both.
 */
import { world } from "#client/game/acg/logic/world";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { RafflePool } from "#client/gamePlay/rules/raffle";
import type { ClickEvent } from "#engine/ClickEvent";
import { huodongzi16UI } from "#ui/huodongzi16UI";
import { ItemTool, type KnownItem } from "../../../item/ItemTool";
import { hearing } from "../../../ManagerBase";
import type { OperRet } from "../../../Others/cmdCus/OperMsgCus";
import { countDown, fromNow } from "../../../Others/countDown";
import { CoinIcon } from "../../../shop/CoinIcon";
import { ActivityImpl, type TabPlace } from "../../ActivityImpl";
import { ActivityCmd } from "../../cmd/ActivityCmd";
import { timeLeft } from "../../details";
import { QixiLootGift } from "./QixiLootGift";
import type { QixiLootManBox, RaffleCard } from "./QixiLootManBox";
import { QixiLootReward } from "./QixiLootReward";

const RULES = 1150;
const CARDS = 8;
const GIFTS = "1067";

const Operation = { DRAW: 0, TAKE: 1 } as const;
const Code = { SUCCESS: 0, TAKEN: 6 } as const;

/** The raffle of the festival: lanterns are turned into cards, and each card is a prize. */
export class QixiLootManager extends ActivityImpl<huodongzi16UI> {
  protected override readonly rules = RULES;
  /**
   * The last known state by pool type: waiting prizes and the log. It is kept when the page
   * closes, so a reopened page can show them again.
   */
  private readonly _syncInfos = new Map<number, netData.pbQXZQTypeInfo>();
  /** What waits to be taken, and those of it that have been turned over. */
  private _prizes: readonly KnownItem[] = [];
  /**
   * One entry per card place, undefined while that card has nothing to show. readPool and
   * startFlips replace the array, flip fills it place by place.
   */
  private _faces: (KnownItem | undefined)[] = [];
  private _isFlipping = false;

  constructor(...place: TabPlace) {
    super(huodongzi16UI, "huodongzi16", "huodong.json", true, place);
  }

  /**
   * An empty message forgets all pools; otherwise an entry replaces the one of its type and the
   * other pools stay as they were.
   */
  protected override readonly hears = hearing({
    [ActivityCmd.MSG_QIXILOOT_INFO]: ({ syncInfos }) => {
      if (!syncInfos.length) this._syncInfos.clear();
      for (const info of syncInfos) this._syncInfos.set(info.qxzqtype, info);
      // cards that are being turned over know what they show
      if (!this._isFlipping) this.readPool();
    },
  });

  protected override recount(): void {
    if (!this.pool) return;
    this.showCost(this.pool);
    if (!this._isFlipping) this.showCards();
  }

  override initManager(): void {
    super.initManager();
    SendMsgTools.addOperMsgHandler(ActivityCmd.RET_QIXILOOT_PERATE, (_id, code, result) => {
      if (this.isOpen) this.showResult(code, result as OperRet);
    });
  }

  // ---- the pools

  /** The selected pool; each tab stands for one. */
  get QixiType(): number {
    // Falls back to 0 while the page isn't built or the tab has no template, so a message that
    // comes before the first opening can still run readPool.
    return this._subTpls[this._ui?.tabType.selectedIndex ?? 0]?.param3 ?? 0;
  }

  /**
   * The last row wins if several share the type. It is undefined if there is none, which recount
   * and showPool check before they draw.
   */
  private get pool(): RafflePool | undefined {
    return TplTable.getTbl("mydb_jieriduobao_tbl").getTplUnits({ type: this.QixiType }).at(-1);
  }

  private readPool(): void {
    this._prizes = ItemTool.querySrvItems(this._syncInfos.get(this.QixiType)?.rewardinfos ?? []);
    // slice makes an array of its own, so flip can write to _faces without changing _prizes. With
    // 10 prizes waiting, the first 8 lie open and the other 2 have no card.
    this._faces = this._prizes.slice(0, CARDS);
  }

  // ---- the screen

  override initPanel(): void {
    super.initPanel();
    this._ui.tabType.selectHandler = () => this.showPool();
    ResGetTools.playSkEffect(this._ui.btnGift, GIFTS, "texiao", true);
  }

  override afterOpen(): void {
    super.afterOpen();
    this._ui.tabType.selectedIndex = 0;
    this.readPool();
  }

  /** Whoever leaves while cards are turned over finds them open. */
  override afterClose(): void {
    super.afterClose();
    for (const card of this.cards) card.lieStill();
    // If the flag stayed set, the next opening would refuse draws and skip showPool. The prizes
    // can be read again, as showResult stored them before the first card turned.
    this.endFlips();
  }

  protected override renderPanel(): void {
    const { labCusCD } = this._ui;
    countDown(labCusCD, fromNow(timeLeft(this._info)), "[hour]:[mm]:[ss]", () => {
      labCusCD.text = "已结束";
    });
    if (!this._isFlipping) this.showPool();
  }

  private showPool(): void {
    if (!this.pool) return;
    this.readPool();
    const { listItemZS, tabType } = this._ui;
    listItemZS.array = ItemTool.splitAsItems(this._subTpls[tabType.selectedIndex]?.desc ?? "", "|", ":");
    this.showCost(this.pool);
    this.showCards();
  }

  /**
   * How many draws the bag pays for, rounded down: 35 items at 10 a draw give 3. A price without a
   * count means one item.
   */
  private held({ item }: RafflePool): number {
    const { dwBaseId, dwCount = 1 } = ItemTool.splitAsItem(item);
    return Math.floor(world.data.bag.getItemCountByBaseId(dwBaseId) / dwCount);
  }

  private showCost(pool: RafflePool): void {
    const { imgIcon, labCnt } = this._ui;
    const { dwBaseId } = ItemTool.splitAsItem(pool.item);
    CoinIcon.of(imgIcon).itemID = dwBaseId;
    labCnt.text = world.data.bag.getItemCountByBaseId(dwBaseId);
  }

  private get cards(): readonly QixiLootManBox[] {
    return this._ui.listItemCard.cells as QixiLootManBox[];
  }

  /**
   * Waiting prizes decide the number of cards; without any, it is the number of draws the player
   * can pay for. 12 prizes give 8 cards, no prizes and 3 draws give 3 cards without a prize, and
   * neither gives no cards and a disabled button.
   */
  private showCards(): void {
    const { listItemCard, btnSure } = this._ui;
    const count = Math.min(this._prizes.length || this.held(this.pool!), CARDS);
    listItemCard.array = Array.from(
      { length: count },
      (_, place): RaffleCard => ({ pool: this.QixiType, prize: this._faces[place] }),
    );
    btnSure.label = this._prizes.length ? "领取" : "开奖";
    btnSure.disabled = !count;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnSure, btnGift, labReward } = this._ui;
    if (target === btnGift && this.pool) QixiLootGift.getMe().showPanel(this.pool);
    if (target === labReward) QixiLootReward.getMe().showPanel(this._syncInfos.get(this.QixiType)?.loginfos ?? []);
    if (target === btnSure) this.sendQixiLoot();
  }

  // ---- drawing

  private sendQixiLoot(): void {
    if (this._isFlipping) return SendMsgTools.message("正在抽奖，请稍后");
    // One button does both, so waiting prizes have to be taken before the pool can be drawn from
    // again.
    const opttype = this._prizes.length ? Operation.TAKE : Operation.DRAW;
    this.sendRpcNotice(ActivityCmd.REQ_QIXILOOT_PERATE, { opttype, qxzqtype: this.QixiType });
  }

  private showResult(code: number, { nParam1: operation, nParam2: pool = 0, items = [] }: OperRet): void {
    if (code !== Code.SUCCESS && code !== Code.TAKEN) return;
    // A successful take and the code TAKEN both leave the pool empty; only a successful draw
    // stores prizes.
    const isDraw = code === Code.SUCCESS && operation === Operation.DRAW;
    // what waits in the pool now may be told only later
    const { loginfos = [] } = this._syncInfos.get(pool) ?? {};
    // This has to come before the flips, since showPool reads the pool from here at their end. The
    // log is carried over because the answer brings none.
    this._syncInfos.set(pool, { qxzqtype: pool, rewardinfos: isDraw ? items : [], loginfos });
    // those of a pool that he has left meanwhile wait there
    if (isDraw && pool === this.QixiType) this.startFlips(ItemTool.querySrvItems(items));
    else this.showPool();
  }

  private startFlips(prizes: readonly KnownItem[]): void {
    this._prizes = prizes;
    this._faces = [];
    this._isFlipping = true;
    // Another tab would run showPool, which replaces the prizes that flip is still counting
    // through.
    this._ui.tabType.mouseEnabled = false;
    this.showCards();
    this.flip(0);
  }

  /**
   * Turns one card and goes on from its callback, so the cards open one after another. Places are
   * used again after the eighth: prize 9 lands on place 1 and covers prize 1 there. Past the last
   * prize, or at once if there are none, showPool lays out the first eight again.
   */
  private flip(index: number): void {
    if (index >= this._prizes.length) {
      this.endFlips();
      return this.showPool();
    }
    const place = index % CARDS;
    this.cards[place].flip(() => {
      this._faces[place] = this._prizes[index];
      this.showCards();
      this.flip(index + 1);
    });
  }

  private endFlips(): void {
    this._isFlipping = false;
    this._ui.tabType.mouseEnabled = true;
  }
}
