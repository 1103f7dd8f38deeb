import type { SkeletonEffect } from "#client/game/acg/render/gamePlay";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import type { Container } from "#engine/Container";
import { pick } from "../combat/adventure/chance";
import { SpeakBubble } from "../combat/SpeakBubble";
import { StringTpl } from "../Others/tpl/StringTpl";

const MONKEY = "1076";
const LINES = 1082;
/** Seconds for which a line can be read. */
const STAY = 3;

/** The monkey who keeps the garden. He always has something to say, and stretches his legs in between. */
export class Keeper {
  private _effect?: SkeletonEffect;
  private _bubble?: SpeakBubble;

  constructor(
    private readonly _room: Container,
    private readonly _mouth: Container,
  ) {}

  /** The keeper is there as long as somebody sees him. */
  begin(): void {
    this.end();
    this.show("idle", true);
    this._bubble = SpeakBubble.getBubble();
    const lines = StringTpl.getTexts(LINES);
    this._bubble.showBubble(pick(lines), this._mouth, 0, 0, () => this.walk(), STAY);
  }

  end(): void {
    this.clear();
    this._bubble?.terminate();
    this._bubble = undefined;
  }

  private walk(): void {
    this._bubble = undefined;
    this.show("walk", false);
    this._effect?.once("removed", this, this.begin);
  }

  private show(motion: string, loop: boolean): void {
    this.clear();
    this._effect = ResGetTools.playSkEffect(this._room, MONKEY, motion, loop);
  }

  private clear(): void {
    this._effect?.offAll();
    this._effect?.dispose();
    this._effect = undefined;
  }
}
