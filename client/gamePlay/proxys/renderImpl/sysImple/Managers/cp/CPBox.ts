import { YYBling } from "#client/game/acg/render/sysTools/utils/YYBling";
import type { Container } from "#engine/Container";
import { CPBox as SteadyCPBox } from "../Others/CPBox";

/** A combat power, and behind it, in screens that have room for it, how much it would grow: that blinks. */
export class CPBox extends SteadyCPBox {
  protected override get gainBox(): Container | undefined {
    return this.parts.boxAddCP;
  }

  protected override showGain(box: Container, gain: number): void {
    super.showGain(box, gain);
    if (gain > 0) YYBling.register(box, 500);
    else YYBling.unregister(box);
  }
}
