import { world } from "#client/game/acg/logic/world";
import type { EditorImg } from "#client/game/acg/render/sysTools/comp/EditorImg";
import { TimerCountMode } from "#client/game/acg/render/sysTools/utils/timer/TimerCountMode";
import { TimerServer } from "#client/game/acg/render/sysTools/utils/timer/TimerServer";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { GameAction } from "../Others/GameAction";
import { ListCell } from "../Others/ListCell";

/** A play that is about to open or runs. */
export interface LimitedPlay {
  /** Its function. */
  id: number;
  name: string;
  res: string;
  /** The second at which it opens. */
  time: number;
  /** Where a press leads. */
  action: number;
}

interface Parts {
  imgFunc: EditorImg;
  labName: Label;
  labOpen: Label;
  labState: Label;
}

/** The escort is always open; at certain hours it pays twice. */
const ESCORT = 138;

/** A play of certain hours: when it opens, or that it runs. A press leads there. */
export class LimitFunItem extends ListCell<LimitedPlay, Parts> {
  private readonly _countdown = new TimerServer(TimerCountMode.COUNT_DOWN, true, "[hh]:[mm]:[ss]");

  protected override prepare(): void {
    this._countdown.timerListener = (_, text) => {
      this.parts.labOpen.text = text;
    };
    this.on("click", this, this.go);
  }

  protected override render({ name, res, time, action }: LimitedPlay): void {
    const { imgFunc, labName, labOpen, labState } = this.parts;
    const left = time - world.data.srvSysSec;
    labName.text = name;
    imgFunc.resID = res;
    labState.text = left > 0 ? "后开启" : "";
    if (left > 0) return this._countdown.startCount(left * 1000);
    this._countdown.stopCount();
    labOpen.text = action === ESCORT ? "翻倍奖励进行中" : "进行中";
  }

  private go(): void {
    const { id, action } = this.dataSource!;
    if (SysRef.funcopenManager.panelCanOpen(id)) GameAction.doAction(action);
  }
}
