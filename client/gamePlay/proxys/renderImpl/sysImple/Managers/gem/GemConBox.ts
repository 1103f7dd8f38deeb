import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../Others/ListCell";
import type { GemStage } from "./GemProgress";

interface Condition {
  readonly desc: string;
  readonly isMet: boolean;
}

/** What a star of a stage is for. */
export class GemConBox extends ListCell<Condition, { desc: Label; star: Container }> {
  protected override render({ isMet }: Condition): void {
    this.parts.star.gray = !isMet;
  }
}

/** What the stars of a stage are for, and which of them are won. */
export const starsFor = ({ tpl, info }: GemStage): readonly Condition[] =>
  ["战斗胜利", tpl.showCon1, tpl.showCon2].map((desc, star) => ({ desc, isMet: Boolean((info >> star) & 1) }));
