import type { Container } from "#engine/Container";
import { timer } from "#engine/Timer";

/** The screens for which something else goes out of the way while they are on the stage. */
export class Precedence {
  private readonly _screens = new Set<Container>();
  private readonly _changed: () => void;

  constructor(changed: () => void) {
    this._changed = changed;
  }

  /** Nothing is in front now. */
  get isFree(): boolean {
    return !this._screens.size;
  }

  /** To be called when a screen comes on the stage; it counts until it has left it. */
  give(screen: Container): void {
    this._screens.add(screen);
    screen.on("undisplay", this, this.screenLeft);
    this._changed();
  }

  private screenLeft(): void {
    // one that opens again while it still closes leaves the stage for a moment
    timer.callLater(this, this.check);
  }

  private check(): void {
    for (const screen of this._screens) if (!screen.onStage) this._screens.delete(screen);
    this._changed();
  }
}
