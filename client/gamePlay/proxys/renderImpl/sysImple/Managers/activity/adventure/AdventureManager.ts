/*
 * Runs the dice board page: it sends rolls to the server, plays the throw and moves the figure to
 * where the answer puts it. The shared board object holds what the server has told, while
 * _currentBox holds where the figure is drawn; a walk closes the gap between the two. A press goes
 * through roll to board.ask, and the answer comes back to follow, which plays the die and starts
 * walk. The roll buttons stay locked from the request until the figure has arrived, and arriving
 * opens the cell's event or rolls again.
 */
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { YYTween } from "#client/game/acg/render/sysTools/utils/YYTween";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { AdventureEvents, CELLS, DICE, stepsBetween } from "#client/gamePlay/rules/diceBoard";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { ease } from "#engine/ease";
import { Tween, type TweenOptions } from "#engine/Tween";
import { pbFAOperateRet as codes, pbFAQueryOperate } from "#messages/codes";
import { SysRef } from "#sys/SysRef";
import { huodongzi9UI } from "#ui/huodongzi9UI";
import { ItemCmd } from "../../item/ItemCmd";
import { hearing } from "../../ManagerBase";
import { IntroPanel } from "../../Others/IntroPanel";
import { partsOf } from "../../Others/ListCell";
import { PrizeEffect } from "../../Others/PrizeEffect";
import { ItemTips } from "../../tips/ItemTips";
import { ActivityImpl, type TabPlace } from "../ActivityImpl";
import { showDrawCost } from "../ybLottery/LotteryPage";
import { AdventureCmd } from "./AdventureCmd";
import { AdventureEventManager } from "./AdventureEventManager";
import type { AdventurePathEventCell } from "./AdventurePathEventCell";
import { AdventureRoundReward } from "./AdventureRoundReward";
import { board } from "./board";
import { openEvent } from "./openEvent";
import { AdventureChallengeTpl, AdventureEventTpl, AdventureRoundTpl } from "./tables";

const { EOT_DICE, EOT_PROCESSEVENT, EOT_GETROUNDPRIZE, EOT_DICETEN } = pbFAQueryOperate;

const RULES = 1106;
const ROLL = "1129";
const SIDES = 6;
const TEN = 10;
/** The type of the goods that merchants on the board have. */
const MERCHANT = 5;
/** How high the figure hops, and how high it bobs where it rests. */
const [JUMP, BOB] = [30, 10];

/**
 * An error whose code is missing here still unlocks the buttons in follow, but shows no message.
 */
const errors: { readonly [code: number]: string } = {
  [codes.EC_NOOPEN]: "活动未开始",
  [codes.EC_NODICE]: "没有骰子",
  [codes.EC_NOGEN]: "未生成事件",
  [codes.EC_HASDONE]: "事件已完成",
  [codes.EC_ETC]: "未知错误",
  [codes.EC_PRIZEGOT]: "奖励已领取",
  [codes.EC_NOROUND]: "圈数未达成",
  [codes.EC_NOPACK]: "包裹不足",
  [codes.EC_NOEVENT]: "该处没有事件",
  [codes.EC_GOODSNOEXIST]: "商品不存在",
  [codes.EC_NORES]: "资源不足",
  [codes.EC_HADBUY]: "已经购买",
  [codes.EC_NOPRIZE]: "奖励不存在",
};

/** Moves something from one place to the next. */
function move(target: Container, [step, ...rest]: readonly Step[], done: () => void): void {
  // Plays the first step and calls itself with the rest when that tween ends; an empty list means
  // that all is done. The callback stands after the options, so a step can't replace it.
  if (!step) return done();
  const [values, ms, options] = step;
  Tween.to<Container>(target, values, ms, { ...options, done: () => move(target, rest, done) });
}
type Step = [values: Partial<Record<"x" | "y" | "scaleY", number>>, ms: number, options?: TweenOptions];

/** A board in a painted scroll, on which players walk by the dice. */
export class AdventureManager extends ActivityImpl<huodongzi9UI> {
  private _die!: PrizeEffect;
  private _diceTen!: PrizeEffect;
  /** Where the figure stands on the screen, from 0. */
  private _currentBox = 0;

  constructor(...place: TabPlace) {
    super(huodongzi9UI, "huodongzi9", "maoxian.json", false, place);
  }

  protected override readonly hears = hearing({
    [AdventureCmd.ADVESYNC]: state => {
      // The old place and the pending throw must be read before takeState, which overwrites the
      // one and clears the other.
      const { place } = board;
      // Locked buttons without a pending request mean that the die is rolling or the figure is
      // walking. If the place stays the same, that goes on; otherwise stand cuts it short.
      const isOnWay = this.isOpen && this._ui.btnRoll.disabled && !board.isThrown;
      board.takeState(state);
      // news of other activities don't end a walk
      if (isOnWay && board.place === place) this.render();
      else if (this.isOpen) this.stand();
      this.checkTip();
    },
    [AdventureCmd.RET_OPRE]: result => this.follow(result),
    [AdventureCmd.ADVESHOP]: goods => {
      if (goods.nType === MERCHANT) board.goods = goods;
    },
    [ItemCmd.UPDATE_BAG_ITEM]: () => this.checkTip(),
  });

  protected override recount(): void {
    this._ui.number.text = world.data.bag.getItemCountByBaseId(DICE);
  }

  override initManager(): void {
    super.initManager();
    this.registerTplParser("mydb_qimiaoshijian_tbl", AdventureEventTpl);
    this.registerTplParser("mydb_qimiaoquanshu_tbl", AdventureRoundTpl);
    this.registerTplParser("mydb_qimiaorobot_tbl", AdventureChallengeTpl);
  }

  // ---- opening

  override beforeOpen(): boolean {
    return super.beforeOpen() && !SysRef.adventureField.openByCombating();
  }

  override initPanel(): void {
    super.initPanel();
    this._die = new PrizeEffect(this._ui.imgRollPos, ROLL);
    this._diceTen = new PrizeEffect(this._ui.imgRollPos, ROLL);
  }

  override afterOpen(): void {
    super.afterOpen();
    // The figure has to stand on its cell first, because the throw that may follow counts its
    // points from _currentBox.
    this.stand();
    // he left before the die was thrown again
    if (board.here?.eventtype === AdventureEvents.DICE) this.roll(EOT_PROCESSEVENT);
  }

  override afterClose(): void {
    super.afterClose();
    for (const effect of [this._die, this._diceTen]) effect.finish();
    // A walk that is cut off here leaves _currentBox at the last cell reached; stand puts it right
    // at the next opening.
    Tween.clearAll(this._ui.people);
  }

  protected override renderPanel(): void {
    this.render();
  }

  // ---- what the page shows

  private cellAt(place: number): AdventurePathEventCell {
    return partsOf<Record<string, AdventurePathEventCell>>(this._ui.Path)[`img${place}`];
  }

  private get freeRolls(): number {
    return QueryTools.getConstant(constants.FREE_BOARD_ROLLS) - board.rolls;
  }

  private get hasReward(): boolean {
    const rows = TplTable.getTbl("mydb_qimiaoquanshu_tbl").getTplUnits();
    // A row's id is the number of laps it asks for. With 4 laps and [2] claimed, a row with id 3
    // counts, but rows 2 and 5 don't.
    return rows.some(({ id }) => id <= board.laps && !board.claimed.includes(id));
  }

  private render(): void {
    const { roundNumber, btnRoll, boxRollOnce, boxRollTenth, labFree, imgRedFree, imgRed, diceIcon } = this._ui;
    const isFree = this.freeRolls > 0;
    this.recount();
    roundNumber.text = board.laps;
    diceIcon.resID = "icon_10250.png";
    btnRoll.label = isFree ? "免费投掷" : "投掷1次";
    boxRollOnce.visible = !isFree;
    labFree.visible = imgRedFree.visible = isFree;
    imgRed.visible = this.hasReward;
    showDrawCost(boxRollOnce, 1, DICE, 0);
    showDrawCost(boxRollTenth, TEN, DICE, 0);
    // The cells compare their data with board.here by identity when clicked, so a change to the
    // board needs a render before clicks work on the changed cell.
    for (const [place, cell] of board.cells.entries()) this.cellAt(place).dataSource = cell;
  }

  override checkTip(): void {
    // until it was opened, the server's word counts
    if (!this._mainTpl) return;
    this.showTip(this.freeRolls > 0 || world.data.bag.getItemCountByBaseId(DICE) > 0 || this.hasReward);
  }

  private lock(isLocked: boolean): void {
    this._ui.btnRoll.disabled = this._ui.btnTenRoll.disabled = isLocked;
    // Each way of unlocking, a refused request included, also ends the ten-roll effect that roll
    // has set to expect an answer.
    if (!isLocked) this._diceTen.finish();
  }

  // ---- rolls

  private roll(opttype: number): void {
    this.lock(true);
    // who has looked at another tab meanwhile still waits for the same throw
    if (board.isThrown) return;
    board.isThrown = true;
    // what the rolls bring may be told before where they lead
    if (opttype === EOT_DICETEN) this._diceTen.expect();
    board.ask(opttype);
  }

  /** What the server says to a request. The pages of both festivals hear it; the one that is open shows it. */
  private follow(result: netData.pbFAOperateRet): void {
    const { opttype, errcode } = result;
    // This looks at the cell on which the throw was asked for, so it must come before takeResult
    // moves board.here.
    const rollsAgain = opttype === EOT_PROCESSEVENT && board.here?.eventtype === AdventureEvents.DICE;
    const isThrow = opttype === EOT_DICE || opttype === EOT_DICETEN || rollsAgain;
    // The mark is cleared on errors too, or roll would never send another request.
    if (isThrow) board.isThrown = false;
    if (!errcode) board.takeResult(result);
    this.checkTip();
    if (!this.isOpen) return;
    if (errcode) {
      if (isThrow) this.lock(false);
      if (errcode in errors) SendMsgTools.message(errors[errcode]);
      return;
    }
    this.render();
    if (opttype === EOT_GETROUNDPRIZE) SendMsgTools.message("领取成功");
    // Ten rolls show one effect with the highest face, and then the figure is put on its cell
    // without walking.
    if (opttype === EOT_DICETEN) this._diceTen.open(`texiao${SIDES}`, () => this.stand());
    else if (isThrow) this.throwDie();
  }

  private throwDie(): void {
    // The points aren't read from the answer, but counted from where the figure is drawn to where
    // the server has put it. A count outside 1 to 6 has no face to show, so the buttons are
    // released without a walk.
    const points = stepsBetween(this._currentBox, board.place);
    if (points >= 1 && points <= SIDES) return this._die.open(`texiao${points}`, () => this.walk());
    SendMsgTools.message("点数错误");
    this.lock(false);
  }

  // ---- the figure

  /** Puts it where it belongs, without a walk. */
  private stand(): void {
    if (!this.isOpen) return;
    // The old cell has to be cleared before _currentBox changes, or it would go on looking taken.
    this.cellAt(this._currentBox).isTaken = false;
    this._currentBox = board.place;
    this.render();
    this.rest();
    // A throw may still be pending, for example when the page is opened again before the answer,
    // and then the buttons stay locked.
    this.lock(board.isThrown);
  }

  private rest(): void {
    const { people } = this._ui;
    const place = this.cellAt(this._currentBox);
    place.isTaken = true;
    // Running tweens are stopped first, or a hop could pull the figure away again. The scale is
    // reset because a hop may have been stopped while the figure was squashed.
    Tween.clearAll(people);
    people.pos(middleOf(place).x, middleOf(place).y).scaleY = 1;
    YYTween.to<Container>(people, { y: people.y - BOB }, 500);
  }

  /** The figure hops from cell to cell until it is where the server has put it. */
  private walk(): void {
    // This runs again after each hop, so a page closed in the meantime ends the walk here.
    if (!this.isOpen) return;
    if (this._currentBox === board.place) return this.arrive();
    // The board is a ring of 26 cells: from 24 to 1 the figure passes 25 and 0, which makes three
    // hops.
    const next = (this._currentBox + 1) % CELLS;
    const [from, to] = [this.cellAt(this._currentBox), this.cellAt(next)];
    const [start, end] = [middleOf(from), middleOf(to)];
    // A hop takes half a second. From (100, 200) to (180, 200) it rises to (140, 170), lands on
    // the end point, and is then squashed and stretched back.
    const hop: readonly Step[] = [
      [{ x: (start.x + end.x) / 2, y: start.y - JUMP }, 200],
      [end, 200],
      [{ scaleY: 0.5 }, 50, { ease: ease.backOut }],
      [{ scaleY: 1 }, 50],
    ];
    from.isTaken = false;
    move(this._ui.people, hop, () => {
      to.isTaken = true;
      // This moves on only once the hop is finished, so _currentBox is never a cell that the
      // figure hasn't reached.
      this._currentBox = next;
      this.walk();
    });
  }

  private arrive(): void {
    this.rest();
    // On a dice cell the buttons stay locked, since the next throw follows at once.
    if (board.here?.eventtype === AdventureEvents.DICE) return this.roll(EOT_PROCESSEVENT);
    this.lock(false);
    openEvent();
  }

  // ---- presses

  private readonly _buttons: { readonly [name: string]: () => unknown } = {
    desc: () => IntroPanel.getMe().showIntro(RULES),
    eventDesc: () => AdventureEventManager.getMe().openMe(),
    roundReward: () => AdventureRoundReward.getMe().openMe(),
    btnRoll: () => this.roll(EOT_DICE),
    btnTenRoll: () => this.roll(EOT_DICETEN),
    diceIcon: () => ItemTips.getIns().openId(DICE),
    // it hides the sign of the cell on which it stands; on its way it has nothing to tell
    figure: () => !this._ui.btnRoll.disabled && openEvent(),
  };

  override mouse_click({ target }: ClickEvent): void {
    // The keys are the names of the things on the page; a press on anything else finds no entry
    // and does nothing.
    this._buttons[target.name]?.();
  }
}

const middleOf = ({ x, y, width, height }: Container) => ({ x: x + width / 2, y: y + height / 2 });
