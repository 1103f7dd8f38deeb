import { inSeconds } from "#client/game/resource/format/times";
import { functions } from "#client/gamePlay/rules/functions";
import { appointment, pick, RankKind, ranking, record, roll, seconds, type World } from "#server/feature";
import { countOn, fightsOf, listFight } from "../contests/briefings";
import { keepMeeting, meet } from "../contests/fights";
import { isOpen } from "../functions";
import { ADVENTURE } from "../heroes/formations";
import { GROUND, REPLAYS } from "../social/duels";
import { isUnplayed } from "../social/unplayed";

const pause = 4 * inSeconds.hour;
/** Strangers watch the newest fights of the arena, of the championship and among themselves. */
const watched = { kinds: [2, 9, REPLAYS], newest: 10 };
/** So many duels they fight when the hall opens, and each time afterwards. */
const [first, later] = [6, 2];

const kept = record("spectators", () => ({ begun: false }));

/** Roles that nobody plays, the strongest first. */
const spectatorsOf = (world: World) =>
  ranking(world, RankKind.POWER, -1)
    .map(({ role }) => world.player(role)!)
    .filter(player => isUnplayed(player) && isOpen(player, functions.FIGHT));

/** Strangers who are about as strong fight duels, and then each watches a fight. What was close until late is liked. */
function meetAgain(world: World, duels: number): void {
  const spectators = spectatorsOf(world);
  for (let duel = 0; duel < duels && spectators.length > 1; duel++) {
    const place = roll(spectators.length - 1);
    const sides = [spectators[place].id, spectators[place + 1].id] as const;
    const meeting = meet({ world, insid: GROUND, sides, lineUp: ADVENTURE });
    listFight(world, { fight: keepMeeting(world, meeting), kind: REPLAYS, sides, lineUp: ADVENTURE });
  }
  const fights = watched.kinds.flatMap(kind => fightsOf(world, kind).slice(0, watched.newest));
  for (const { fightindex = 0, rounds = 0, roundsmax = 0 } of spectators.flatMap(() => pick(fights) ?? [])) {
    countOn(world, fightindex, "replays");
    if (2 * rounds >= roundsmax) countOn(world, fightindex, "likes");
  }
}

const meeting = appointment("spectators", (world: World) => {
  meeting.set(world, seconds() + pause, {});
  meetAgain(world, fightsOf(world, REPLAYS).length ? later : first);
});

/** From the first player on they fill the hall. */
export function gather(world: World): void {
  if (kept.seenOf(world).begun) return;
  kept.of(world).begun = true;
  meeting.set(world, seconds(), {});
}
