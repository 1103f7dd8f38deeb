import { FormatBox, type ShownTeam } from "../crossServer/csArena/FormatBox";

/** A member of a team with his line-up. */
export interface OrderMember extends ShownTeam {
  name: string;
}

/** A member of a team, whom the player can drag to another place. */
export class TeamArenaOrderBox extends FormatBox<OrderMember> {
  protected override tellName({ name }: OrderMember): string {
    return name;
  }
}
