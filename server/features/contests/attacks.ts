import { inSeconds } from "#client/game/resource/format/times";
import { dailyRecord, happens, type Player, seconds } from "#server/feature";

/** Nobody attacks a player who has been away for longer. */
const patience = 7 * inSeconds.day;

/**
 * Says when players are attacked by those whom nobody plays, and how often.
 * @param chance how likely it is each time that somebody could come
 * @param most so often a day at most
 */
export function attackLimit(name: string, chance: number, most = 3) {
  const kept = dailyRecord(name, () => ({ count: 0 }));
  return {
    /** Whether somebody comes to the player now. */
    happensTo: (player: Player): boolean =>
      player.role.seen >= seconds() - patience && kept.of(player).count < most && happens(chance),
    count(player: Player): void {
      kept.of(player).count++;
    },
  };
}
