import { dailyRecord, type Player, type Row, record, seconds } from "#server/feature";

/** How far a player has come in the adventure, and what he has taken there. */
export const progress = record("adventure", () => ({
  /** The stage where the player hunts, and whose boss is next. */
  stage: 1,
  cleared: 0,
  /** When the hunt's rewards began to gather. */
  since: seconds(),
  /** From when on the next boss can be challenged. */
  bossFrom: seconds(),
  /** The chests and the newcomer's gifts that he has taken, by their rows. */
  chests: [] as number[],
  gifts: [] as number[],
  /** The highest chest that he has taken for an advert. */
  advertChest: 0,
}));

/** Today's quick battles, free and bought, and hunts that an advert has doubled. */
export const todaysHunts = dailyRecord("hunts", () => ({ free: 0, bought: 0, doubled: 0 }));

/** The row of his stage, or of another one. */
export const stageRow = (player: Player, stage = progress.of(player).stage): Row | undefined =>
  player.world.tables.get("mydb_maoxianfuben_tbl").find(stage);

/** As battles for stages are numbered. */
export const BATTLE = 1;

/** Whether the player has beaten the last boss. */
export const isOver = (player: Player): boolean => progress.of(player).cleared >= progress.of(player).stage;

/** Goes out on entering and after every change. */
export function tellProgress(player: Player): void {
  const { stage, cleared, since, bossFrom, chests, gifts, advertChest } = progress.of(player);
  const { free, bought, doubled } = todaysHunts.of(player);
  player.send("7.16", {
    curroundindex: stage,
    finishedroundindex: cleared,
    starttick: since,
    // a client's clock is up to a second late, and would wait for what is there
    elitetick: bossFrom > seconds() ? bossFrom : 0,
    quickdaytimes: free,
    quickdaytimesbuy: bought,
    ggtimeused: doubled,
    stepprize: chests,
    newplayerprize: gifts,
    ggstepindex: advertChest,
  });
}
