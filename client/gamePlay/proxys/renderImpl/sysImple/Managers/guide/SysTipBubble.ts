import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { timer } from "#engine/Timer";
import { single } from "#sys/Managers/Others/single";
import { TipBubble } from "./TipBubble";

const STAY = 4000;

/** The hint that any feature may give. It goes by itself, and isn't seen while a guide runs. */
export class SysTipBubble extends TipBubble {
  static readonly getMe = single(() => create(SysTipBubble));

  override tip(layer: Container, target: Container, ...more: [words: string]): void {
    super.tip(layer, target, ...more);
    timer.once(STAY, this, this.closeTip);
  }
}
