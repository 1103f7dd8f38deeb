import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Container } from "#engine/Container";
import { CombatTween } from "../CombatTween";

const SLIDE = 200;
const STAY = 1300;

/** The plate with the name of a skill and the head of its caster; it slides in from the edge of its side. */
export class CastBanner {
  constructor(
    private readonly _box: Container,
    private readonly _name: IconApe,
    private readonly _port: IconApe,
    /** The banner's places, waiting beside the screen and seen. */
    private readonly _out: number,
    private readonly _in: number,
  ) {}

  show(name: string, port: string): void {
    const { _box: box, _out: out } = this;
    CombatTween.clearAll(box);
    this._name.resID = name;
    this._port.resID = port;
    box.visible = true;
    box.alpha = 0;
    box.x = out;
    const leave = () => CombatTween.to<Container>(box, { x: out, alpha: 0 }, SLIDE, { delay: STAY });
    CombatTween.to<Container>(box, { x: this._in, alpha: 1 }, SLIDE, { done: leave });
  }

  hide(): void {
    CombatTween.clearAll(this._box);
    this._box.visible = false;
  }
}
