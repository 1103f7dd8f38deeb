import { inSeconds } from "#client/game/resource/format/times";
import { ExpectedTeams, type Progress } from "#server/battle/expected";
import {
  appointment,
  feature,
  HeroBook,
  type Player,
  pick,
  RankKind,
  type Row,
  rank,
  record,
  seconds,
  series,
  startOf,
  today,
  WealthType,
  type World,
} from "#server/feature";
import { progress } from "./adventure/progress";
import { dreamOn } from "./dreamland/fights";
import { kept as endless } from "./endless/run";
import { ADVENTURE, lineUpsOf, tellScores } from "./heroes/formations";
import { recordRemark, remark } from "./social/chat";
import { isUnplayed } from "./social/unplayed";
import { climbTo } from "./tower";

/** All of them were in the game within so many seconds, one about so much later than another. */
const RECENT = 10 * inSeconds.hour;
const STEP = 5000;
/** A stranger comes with the same heroes to the adventure, the arena, both championships and the team arena. */
const lineUpTypes = [ADVENTURE, 1, 2, 13, 15];

/** The first players find so many remarks in the chat; later ones come one by one. */
const FIRST_REMARKS = 8;
/** Seconds between two remarks, and until a newcomer is greeted. */
const SILENCE = 400;
const GREETING = 15;

/** When the first player came, when the neighbours went on last, and which of them still do. */
const kept = record("neighbours", () => ({
  since: seconds(),
  last: 0,
  left: [] as string[],
  remarks: 0,
  talking: false,
}));
const greeted = record("greeted", () => ({ once: false }));
/** How far each of them has come. */
const reached = record("neighbourSteps", () => ({ step: 0 }));

/**
 * Roles that nobody plays, so that players are never alone. Some are always a little ahead of those who have begun with the
 * world, others take their time.
 */
export const neighbours = feature({
  // whoever looks for others finds them, and the rewards of the night are for those who are ahead then
  order: 0,
  enter({ world }) {
    goOn(world);
    if (!kept.of(world).talking) talkOn(world);
  },
  newDay(world) {
    goOn(world);
    growth.finish(world);
    eve.set(world, startOf(today() + 1) - inSeconds.hour / 2, {});
  },
  hears(player, deed) {
    if (deed.name !== "spokeToAll" || greeted.of(player).once) return;
    greeted.of(player).once = true;
    greeting.set(player, seconds() + GREETING, {});
  },
});

/** They go on shortly before midnight, one by one, so that nobody waits for all of them when the day begins. */
const eve = appointment("neighboursEve", (world: World) => goOn(world, 0));

function goOn(world: World, pause: number = inSeconds.hour): void {
  const times = kept.of(world);
  if (seconds() - times.last < pause) return;
  const isNew = !times.last;
  times.last = seconds();
  times.left = world.tables.get("mydb_server_neighbours").rows.map(row => row.text("名字"));
  // the first player finds all of them
  if (isNew) growth.finish(world);
  else growth.begin(world);
  chatter(world);
}

/** The next of them goes on. */
const growth = series("neighboursGrow", world => {
  const { since, left } = kept.of(world);
  const own = left.shift();
  const row = world.tables.get("mydb_server_neighbours").rows.find(row => row.text("名字") === own);
  if (!row) return false;
  const name = `s1.${own}`;
  const known = world.playerNamed(name);
  const player = known ?? world.player(world.createRole("", name, row.number("性别"))!.id)!;
  // a player may have the name
  if (!isUnplayed(player)) return true;
  const age = row.number("领先小时") + (((seconds() - since) / inSeconds.hour) * row.number("步调")) / 100;
  const teams = ExpectedTeams.of(world.tables);
  bringTo(player, teams.progressAt(age), teams);
  const seen = seconds() - ((player.id * STEP) % RECENT);
  if (!known || seen > player.role.seen) world.see(player, seen);
  return true;
});

/** Strangers talk with each other, and each thing is said once. */
function chatter(world: World): void {
  const times = kept.of(world);
  const until = Math.max(times.remarks + 1, FIRST_REMARKS);
  const rows = world.tables.get("mydb_server_gossip").rows.slice(times.remarks, until);
  for (const [index, row] of rows.entries())
    say(world, row, (speaker, words) => recordRemark(speaker, words, seconds() - (rows.length - index) * SILENCE));
  times.remarks = until;
}

/** Lets the one whom a row names say what stands there. */
function say(world: World, row: Row, how: (speaker: Player, words: string) => unknown): void {
  const speaker = world.playerNamed(`s1.${row.text("名字")}`);
  if (speaker && isUnplayed(speaker)) how(speaker, row.text("话"));
}

/** As long as somebody is there to hear it. */
const next = appointment("gossip", (world: World) => {
  const times = kept.of(world);
  const row = world.tables.get("mydb_server_gossip").rows[times.remarks];
  times.talking = false;
  if (!row || !world.online.length) return;
  times.remarks++;
  say(world, row, remark);
  talkOn(world);
});

function talkOn(world: World): void {
  kept.of(world).talking = true;
  next.set(world, seconds() + SILENCE, {});
}

const greeting = appointment("greeting", ({ world }: Player) =>
  say(world, pick(world.tables.get("mydb_server_greetings").rows), remark),
);

/** Gives him what players have who have come so far. */
function bringTo(player: Player, { step, stage, level, power, ...floors }: Progress, teams: ExpectedTeams): void {
  if (reached.of(player).step === step) return;
  reached.of(player).step = step;
  Object.assign(progress.of(player), { stage, cleared: stage - 1 });
  player.wallet.set(WealthType.LEVEL, level);
  rank(player, RankKind.STAGE, stage - 1);
  endless.of(player).top = floors.endlessFloor;
  rank(player, RankKind.ENDLESS, floors.endlessFloor);
  dreamOn(player, step);
  // everybody has needed another number of rounds
  if (floors.towerFloor) climbTo(player, floors.towerFloor, 4 + (player.id % 6));
  enlist(player, power, teams);
}

/** Makes his heroes those of a team with this combat power. */
export function enlist(player: Player, power: number, teams: ExpectedTeams): void {
  const { heroes, world } = player;
  const { units, gear } = teams.make(power, player.id);
  const line = units.map(({ cardid, lev, pos }, index) => {
    const hero = heroes.all[index] ?? heroes.add(cardid);
    const worn = gear[index].map(dwBaseID => ({ i64ItemID: world.newId(), dwBaseID, dwCount: 1 }));
    Object.assign(hero, { cardid, lev, insqua: HeroBook.of(world.tables).level(lev)!.insqua, worn });
    heroes.change(hero);
    return { id: hero.cardonlyid, pos };
  });
  for (const type of lineUpTypes) lineUpsOf(player)[type].heroes = [...line];
  player.atEnd(tellScores);
}
