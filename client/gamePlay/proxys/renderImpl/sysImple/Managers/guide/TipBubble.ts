/*
 * Places a small text bubble next to a target in a given layer and turns a pointer towards it.
 * Each call first sizes the bubble to its words, because the placing is reckoned from that size,
 * then moves it into the layer and may let it slide. One instance can be shown again and again:
 * closing only takes it off its parent.
 */
import { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { Container } from "#engine/Container";
import { Tween } from "#engine/Tween";
import { Label } from "#engine/text/Label";

const PADDING = 5;
const TEXT_WIDTH = 229;
const BOUNCE = { way: 10, time: 500 };

/** On which side of its target a bubble stands, and how its pointer is turned: below, left, above, right. */
const sides = [
  { x: 0, y: 1, turn: -180 },
  { x: -1, y: 0, turn: -90 },
  { x: 0, y: -1, turn: 0 },
  { x: 1, y: 0, turn: 90 },
] as const;

/** A hint beside a control, with a pointer to it. */
export class TipBubble extends Container {
  private readonly _background = new Image();
  private readonly _pointer = new Image();
  private readonly _text = new Label();

  setUp(): void {
    const { _background: background, _pointer: pointer, _text: text } = this;
    background.skin = getFullResUrl("uiACBase", "jiugongdi1.png");
    background.sizeGrid = "5,5,5,5,0";
    pointer.skin = getFullResUrl("uiACBase", "jiugongtou1.png");
    pointer.size(24, 16);
    pointer.anchorX = pointer.anchorY = 0.5;
    Object.assign(text, { wordWrap: true, align: "left", valign: "top", fontSize: 22, color: "#493333" });
    text.pos(PADDING, PADDING);
    this.mouseEnabled = false;
    this.addChildren(background, pointer, text);
  }

  /** @param direction 0 below the target, 1 left of it, 2 above, 3 right */
  tip(layer: Container, target: Container, words: string, direction = 0, bounces = true, offX = 0, offY = 0): void {
    // A target off the stage changes nothing: a bubble shown earlier stays where it is, with its
    // old words.
    if (!target.onStage) return;
    this.write(words);
    const { _pointer: pointer, width, height } = this;
    const side = sides[direction];
    const length = pointer.height;
    // Distance between the two centres, with room for the pointer between the edges. A target 40
    // high and a bubble 60 high, placed below: 20 + 16 + 30 = 66, so the centre is at 86 and the
    // top edge at 56, 16 under the target.
    const reach = { x: target.width / 2 + length + width / 2, y: target.height / 2 + length + height / 2 };
    const middle = { x: target.width / 2 + side.x * reach.x, y: target.height / 2 + side.y * reach.y };
    const corner = layer.fromOther(target, { x: middle.x - width / 2, y: middle.y - height / 2 });
    pointer.rotation = side.turn;
    // The pointer is anchored at its centre, so it lands in the middle of that gap; below a target
    // its y is 30 - 76 / 2 = -8.
    pointer.pos(width / 2 - (side.x * (width + length)) / 2, height / 2 - (side.y * (height + length)) / 2);
    // A slide left over from an earlier call would drag the bubble off its new place.
    Tween.clearAll(this);
    layer.addChild(this.pos(corner.x + offX, corner.y + offY));
    // Read after the bubble is placed; it leads away from the target.
    const end = { x: this.x + side.x * BOUNCE.way, y: this.y + side.y * BOUNCE.way };
    if (bounces) Tween.to<Container>(this, end, BOUNCE.time);
  }

  /** Is as large as its text. */
  private write(words: string): void {
    const { _background: background, _text: text } = this;
    // The last call narrowed the label to its text, so the full width must be back before new
    // words are wrapped and measured.
    text.width = TEXT_WIDTH;
    text.text = words;
    const width = Math.ceil(text.textWidth) + 2 * PADDING;
    const height = Math.ceil(text.textHeight) + 2 * PADDING;
    text.size(width, height);
    background.size(width, height);
    this.size(width, height);
  }

  closeTip(): void {
    Tween.clearAll(this);
    this.removeSelf();
  }
}
