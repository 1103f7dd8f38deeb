import type { EditorImg } from "#client/game/acg/render/sysTools/comp/EditorImg";
import { formatDuration } from "#client/game/resource/format/times";
import type { Label } from "#engine/text/Label";
import { countDown } from "#sys/Managers/Others/countDown";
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
  protected override prepare(): void {
    this.on("click", this, this.go);
  }

  protected override render({ name, res, time, action }: LimitedPlay): void {
    const { imgFunc, labName, labOpen, labState } = this.parts;
    labName.text = name;
    imgFunc.resID = res;
    const running = action === ESCORT ? "翻倍奖励进行中" : "进行中";
    countDown(labOpen, time, left => {
      labState.text = left ? "后开启" : "";
      return left ? formatDuration(left, "[hh]:[mm]:[ss]") : running;
    });
  }

  private go(): void {
    const { id, action } = this.dataSource!;
    if (SysRef.funcopenManager.panelCanOpen(id)) GameAction.doAction(action);
  }
}
