/*
 * Runs the page on which a big prize is hidden among cards and searched for. Requests go out from
 * `flip`, `askNext` and the chooser; the answers change `_board` first, and the page is then drawn
 * or moved from it. A sync replaces the whole board, but redraws an open page only after the line
 * was lost, since otherwise the answers do it with movement. `_isMoving` bars requests for cards
 * while all of them move, and `rest` ends any movement when the page closes or is drawn afresh.
 */
import { BASE_LOADED, DAY_CHANGED, SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { type Pair, readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { CARDS, type CardRound, MIDDLE } from "#client/gamePlay/rules/prizeCards";
import type { ClickEvent } from "#engine/ClickEvent";
import { storage } from "#engine/host/storage";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import { stZixuanFanpai as codes } from "#messages/codes";
import { provideManager } from "#sys/SysRef";
import { huodongzi14UI } from "#ui/huodongzi14UI";
import { BtnID } from "../../funEntrance/BtnID";
import { ItemTool, type KnownItem } from "../../item/ItemTool";
import { hearing } from "../../ManagerBase";
import { MessageBox } from "../../messageBox/MessageBox";
import { CostMessageBox } from "../../Others/CostMessageBox";
import { dayKey } from "../../Others/dayKey";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { ItemTips } from "../../tips/ItemTips";
import { ActivityType } from "../ActivityType";
import { CardTableGift } from "../cardTable/CardTableGift";
import { NewSerType } from "../newSer/NewSerType";
import { SingleActBase } from "../SingleActBase";
import { showDrawCost } from "../ybLottery/LotteryPage";
import { changed, firstBoard, placeOfBig, readBoard } from "./Board";
import { OptionFanPaiCmd } from "./cmd/OptionFanPaiCmd";
import { OptionFanPaiPanel, type Ticked } from "./OptionFanPaiPanel";
import type { PrizeCard } from "./PrizeCard";
import { OptionFanPaiTpl } from "./tpl/OptionFanPaiTpl";

const [QUESTION, RULES] = [1142, 1143];
/** Each half of a card's turn takes so long. */
const FLIP = 100;
/** How long the cards take to turn over together, and to go to the middle. */
const [TURN, WAY] = [200, 500];

const itemOf = ({ itemid, itemcount }: netData.stBaseItemInfo): KnownItem =>
  ItemTool.querySrvItems([{ itemid, itemcount }])[0];

/** Cards among which the player hides a prize of his own, and turns them over until he has found it. */
export class OptionFanPai extends SingleActBase<huodongzi14UI> {
  protected override readonly rules = RULES;
  protected override readonly kind = NewSerType.OPTION_FANPAI;

  /**
   * Everything on the page is drawn from this. It is replaced and never changed in place, also
   * while the page is closed.
   */
  private _board = firstBoard;
  /**
   * The chooser writes into this very object, which is how a tick outlives its window. A new
   * object is made when a sync brings no big prize.
   */
  private _ticked: Ticked = {};
  /**
   * The index of a card is its place in the messages and in `turned`, so the order must stay that
   * of the children of `boxCards`.
   */
  private _cards: readonly PrizeCard[] = [];
  /** Where the big prize sets out for the cards. */
  private _home = { x: 0, y: 0 };
  /** The cards are shuffled when the first big prize of a round is chosen. */
  private _isShuffled = false;
  /** Nothing can be turned over while all cards move. */
  private _isMoving = false;
  /** The line was lost, and with it perhaps an answer. */
  private _isBehind = false;
  /** On this day the player isn't asked before each card. */
  private _isTips = false;

  constructor() {
    super(huodongzi14UI);
  }

  protected override readonly hears = hearing({
    [BASE_LOADED]: () => this.call(true),
    [DAY_CHANGED]: () => {
      this._isTips = false;
    },
    [SERVER_READY]: () => {
      this._isBehind = true;
    },
    // No big prize means that a round is at its start, so the next choice has to shuffle again and
    // old ticks no longer count.
    [OptionFanPaiCmd.RET_SYNC_ZIXUANFANPAN]: told => {
      this._board = readBoard(told);
      if (!this._board.big) {
        this._isShuffled = false;
        this._ticked = {};
      }
      // `showBoard` begins with `rest`, so drawing at each sync would cut off cards that are
      // moving. It is needed only where an answer may have been missed.
      if (this._isBehind && this.isOpen) this.showBoard();
      this._isBehind = false;
    },
    [OptionFanPaiCmd.RET_ZIXUANFANPAN_DATA]: answer => this.updateFanPaiData(answer),
  });

  override get MainID(): readonly number[] {
    return [ActivityType.OPTION_FANPAI];
  }

  override get ButtonID(): number {
    return BtnID.OPTION_FANPAI;
  }

  /** Its dot has nothing to do with the activity: it calls until the page has been seen. */
  override get RdType(): number {
    return 0;
  }

  private call(on: boolean): void {
    RDBinder.sendTip(this, RDType.OPTION_FANPAI, on);
  }

  override initManager(): void {
    this.registerTplParser("mydb_zixuanfanpai_tbl", OptionFanPaiTpl);
  }

  set IsTips(skip: boolean) {
    this._isTips = skip;
  }

  // ---- the round

  private roundOf(round: number): CardRound | undefined {
    // It is `undefined` for a round that the table doesn't have, which is how `showBig` knows the
    // last round.
    return QueryTools.getTplList("mydb_zixuanfanpai_tbl")?.find(({ loop }) => loop === round);
  }

  /**
   * Only the first pair counts. Without one the price isn't drawn anew, and `flip` does nothing.
   */
  private get cost(): Pair | undefined {
    return readPairs(this.roundOf(this._board.round)?.costItem)[0];
  }

  // ---- the screen

  override initPanel(): void {
    const { boxCards, imgMove } = this._ui;
    this._cards = boxCards.children.slice(0, CARDS) as PrizeCard[];
    // This has to be read before the first flight, because `rest` and `shuffle` put the picture
    // back here.
    this._home = { x: imgMove.x, y: imgMove.y };
    this._isTips = storage.get(dayKey("OptionFanPaiTips")) === "1";
  }

  override afterOpen(): void {
    super.afterOpen();
    // The dot goes out as soon as the page opens, whatever the player does on it.
    this.call(false);
    this.showBoard();
  }

  override afterClose(): void {
    super.afterClose();
    // Otherwise the flight and the turns would go on behind a closed page, and the next opening
    // would find cards away from their places.
    this.rest();
  }

  /** Nothing moves any more. */
  private rest(): void {
    const { imgMove } = this._ui;
    // A movement that is cut short can't be relied on to reach `stop`. If the flag stayed on,
    // `flip` would refuse every card.
    this._isMoving = false;
    Tween.clearAll(imgMove);
    imgMove.pos(this._home.x, this._home.y).visible = false;
    for (const card of this._cards) card.rest();
  }

  /** All cards as they lie now. */
  private showBoard(): void {
    const { turned, big } = this._board;
    this.rest();
    this.showCost();
    this.showBig();
    // After coming back to a round with a big prize, choosing another one must not shuffle again.
    this._isShuffled = big !== undefined;
    if (!big) return this.deal();
    // All cards are covered first and the turned ones opened after that, so no prize of an earlier
    // drawing stays in sight.
    for (const card of this._cards) card.hide();
    for (const [place, prize] of turned) this._cards[place].show(itemOf(prize));
  }

  /** Before the big prize is chosen, all others are seen. */
  private deal(): void {
    for (const [index, card] of this._cards.entries()) card.show(this.normalPrize(index));
  }

  /** The middle is left for the big one. */
  private normalPrize(index: number): KnownItem | undefined {
    const { normalRwds = [] } = this.roundOf(this._board.round) ?? {};
    // The list has no entry for the middle, so places behind it are one ahead of their prize. If
    // `MIDDLE` were 4, place 3 would take prize 3 and place 5 prize 4.
    const prize = index === MIDDLE ? undefined : normalRwds[index < MIDDLE ? index : index - 1];
    return prize && itemOf({ itemid: prize.type, itemcount: prize.value });
  }

  private showCost(): void {
    const { labLoop, boxCost } = this._ui;
    labLoop.text = `第${StrTools.uint2Chinese(this._board.round)}轮`;
    if (this.cost) showDrawCost(boxCost, this.cost.value, this.cost.type, 0);
  }

  private showBig(): void {
    const { btnChange, boxBigPrize, imgBigPrize2, ctnBig, imgAni } = this._ui;
    const { big, round } = this._board;
    const found = placeOfBig(this._board);
    // The button also depends on `_isMoving`, so `stop` has to call this again when the cards have
    // come to rest.
    btnChange.visible = big !== undefined && found === undefined && !this._isMoving;
    boxBigPrize.visible = imgBigPrize2.visible = !big;
    ctnBig.visible = big !== undefined;
    if (big) UITools.showItem(ctnBig, itemOf(big));
    // behind the last round there is none
    imgAni.visible = found !== undefined && this.roundOf(round + 1) !== undefined;
    if (found !== undefined) imgAni.pos(this._cards[found].x, this._cards[found].y);
  }

  // ---- answers

  private updateFanPaiData(answer: netData.stZixuanFanpai): void {
    const { errcode, optype, index } = answer;
    SendMsgTools.msgByOper(OptionFanPaiCmd.RET_ZIXUANFANPAN_DATA, errcode);
    // The board is changed even when the page is closed, so that the next opening shows the prize.
    // A failed request leaves it as it was.
    if (!errcode) this._board = changed(this._board, answer);
    if (errcode || !this.isOpen) return;
    // `changed` does nothing for `OP_CONTINUE`, so `dealAnew` relies on a sync having brought the
    // new round before this answer.
    if (optype === codes.OP_LOTTERY) this.turnCard(index);
    else if (optype === codes.OP_CONTINUE) this.dealAnew();
    else this.changeBigRwd();
  }

  private changeBigRwd(): void {
    // Only the first choice of a round moves the cards. Later ones just replace the picture of the
    // big prize.
    if (!this._isShuffled && !this._board.turned.size) this.shuffle();
    this.showBig();
  }

  private turnCard(place: number): void {
    const card = this._cards[place];
    const prize = this._board.turned.get(place);
    if (!prize) return;
    const tell = (): void => {
      // Only the card with the big prize goes on to the mark and the question. The mark stays
      // hidden in the last round, and then nothing is asked.
      if (place !== placeOfBig(this._board)) return;
      this.showBig();
      if (this._ui.imgAni.visible) this.askNext("已抽到大奖，是否进入下一轮抽奖");
    };
    card.turn(() => card.show(itemOf(prize)), tell, FLIP);
    // `holdGains` is called at once, before the card has turned. What it returns runs after 2 ×
    // 100 = 200, when both halves are over, so the gains don't give the prize away early.
    timer.once(2 * FLIP, {}, SendMsgTools.holdGains());
  }

  /** The cards of the next round. */
  private dealAnew(): void {
    this._isMoving = true;
    this.showCost();
    this.showBig();
    // All cards start together and turn equally long, so the last one can speak for all, and
    // `stop` runs once.
    for (const [index, card] of this._cards.entries())
      card.turn(
        () => card.show(this.normalPrize(index)),
        () => index === CARDS - 1 && this.stop(),
        TURN,
      );
  }

  /** The big prize flies among the others, and all of them are shuffled. */
  private shuffle(): void {
    const { imgMove, ctnMove, boxCards } = this._ui;
    const middle = this._cards[MIDDLE];
    const prize = itemOf(this._board.big!);
    // Both flags are set before the flight, so a second answer during it can't start another
    // shuffle.
    this._isShuffled = this._isMoving = true;
    UITools.showItem(ctnMove, prize);
    imgMove.visible = true;
    // The card's place counts within `boxCards`, the picture's outside of it. With the box at (50,
    // 300) and the card at (200, 100), the flight goes to (250, 400).
    const there = { x: boxCards.x + middle.x, y: boxCards.y + middle.y };
    Tween.to(imgMove, there, WAY, {
      delay: 100,
      // After 100 + 500 = 600 the picture gives way to the middle card, which shows the same prize
      // from then on. Only now do the cards turn over and gather.
      done: () => {
        imgMove.pos(this._home.x, this._home.y).visible = false;
        middle.show(prize);
        for (const card of this._cards) this.gather(card, middle);
      },
    });
  }

  private gather(card: PrizeCard, { x, y }: PrizeCard): void {
    // Each card reports the end of its visit, but only the last one in the list ends the movement
    // for all.
    const done = (): void => {
      if (card === this._cards.at(-1)) this.stop();
    };
    card.turn(
      () => card.hide(),
      () => card.visit({ x, y }, WAY, done),
      TURN,
    );
  }

  private stop(): void {
    // The flag has to fall first, or `showBig` would keep the change button hidden.
    this._isMoving = false;
    this.showBig();
  }

  // ---- requests

  private askNext(question: string): void {
    MessageBox.showMsg(question, () =>
      this.sendRpcNotice(OptionFanPaiCmd.REQ_ZIXUANFANPAN_DATA, { optype: codes.OP_CONTINUE }),
    );
  }

  private flip(index: number): void {
    const { cost } = this;
    if (!cost || this._isMoving) return;
    const fun = (): void => {
      // This can run long after the question was opened, so whether the cards move is checked
      // again before the request goes out.
      if (!this._isMoving)
        this.sendRpcNotice(OptionFanPaiCmd.REQ_ZIXUANFANPAN_DATA, { optype: codes.OP_LOTTERY, index });
    };
    if (this._isTips) return fun();
    CostMessageBox.getMe().open({
      icon: QueryTools.getTpl(cost.type, "mydb_item_base_tbl_utf8")?.icon,
      num: cost.value,
      desc: StrTools.formatHTML(QueryTools.getTpl(QUESTION, "mydb_String_tbl")?.content ?? "", "#87655e", 28),
      isTips: true,
      funDesc: "OptionFanPai",
      fun,
    });
  }

  // ---- presses

  override mouse_click({ target }: ClickEvent): void {
    const { imgBigRwd, btnChange, boxBigPrize, imgAni, btnGift, boxCost } = this._ui;
    const isChoice = target === btnChange || target === boxBigPrize || target === imgBigRwd;
    // Once the big prize is found it can't be changed, and the chooser stays shut until the next
    // round.
    if (isChoice && !this._isMoving && placeOfBig(this._board) === undefined)
      OptionFanPaiPanel.getInstance().open(this._board, this._ticked);
    if (target === boxCost && this.cost) ItemTips.getIns().openId(this.cost.type);
    if (target === imgAni) this.askNext("是否进入下一轮抽奖");
    if (target === btnGift && this._subTpls.length)
      CardTableGift.getMe().showPanel(this._subTpls[0].desc.split("|").map(Number), "翻牌礼包");
    // A press on anything else gives -1, for which there is no card, so nothing is flipped. A card
    // that lies open is passed over too.
    const index = this._cards.indexOf(target as PrizeCard);
    if (this._cards[index]?.isDown) this.flip(index);
  }
}

provideManager("optionFanPai", OptionFanPai);
