import { functions } from "#client/gamePlay/rules/functions";
import { pbLeiTaiRefreshRet, pbLeiTaiUI } from "#messages/codes";
import { bulletin, dailyRecord, type Player, seconds } from "#server/feature";
import { isOpen } from "../functions";
import { tellLogs } from "./match";
import { showRivals } from "./offers";
import { open, pointsOf, rankOf, season, seasonOf } from "./season";

// What players hear of the arena.

/** What a player has done there today; boxes are bits by their numbers. */
export const today = dailyRecord("crossServerArenaToday", () => ({ fights: 0, boxes: 0, thumbs: 0 }));

export const dayNews = bulletin("31.16", player => {
  const { fights, boxes, thumbs } = today.of(player);
  return { fighttime: fights, dayboxstate: boxes, daythumtime: thumbs };
});

/** Who knows how he stands; others hear it when the arena opens for them. */
const informed = new WeakSet<Player>();

export const isAdmitted = (player: Player): boolean => isOpen(player, functions.CS_ARENA);

/** The state of the day, the season and the player. */
export function tellState(player: Player): void {
  const { world, id } = player;
  open(world);
  const phase = season.now(world);
  dayNews.tell(player);
  player.send("31.4", {
    thecode: pbLeiTaiUI.EC_SUCC,
    open: phase !== undefined,
    myrank: rankOf(world, id),
    endtime: phase ? phase.to - seconds() : 0,
    starttime: phase ? 0 : season.nextStart(world) - seconds(),
    daybox: today.of(player).boxes,
    mypoint: pointsOf(world, id),
    targets: showRivals(player),
    myfighttime: seasonOf(player).fights,
  });
}

/** All that a player's screens keep, once the arena is open for him. */
export function tellAll(player: Player): void {
  if (!player.connection || !isAdmitted(player)) return;
  informed.add(player);
  tellState(player);
  tellLogs(player);
}

export function tellNewcomer(player: Player): void {
  if (!informed.has(player)) tellAll(player);
}

export const tellRivals = (player: Player): void =>
  player.send("31.6", { thecode: pbLeiTaiRefreshRet.EC_SUCC, targets: showRivals(player) });

/** Somebody has challenged him. */
export function tellAttack(player: Player): void {
  tellAll(player);
  player.send("31.12", {});
}
