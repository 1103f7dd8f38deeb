/*
 * Answers a player's requests about territories: his own one, which he levels up and collects
 * from, and the cells that he takes, protects or gives up. The handler is looked up by opttype in
 * answers; it makes its checks, changes the state and reports through done, or it stops at deny or
 * sends a fresh map through correct. Holdings and protections lie in the world's state, while
 * level, claim and daily counts belong to the player. Hooks outside the requests keep the holdings
 * in step with heroes who leave or are replaced.
 */
import { readPairs } from "#client/game/resource/format/lists";
import { constants } from "#client/gamePlay/rules/constants";
import { type CellRow, harvestOf, OWN } from "#client/gamePlay/rules/territories";
import { pbTerritoryErrCode as codes, pbTerritoryQueryOpt } from "#messages/codes";
import { feature, type Hero, type Player, refuse, seconds } from "#server/feature";
import {
  findRow,
  type Holding,
  holdingAt,
  holdingsOf,
  isProtected,
  isStationed,
  leave,
  protectionOf,
  stateOf,
} from "./cells";
import { harvest, newClaim } from "./harvest";
import { challengesOf, enterArea, isAdmitted, levelRow, ownOf, protections, tellOwn } from "./own";
import { party } from "./party";
import { raid, settleAreas } from "./raids";
import { showCell, tellArea, tellCells, tellReports } from "./telling";

const REQUEST = "31.59";
const {
  ETOT_UPGRADE,
  ETOT_GETPRIZE,
  ETOT_CHALLENGE,
  ETOT_CANCELGUARD,
  ETOT_ADDPROTECTTIME,
  ETOT_UILIST,
  ETOT_CELLDETAIL,
  ETOT_MINEINFO,
  ETOT_MYCROSSINFO,
  ETOT_RECS,
} = pbTerritoryQueryOpt;

type Request = netData.pbTerritoryQueryOpt;

const deny = (parm1: number, code: number): never => refuse({ code, parm1 });

/** Something is done; the client hears first that, and then how the player stands. */
function done(player: Player, parm1: number, cellsChanged = false): void {
  player.sendResult(REQUEST, { code: codes.EC_SUCC, parm1 });
  tellOwn(player, cellsChanged);
}

// ---- the player's own territory

function upgrade(player: Player): void {
  const own = ownOf(player);
  const row = levelRow(player, own.level + 1) ?? deny(ETOT_UPGRADE, codes.EC_MAXLV);
  player.pay(readPairs(row.cost), { code: codes.EC_NORES, parm1: ETOT_UPGRADE });
  own.level++;
  done(player, ETOT_UPGRADE);
}

function collectOwn(player: Player): void {
  const own = ownOf(player);
  const row = levelRow(player, own.level)!;
  // Worked out before the claim starts anew, which sets the harvest back. An empty one is refused,
  // so the old claim runs on.
  const things = harvestOf(row, harvest(own.claim, row));
  if (!things.length) deny(ETOT_GETPRIZE, codes.EC_NOPRIZE);
  own.claim = newClaim();
  done(player, ETOT_GETPRIZE);
  player.reward(things);
}

// ---- his cells

/** One of his cells. */
function findOwn(player: Player, { opttype, areatype, cellindex }: Request): { holding: Holding; row: CellRow } {
  const holding = holdingAt(player.world, areatype, cellindex);
  // An empty cell has no holder, which differs from the player's id as well, so this one test
  // catches both cases and the code tells them apart.
  if (holding?.holder !== player.id) return deny(opttype, holding ? codes.EC_OCCUPIED : codes.EC_NOOCCUPY);
  return { holding, row: findRow(player.world, areatype, cellindex)! };
}

function collect(player: Player, request: Request): void {
  if (request.areatype === OWN) return collectOwn(player);
  const { holding, row } = findOwn(player, request);
  const things = harvestOf(row, harvest(holding, row));
  if (!things.length) deny(ETOT_GETPRIZE, codes.EC_NOPRIZE);
  Object.assign(holding, newClaim());
  done(player, ETOT_GETPRIZE, true);
  player.reward(things);
}

/** His heroes come home with all that lies there. */
function giveUp(player: Player, request: Request): void {
  const { holding, row } = findOwn(player, request);
  // Has to be read before leave removes the holding. Unlike collecting, giving up also works with
  // nothing to bring home.
  const things = harvestOf(row, harvest(holding, row));
  leave(player.world, row.type, row.pos);
  done(player, ETOT_CANCELGUARD, true);
  player.reward(things);
}

function protect(player: Player): void {
  const { world, id, bag } = player;
  const { tables } = world;
  const today = protections.of(player);
  if (!holdingsOf(world, id).length) deny(ETOT_ADDPROTECTTIME, codes.EC_NOCELLS);
  if (today.used >= tables.constant(constants.DAILY_PROTECTIONS)) deny(ETOT_ADDPROTECTTIME, codes.EC_ITEMMAX);
  // Last of the checks, because take already removes the item: a refusal after it would cost the
  // player one for nothing.
  if (!bag.take(tables.constant(constants.PROTECTION_ITEM), 1)) deny(ETOT_ADDPROTECTTIME, codes.EC_NOITEM);
  today.used++;
  // A running protection is prolonged, a lapsed one starts now. If one lasts 14,400 seconds and
  // 1,000 are left, the new end is 15,400 seconds from now.
  const from = Math.max(seconds(), protectionOf(world, id));
  stateOf(world).protection[id] = from + tables.constant(constants.PROTECTION);
  done(player, ETOT_ADDPROTECTTIME);
}

// ---- the cells of others

/** The player's map is old: his client asks for it again. */
function correct(player: Player, parm1: number, code: number): void {
  player.sendResult(REQUEST, { code, parm1 });
  tellOwn(player, true);
}

/** One of the free challenges, else the item that stands for one. */
function spendChallenge(player: Player): boolean {
  const challenges = challengesOf(player);
  // The old value is compared and then lowered: 5 gives true and leaves 4. At 0 the item is tried,
  // and false means that neither was there.
  if (challenges.left) return challenges.left-- > 0;
  return player.bag.take(player.world.tables.constant(constants.RAID_ITEM), 1);
}

/**
 * param1 says whether the player expects a holder. If the cell doesn't match that, or its holder
 * isn't the one he looked at, correct sends him a new map instead of a fight. Spending a challenge
 * is the last check, so a refusal doesn't cost one.
 */
function challenge(player: Player, { areatype, cellindex, param1 }: Request): void {
  const { world, id } = player;
  const row = findRow(world, areatype, cellindex) ?? deny(ETOT_CHALLENGE, codes.EC_ETC);
  const holding = holdingAt(world, areatype, cellindex);
  if (!enterArea(player, areatype)) deny(ETOT_CHALLENGE, codes.EC_LOCK);
  if (holding?.holder === id) deny(ETOT_CHALLENGE, codes.EC_SELF);
  if (holding && (!param1 || hasChanged(player, holding))) return correct(player, ETOT_CHALLENGE, codes.EC_OCCUPIED);
  if (!holding && param1) return correct(player, ETOT_CHALLENGE, codes.EC_NOOCCUPY);
  if (holding && isProtected(world, holding.holder)) deny(ETOT_CHALLENGE, codes.EC_PROTECT);
  if (holdingsOf(world, id).length >= world.tables.constant(constants.MOST_CELLS))
    deny(ETOT_CHALLENGE, codes.EC_CELLMAX);
  const members = party.membersOf(player);
  if (!members.length || members.some(({ hero }) => isStationed(player, hero.cardonlyid)))
    deny(ETOT_CHALLENGE, codes.EC_FORMATION);
  if (!spendChallenge(player)) deny(ETOT_CHALLENGE, codes.EC_NOTIMES);
  // whoever robs others can be robbed
  if (holding) delete stateOf(world).protection[id];
  raid(player, row);
}

/** Whom each player has looked at last: he is the one who is meant. */
const seen = new WeakMap<Player, Holding>();

/** Whether somebody else has taken the cell since the player looked at its holder. */
function hasChanged(player: Player, { area, pos, holder }: Holding): boolean {
  // A player who hasn't looked at a cell, or has looked at another one since, gets false: just the
  // last look is kept, and in memory alone.
  const before = seen.get(player);
  return before?.area === area && before.pos === pos && before.holder !== holder;
}

function showArea(player: Player, { areatype }: Request): void {
  const { tables } = player.world;
  if (areatype === OWN || !tables.get("mydb_Territory_tbl").find(areatype)) deny(ETOT_UILIST, codes.EC_ETC);
  if (!enterArea(player, areatype)) deny(ETOT_UILIST, codes.EC_LOCK);
  tellArea(player, areatype);
}

function showDetail(player: Player, { areatype, cellindex }: Request): void {
  const holding = holdingAt(player.world, areatype, cellindex);
  if (!holding) return correct(player, ETOT_CELLDETAIL, codes.EC_NOOCCUPY);
  seen.set(player, holding);
  player.send("31.67", { askeronlyid: player.id, info: showCell(player, holding) });
}

const answers: { readonly [opttype: number]: (player: Player, request: Request) => void } = {
  [ETOT_UPGRADE]: upgrade,
  [ETOT_GETPRIZE]: collect,
  [ETOT_CHALLENGE]: challenge,
  [ETOT_CANCELGUARD]: giveUp,
  [ETOT_ADDPROTECTTIME]: protect,
  [ETOT_UILIST]: showArea,
  [ETOT_CELLDETAIL]: showDetail,
  // Wrapped, because answers are called with the request as second argument, which tellOwn would
  // take for its cellsChanged flag.
  [ETOT_MINEINFO]: player => tellOwn(player),
  [ETOT_MYCROSSINFO]: tellCells,
  [ETOT_RECS]: tellReports,
};

// ---- heroes who go

const tellChange = (player: Player): void => tellOwn(player, true);

/** A hero is gone. When nobody is left at his cell, what lies there comes home. */
function withdraw(player: Player, { cardonlyid }: Hero): void {
  if (!isStationed(player, cardonlyid)) return;
  const { world, id } = player;
  for (const holding of holdingsOf(world, id)) {
    // Of six defenders the first five can go and the cell is kept; the sixth leaves the list
    // empty, and the harvest below is fetched before the holding goes.
    holding.defenders = holding.defenders.filter(({ hero }) => hero !== cardonlyid);
    if (holding.defenders.length) continue;
    const row = findRow(world, holding.area, holding.pos)!;
    player.gain(harvestOf(row, harvest(holding, row)));
    leave(world, holding.area, holding.pos);
  }
  player.atEnd(tellChange);
}

/** Another one has come in his place. */
function relieve(player: Player, { cardonlyid }: Hero, by: Hero): void {
  // A hero without a cell changes nothing. For a stationed one just the id is exchanged, so the
  // new hero takes over position and life of the old one.
  if (!isStationed(player, cardonlyid)) return;
  for (const { defenders } of holdingsOf(player.world, player.id))
    for (const defender of defenders) if (defender.hero === cardonlyid) defender.hero = by.cardonlyid;
  player.atEnd(tellChange);
}

/** Whoever comes back on a new line may have lost cells meanwhile, so his client asks for them. */
function greet(player: Player): void {
  if (!isAdmitted(player)) return;
  // The areas are settled first, so that the map sent next already shows what has happened there.
  settleAreas(player.world);
  tellOwn(player, true);
}

/** A territory of one's own, and cells that players of all servers take from each other. */
export const territories = feature({
  enter: greet,
  midnight: greet,
  hears(player, { name }) {
    if (name === "levelUp") player.atEnd(greet);
  },
  heroes: { left: withdraw, replaced: relieve },
  [REQUEST](player, request) {
    const { opttype } = request;
    // Admission is checked here for all requests, so the handlers don't ask for it again.
    if (!isAdmitted(player)) deny(opttype, codes.EC_FUNC);
    const answer = answers[opttype] ?? deny(opttype, codes.EC_ETC);
    answer(player, request);
  },
});
