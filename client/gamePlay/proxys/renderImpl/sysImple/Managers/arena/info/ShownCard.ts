import type { CretRow } from "#client/gamePlay/proxys/logicImpl/rows";
import type { DisplayRecord } from "../../card/cardBase/HeroRecord";

/** A hero whom the player can't manage. Without a record he is what his row shows: a monster, or a robot's hero. */
export interface ShownCard {
  tpl?: CretRow;
  /** To whom he belongs: a player, or -1 for somebody in the chat. Nobody for monsters and robots. */
  onlyId?: number;
  /** All that is known of another player's hero. */
  display?: DisplayRecord;
}

/** The record of a real hero. */
export const recordOf = ({ onlyId, display }: ShownCard): ShownCard["display"] => (onlyId ? display : undefined);

/** A column of a row in which monsters are shown as if they were heroes; empty for heroes. */
export function showcase({ tpl }: ShownCard, column: "attrs" | "equip" | "rune" | "superSkill" | "fate"): string {
  const text = tpl && column in tpl ? (tpl as { [Name in typeof column]: string })[column] : "";
  return text === "0" ? "" : text;
}
