import { TimerCountMode } from "#client/game/acg/render/sysTools/utils/timer/TimerCountMode";
import { TimerServer } from "#client/game/acg/render/sysTools/utils/timer/TimerServer";
import type { Container } from "#engine/Container";
import { Drag } from "#engine/controls/Drag";
import { Tween } from "#engine/Tween";
import type { yuanzhengUI } from "#ui/yuanzhengUI";
import type { Journey } from "./Journey";

type MapUI = Pick<yuanzhengUI, "boxStages" | "listStages" | "labFloor" | "labResetCD">;

/** How high a level is. */
const LEVEL = 398;
const GLIDE = 600;
/** The server's clock may be a little behind. */
const GRACE = 1000;

const formats = [
  { from: 86_400_000, text: "[day]天[h]小时" },
  { from: 3_600_000, text: "[h]小时" },
  { from: 0, text: "[m]分钟[s]秒" },
];

/** The floor as the player sees it: levels above each other, the first one at the bottom, to be dragged up and down. */
export class ExpeditionMap {
  private readonly _drag: Drag;
  private readonly _countdown = new TimerServer(TimerCountMode.COUNT_DOWN, true, "");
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
    this._countdown.timerListener = left => this.showTime(left);
  }

  private grab(): void {
    Tween.clearAll(this._ui.listStages);
    this._drag.start();
  }

  render(journey: Journey): void {
    const { listStages, labFloor } = this._ui;
    const floor = journey.info?.nIndex ?? 0;
    labFloor.text = `远征第${floor}层`;
    listStages.array = journey.levels.toReversed();
    listStages.height = journey.levels.length * (LEVEL + listStages.spaceY) - listStages.spaceY;
    this.show(journey.level, floor === this._floor);
    this._floor = floor;
    this._countdown.startCount(Math.max(0, journey.timeLeft) + GRACE);
  }

  /** Brings a level to the middle, as far as the floor reaches. */
  private show(level: number, isKnown: boolean): void {
    const { boxStages, listStages } = this._ui;
    const way = boxStages.height - listStages.height;
    const below = level * LEVEL + Math.max(0, level - 1) * listStages.spaceY - LEVEL / 2;
    const y = Math.min(0, Math.max(way, boxStages.height / 2 - (listStages.height - below)));
    this._drag.area = { x: listStages.x, y: way, width: 0, height: -way };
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

  private showTime(left: number): void {
    const time = Math.max(0, left - GRACE);
    const { text } = formats.find(({ from }) => time >= from)!;
    this._ui.labResetCD.html = `<span color='#50bc83'>${TimerServer.formatByMiniSec(text, time, true)}</span>后重置`;
    if (left) return;
    this._countdown.stopCount();
    this._ended();
  }
}
