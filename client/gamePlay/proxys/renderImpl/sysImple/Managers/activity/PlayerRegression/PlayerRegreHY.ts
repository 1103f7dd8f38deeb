/*
 * Shows chests for points that a player has gathered, with a bar that runs to the goal of the last
 * row. On each answer the base class calls `renderPanel` and then `checkTip`, and both build the
 * chests anew from the rows and `_info`. `_tpls` must hold a row and `_info` must be set before
 * anything is drawn.
 */
import { ScaleButton } from "#client/customUI/ScaleButton";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ClickEvent } from "#engine/ClickEvent";
import { huodongzi19UI } from "#ui/huodongzi19UI";
import { ItemTool } from "../../item/ItemTool";
import { previewChest } from "../chestPreview";
import type { ChestLine } from "../RewardChest";
import { type PagePlace, PlayerRegressionActImpl } from "./PlayerRegressionActImpl";

/** The width of a reward. */
const REWARD = 106;

/** Chests for the activity points that returned players earn day by day. */
export class PlayerRegreHY extends PlayerRegressionActImpl<huodongzi19UI> {
  constructor(...place: PagePlace) {
    super(huodongzi19UI, "", place);
  }

  private get chests(): ChestLine[] {
    return this._tpls.map(tpl => ({
      goal: tpl.param1,
      canGet: this.isDue(tpl),
      hasGet: this.isClaimed(tpl),
      claim: () => this.claim(tpl),
      preview: chest => {
        const { imgPreview, listShowItem } = this._ui;
        previewChest(imgPreview, listShowItem, ItemTool.splitAsItems(tpl.rwd), chest);
      },
    }));
  }

  protected override renderPanel(): void {
    const { labMax, labProRwd, proRwd, listPrevRwd, listRwd } = this._ui;
    const { value } = this._info!;
    const goal = this._tpls.at(-1)!.param1;
    labMax.text = `/${goal}`;
    labProRwd.text = value;
    // More points than the last goal leave the bar full: 250 of 1000 gives 0.25, and 1200 would
    // give 1.
    proRwd.value = Math.min(1, value / goal);
    listPrevRwd.array = ItemTool.splitAsItems(this._tpls[0].desc, "|", ":");
    UITools.centerList(listPrevRwd, REWARD);
    listRwd.array = this.chests;
  }

  override checkTip(): void {
    this.showTip(this.chests.some(({ canGet, hasGet }) => canGet && !hasGet));
  }

  /** A click anywhere else puts away what is in a chest. */
  override mouse_click({ target }: ClickEvent): void {
    // Buttons are spared because the button of a chest may be what has just opened the preview.
    const { imgPreview } = this._ui;
    if (!(target instanceof ScaleButton) && !imgPreview.contains(target)) imgPreview.visible = false;
  }

  override afterClose(): void {
    this._ui.imgPreview.visible = false;
  }
}
