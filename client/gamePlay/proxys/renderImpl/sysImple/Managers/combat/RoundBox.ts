import { BitTools } from "#client/game/acg/render/sysTools/utils/BitTools";
import type { List } from "#engine/controls/List";
import { ListCell } from "../Others/ListCell";

/** A match of several fights: bit n of `bit` is set when fight n was won. */
export interface MatchRounds {
  bit: number;
  /** So many are over. */
  round: number;
  /** So many there are; 3 unless told. */
  max?: number;
}

const USUAL = 3;

/** A mark for each fight of a match: won, lost, or still to come. */
export class RoundBox extends ListCell<MatchRounds, { rounds: List }> {
  protected override render({ bit, round, max }: MatchRounds): void {
    this.parts.rounds.array = Array.from({ length: max || USUAL }, (_, index) => {
      const isWon = BitTools.isIndexSet(bit, index);
      return { win: { visible: index < round && isWon }, lose: { visible: index < round && !isWon } };
    });
  }
}
