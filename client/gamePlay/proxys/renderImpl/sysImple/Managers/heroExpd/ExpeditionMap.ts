import { formatDuration, inSeconds } from "#client/game/resource/format/times";
import type { Container } from "#engine/Container";
import { Drag } from "#engine/controls/Drag";
import { Tween } from "#engine/Tween";
import { countDown, fromNow } from "#sys/Managers/Others/countDown";
import type { yuanzhengUI } from "#ui/yuanzhengUI";
import type { Journey } from "./Journey";

type MapUI = Pick<yuanzhengUI, "boxStages" | "listStages" | "labFloor" | "labResetCD">;

/** How high a level is. */
const LEVEL = 398;
/** The highest level comes out from under the title and the plate with the time. */
const HEADROOM = 150;
const GLIDE = 600;
/** The server's clock may be a second behind. */
const GRACE = 1;

const formats = [
  { from: inSeconds.day, text: "[day]天[h]小时" },
  { from: inSeconds.hour, text: "[h]小时" },
  { from: 0, text: "[m]分钟[s]秒" },
];

/** The floor as the player sees it: levels above each other, the first one at the bottom, to be dragged up and down. */
export class ExpeditionMap {
  private readonly _drag: Drag;
  private _floor = 0;

  /** @param _ended the time of the expedition is over */
  constructor(
    private readonly _ui: MapUI,
    private readonly _ended: () => void,
  ) {
    const { boxStages, listStages } = _ui;
    this._drag = new Drag(listStages, { inertia: true, alone: true });
    boxStages.on("mousedown", this, this.grab);
    listStages.on("dragmove", this, this.hideFar);
  }

  private grab(): void {
    Tween.clearAll(this._ui.listStages);
    this._drag.start();
  }

  render(journey: Journey): void {
    const { listStages, labFloor, labResetCD } = this._ui;
    const floor = journey.info?.nIndex ?? 0;
    labFloor.text = journey.isOver ? "远征已走完" : `远征第${floor}层`;
    listStages.array = journey.levels.toReversed();
    listStages.height = journey.levels.length * (LEVEL + listStages.spaceY) - listStages.spaceY;
    this.show(journey.level, floor === this._floor);
    this._floor = floor;
    countDown(labResetCD, Math.max(journey.ends, fromNow(0)) + GRACE, tellReset, this._ended);
  }

  /** Brings a level to the middle, as far as the floor reaches. */
  private show(level: number, isKnown: boolean): void {
    const { boxStages, listStages } = this._ui;
    const way = boxStages.height - listStages.height;
    const below = level * LEVEL + Math.max(0, level - 1) * listStages.spaceY - LEVEL / 2;
    const y = Math.min(HEADROOM, Math.max(way, boxStages.height / 2 - (listStages.height - below)));
    this._drag.area = { x: listStages.x, y: way, width: 0, height: HEADROOM - way };
    Tween.clearAll(listStages);
    if (isKnown) Tween.to<Container>(listStages, { y }, GLIDE, { step: () => this.hideFar() });
    else listStages.y = y;
    this.hideFar();
  }

  /** Levels out of sight cost nothing. */
  private hideFar(): void {
    const { boxStages, listStages } = this._ui;
    for (const level of listStages.cells) {
      const y = listStages.y + level.y;
      level.visible = y > -LEVEL && y < boxStages.height;
    }
  }
}

function tellReset(left: number): string {
  const time = Math.max(0, left - GRACE);
  const { text } = formats.find(({ from }) => time >= from)!;
  return `<span color='#50bc83'>${formatDuration(time, text)}</span>后重置`;
}
