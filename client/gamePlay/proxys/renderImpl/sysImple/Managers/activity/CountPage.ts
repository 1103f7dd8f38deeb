import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { ProgressBar } from "#engine/controls/ProgressBar";
import type { Scene } from "#engine/scene/Scene";
import type { HtmlText } from "#engine/text/HtmlText";
import { ActivityImpl } from "./ActivityImpl";
import { hasBit, showRewards } from "./details";
import type { RewardLine } from "./GoalCell";
import type { HefuActGift } from "./Hefu/HefuActGift";

/** The controls of such a page, which scenes name differently. */
export interface CountControls {
  desc: HtmlText;
  bar: ProgressBar;
  /** What the next reward is. */
  rewards: List;
  /** The button that lists all rewards, and its dot. */
  all: Container;
  dot: Container;
}

/** The base of pages that count something: they show the next of the rewards for it, and list all in a window. */
export abstract class CountPage<UI extends Scene> extends ActivityImpl<UI> {
  private _targets: readonly RewardLine[] = [];

  /** How much there is. */
  abstract get smNum(): number;
  protected abstract get controls(): CountControls;
  protected abstract get list(): Pick<HefuActGift, "shows" | "showPanel">;
  protected abstract showCount(count: number, total: number): void;

  protected override renderPanel(): void {
    this.controls.desc.html = StrTools.formatHTML(this._mainTpl.desc);
    const { smNum: count } = this;
    this._targets = this._subTpls.map(tpl => ({
      tpl,
      count,
      total: tpl.param1,
      canGet: count >= tpl.param1,
      hasGet: hasBit(this._info.awardedBit, tpl),
    }));
    this.showNext(this.next);
    if (this.list.shows(this)) this.showAll();
  }

  /** The first target that isn't claimed; once all are, the last. */
  private get next(): RewardLine | undefined {
    return this._targets.find(({ hasGet }) => !hasGet) ?? this._targets.at(-1);
  }

  private showNext(target?: RewardLine): void {
    if (!target) return;
    const { bar, rewards, dot } = this.controls;
    const { tpl, count, total } = target;
    this.showCount(count, total);
    bar.value = Math.min(1, count / total);
    showRewards(rewards, tpl.desc);
    dot.visible = this.isReady;
  }

  private get isReady(): boolean {
    const { next } = this;
    return Boolean(next?.canGet && !next.hasGet);
  }

  override checkTip(): void {
    this.showTip(this.isReady);
  }

  private showAll(): void {
    this.list.showPanel(this._targets, this);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this.controls.all) this.showAll();
  }
}
