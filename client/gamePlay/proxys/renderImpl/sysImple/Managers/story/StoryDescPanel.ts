/*
 * Tells a picture story by the order, timing and closing of the panel it extends, but has each
 * picture fade in where it stands instead of sliding there from an offset.
 */
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import type { Picture } from "#engine/Picture";
import { Tween } from "#engine/Tween";
import type { ScreenClass } from "../ManagerBase";
import { type StoryScene, StorySumPanel } from "./StorySumPanel";

const AIR = "1009";

/** A picture story whose pictures fade into each other, and which can be skipped. */
export class StoryDescPanel extends StorySumPanel {
  /** Makes one, and opens it unless somebody else will. */
  static showDesc(uiClass: ScreenClass<StoryScene>, scene: string, closed: () => void, open = true): StoryDescPanel {
    const panel = create(StoryDescPanel, uiClass, scene, closed);
    if (open) panel.openMe();
    return panel;
  }

  override beforeOpen(): boolean {
    UIStage.getInstance().shieldFloatUI();
    return super.beforeOpen();
  }

  override initPanel(): void {
    super.initPanel();
    ResGetTools.playSkEffect(this._ui.boxBgEff, AIR, "texiao", true);
  }

  override afterOpen(): void {
    super.afterOpen();
    this._ui.btnSkip.visible = true;
  }

  protected override easeIn(picture: Picture, _index: number, ms: number, done: () => void): Tween {
    // The base has already made the picture visible, so it must start from nothing here.
    picture.alpha = 0;
    // `done` is the base's unbound `entered`, which needs this panel as its owner; it starts the
    // time until the next picture.
    return Tween.to<Container>(picture, { alpha: 1 }, ms, { owner: this, done });
  }
}
