/*
 * Runs the daily blind box, from its entrance to the purchase. The server's sync message brings
 * the contents in _box beforehand, so opening the box is a show on the client alone, remembered in
 * storage for the day. Once the box is seen, the same button asks the server for leave to buy, and
 * its answer starts the payment. A check each second offers or withdraws the entrance, and
 * _waitRet marks the time in which the rewards fly, when syncs must not redraw the places.
 */
import { world } from "#client/game/acg/logic/world";
import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { inSeconds } from "#client/game/resource/format/times";
import { LogicCmd } from "#client/gamePlay/proxys/logicImpl/logicNotice/LogicCmd";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { storage } from "#engine/host/storage";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import { provideManager, SysRef } from "#sys/SysRef";
import { xianshizi8UI } from "#ui/xianshizi8UI";
import { BtnID } from "../funEntrance/BtnID";
import { entranceLevel } from "../funEntrance/entranceLevel";
import { ItemTool } from "../item/ItemTool";
import { hearing, ManagerBase } from "../ManagerBase";
import { countDown, fromNow } from "../Others/countDown";
import { dayKey } from "../Others/dayKey";
import { FunID } from "../Others/FunID";
import type { NamedItem } from "../Others/IconGridNameCell";
import { PrizeEffect } from "../Others/PrizeEffect";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { priceOf } from "../recharge/price";
import { EconomySrv } from "../Server/EconomySrv";
import type { BoxPlace } from "./LuckBoxCell";
import { LuckBoxCmd } from "./LuckBoxCmd";

const RULES = 1108;
/** What a box may hold, by the row of its texts. */
const PREVIEW = 70003;
/** When the server may close the shop for a player. */
const closing = { from: 12, to: 22 };
const PLACES = 10;
const ICON = 106;

const effects = { box: "1132", hidden: "1170" };
/** How the rewards come out of the box, in milliseconds. */
const flight = { pause: 100, ms: 500 };
/**
 * Fade and rest start together, so the mask stays for 2500 ms in all, the first 500 of them fading
 * in; only then do the hidden rewards grow.
 */
const reveal = { fade: 500, rest: 2500, grow: 500 };

/** A box each working day: the player opens it, sees what it holds, and may buy it. */
export class LuckBoxManager extends ManagerBase<xianshizi8UI> {
  protected override readonly rules = RULES;
  /**
   * Empty until the first sync, so that the getters have something to read before it.
   */
  private _box: netData.pbSyncTongzi = { buyedcount: 0, items: [], hideitems: [], yesterdayrmb: 0 };
  /** The server has closed the shop until the game is loaded anew. */
  private _isClosed = false;
  /**
   * What the entrance was last told, so that it hears of changes only.
   */
  private _isOffered = false;
  /** The rewards are on their way. */
  private _waitRet = false;
  private _effect!: PrizeEffect;
  /** Owns what is still to happen while the box opens. */
  private readonly _show = {};
  private _flying: Container[] = [];

  constructor() {
    super(xianshizi8UI);
  }

  protected override readonly hears = hearing({
    [LuckBoxCmd.MSG_TONG_ZI]: box => {
      this._box = box;
      // to open it costs nothing, to keep what is in it does
      RDBinder.sendTip(this, RDType.LUCK_BOX, !this.isSeen);
      this.watchEntrance();
      // A redraw during the flight would take away the rewards that have landed, as the box
      // doesn't count as seen yet. The new data is kept in _box all the same.
      if (!this.isOpen || this._waitRet) return;
      this.showPlaces();
      this.updateInfo();
    },
    [LuckBoxCmd.RET_TONG_ZI]: ({ thecode }) => {
      // A code other than 0 is a refusal and is put into words; without one the payment begins.
      if (thecode) SendMsgTools.msgByOper(LuckBoxCmd.RET_TONG_ZI, thecode);
      else EconomySrv.rechargeGoods(this.goods);
    },
    [LogicCmd.UPDATE_ATTR]: ({ luckyboxstate }) => {
      const { hour } = this.time;
      // A missing state means closed only from 12:00 until just before 22:00; at other hours it
      // says nothing. Nothing here sets the flag back.
      if (!luckyboxstate && hour >= closing.from && hour < closing.to) this._isClosed = true;
      this.watchEntrance();
    },
    [DAY_CHANGED]: () => {
      // what was opened yesterday isn't remembered for today
      this._waitRet = false;
      // Has to follow the reset of _waitRet, because afterClose would otherwise write the mark
      // under the new day's key.
      this.closeMe();
    },
  });

  private get goods(): number {
    return QueryTools.getConstant(constants.LUCK_BOX_GOODS);
  }

  private get isBought(): boolean {
    return this._box.buyedcount > 0;
  }

  /** The player has seen what it holds. */
  private get isSeen(): boolean {
    // A bought box counts as seen even without the mark. The key changes with the day, so an old
    // mark doesn't count for a new box.
    return this.isBought || storage.get(dayKey("LuckBox")) === "1";
  }

  // ---- the entrance

  private get time() {
    const date = new Date(world.data.srvSysSec * 1000);
    return { weekday: date.getDay(), hour: date.getHours(), date };
  }

  private watchEntrance(): void {
    // Cleared first, since this runs at each sync and change of attributes and must leave a single
    // loop. A closed shop needs no loop, as it doesn't open again.
    timer.clear(this, this.checkEntrance);
    if (!this._isClosed) timer.loop(1000, this, this.checkEntrance);
    this.checkEntrance();
  }

  private checkEntrance(): void {
    const isOffered = !this._isClosed && this.isTime();
    if (isOffered !== this._isOffered) {
      this._isOffered = isOffered;
      SysRef.actEntranceManager?.setBtnState(BtnID.TONG_ZI, isOffered, this);
    }
    // Runs at each check and not just on a change, so the screen can't stay open outside the
    // hours.
    if (!isOffered) this.closeMe();
  }

  /**
   * The server must have been open for more than daysOpen days: with 3, the fourth day is the
   * first. Weekdays count from Sunday as 0, so 1 to 5 are Monday to Friday, and the closing hour
   * itself is already too late.
   */
  private isTime(): boolean {
    const { weekday, hour } = this.time;
    return (
      world.data.openSrvDay > (QueryTools.findTpl(FunID.TONGZI, "mydb_FunctionOpen_tbl")?.daysOpen ?? 0) &&
      weekday >= 1 &&
      weekday <= 5 &&
      hour >= QueryTools.getConstant(constants.LUCK_BOX_OPENS) &&
      hour < QueryTools.getConstant(constants.LUCK_BOX_CLOSES) &&
      MyLogicData.getLevel() >= entranceLevel(BtnID.TONG_ZI)
    );
  }

  // ---- the screen

  override initPanel(): void {
    this._effect = new PrizeEffect(this._ui.manghePos, effects.box);
  }

  override afterOpen(): void {
    RDBinder.sendTip(this, RDType.LUCK_BOX, false);
    // Filled before updateInfo, which shows the preview only if this list has something in it.
    // Without the row the text is empty, and so is the list.
    this._ui.listMay.array = ItemTool.splitAsItems(QueryTools.findTpl(PREVIEW, "mydb_String_tbl")?.content ?? "");
    this.showClosingTime();
    this._effect.rest();
    this.showPlaces();
    this.updateInfo();
  }

  private showClosingTime(): void {
    const { labTime } = this._ui;
    const { date, hour } = this.time;
    // Seconds since midnight. With closing at 20 and a clock of 18:30:15 that is 66,615, which
    // leaves 72,000 - 66,615 = 5,385 seconds.
    const passed = hour * inSeconds.hour + date.getMinutes() * inSeconds.minute + date.getSeconds();
    const left = QueryTools.getConstant(constants.LUCK_BOX_CLOSES) * inSeconds.hour - passed;
    labTime.visible = left > 0;
    countDown(labTime, fromNow(left), "[hour]:[mm]:[ss]", () => {
      labTime.visible = false;
    });
  }

  private get things(): NamedItem[] {
    // The box is bought as a whole, so its items are marked as got all together or not at all.
    return ItemTool.querySrvItems(this._box.items).map(item => ({ ...item, got: this.isBought }));
  }

  /** Shows the rewards that have come out; all of them once the player has seen them. */
  private showPlaces(count = this.isSeen ? PLACES : 0): void {
    // Taken once, as the getter builds the list anew at each access.
    const { things } = this;
    // The list gets all its places even when they are empty, because flyTo needs the cells as
    // targets. A count of 3 fills places 0 to 2 and leaves seven bare.
    this._ui.itemArray.array = Array.from(
      { length: PLACES },
      (_, place): BoxPlace => ({ item: place < count ? things[place] : undefined }),
    );
  }

  private updateInfo(): void {
    const { btnBuy, imgFree, htmllabel, listPrevRwd, boxMay, listMay } = this._ui;
    // Bought is asked first, since a bought box is also a seen one. The price shows only after the
    // opening.
    btnBuy.label = this.isBought ? "已购买" : this.isSeen ? priceOf(this.goods) : "奖励抽取";
    btnBuy.disabled = this.isBought;
    imgFree.visible = !this.isSeen;
    boxMay.visible = !this.isSeen && !listMay.isEmpty;
    htmllabel.html = [
      ["每日可购买", "#87655e"],
      [this.isBought ? "0" : "1", "#3b9063"],
      ["次", "#87655e"],
    ]
      .map(([text, color]) => RTTool.cStr(text, color, 22))
      .join("");
    const hidden = ItemTool.querySrvItems(this._box.hideitems);
    listPrevRwd.array = hidden;
    // As wide as its icons and the gaps between them: two items take 212 and one gap.
    listPrevRwd.width = ICON * hidden.length + listPrevRwd.spaceX * (hidden.length - 1);
    listPrevRwd.visible = this.isSeen;
  }

  override afterClose(): void {
    // whoever leaves while it opens finds it open
    if (this._waitRet) this.remember();
    this._effect.finish();
    this._waitRet = false;
    // Drops the flights that haven't begun and the hidden rewards still to come. They have an
    // owner of their own so that the check of the entrance, owned by this, goes on.
    timer.clearAll(this._show);
    for (const icon of this._flying) {
      // The tween is stopped before its icon is destroyed, or it would go on to land on a closed
      // screen.
      Tween.clearAll(icon);
      icon.destroy();
    }
    this._flying = [];
    // The screen may be left while the mask is up, and the timer that would have hidden it is
    // gone.
    this._ui.imgMask.visible = false;
  }

  // ---- opening the box

  override mouse_click({ target }: ClickEvent): void {
    if (target !== this._ui.btnBuy) return;
    // Asked before isSeen, so that a tap during the flight neither buys nor opens the box a second
    // time.
    if (this._waitRet) SendMsgTools.message("正在抽奖中");
    else if (this.isSeen) this.sendRpcNotice(LuckBoxCmd.REQ_TONG_ZI);
    else this.openBox();
  }

  private openBox(): void {
    this._waitRet = true;
    this._effect.open("open", () => {
      this._effect.rest();
      const { length } = this._box.items;
      // Each reward starts 100 ms after the one before it: with ten, the last sets out at 900 ms
      // and lands at 1400.
      for (let place = 0; place < length; place++)
        timer.once(flight.pause * place, this._show, () => this.flyTo(place, place === length - 1));
      // Without rewards no flight would ever end the opening, and _waitRet would stay set.
      if (!length) this.endOpening();
    });
  }

  private flyTo(place: number, isLast: boolean): void {
    const { manghePos, itemArray } = this._ui;
    const { dwBaseId, dwCount } = this.things[place];
    const icon: Container = UITools.getIconGrid(dwBaseId, dwCount);
    // Box and cell lie in different containers, so both points are turned into the coordinates of
    // the screen, to which the icon is added.
    const from = this._ui.globalToLocal(manghePos.localToGlobal({ x: 0, y: 0 }));
    const to = this._ui.globalToLocal(itemArray.cells[place].localToGlobal({ x: 10, y: 10 }));
    icon.pos(from.x - 30, from.y - 20);
    this._flying.push(this._ui.addChild(icon));
    const land = (): void => {
      // All flights last equally long, so they land in the order in which they set out, and the
      // first in the list is this icon. For the same reason place + 1 is the number of those that
      // have arrived.
      this._flying.shift();
      icon.destroy();
      this.showPlaces(place + 1);
      if (isLast) this.endOpening();
    };
    Tween.to(icon, { x: to.x, y: to.y }, flight.ms, { done: land });
  }

  private remember(): void {
    storage.set(dayKey("LuckBox"), "1");
  }

  /** All rewards have arrived; now the hidden ones show. */
  private endOpening(): void {
    // Comes before updateInfo, which reads isSeen to put the price on the button.
    this.remember();
    this._waitRet = false;
    if (!this._box.hideitems.length) return this.updateInfo();
    const { imgMask, boxEff } = this._ui;
    imgMask.visible = true;
    Tween.from(imgMask, { alpha: 0 }, reveal.fade);
    ResGetTools.playSkEffect(boxEff, effects.hidden);
    // Belongs to _show, so leaving the screen calls it off.
    timer.once(reveal.rest, this._show, () => this.showHidden());
  }

  private showHidden(): void {
    const { imgMask, listPrevRwd } = this._ui;
    imgMask.visible = false;
    // Makes the list of hidden rewards visible and gives it its width before it grows from
    // nothing.
    this.updateInfo();
    Tween.from(listPrevRwd, { scaleX: 0, scaleY: 0 }, reveal.grow);
  }
}

provideManager("luckbox", LuckBoxManager);
