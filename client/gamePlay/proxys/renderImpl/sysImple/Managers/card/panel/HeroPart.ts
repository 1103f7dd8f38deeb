import type { Container } from "#engine/Container";
import type { Card } from "../cardBase/Card";

/** A part of a hero's screen with controls of its own, made when the screen is there. */
export interface HeroPart {
  /**
   * Shows a hero, also one whom the player only looks at: his `OnlyID` is 0. It comes once a frame, however much has changed.
   * @param auto the hero is another one, or he has changed: what was chosen for him before counts no more
   */
  render(hero: Card, auto: boolean): void;
  /** Acts on a press of one of its controls; false when it isn't one. */
  press?(target: Container): boolean;
  /** The screen has closed. */
  closed?(): void;
}
