import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { rainConstants, rainPace } from "#client/gamePlay/rules/packetRain";
import type { Container } from "#engine/Container";
import { Box } from "#engine/controls/Box";
import { create } from "#engine/create";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import { huodongzi231UI } from "#ui/huodongzi231UI";
import { ManagerBase } from "../../ManagerBase";
import { countDown, fromNow, stopCountDown } from "../../Others/countDown";
import { single } from "../../Others/single";
import { HongbaoCmd } from "./HongbaoCmd";

const PACKET = "1172";
const SECOND = 1000;
/** One, two, three. */
const numbers = ["ui/huodong/tx_1.png", "ui/huodong/tx_2.png", "ui/huodong/tx_3.png"];
/** A packet's size, where it begins to fall, how long that takes, and how far it turns on the way. */
const packet = { width: 180, height: 250, margin: 90, top: -150, ms: 3250, turn: 30, scales: [0.8, 0.6, 1] } as const;

const pick = (count: number): number => Math.floor(Math.random() * count);

/** Packets fall, and the player taps as many as he can. */
export class HongbaoAni extends ManagerBase<huodongzi231UI> {
  static readonly getMe = single(() => create(HongbaoAni, huodongzi231UI, "huodongzi231", "huodong.json"));

  protected override readonly keepsOthers = true;

  /** How many packets the player can catch, and how many he has. */
  private _qjHBCnt = 0;
  private _hbCnt = 0;
  private _qjHBEndTime = 0;
  /** No more packets come. */
  private _isEnd = false;

  /** For how many seconds packets come. */
  set QJHbEndTime(seconds: number) {
    this._qjHBEndTime = seconds;
  }

  override afterOpen(): void {
    const { boxHb, boxCntDown, boxHbProBar } = this._ui;
    this._qjHBCnt = QueryTools.getConstant(rainConstants.most);
    this._hbCnt = 0;
    this._isEnd = false;
    boxHb.height = this._ui.height;
    boxHbProBar.visible = false;
    boxCntDown.visible = true;
    this.count(rainPace.wait);
  }

  /** Three, two, one. */
  private count(left: number): void {
    if (!left) return this.start();
    this._ui.imgCntDown.skin = numbers[left - 1];
    Tween.from(this._ui.boxCntDown, { scaleX: 1.6, scaleY: 1.6, alpha: 0 }, 250);
    timer.once(SECOND, this, () => this.count(left - 1));
  }

  private start(): void {
    const { boxCntDown, boxHbProBar, labTimer } = this._ui;
    boxCntDown.visible = false;
    boxHbProBar.visible = true;
    this.showProgress();
    this.drop();
    timer.loop(rainPace.packet * SECOND, this, this.drop);
    countDown(labTimer, fromNow(this._qjHBEndTime), "[hh]:[mm]:[ss]", () => this.endRain());
  }

  /** Time is up; what falls already can still be caught. */
  private endRain(): void {
    this._isEnd = true;
    timer.clear(this, this.drop);
    this._ui.labTimer.text = "已结束";
    this.checkOver();
  }

  private drop(): void {
    const { boxHb } = this._ui;
    const one = new Box();
    const rotation = pick(60) - 30;
    const scale = packet.scales[pick(packet.scales.length)];
    Object.assign(one, { anchorX: 0.5, anchorY: 0.5, takesMouse: true, rotation });
    one.size(packet.width, packet.height).scale(scale);
    one.pos(packet.margin + (pick(1000) % (this._ui.width - 2 * packet.margin)), packet.top);
    ResGetTools.playSkEffect(one, PACKET, "texiao", true);
    one.on("mousedown", this, () => this.catch(one));
    boxHb.addChild(one);
    const turned = rotation + (rotation > 0 ? packet.turn : -packet.turn);
    Tween.to<Container>(one, { y: boxHb.height, rotation: turned }, packet.ms, { done: () => this.remove(one) });
  }

  private catch(one: Container): void {
    if (this._hbCnt >= this._qjHBCnt) return;
    this._hbCnt++;
    this.showProgress();
    if (this._hbCnt === this._qjHBCnt) this.closeMe();
    else this.remove(one);
  }

  private remove(one: Container): void {
    Tween.clearAll(one);
    one.destroy();
    this.checkOver();
  }

  /** While packets come, an empty sky ends nothing. */
  private checkOver(): void {
    if (this._isEnd && !this._ui.boxHb.children.length) this.closeMe();
  }

  private showProgress(): void {
    this._ui.labHongbaoCnt.text = `${this._hbCnt} / ${this._qjHBCnt}`;
    this._ui.proBarHbCnt.value = this._hbCnt / this._qjHBCnt;
  }

  /** However it ends, the player takes what he has caught. */
  override afterClose(): void {
    timer.clearAll(this);
    stopCountDown(this._ui.labTimer);
    for (const one of [...this._ui.boxHb.children]) {
      Tween.clearAll(one);
      one.destroy();
    }
    this.sendRpcNotice(HongbaoCmd.REQ_HONGBAO, { hbnum: this._hbCnt, step: true });
  }
}
