import type { Container } from "#engine/Container";
import { keyOf } from "#engine/controls/data";
import type { Scene } from "#engine/scene/Scene";
import type { ItemInfo } from "../item/ItemInfo";
import { ManagerBase } from "../ManagerBase";
import { centrePanel } from "./centrePanel";

/** Where the blocks of a tip's scene stood before any layout moved them. */
const sceneOrder = new WeakMap<Container, number>();

const BACKGROUND = "backGround";
const MARGIN = 30;

/**
 * The base of tips and small popups. It opens over the screen whose cell was clicked, and leaves that open. When the scene
 * has a "backGround", its visible blocks stand one below the other, and the panel is as high as they need.
 */
export class TipsBase<UI extends Scene = Scene, Info = ItemInfo> extends ManagerBase<UI> {
  protected override readonly keepsOthers = true;

  /** What the tip shows. */
  protected _info!: Info;
  /** What was clicked, if the opener says so. */
  protected _attachObj?: Container;
  /** Whether the tip may have buttons that change what it shows. */
  protected _canOper = false;
  protected _takeOff = false;
  /** The opener wants less of what the tip offers. */
  protected _hide = false;

  get info(): Info {
    return this._info;
  }

  open(info: Info, attachObj?: Container, canOper = true, takeOff = false, hide = false): void {
    const isOther = keyOf(info) !== keyOf(this._info);
    this._info = info;
    // in an open tip another thing has come under the finger
    if (this.isOpen && isOther) this.showFromStart();
    this._attachObj = attachObj;
    this._canOper = canOper;
    this._takeOff = takeOff;
    this._hide = hide;
    this.openMe();
  }

  protected override showFromStart(): void {
    super.showFromStart();
    this._ui.subject = keyOf(this._info);
  }

  /** Shows `info` on the screen; every tip does it in its own way. */
  renderInfo(): void {}

  override preOpen(): void {
    if (!this._info || !this._ui.getChildByName(BACKGROUND)) return;
    this.renderInfo();
    this.resizePanel();
  }

  override afterOpen(): void {
    this.renderInfo();
  }

  /** Stacks the visible blocks in the order of the scene, fits the backgrounds to them and centres the panel. */
  resizePanel(): void {
    const view = this._ui;
    const background = view.getChildByName(BACKGROUND);
    if (!background) return;
    const bottom = stackBlocks(view);
    for (let i = 1, inner = view.getChildByName(BACKGROUND + i); inner; inner = view.getChildByName(BACKGROUND + ++i))
      inner.height += bottom - background.height;
    background.height = view.height = bottom + MARGIN;
    centrePanel(view);
  }
}

/** Gives where the last block ends. */
function stackBlocks(view: Container): number {
  for (const child of view.children) if (!sceneOrder.has(child)) sceneOrder.set(child, child.y);
  const blocks = view.children.filter(({ visible, name }) => visible && !name.includes(BACKGROUND));
  blocks.sort((a, b) => sceneOrder.get(a)! - sceneOrder.get(b)!);
  let bottom = 0;
  for (const block of blocks) {
    block.y = bottom;
    bottom += block.height + (block.getChildByName("padding")?.height ?? 0);
  }
  return bottom;
}
