/*
 * Draws one stage of the expedition map as a floating island and passes taps on it to the
 * expedition manager. Each render first settles the island's movement, then decides whether the
 * player stands here, and from that what else is visible. Because a list cell can be given another
 * stage, the cell remembers which island it shows, which one is sinking and which sign was drawn
 * last, and starts animations only when these change.
 */
import type { SkeletonEffect } from "#client/game/acg/render/gamePlay";
import type { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { YYTween } from "#client/game/acg/render/sysTools/utils/YYTween";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { isFoe, SIGHT, stageStates } from "#client/gamePlay/rules/expedition";
import type { Container } from "#engine/Container";
import { ease } from "#engine/ease";
import { Tween } from "#engine/Tween";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ListCell, partsOf } from "../Others/ListCell";
import { HExpdStageType } from "./HExpdStageType";
import type { Stage } from "./Journey";
import { traveller } from "./traveller";

interface Parts {
  /** Everything on the island and the island itself. */
  boxRoot: Container;
}

interface RootParts {
  /** What waits here. */
  boxModel: Container;
  boxHitA: Container;
  /** The player may come here now. */
  imgTipSelect: Container;
  /** The plate with the combat power of a foe. */
  imgCP: Container;
  /** Where the player stands. */
  boxTraveller: Container;
}

const bob = { way: 20, time: 4000 };
const arrow = { way: 40, time: 500 };
const fall = { way: 238, time: 600 };

/** A stage of the map: an island that floats, with whatever waits there. */
export class HExpdStageCell extends ListCell<Stage, Parts> {
  private _root!: RootParts;
  private _power!: Label;
  private _picture!: Image;
  private _effect?: SkeletonEffect;
  /**
   * The sign drawn last; showEvent compares with it.
   */
  private _shown = "";
  /** The island that is seen, and the one that is just sinking, by their places in the expedition. */
  private _island = "";
  private _sinking = "";

  protected override prepare(): void {
    this._root = partsOf<RootParts>(this.parts.boxRoot);
    this._power = partsOf<{ labCP: Label }>(this._root.imgCP).labCP;
    this._picture = partsOf<{ imgEvent: Image }>(this._root.boxModel).imgEvent;
    this._root.boxHitA.on("click", this, this.tapped);
    // The target is counted from the arrow's present y, so this has to run while the arrow is
    // still where the layout put it.
    YYTween.to(this._root.imgTipSelect, { y: this._root.imgTipSelect.y + arrow.way }, arrow.time);
  }

  /**
   * A cell without data counts as level 0.
   */
  private get isNear(): boolean {
    return (this.dataSource?.lev ?? 0) <= SysRef.heroExpdManager.curLev + SIGHT;
  }

  /**
   * Foes can be visited only within sight, other stages from any distance, and finished ones not
   * at all.
   */
  private get isOperable(): boolean {
    const { nState, nType } = this.dataSource!;
    return nState !== stageStates.FINISHED && (!isFoe(nType) || this.isNear);
  }

  private tapped(): void {
    // The data is checked first because isOperable reads it without a check of its own.
    if (this.dataSource && this.isOperable) SysRef.heroExpdManager.visit(this.dataSource);
  }

  protected override render(stage: Stage): void {
    const { boxModel, imgTipSelect, imgCP, boxTraveller } = this._root;
    const { nType, nState, nParm, lev, pos } = stage;
    this.showIsland(stage);
    // The player's place isn't marked in the stage. It is taken to be the stage of his level that
    // isn't abandoned, so the other stages of that level have to be abandoned, or the traveller
    // would be sent to several.
    const isHere = nType !== HExpdStageType.ABANDONED && lev === SysRef.heroExpdManager.curLev;
    if (isHere) traveller.goTo(boxTraveller);
    boxModel.visible = !isHere && this.isOperable;
    imgTipSelect.visible = !isHere && SysRef.heroExpdManager.checkCanMove2(lev, pos);
    // A foe in the state BEGUN is beaten and has left items: the model stays visible, but his
    // combat power no longer matters.
    imgCP.visible = boxModel.visible && isFoe(nType) && nState !== stageStates.BEGUN;
    this._power.text = nParm;
    this.showEvent(HExpdStageType.getEventRes(nType, nState));
  }

  // ---- the island

  private showIsland({ nType, floor, lev, pos }: Stage): void {
    const { boxRoot } = this.parts;
    // The floor belongs to the key, since level and place repeat on the next floor.
    const island = `${floor} ${lev} ${pos}`;
    if (nType === HExpdStageType.ABANDONED) {
      // An abandoned stage sinks only if this cell was showing it. Say "1 2 0" is shown and gets
      // abandoned: it moves from _island to _sinking, and a further render finds it there and lets
      // the fall go on. An abandoned stage that matches neither is hidden at once.
      if (this._island === island) this.sink();
      else if (this._sinking !== island) boxRoot.visible = false;
    } else if (this._island !== island) {
      this._island = island;
      this.float();
    }
  }

  private float(): void {
    const { boxRoot } = this.parts;
    this._sinking = "";
    // The cell may still be sinking its former island. Without clearing that tween its end would
    // hide the new island, and the values below undo what the fall has already changed.
    Tween.clearAll(boxRoot);
    boxRoot.y = 0;
    boxRoot.alpha = 1;
    boxRoot.visible = true;
    // A random delay of up to one bob keeps the islands from moving in step.
    const pause = Math.random() * bob.time;
    YYTween.to(boxRoot, { y: bob.way }, bob.time, ease.quadInOut, ease.quadInOut, true, pause);
  }

  /** Nobody comes here any more. */
  private sink(): void {
    const { boxRoot } = this.parts;
    this._sinking = this._island;
    this._island = "";
    const done = () => {
      boxRoot.visible = false;
    };
    // The fall starts at the height that the bobbing has reached: from y = 12 it ends at 12 + 238
    // = 250.
    Tween.to<Container>(boxRoot, { y: boxRoot.y + fall.way, alpha: 0 }, fall.time, { done });
  }

  // ---- what waits there

  private showEvent(sign: string): void {
    // Renders with an unchanged sign leave a running effect alone instead of starting it over.
    if (sign === this._shown) return;
    this._shown = sign;
    const isPicture = sign.endsWith(".png");
    this._picture.skin = isPicture ? getFullResUrl("uiAtlasClip", "yuanzheng", sign) : "";
    // The cell owns the effect and has to dispose of it before the field is overwritten, or
    // nothing here could remove it any more.
    this._effect?.dispose();
    this._effect = isPicture ? undefined : ResGetTools.playSkEffect(this._root.boxModel, sign, "texiao", true);
  }
}
