import type { Row } from "#server/feature";

/** How far somebody has come in a season. */
export interface Standing {
  tier: number;
  /** Of the whole season. */
  points: number;
  /** What the player can still lose at the lower end of his tier before he falls back. */
  buffer: number;
  /** Fights and victories of the series that leads to the next tier. */
  fights: number;
  wins: number;
}

/** What a match moves. */
const [gain, loss] = [25, 15];
/** Whoever loses a series, or falls back, has this part of the tier. */
const leftOver = 0.8;

const total = (tier: Row): number => tier.number("需要积分");
const span = (tier: Row): number => tier.number("段位积分");
const floor = (tier: Row): number => total(tier) - span(tier);

/** Somebody who begins at a tier. */
export const startAt = (tiers: readonly Row[], tier: number): Standing => ({
  tier,
  points: floor(tiers[tier - 1]),
  buffer: tiers[tier - 1].number("缓冲积分"),
  fights: 0,
  wins: 0,
});

const pointsWithin = (tiers: readonly Row[], tier: number): number => {
  const row = tiers[tier - 1];
  return Math.round(floor(row) + leftOver * span(row));
};

/** The standing after a match. The tiers are in their order. */
export function afterMatch(tiers: readonly Row[], own: Standing, win: boolean): Standing {
  const [row, next] = [tiers[own.tier - 1], tiers[own.tier] as Row | undefined];
  if (next && own.points >= total(row)) return afterSeries(tiers, own, win);
  if (win) {
    const points = own.points + gain;
    return { ...own, points: next ? Math.min(points, total(row)) : points };
  }
  if (own.points > floor(row)) return { ...own, points: Math.max(own.points - loss, floor(row)) };
  if (own.buffer) return { ...own, buffer: Math.max(own.buffer - loss, 0) };
  if (own.tier === 1) return own;
  const tier = own.tier - 1;
  return { ...startAt(tiers, tier), points: pointsWithin(tiers, tier) };
}

/** A full tier: so many wins of so many matches lead on. It is over as soon as that is decided. */
function afterSeries(tiers: readonly Row[], own: Standing, win: boolean): Standing {
  const [needed, most] = tiers[own.tier - 1].text("升段赛胜利场数").split("_").map(Number);
  const [fights, wins] = [own.fights + 1, own.wins + Number(win)];
  if (wins === needed) {
    const next = startAt(tiers, own.tier + 1);
    return { ...next, points: next.points + gain };
  }
  const isLost = wins + most - fights < needed;
  return isLost ? { ...own, points: pointsWithin(tiers, own.tier), fights: 0, wins: 0 } : { ...own, fights, wins };
}
