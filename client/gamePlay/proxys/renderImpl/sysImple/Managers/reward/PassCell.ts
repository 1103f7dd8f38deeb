import type { ScaleButton } from "#client/customUI/ScaleButton";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { ItemTool } from "../item/ItemTool";
import { ListCell } from "../Others/ListCell";
import { showClaim } from "../Others/showClaim";
import type { PassRow } from "./Pass";
import { RewardBuy } from "./RewardBuy";

/** The way from row to row, and the mark of those that are reached. */
interface Ladder {
  imgUpBg: Container;
  imgUpProg: Container;
  imgDownBg: Container;
  imgDownProg: Container;
  imgAv: Container;
}

/** The other controls, which scenes name differently. */
export interface PassControls {
  goal: Label;
  free: Container;
  freeGot: Container;
  paid: List;
  button: ScaleButton;
  dot: Container;
}

/** The base of all cells with a row of a pass; the kit's `PassRow` draws them. */
export abstract class PassCell<Parts extends object> extends ListCell<PassRow, Ladder & Parts> {
  protected abstract get controls(): PassControls;

  protected override prepare(): void {
    this.controls.button.on("click", this, this.pressed);
  }

  protected override render(row: PassRow): void {
    const { tpl, pass, isReached, free: reward, freeGot, rmbGot } = row;
    const { goal, free, freeGot: tick, paid } = this.controls;
    this.showWay(row);
    goal.text = tpl.con;
    free.visible = reward !== undefined;
    if (reward) UITools.showItem(free, reward);
    free.gray = tick.visible = freeGot;
    const marks = { lock: !pass.isBought, hasGet: rmbGot };
    paid.array = ItemTool.splitAsItems(tpl.rmb, "|", "_", undefined, { ...marks, ...this.marksOf(row) });
    this.parts.imgAv.visible = isReached;
    this.showButton(row);
  }

  /** What the paid rewards show besides. */
  protected marksOf(_row: PassRow): object {
    return {};
  }

  /** Half of the way to the row before stands here, and half of that to the next one. */
  private showWay({ tpl, preTpl, nextTpl, pass }: PassRow): void {
    const { imgUpBg, imgUpProg, imgDownBg, imgDownProg } = this.parts;
    const show = (ground: Container, bar: Container, from?: number, to?: number): void => {
      ground.visible = bar.visible = from !== undefined && to !== undefined;
      if (bar.visible) bar.scaleY = Math.min(1, Math.max(0, (pass.points - from!) / (to! - from!)));
    };
    show(imgUpBg, imgUpProg, preTpl && (preTpl.con + tpl.con) / 2, tpl.con);
    show(imgDownBg, imgDownProg, tpl.con, nextTpl && (tpl.con + nextTpl.con) / 2);
  }

  private showButton({ isReached, freeGot, rmbGot, waits }: PassRow): void {
    const { button, dot } = this.controls;
    if (!isReached) showClaim(button, dot, "open", { wait: "领取" });
    else if (waits) showClaim(button, dot, "ready", { ready: "一键领取" });
    else if (rmbGot) showClaim(button, dot, "claimed");
    // the paid rewards ask for the pass
    else showClaim(button, dot, "open", { open: freeGot ? "继续领取" : "一键领取" });
  }

  protected pressed(): void {
    const { pass, tpl, waits } = this.dataSource!;
    if (waits) pass.reqAll();
    else RewardBuy.getMe().showMe(tpl);
  }
}
