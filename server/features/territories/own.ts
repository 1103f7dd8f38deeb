import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import { ownColumns } from "#client/gamePlay/rules/territories";
import { appointment, dailyRecord, type Player, record, seconds } from "#server/feature";
import { type Charges, recover } from "#server/world/charges";
import { isOpen } from "../functions";
import { ADVENTURE, scoreOf } from "../heroes/formations";
import { holdingsOf, protectionOf } from "./cells";
import { harvest, newClaim } from "./harvest";

/** What a player has of the territories besides his cells. */
const kept = record("ownTerritory", () => ({
  level: 1,
  claim: newClaim(),
  challenges: { left: 0, since: 0 },
  /** Areas that he has entered; they stay open. */
  entered: [] as number[],
}));
export const ownOf = (player: Player) => kept.of(player);

/** How often protection was used today. */
export const protections = dailyRecord("territoryProtections", () => ({ used: 0 }));

export const isAdmitted = (player: Player): boolean => isOpen(player, functions.DOMAIN);

/** The row of a level of his own territory. */
export const levelRow = ({ world }: Player, level: number) =>
  world.tables.get("mydb_MyTerritory_tbl").find(level)?.as(ownColumns);

/** The challenges that he has now. */
export function challengesOf(player: Player): Charges {
  const { tables } = player.world;
  const { challenges } = ownOf(player);
  recover(challenges, tables.constant(constants.RAIDS), tables.constant(constants.RAID_RECOVERY));
  return challenges;
}

/** Whether a player may enter an area; whoever was there once comes in again. */
export function enterArea(player: Player, area: number): boolean {
  const { entered } = ownOf(player);
  if (entered.includes(area)) return true;
  const row = player.world.tables.get("mydb_Territory_tbl").find(area);
  const isStrong =
    row && player.level >= row.number("所需等级") && scoreOf(player, ADVENTURE) >= row.number("所需战力");
  if (isStrong) entered.push(area);
  return Boolean(isStrong);
}

// ---- what he hears

/** His state changes by itself: a challenge comes back, or his treasure is full. */
const news = appointment("territoryNews", (player: Player) => {
  if (player.connection) tellOwn(player);
});

/** How the player stands. `bcellchanged` has his client ask for his cells and the map again. */
export function tellOwn(player: Player, bcellchanged = false): void {
  if (!isAdmitted(player)) return;
  const { world, id } = player;
  const { level, claim, entered } = ownOf(player);
  const row = levelRow(player, level)!;
  const { minutes, finds } = harvest(claim, row);
  const { left, since } = challengesOf(player);
  const most = world.tables.constant(constants.RAIDS);
  player.send("31.60", {
    curselflevel: level,
    curchallengecount: left,
    snatchstarttime: claim.since,
    formulacounter: minutes,
    formulaitems: player.asItems(finds),
    crossprotectendtime: protectionOf(world, id),
    occupiedcards: holdingsOf(world, id).flatMap(({ defenders }) => defenders.map(({ hero }) => hero)),
    challengecountlastchangetime: left < most ? since : 0,
    bcellchanged,
    unlockarea: entered,
    protectitemused: protections.of(player).used,
  });
  const times = [claim.since + row.max];
  if (left < most) times.push(since + world.tables.constant(constants.RAID_RECOVERY));
  const next = Math.min(...times.filter(time => time > seconds()));
  if (Number.isFinite(next)) news.set(player, next, {});
}
