import { dailyRecord, type Player, record, type World } from "#server/feature";

const places = 3;

export interface Podium {
  /** How often each place was worshipped in this season, the first place first. */
  counts(world: World): readonly number[];
  /** Whom the player has worshipped today, a bit for each place: that of the first has the value 2. */
  marks(player: Player): number;
  /** Worships the holder of a place, from 1; false when he has done so today. */
  bow(player: Player, place: number): boolean;
  /** Another season begins. */
  clear(world: World): void;
}

/** Declares the podium of a contest, whose first three players can worship once a day each. */
export function podium(name: string): Podium {
  const kept = record(name, () => ({ counts: Array<number>(places).fill(0) }));
  const today = dailyRecord(`${name}Today`, () => ({ marks: 0 }));
  return {
    counts: world => kept.seenOf(world).counts,
    marks: player => today.of(player).marks,
    bow(player, place) {
      const own = today.of(player);
      if (own.marks & (1 << place)) return false;
      own.marks |= 1 << place;
      kept.of(player.world).counts[place - 1]++;
      return true;
    },
    clear(world) {
      kept.of(world).counts.fill(0);
    },
  };
}
