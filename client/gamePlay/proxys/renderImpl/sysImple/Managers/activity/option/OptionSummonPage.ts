/*
 * Keeps the summon's dot in step with what the player can draw without ingots. `calls` is worked
 * out afresh from the free draw and the bag each time it is read; `render` compares it with
 * `_called`, the answer at the last check, and tells the Master only when the two differ. Taps go
 * to the base first, and the gift button then opens the packs named by a neighbouring activity.
 */
import { world } from "#client/game/acg/logic/world";
import { readPairs } from "#client/game/resource/format/lists";
import type { ClickEvent } from "#engine/ClickEvent";
import { zixuanzhaohuan3UI } from "#ui/zixuanzhaohuan3UI";
import type { TabPlace } from "../ActivityImpl";
import { CardTableGift } from "../cardTable/CardTableGift";
import { WishDraws } from "../choice/WishDraws";
import { linesOf } from "../details";
import { favourites } from "./favourites";
import { OptionBagPanel } from "./OptionBagPanel";

/** The page of the summon with a chosen hero. */
export class OptionSummonPage extends WishDraws<zixuanzhaohuan3UI> {
  protected override readonly event = { wishes: favourites, draw: 49, name: "自选招募", rules: 1057 };
  protected override readonly goalWords = "活动期间招募到指定次数，可获得对应奖励";

  private _called = false;

  constructor(...place: TabPlace) {
    super(zixuanzhaohuan3UI, "zixuanzhaohuan3", "", false, place);
  }

  protected override get goalHeading(): string {
    return "当前招募次数:";
  }

  protected override get heroes(): OptionBagPanel {
    return OptionBagPanel.getMe();
  }

  protected override updateData({ oaupchoukatimes3 }: netData.pbChoukaData): void {
    this.drawn = oaupchoukatimes3;
  }

  /** Whether the player can draw without ingots. */
  get calls(): boolean {
    const [item] = readPairs(this.draw?.itemCost);
    return this.isFree || Boolean(item && world.data.bag.getItemCountByBaseId(item.type));
  }

  protected override render(): void {
    super.render();
    // its dot is seen before the page was ever opened
    if (this.calls !== this._called) this.checkTip();
  }

  override checkTip(): void {
    // Noted before the Master is told, so a render that follows finds both values equal and
    // doesn't call this again.
    this._called = this.calls;
    this.Master.checkTip();
  }

  override mouse_click(click: ClickEvent): void {
    super.mouse_click(click);
    if (click.target === this._ui.btnGift) CardTableGift.getMe().showPanel(this.packs, "招募礼包");
  }

  /** The packs stand in the activity behind its own. */
  private get packs(): number[] {
    // Only the first line of that activity is read: a `desc` of "101|102" gives [101, 102].
    return (linesOf(this._subid + 1)[0]?.desc ?? "").split("|").map(Number);
  }
}
