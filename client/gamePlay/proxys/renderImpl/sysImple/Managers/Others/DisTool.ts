import { readPairs } from "#client/game/resource/format/lists";
import type { Card } from "../card/cardBase/Card";
import { CardTool } from "../card/cardBase/CardTool";

/** Makes heroes of what another player shows of his line-ups. */
export class DisTool {
  /** The heroes of a line-up by their places, or where the order puts them; empty places stay empty. */
  static getFormatInfo(
    { formations, formationOnlyIds }: netData.stDisplayInfo,
    lineUp: number,
    order?: readonly number[],
  ): (Card | undefined)[] {
    const heroes = new Map(formations.map(hero => [hero.cardonlyid, hero]));
    const cards: (Card | undefined)[] = [];
    formationOnlyIds[lineUp]?.onlyId.forEach((id, slot) => {
      const hero = id ? heroes.get(id) : undefined;
      if (hero) cards[order?.[slot] ?? slot] = makeCard(hero);
    });
    return cards;
  }

  static getModel(): number {
    return 0;
  }

  static getCP(): number {
    return 0;
  }
}

type ShownHero = Pick<netData.pbDisPlayFormationSingle, "cardid" | "cardlev" | "iscrystalslothero">;

/** A hero to look at, as somebody shows him. */
export function makeCard({ cardid, cardlev, iscrystalslothero }: ShownHero): Card {
  const card = CardTool.genCard(cardid, cardlev);
  card.Data.iscrystalslothero = iscrystalslothero;
  return card;
}

/** The monsters of a robot by their positions: "1019001_0|1019005_1". */
export function makeMonsters(lineUp: string): Card[] {
  const cards: Card[] = [];
  for (const { type, value } of readPairs(lineUp)) cards[value] = CardTool.getNewCard(type, true);
  return cards;
}
