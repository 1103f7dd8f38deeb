import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { SoundChannel } from "#engine/host/sound";
import { timer } from "#engine/Timer";
import { SysRef } from "#sys/SysRef";
import type { Card } from "../cardBase/Card";

const INTERVAL = 264;

/** A hero who talks while the player looks at him. */
export class Voice {
  private _lines: readonly string[] = [];
  private _playing?: SoundChannel;

  /** @param _restless he never pauses between his lines */
  constructor(private readonly _restless = false) {}

  /** Says one of his lines; he goes on from time to time until he is silenced. */
  playCardSound({ Tpl }: Card): void {
    this._lines = Tpl?.sound2 ? Tpl.sound2.split("|") : [];
    this.sayLine();
    const seconds = QueryTools.getConstant(INTERVAL);
    if (!this._playing) return;
    if (this._restless) timer.frameLoop(1, this, this.goOn);
    else if (seconds) timer.loop(seconds * 1000, this, this.goOn);
  }

  private goOn(): void {
    if (this._playing?.stopped) this.sayLine();
  }

  private sayLine(): void {
    const { _lines: lines } = this;
    if (!lines.length) return;
    const line = lines[Math.floor(Math.random() * lines.length)];
    this._playing = SysRef.soundCtrl?.playEffectSound(line, true);
  }

  silence(): void {
    timer.clear(this, this.goOn);
    this._playing?.stop();
    this._playing = undefined;
  }
}
