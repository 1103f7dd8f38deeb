/*
 * Turns one entry of a line-up into a card, and shows it with the hero's name and the mark of
 * those who are needed. Both notations end in the same three numbers, and a tap opens the tip of
 * the card that was built last.
 */
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { Card } from "../card/cardBase/Card";
import { RawCardTip } from "../card/RawCardTip";
import { CardGrid, type HeroParts } from "../card/runtime/CardGrid";

/** A hero as the table names him, "10404_100_1"; events write ":" between the parts. */
type RecommendedHero = string | { value: string; isYinyang: boolean };

interface Parts extends HeroParts {
  labName: Label;
  /** The line-up can't do without him. */
  imgIdent?: Container;
}

/** A hero of a recommended line-up. */
export class CardRecommBoxGrid extends CardGrid<Parts> {
  private _hero?: Card;

  protected override showData(data: unknown): void {
    const entry = data as RecommendedHero | undefined;
    if (!entry) return;
    // "10404_100_1" gives template 10404, level 100 and mark 1; in "20305_100" the mark is
    // undefined, which hides imgIdent.
    const [template, lev, mark] = (typeof entry === "string" ? entry.split("_") : entry.value.split(":")).map(Number);
    const form = QueryTools.findTpl(template, "mydb_cardobj_tbl");
    if (!form) return;
    this._hero = new Card({ cardid: template, cardlev: lev, insqua: form.star });
    super.showData(this._hero);
    this.parts.labName.text = form.name;
    if (this.parts.imgIdent) this.parts.imgIdent.visible = mark === 1;
  }

  protected override clicked(): void {
    if (this._hero) RawCardTip.getMe().open(this._hero);
  }
}
