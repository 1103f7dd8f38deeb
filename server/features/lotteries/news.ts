import { type Player, record, seconds } from "#server/feature";

/** What somebody has won. */
export interface Win {
  name: string;
  itemid: number;
  num: number;
  thetime: number;
}

/** So many are remembered. */
const MOST = 50;

/** What was won lately in each lottery, the newest last: by all, and by each player. */
const all = record("lotteryNews", (): Record<string | number, Win[]> => ({}));
const own = record("lotteryWins", (): Record<string | number, Win[]> => ({}));

export const winsIn = ({ world }: Player, lottery: string | number): readonly Win[] => all.seenOf(world)[lottery] ?? [];
export const ownWinsIn = (player: Player, lottery: string | number): readonly Win[] =>
  own.seenOf(player)[lottery] ?? [];

export function announceWins(
  player: Player,
  lottery: string | number,
  things: readonly { type: number; value: number }[],
): void {
  const wins = things.map(({ type, value }) => ({
    name: player.role.name,
    itemid: type,
    num: value,
    thetime: seconds(),
  }));
  for (const kept of [all.of(player.world), own.of(player)])
    kept[lottery] = [...(kept[lottery] ?? []), ...wins].slice(-MOST);
}
