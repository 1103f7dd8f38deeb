import { createHash } from "node:crypto";
import { type FightRecord, fight } from "#server/battle/fight";
import { powerOf, type Side } from "#server/battle/teams";
import { type Player, pick, record, seconds, type World } from "#server/feature";
import { type Entrant, nameOf, teamOf } from "../contests/entrants";
import { ADVENTURE } from "../heroes/formations";
import { sideOf } from "../heroes/sides";
import { defenders, robbers, statusesFor } from "./buffs";
import { type Cart, countRobbery, driversOf, helperOf, isOnRoad } from "./carts";

/** As battles are numbered. */
export const BATTLE = 38;
const insid = 21_038;
const mostReports = 10;

/** How a fight around a cart went for a player. */
const Report = { ROBBED: 0, DEFENDED: 1, FAILED: 2, HAS_ROBBED: 3 } as const;

const reports = record("escortReports", () => ({ all: [] as netData.Body<netData.pbEscortRecInfo>[] }));

/** With which heroes a player has lost against carts that are still on their way. */
const defeats = record("escortDefeats", () => ({
  all: [] as (Pick<Cart, "owner" | "ends"> & { team: string; power: number })[],
}));

export const reportsOf = (player: Player) => reports.of(player).all;

function report(player: Player, rectype: number, { quality, isDoubled }: Cart, targetname: string): void {
  const entry = { rectype, rectime: seconds(), quality, mulnum: isDoubled ? 2 : 0, targetname };
  reports.of(player).all = [entry, ...reportsOf(player)].slice(0, mostReports);
}

const inspired = (side: Side, statuses: ReturnType<typeof statusesFor>): Side => ({
  ...side,
  units: side.units.map(unit => ({ ...unit, statuses })),
});

/** The owner's heroes; those of his helper come in where one of them falls. */
function guardsOf(world: World, cart: Cart): Side {
  const mate = helperOf(world, cart);
  const side = inspired(teamOf(world, cart.owner, BATTLE, ADVENTURE), statusesFor(world, defenders));
  return { ...side, backups: mate && sideOf(mate, BATTLE).units };
}

/**
 * Somebody attacks a cart; nothing happens when the same heroes, as strong as now, have lost against it before. A robber who
 * comes again is news for the owner only when he wins, or is stronger than he was.
 */
export function attack(
  world: World,
  robber: Entrant,
  cart: Cart,
): { fightresult: FightRecord; isNews: boolean } | undefined {
  const left = inspired(teamOf(world, robber, BATTLE, ADVENTURE), statusesFor(world, robbers));
  const [attacker, owner] = [world.player(robber), world.player(cart.owner)];
  const known = attacker && defeats.of(attacker);
  const team = createHash("sha1").update(JSON.stringify(left)).digest("base64");
  const power = powerOf(left);
  const before = known?.all.filter(({ owner, ends }) => owner === cart.owner && ends === cart.ends) ?? [];
  if (before.some(one => one.team === team)) return undefined;

  const seed = robber * 7919 + cart.owner * 31 + cart.ends;
  const { win, record: fightresult } = fight(world.tables, { seed, insid, left, right: guardsOf(world, cart) });
  if (win) countRobbery(world, cart);
  else if (known) known.all = [...known.all.filter(isOnRoad), { owner: cart.owner, ends: cart.ends, team, power }];
  if (attacker) report(attacker, win ? Report.HAS_ROBBED : Report.FAILED, cart, nameOf(world, cart.owner));
  const isNews = win || before.every(one => power > one.power);
  if (owner && isNews) report(owner, win ? Report.ROBBED : Report.DEFENDED, cart, nameOf(world, robber));
  return { fightresult, isNews };
}

/** Somebody from another server who lies in wait. */
export const anyRobber = (world: World): Entrant => pick(driversOf(world));
