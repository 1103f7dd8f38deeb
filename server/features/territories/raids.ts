import { addUp, type Pair } from "#client/game/resource/format/lists";
import { inSeconds } from "#client/game/resource/format/times";
import { constants } from "#client/gamePlay/rules/constants";
import { type CellRow, harvestOf, lootOf } from "#client/gamePlay/rules/territories";
import { pbTerritoryErrCode as codes } from "#messages/codes";
import { battleKind } from "#server/battle/battles";
import { fight } from "#server/battle/fight";
import { appointment, happens, type Player, pick, roll, seconds, sendMail, type World } from "#server/feature";
import { attackLimit } from "../contests/attacks";
import { type Entrant, nameOf } from "../contests/entrants";
import { type Stranger, strangerOf, strangerSide, strangersOf } from "../contests/strangers";
import { ADVENTURE } from "../heroes/formations";
import {
  BATTLE,
  defence,
  endure,
  findRow,
  type Holding,
  holdingAt,
  holdingsOf,
  isProtected,
  leave,
  occupy,
  rowsOf,
  stateOf,
  survivors,
} from "./cells";
import { harvest } from "./harvest";
import { tellOwn } from "./own";
import { party } from "./party";
import { Event, report } from "./telling";

/** What a robber takes of a cell, and what its holder keeps of it. */
function divide(world: World, holding: Holding, row: CellRow): { loot: Pair[]; rest: Pair[] } {
  const harvested = harvest(holding, row);
  const loot = addUp(lootOf(row, harvested, world.tables.constant(constants.LOOT)));
  const lost = new Map(loot.map(({ type, value }) => [type, value]));
  const rest = addUp(harvestOf(row, harvested))
    .map(({ type, value }) => ({ type, value: value - (lost.get(type) ?? 0) }))
    .filter(({ value }) => value > 0);
  return { loot, rest };
}

/** A player hears at once that somebody was at one of his cells. */
function alarm(player: Player): void {
  tellOwn(player, true);
  player.send("31.91", { playeronlyid: player.id });
}

/** The player who holds a cell; nobody when it is one of another server. */
const hostOf = (world: World, { holder }: Holding): Player | undefined =>
  strangerOf(world, holder) ? undefined : world.player(holder);

/** Whoever has lost a cell gets what the robber has left of it. */
function lose(
  world: World,
  holding: Holding,
  row: CellRow,
  robber: Entrant,
  loot: readonly Pair[],
  rest: Pair[],
): void {
  const loser = hostOf(world, holding);
  if (!loser) return;
  report(loser, Event.LOST, row, robber, loot);
  if (rest.length)
    sendMail(loser, {
      title: "领地失守",
      text: `您的领地{#3b9063 ${row.name}}被{#bc3131 ${nameOf(world, robber)}}攻陷，这是从领地中抢救出的收益。`,
      things: rest,
    });
  loser.atEnd(alarm);
}

/** The owner has held his cell. */
function defend(world: World, holding: Holding, row: CellRow, robber: Entrant): void {
  const host = hostOf(world, holding);
  if (!host) return;
  report(host, Event.HELD, row, robber);
  host.atEnd(alarm);
}

// ---- players

interface Raid {
  area: number;
  pos: number;
  /** Who held the cell; 0 for its guards. */
  holder: Entrant;
  loot: Pair[];
  rest: Pair[];
}

const battle = battleKind<Raid>({
  type: BATTLE,
  atOnce: true,
  tell(player, fightresult, { win, data: { area, pos, loot } }) {
    player.send("31.65", {
      errcode: codes.EC_SUCC,
      playeronlyid: player.id,
      areatype: area,
      cellindex: pos,
      rubitems: win ? player.asItems(loot) : [],
      occupiedcards: win ? party.membersOf(player).map(({ hero }) => hero.cardonlyid) : [],
      fightresult,
    });
  },
  settle(player, { win, life, data: { area, pos, holder, loot, rest } }) {
    const { world } = player;
    const row = findRow(world, area, pos)!;
    const holding = holdingAt(world, area, pos);
    if (holding && win) lose(world, holding, row, player.id, loot, rest);
    else if (holding) {
      endure(holding, defence(world, holding), life.right);
      defend(world, holding, row, player.id);
    }
    if (holder) report(player, win ? Event.ROBBED : Event.FAILED, row, holder, win ? loot : []);
    if (win) {
      const heroes = new Map(party.membersOf(player).map(({ hero, pos: place }) => [place, hero.cardonlyid]));
      const { array, relic } = party.chosenBy(player);
      const defenders = survivors(party.sideOf(player, BATTLE), life.left, place => heroes.get(place)!);
      occupy(world, row, { holder: player.id, defenders, array, relic });
      party.dismiss(player);
      player.gain(loot);
    }
    player.did("raid");
    tellOwn(player, win);
  },
});

/** Lets the player's party fight for a cell. */
export function raid(player: Player, row: CellRow): void {
  const { world } = player;
  const holding = holdingAt(world, row.type, row.pos);
  const { loot, rest } = holding ? divide(world, holding, row) : { loot: [], rest: [] };
  battle.start(player, {
    insid: row.insid,
    left: party.sideOf(player, BATTLE),
    right: holding && defence(world, holding),
    data: { area: row.type, pos: row.pos, holder: holding?.holder ?? 0, loot, rest },
  });
}

// ---- players of other servers

/** Strangers who come here are about as strong as players: somebody can always be beaten, and somebody can't. */
const [weakest, strongest] = [70, 130];
/** Strangers come into an area with this part of the combat power that it asks for. */
const boldness = 0.85;
/** So many cells of an area are theirs, more or less. */
const usual = 4;
/** How likely one of them protects his cells when he takes one. */
const caution = 0.2;

const attacks = attackLimit("territoryAttacks", 0.12, 2);

/** Who could take a cell of an area now, the strongest first. */
function comersTo(world: World, area: number): Stranger[] {
  const { tables } = world;
  const asked = tables.get("mydb_Territory_tbl").find(area)!.number("所需战力") * boldness;
  const most = tables.constant(constants.MOST_CELLS);
  return strangersOf(world).filter(({ id, power }) => {
    const strength = tables.get("mydb_server_strangers").find(id)!.number("强度");
    return strength >= weakest && strength <= strongest && power >= asked && holdingsOf(world, id).length < most;
  });
}

function settleDown(world: World, row: CellRow, stranger: Stranger, lives?: readonly number[]): void {
  const side = strangerSide(world, stranger, ADVENTURE);
  const whole = side.units.map(() => 1);
  occupy(world, row, { holder: stranger.id, defenders: survivors(side, lives ?? whole, () => 0) });
}

const areasOf = (world: World): number[] => [...new Set(rowsOf(world).map(({ type }) => type))];
const freeCells = (world: World, area: number): CellRow[] =>
  rowsOf(world).filter(({ type, pos }) => type === area && !holdingAt(world, area, pos));

/** One of them takes a cell of an area from its guards, or leaves one. */
function move(world: World, area: number): void {
  const theirs = stateOf(world).holdings.filter(one => one.area === area && strangerOf(world, one.holder));
  const [free, comers] = [freeCells(world, area), comersTo(world, area)];
  const goes = theirs.length > usual || (theirs.length === usual && happens(0.5));
  if (goes) return leave(world, area, pick(theirs).pos);
  if (!free.length || !comers.length) return;
  const comer = pick(comers);
  settleDown(world, pick(free), comer);
  if (happens(caution)) stateOf(world).protection[comer.id] = seconds() + world.tables.constant(constants.PROTECTION);
}

/** One of them fights for a cell of a player. */
export function attack(world: World, stranger: Stranger, holding: Holding): void {
  const row = findRow(world, holding.area, holding.pos)!;
  const { loot, rest } = divide(world, holding, row);
  const right = defence(world, holding);
  const left = strangerSide(world, stranger, ADVENTURE);
  const { win, life } = fight(world.tables, { seed: roll(2 ** 32), insid: row.insid, left, right });
  if (win) {
    lose(world, holding, row, stranger.id, loot, rest);
    settleDown(world, row, stranger, life.left);
  } else {
    endure(holding, right, life.right);
    defend(world, holding, row, stranger.id);
  }
}

function attackPlayers(world: World): void {
  const { holdings } = stateOf(world);
  const holders = new Set(holdings.map(({ holder }) => holder).filter(holder => !strangerOf(world, holder)));
  for (const holder of holders) {
    const player = world.player(holder)!;
    if (isProtected(world, holder) || !attacks.happensTo(player)) continue;
    const holding = pick(holdingsOf(world, holder));
    const comers = comersTo(world, holding.area);
    if (!comers.length) continue;
    attacks.count(player);
    attack(world, pick(comers), holding);
  }
}

/** The next hour begins now: a world that was closed for a month doesn't make up for it. */
const hour = appointment("territoriesHour", (world: World) => {
  hour.set(world, seconds() + inSeconds.hour, {});
  move(world, pick(areasOf(world)));
  attackPlayers(world);
});

/** As soon as somebody may look at the areas, others are there, weaker and stronger ones in each. */
export function settleAreas(world: World): void {
  const state = stateOf(world);
  if (state.begun) return;
  state.begun = true;
  hour.set(world, seconds() + inSeconds.hour, {});
  for (const area of areasOf(world)) {
    const comers = comersTo(world, area);
    const cells = freeCells(world, area);
    for (let place = 0; place < Math.min(usual, comers.length); place++) {
      const comer = comers[Math.round((place * (comers.length - 1)) / (usual - 1))];
      const [row] = cells.splice(roll(cells.length), 1);
      settleDown(world, row, comer);
      // they have been there for a while
      holdingAt(world, area, row.pos)!.since -= roll(row.max);
    }
  }
}
