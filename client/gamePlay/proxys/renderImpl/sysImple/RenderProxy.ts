import { RpcDecoderFac } from "#client/game/acg/netconnection/business/RpcDecoderFac";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import type { ILeaderProxy } from "#client/game/acg/render/ILeaderProxy";
import type { INoticeFollower } from "#client/game/acg/render/INoticeFollower";
import { TimerServer } from "#client/game/acg/render/sysTools/utils/timer/TimerServer";
import { UINotice } from "#client/game/acg/render/UINotice";
import { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { pointer } from "#engine/Pointer";
import { guard } from "#engine/report";
import { timer, wallClock } from "#engine/Timer";
import { answers } from "#messages/commands";
import { awaitLeftOut, noteHeard } from "./exchange";
import { QuickListener } from "./Managers/Others/QuickListener";
import { hear } from "./requests";
import { SysRef } from "./SysRef";

/** How long the listeners of a notice may run in one frame; the rest follow in the next. */
const budget = 33;

/** The listeners of one name, in order, and how far each delivery under way has come. */
class Listeners {
  readonly list: INoticeFollower[] = [];
  private _positions = new Set<{ next: number }>();
  /** The notice that is being delivered, and those that wait behind it. */
  private readonly _turns: (() => void)[] = [];

  remove(listener: INoticeFollower): void {
    for (let index = this.list.indexOf(listener); index >= 0; index = this.list.indexOf(listener)) {
      this.list.splice(index, 1);
      for (const position of this._positions) if (index < position.next) position.next -= 1;
    }
  }

  /** Delivers a notice when all before it have been heard by everybody: an older one must not have the last word. */
  deliverInTurn(notice: TotemNotice, done?: () => void): void {
    const end = (): void => {
      done?.();
      this._turns.shift();
      this._turns[0]?.();
    };
    this._turns.push(pointer.later(() => this.deliver(notice, budget, end)));
    if (this._turns.length === 1) this._turns[0]();
  }

  /** Lets everybody hear the notice, which ends with `done`; with a time budget the rest waits for the next frame. */
  deliver(notice: TotemNotice, limit = Number.POSITIVE_INFINITY, done?: () => void, position = { next: 0 }): void {
    this._positions.add(position);
    const start = wallClock();
    while (position.next < this.list.length) {
      const listener = this.list[position.next++];
      guard(listener, listener.exeNotice, notice);
      if (position.next < this.list.length && wallClock() - start > limit) {
        const goOn = pointer.later(() => this.deliver(notice, limit, done, position));
        timer.frameOnce(1, this, goOn, [], false);
        return;
      }
    }
    this._positions.delete(position);
    done?.();
  }
}

/** Hands notices and direct calls to the managers that listed them, in the order of their registration. */
export class RenderProxy implements ILeaderProxy {
  static _this?: RenderProxy;

  sysRef!: InstanceType<typeof SysRef>;
  private _noticeListener = new Map<string, Listeners>();
  private _callListener = new Map<string, Listeners>();

  setUp(): void {
    RenderProxy._this = this;
    this.sysRef = new SysRef();
    // what nobody here listens to may still answer a tap
    for (const name of [...this.getNoticeList(), ...Object.keys(answers)])
      ACGRender.myContext?.registerNotice(name, "Render");
  }

  getNoticeList(): readonly string[] {
    return ["baseLoadingOk", "loginOK", "masterExpChange"];
  }

  registerNotice(name: string, listener: INoticeFollower, isCall = false): void {
    const listeners = isCall ? this._callListener : this._noticeListener;
    let known = listeners.get(name);
    if (!known) listeners.set(name, (known = new Listeners()));
    known.list.push(listener);
    if (!isCall) ACGRender.myContext?.registerNotice(name, "Render");
  }

  unregisterNotice(name: string, listener: INoticeFollower, isCall = false): void {
    (isCall ? this._callListener : this._noticeListener).get(name)?.remove(listener);
  }

  execute(notice: TotemNotice): void {
    noteHeard(notice.getName(), notice.getBody());
    hear(notice.getName(), notice.getBody(), () => this.tell(notice));
  }

  private tell(notice: TotemNotice): void {
    const name = notice.getName();
    QuickListener.getMe().exeNotice(name, notice.getBody(), false);
    if (name === "loginOK") {
      ACGRender.loginOK = true;
      return this.checkBeatFinish();
    }
    if (name === "baseLoadingOk") {
      ACGRender.baseLoadingOk = true;
      this.checkBeatFinish();
      // the player comes into the game only when all have read their tables
      return this._noticeListener.get(name)?.deliverInTurn(notice, () => SysRef.sendNotice("gameReady"));
    }
    this._noticeListener.get(name)?.deliverInTurn(notice);
  }

  /** Calls everybody who listed this name before it returns. */
  commandHandler(name: string, body?: unknown, type = ""): void {
    QuickListener.getMe().exeNotice(name, body, true);
    this._callListener.get(name)?.deliver(new TotemNotice(name, body, type, "Render", 0));
    if (name === UINotice.FUNC_CONDITION_INITED)
      awaitLeftOut((id, known) =>
        this.execute(new TotemNotice(id, Object.assign(RpcDecoderFac.getIns()?.getDecodeData(id) ?? {}, known))),
      );
  }

  update(): void {
    TimerServer.update();
  }

  /** Reads leaders and layers again once loading and login are both done. */
  checkBeatFinish(): void {
    if (!ACGRender.loginOK || !ACGRender.baseLoadingOk) return;
    ACGRender.readLeaders();
    ACGRender.readLayers();
  }
}
