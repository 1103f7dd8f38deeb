import type { PlayerUIRole } from "#client/gamePlay/proxys/avatarImpl/role/PlayerUIRole";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { partsOf } from "../ListCell";

/** The steps of a screen: where the figures stand, and their names. */
type Steps = Readonly<Record<"icon0" | "icon1" | "icon2" | "box0" | "box1" | "box2", Container>>;

/** The first three of a ranking on their steps; their figures go when others come. */
export class FirstThree<Entry> {
  private readonly _figures: (PlayerUIRole | undefined)[] = [];

  constructor(
    private readonly _nameOf: (entry: Entry | undefined) => string,
    private readonly _makeFigure: (entry: Entry) => PlayerUIRole | undefined,
  ) {}

  show({ icon0, icon1, icon2, box0, box1, box2 }: Steps, entries: readonly Entry[]): void {
    for (const figure of this._figures.splice(0)) figure?.dispose();
    [icon0, icon1, icon2].forEach((place, index) => {
      const entry = entries[index];
      partsOf<{ name: Label }>([box0, box1, box2][index]).name.text = this._nameOf(entry);
      const figure = entry && this._makeFigure(entry);
      if (figure) place.addChild(figure);
      this._figures.push(figure);
    });
  }
}
