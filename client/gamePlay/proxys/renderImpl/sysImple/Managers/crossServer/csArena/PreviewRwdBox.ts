/*
 * Shows one daily box, its picture and a preview of its contents. Data fills the number and the
 * preview, while the claim state comes separately through showState. That state is kept nowhere
 * but in the visibility of the two marks, tip and gotted, which the preview setter and the click
 * handler read back. So showState has to run before either of them can judge rightly.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../../item/ItemTool";
import { ListCell, partsOf } from "../../Others/ListCell";
import type { ClaimState } from "../../Others/showClaim";
import { CSArenaCmd } from "./CSArenaCmd";
import type { DailyBox } from "./CSArenaDailyTpl";

interface Parts {
  btn: Button;
  tip: Container;
  gotted: Container;
  num: Label;
  preview: Container;
}

const ITEM_WIDTH = 106;
const EDGE = 10;

/** A box of the day: a click claims it, or shows what is in it. */
export class PreviewRwdBox extends ListCell<DailyBox, Parts> {
  protected override prepare(): void {
    this.parts.btn.on("click", this, this.clicked);
  }

  protected override render({ time, rwds: things }: DailyBox): void {
    const { num, preview } = this.parts;
    const { rwds, plate } = partsOf<{ rwds: List; plate: Container }>(preview);
    num.text = time;
    rwds.array = ItemTool.splitAsItems(things);
    rwds.width = ITEM_WIDTH * rwds.array.length;
    // One item gives a plate 126 wide, and x becomes the smaller of -63 and -73, so the right edge
    // lies at 53. More items move just the left edge: two give a width of 232 and x -179.
    plate.width = rwds.width + 2 * EDGE;
    // the last box stands at the edge of the screen
    plate.x = Math.min(-plate.width / 2, ITEM_WIDTH / 2 - plate.width);
    rwds.x = plate.x + EDGE;
  }

  showState(state: ClaimState): void {
    const { btn, tip, gotted } = this.parts;
    const [closed, opened] = this.dataSource?.icon ?? [];
    tip.visible = state === "ready";
    gotted.visible = state === "claimed";
    // Just a claimed box gets the opened picture; a ready one keeps the closed one and is told
    // apart by its tip.
    btn.skin = getFullResUrl("uiACBase", gotted.visible ? opened : closed);
  }

  get showPreview(): boolean {
    return this.parts.preview.visible;
  }
  set showPreview(isShown: boolean) {
    const { preview, tip, gotted } = this.parts;
    // A box that is ready or claimed refuses to show its preview. The marks are checked only here,
    // so showState doesn't hide a preview that is already open.
    preview.visible = isShown && !tip.visible && !gotted.visible;
  }

  /** Whether a click has hit the box itself. */
  isHit(target: Container): boolean {
    return this.parts.btn === target;
  }

  private clicked(): void {
    const { tip, gotted } = this.parts;
    const { id: parm1 = 0 } = this.dataSource ?? {};
    // Sending the claim changes nothing on the box; it looks claimed only after showState has been
    // called with the new state.
    if (tip.visible) SysRef.sendRpcNotice(CSArenaCmd.REQ_MSG, { querytype: CSArenaCmd.TYPE_DAYBOX, parm1 });
    else if (gotted.visible) SendMsgTools.message("已领取");
  }
}
