/*
 * Draws one relic offered to a line-up and lets the player put it on, take it off or read about
 * it. The offer arrives as the cell's `dataSource` and carries its own `choose` callback, so the
 * cell reports a choice without knowing who receives it. `showData` fills the cell, while the
 * click handlers, attached once, look the offer up again at each click.
 */
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { MessageBox } from "../messageBox/MessageBox";
import { partsOf } from "../Others/ListCell";
import type { RelicOffer } from "./choices";
import { fitText } from "./fitText";
import { RelicGrid } from "./RelicGrid";
import { RelicTips } from "./RelicTips";
import { onParchment, skillText } from "./skillText";

interface Parts {
  icon: Container;
  ctn?: Container;
  name: Label;
  lev?: Label;
  desc: HtmlText;
  act: Button;
  drop: Button;
  tip: Container;
  team: Label;
}

/** How far the third line of a summary goes. */
const ROOM = 176;
/**
 * Warns that the other team will lose the relic if the player goes on.
 */
const TAKEN = "其他队伍已装备该神器，若要在此队伍中装备，则系统会自动卸下其他队伍中的神器，是否确定？";

/** A relic that the player can choose for a line-up. */
export class RelicOperCell extends RelicGrid {
  static readonly LINE_H = 28;
  protected _parts!: Parts;

  override childrenMade(): void {
    this._parts = deepParts(this) as unknown as Parts;
    const { act, drop, tip, desc } = this._parts;
    desc.lineHeight = RelicOperCell.LINE_H;
    act.on("click", this, () => this.withOffer(offer => this.onActClick(offer)));
    // Choosing 0 means that the line-up carries no relic.
    drop.on("click", this, () => this.withOffer(({ choose }) => choose(0)));
    tip.on("click", this, () => this.withOffer(offer => this.onTipClick(offer)));
  }

  /**
   * Reads the offer at the moment of the click, so a cell that has been given new data acts on
   * that; an empty cell does nothing.
   */
  private withOffer(action: (offer: RelicOffer) => void): void {
    const offer = this.dataSource as RelicOffer | undefined;
    if (offer?.tpl) action(offer);
  }

  /** The skill that the relic would have there. */
  protected getSkill(offer: RelicOffer): string {
    return skillText(offer, true, 1);
  }

  protected onActClick({ teamEquip, tpl, choose }: RelicOffer): void {
    if (teamEquip) MessageBox.showMsg(TAKEN, () => choose(tpl.id));
    else choose(tpl.id);
  }

  protected onTipClick(offer: RelicOffer): void {
    RelicTips.getMe().open(offer);
  }

  protected override showData(offer: RelicOffer | undefined): void {
    super.showData(offer);
    if (!offer) return;
    const { icon, ctn, name, lev, desc, act, drop, team } = this._parts;
    const { acted, isEquiped, teamEquip, data } = offer;
    name.text = offer.tpl.name;
    if (lev) lev.text = `${data.lev}级`;
    // The fitting uses the same line height that `childrenMade` gives the text; if they differed,
    // the cut would no longer match the drawn lines.
    desc.html = fitText(onParchment(this.getSkill(offer)), desc.width, RelicOperCell.LINE_H, ROOM);
    drop.visible = acted && isEquiped;
    // One of the two buttons is visible at a time. A locked relic shows `act`, but disabled and
    // with the label for locked.
    act.visible = !drop.visible;
    act.disabled = !acted;
    act.label = acted ? "装备" : "未解锁";
    icon.gray = !acted;
    if (ctn) ctn.gray = !acted;
    team.text = teamEquip ? `队伍${teamEquip}装备中` : "";
  }
}

/** All named children, also those inside named boxes. */
function deepParts(box: Container): Record<string, Container> {
  const parts = partsOf<Record<string, Container>>(box);
  const inner = [parts.boxNameLev, parts.pDesc].filter(Boolean).map(one => partsOf<Record<string, Container>>(one));
  // The boxes are merged over the outer parts, so a name used in both ends up as the inner one.
  // Boxes that a layout lacks were filtered out before.
  return Object.assign({}, parts, ...inner);
}
