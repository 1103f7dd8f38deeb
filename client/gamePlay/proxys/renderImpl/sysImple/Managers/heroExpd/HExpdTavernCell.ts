/*
 * Shows a hero for hire with his name and combat power, and opens the card viewer on request. The
 * cell draws from the data that the expedition manager prepares and keeps nothing of its own.
 */
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { AttrType } from "../attr/AttrType";
import { CardTool } from "../card/cardBase/CardTool";
import type { CardGrid } from "../card/runtime/CardGrid";
import { found } from "../found";
import { ListCell } from "../Others/ListCell";
import type { TavernHero } from "./HeroExpdManager";

interface Parts {
  boxGrid: CardGrid;
  labName: Label;
  labCP: Label;
  btnObs: Container;
}

/** A hero who waits in a tavern. */
export class HExpdTavernCell extends ListCell<TavernHero, Parts> {
  protected override prepare(): void {
    this.parts.btnObs.on("click", this, this.observe);
  }

  protected override render({ hero, tpl, disInfo }: TavernHero): void {
    const { boxGrid, labName, labCP } = this.parts;
    boxGrid.dataSource = hero;
    labName.text = tpl.name;
    // The power isn't part of the data; it is worked out from the attributes that the display data
    // yields.
    labCP.text = AttrType.getCPByAttrs(AttrType.getCurrAttr(CardTool.getInsAttr(disInfo)));
  }

  /** The viewer shows him with all that he wears, as one of the player's own. */
  private observe(): void {
    const { disInfo: display, tpl } = this.dataSource!;
    // The id is the one of the logged-in player and not the hero's, which fits the pretence that
    // the hero is his.
    const hero = { onlyId: LoginInfo.loginOnlyID, display, tpl, pretendSelf: true };
    found("CardInfo")?.getMe().showCard(hero);
  }
}
