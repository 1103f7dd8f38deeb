import type { SkeletonEffect } from "#client/game/acg/render/gamePlay";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import { Pool } from "#engine/Pool";
import { Tween } from "#engine/Tween";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { junxu4UI } from "#ui/junxu4UI";
import { partsOf } from "../Others/ListCell";
import type { TrackSlot } from "./EscortRoad";

interface Parts {
  model: Container;
  eff: Container;
  labPlayerName: Label;
  labAssistName: Label;
}

const RIDE = 60_000;
const DUST = "1159";
/** The cart of the first quality is the next one. */
const CART = 1151;
const [ROBBED, EMPTIED] = ["1157", "1158"];
/** The owner's name stands higher when somebody helps him. */
const nameHeights = { alone: -53, helped: -78 };

export const flagOf = (quality: number): string => getFullResUrl("uiAtlasClip", "junxu", `img_qizi${quality}.png`);

/** A cart that drives along its track once. */
export class EscortCell extends junxu4UI {
  /** The sign under which cells wait for their next ride. */
  static readonly POOL = "EscortBox";

  private _slot?: TrackSlot;
  private _model?: SkeletonEffect;
  private _modelEff?: SkeletonEffect;
  private _eff?: SkeletonEffect;
  private _isMotion = false;
  private _parts!: Parts;

  override setUp(): void {
    super.setUp();
    this._parts = partsOf<Parts>(this);
    this.on("click", this, this.onClick);
  }

  /** Shows the cart of a slot, and sets out. */
  show(slot: TrackSlot): void {
    this._slot = slot;
    this.redraw();
    if (this._isMotion) return;
    this._isMotion = true;
    const { width } = this.parent!;
    Tween.to<Container>(this, { x: width }, RIDE, { owner: this, done: this.backFunction });
  }

  redraw(): void {
    const id = this._slot?.data?.obj.data.playeronlyid;
    const cart = id === undefined ? undefined : SysRef.escort.getEscoer(id);
    if (!cart) return;
    const { labPlayerName, labAssistName, model } = this._parts;
    labPlayerName.text = cart.playername;
    const { imgPz } = partsOf<{ imgPz: Picture }>(labPlayerName);
    imgPz.skin = flagOf(cart.quality);
    imgPz.x = (labPlayerName.width - labPlayerName.textWidth) / 2 - imgPz.width;
    labAssistName.text = cart.assistname;
    labPlayerName.y = cart.assistname ? nameHeights.helped : nameHeights.alone;
    this._modelEff ??= ResGetTools.playSkEffect(model, DUST, "texiao", true);
    this._model = play(model, this._model, String(CART + cart.quality));
    this.showRobberies(cart);
  }

  private showRobberies({ robbedcount }: netData.pbEscortSimpleInfo): void {
    const isEmptied = robbedcount >= SysRef.escort.QjTaskRobCount;
    if (robbedcount) this._eff = play(this._parts.eff, this._eff, isEmptied ? EMPTIED : ROBBED);
    else this.endRobberies();
  }

  private endRobberies(): void {
    this._eff?.dispose();
    this._eff = undefined;
  }

  /** The ride is over. */
  private backFunction(): void {
    const { index, id, key } = this._slot!;
    this.leave();
    SysRef.escort.setTrackPreFabs(key, { index, id, key, isMove: false });
  }

  /** Leaves the road, wherever it is, and waits for its next ride. */
  leave(): void {
    Tween.clearAll(this);
    this._isMotion = false;
    for (const effect of [this._model, this._modelEff]) effect?.dispose();
    this._model = this._modelEff = undefined;
    this.endRobberies();
    this.removeSelf();
    Pool.put(EscortCell.POOL, this);
  }

  private onClick(): void {
    const id = this._slot?.data?.obj.data.playeronlyid;
    if (id !== undefined) SysRef.escort.choose(id);
  }
}

/** Plays an effect in the place of the one that is there. */
function play(place: Container, known: SkeletonEffect | undefined, id: string): SkeletonEffect | undefined {
  if (!known || known.destroyed) return ResGetTools.playSkEffect(place, id, "texiao", true);
  known.resID = id;
  return known;
}
