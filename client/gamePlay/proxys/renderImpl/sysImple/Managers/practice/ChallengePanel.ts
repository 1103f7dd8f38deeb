import { SysRef } from "#sys/SysRef";
import type { shilianzhita1UI } from "#ui/shilianzhita1UI";
import type { Card } from "../card/cardBase/Card";
import { CardTool } from "../card/cardBase/CardTool";
import { placeCells } from "../card/format/placeCells";
import { ManagerBase } from "../ManagerBase";
import { monstersByPlace } from "./TowerState";

/** The base of windows before a challenge: who waits there, and the way to the line-up. */
export abstract class ChallengePanel extends ManagerBase<shilianzhita1UI> {
  protected override readonly keepsOthers = true;

  /** The battle that it is about. */
  protected abstract get battle(): number;
  protected abstract challenge(): void;

  /** The monsters, each at its place. */
  renderModel(): void {
    const cards: (Card | undefined)[] = placeCells.map(() => undefined);
    for (const [place, monster] of monstersByPlace(this.battle).entries())
      if (monster) cards[placeCells[place]] = CardTool.getNewCard(monster, true);
    this._ui.listCard.array = cards;
  }

  /** Whoever keeps his line-up there fights with it at once. */
  openFormat(): void {
    SysRef.cardFormatManager.openID(0, () => this.challenge());
  }
}
