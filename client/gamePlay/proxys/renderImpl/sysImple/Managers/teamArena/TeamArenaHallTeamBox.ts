/*
 * Fills the hall cell of somebody who can be invited, and lets its button send the invitation
 * through `answerWith`.
 */
import type { Button } from "#engine/controls/Button";
import { HallCell } from "./HallCell";
import type { Person } from "./people";
import { TeamArenaQueryType } from "./TeamArenaQueryType";

/** Somebody whom the player can invite. */
export class TeamArenaHallTeamBox extends HallCell<{ btnInvite: Button }> {
  protected override prepare(): void {
    this.answerWith(this.parts.btnInvite, TeamArenaQueryType.ET_INVITE);
  }

  protected override tellRank({ rank }: Person): string | number {
    // Rank 0 means unranked and is shown as words.
    return rank || "未上榜";
  }
}
