/*
 * Fills a list cell with a team of a match: number, power, formation picture and heroes. A place
 * marked isNull gets a fixed text instead, no power, the picture for 0 and no heroes, and the cell
 * is disabled.
 */
import type { List } from "#engine/controls/List";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import type { Card } from "../../../card/cardBase/Card";
import { CardCamp } from "../../../card/type/CardCamp";
import { ListCell } from "../../../Others/ListCell";

/** A team of a match, or the place of one that a side doesn't have. */
export type MetTeam =
  | { isNull: true }
  | { isNull?: false; index: number; zhenfa: number; power: number; heroes: readonly (Card | undefined)[] };

interface Parts {
  name: Label;
  imgZhenfa: Picture;
  cp: Label;
  cards: List;
}

/** One of the teams that will meet. */
export class ZhuwangAdversaryCell extends ListCell<MetTeam, Parts> {
  protected override render(team: MetTeam): void {
    const { name, imgZhenfa, cp, cards } = this.parts;
    // Both flags are reset before the branch, so a cell that showed a missing team before is
    // enabled again when it gets a real one.
    this.disabled = cards.visible = false;
    if (team.isNull) {
      this.disabled = true;
      name.text = "暂未开启";
      cp.text = "";
      imgZhenfa.skin = CardCamp.getWordRes(0);
      return;
    }
    cards.visible = true;
    name.text = `队伍${team.index}`;
    cp.text = `战力：${team.power}`;
    imgZhenfa.skin = CardCamp.getWordRes(team.zhenfa);
    // The copy keeps undefined entries, so the heroes after a gap stay at their positions.
    cards.array = [...team.heroes];
  }
}
