import { SysRef } from "#sys/SysRef";
import { by, type Rank } from "../../bags/itemOrders";
import { CardFormatType } from "../format/CardFormatType";
import type { Card } from "./Card";

/** The main line-up first, then the greater heroes. */
const rosterRank: Rank<Card> = ({ OnlyID, Star, Level, CP2, CardID }) => [
  SysRef.cardFormatManager?.isInTeamType(OnlyID, CardFormatType.HUNT) ? 0 : 1,
  ...[-Star, -Level, -CP2, -CardID],
];

/** A list in the order of the roster. */
export const sortCards = (cards: readonly Card[]): Card[] => [...cards].sort(by(rosterRank));

/** Lets the player page through a list. Those who serve others, as deputies or on the platform, are passed over. */
export function linkCards(cards: readonly Card[]): void {
  const canPage = (card: Card): boolean =>
    !SysRef.cardFukushoGrid?.isSISCard(card.OnlyID) && SysRef.conferGodManager?.isUnSet(card) !== false;
  const pages = cards.filter(canPage);
  pages.forEach((card, index) => {
    card.Prev = pages[index - 1];
    card.Next = pages[index + 1];
  });
}
