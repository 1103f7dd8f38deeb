import { ACGRender } from "#client/game/acg/render/ACGRender";
import type { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { Container } from "#engine/Container";
import { stage } from "#engine/Stage";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import { HtmlText } from "#engine/text/HtmlText";
import { basePicture } from "../grid/basePicture";

const width = 670;
/** Where texts can be seen. */
const view = { width: 650, height: 50, y: 12 };
const place = { x: 60, y: 55 };
/** Pixels of a frame, of which there are sixty a second, and what lies between two texts. */
const SPEED = 3;
const GAP = 40;
const FRAME = 1000 / 60;
const UNFOLD = 500;

/** A banner at the top of the screen on which texts pass, one after the other. It is there as long as there are any. */
export class Marquee {
  private _banner?: Image;
  private readonly _view = new Container();
  private readonly _waiting: string[] = [];
  private _passing: HtmlText[] = [];
  private _last = 0;

  constructor(private readonly _closed: () => void) {
    this._view.size(view.width, view.height).pos((width - view.width) / 2, view.y);
    this._view.clip = true;
  }

  push(html: string): void {
    this._waiting.push(html);
    if (!this._banner?.parent) this.open();
  }

  private open(): void {
    this._banner ??= this.makeBanner();
    ACGRender.myTips.addChild(this._banner).pos(stage.width / 2 + place.x, place.y);
    this._banner.scaleX = 0;
    Tween.to<Container>(this._banner, { scaleX: 1 }, UNFOLD, { done: () => this.run() });
  }

  private makeBanner(): Image {
    const banner = basePicture("xtpzdi.png", width);
    Object.assign(banner, { anchorX: 0.5, anchorY: 0.5, zOrder: -999, mouseEnabled: false });
    banner.addChild(this._view);
    return banner;
  }

  private run(): void {
    this._last = timer.now;
    timer.frameLoop(1, this, this.move);
  }

  private move(): void {
    const step = (SPEED * (timer.now - this._last)) / FRAME;
    this._last = timer.now;
    for (const text of this._passing) text.x -= step;
    while (this._passing[0] && this._passing[0].x + this._passing[0].textWidth < 0) this._passing.shift()!.destroy();
    const last = this._passing.at(-1);
    const isFree = !last || last.x + last.textWidth < width - GAP;
    if (isFree && this._waiting.length) this.start(this._waiting.shift()!);
    else if (!last) this.close();
  }

  private start(html: string): void {
    const text = new HtmlText();
    Object.assign(text, { fontSize: 22, color: "#ffffff", wordWrap: false, html });
    this._passing.push(this._view.addChild(text).pos(width, 2));
  }

  private close(): void {
    timer.clear(this, this.move);
    const banner = this._banner!;
    const done = (): void => {
      banner.removeSelf();
      // something may have come while it closed
      if (this._waiting.length) this.open();
      else this._closed();
    };
    Tween.to<Container>(banner, { scaleX: 0 }, UNFOLD, { done });
  }
}
