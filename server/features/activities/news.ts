import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import { stSendOAState } from "#messages/codes";
import { countedStartOf, type Player } from "#server/feature";
import { roseTimes } from "../roses/season";
import { timesOf } from "./calendar";
import { Part } from "./Part";

/** What a player has looked at since he came, and the families whose dots he has been told of. */
class Told {
  private static readonly _all = new WeakMap<Player, Told>();
  readonly opened = new Set<number>();
  dotted: readonly number[] = [];

  static to(player: Player): Told {
    let told = Told._all.get(player);
    if (!told) Told._all.set(player, (told = new Told()));
    return told;
  }
}

const dottedFamilies = (parts: readonly Part[]): number[] => [
  ...new Set(parts.filter(({ hasDot }) => hasDot).map(({ run }) => run.row.type)),
];

/** Tells a player which families run that have a tab for him, and where something waits for him. */
export function tellFamilies(player: Player, all = Part.all(player)): void {
  const parts = all.filter(({ isOpen }) => isOpen);
  const dotted = dottedFamilies(parts);
  const runs = [...parts.map(({ run }) => ({ mainid: run.row.type, ...timesOf(run) })), ...roseTimes(player)];
  const infos = [...new Set(runs.map(({ mainid }) => mainid))].map(mainid => {
    const times = runs.filter(run => run.mainid === mainid);
    return {
      mainid,
      reddot: Number(dotted.includes(mainid)),
      begintime: Math.min(...times.map(({ begins }) => begins)),
      endtime: Math.max(...times.map(({ ends }) => ends)),
    };
  });
  Told.to(player).dotted = dotted;
  player.send("28.4", { infos });
}

/** Tells him what has changed with an activity: its details if he has looked at them, its counters, and the dots. */
export const tellChange = (part: Part): void => tellChanges([part]);

/** The same for several activities of one player. */
export function tellChanges(changed: readonly Part[]): void {
  for (const part of changed) {
    part.kind.tell?.(part);
    if (Told.to(part.player).opened.has(part.run.row.mainID)) sendDetails(part);
  }
  if (changed.length) tellDots(changed[0].player);
}

/** Tells him where something waits now, and where nothing does any more. */
export function tellDots(player: Player): void {
  const parts = Part.all(player);
  const values = dottedFamilies(parts);
  const before = Told.to(player).dotted;
  if (before.join() === values.join()) return;
  // where a dot went out, the client believes only the whole list
  if (before.some(family => !values.includes(family))) tellFamilies(player, parts);
  Told.to(player).dotted = values;
  player.send("28.10", { dottype: stSendOAState.DT_MAIN, values });
}

/** Shows him an activity; from then on he hears of its changes. */
export function showDetails(part: Part): void {
  Told.to(part.player).opened.add(part.run.row.mainID);
  sendDetails(part);
}

function sendDetails(part: Part): void {
  const { player, run, lines, kind } = part;
  const bits = (has: (line: ActivityLine) => boolean): number =>
    lines.filter(has).reduce((sum, { subID }) => sum | (1 << (subID - 1)), 0);
  player.send("28.22", {
    mainid: run.row.type,
    subid: run.row.mainID,
    begintime: countedStartOf(run.begin),
    duretime: run.row.stayTime,
    loopVal: part.rounds,
    infos: lines.map(line => ({
      subid: line.subID,
      nAwardedTime: part.claimsOf(line),
      value: part.progressOf(line),
      oavalue: kind.total?.(part, line),
    })),
    awardedBit: bits(line => part.claimsOf(line) >= line.limitCnt),
    canAwardBit: bits(line => part.canClaim(line)),
    ...kind.details?.(part),
  });
}
