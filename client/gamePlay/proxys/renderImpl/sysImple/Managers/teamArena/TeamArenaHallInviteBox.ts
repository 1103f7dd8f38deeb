import type { Button } from "#engine/controls/Button";
import { HallCell } from "./HallCell";
import type { Person } from "./people";
import { TeamArenaQueryType } from "./TeamArenaQueryType";

/** What stands for the place of a robot. */
const LAST = 999;

/** Somebody who has invited the player. */
export class TeamArenaHallInviteBox extends HallCell<{ btnArgee: Button; btnRefuse: Button }> {
  protected override prepare(): void {
    const { btnArgee, btnRefuse } = this.parts;
    this.answerWith(btnArgee, TeamArenaQueryType.ET_AGREE);
    this.answerWith(btnRefuse, TeamArenaQueryType.ET_REJECT);
  }

  protected override tellRank({ isRobot, rank }: Person): number {
    return isRobot ? LAST : rank;
  }
}
