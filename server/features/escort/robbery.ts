import { type FightRecord, fight } from "#server/battle/fight";
import type { Side } from "#server/battle/teams";
import { type Player, pick, record, seconds, type World } from "#server/feature";
import { type Entrant, nameOf, teamOf } from "../contests/entrants";
import { ADVENTURE } from "../heroes/formations";
import { sideOf } from "../heroes/sides";
import { defenders, robbers, statusesFor } from "./buffs";
import { type Cart, countRobbery, driversOf, helperOf } from "./carts";

/** As battles are numbered. */
export const BATTLE = 38;
const insid = 21_038;
const mostReports = 10;

/** How a fight around a cart went for a player. */
const Report = { ROBBED: 0, DEFENDED: 1, FAILED: 2, HAS_ROBBED: 3 } as const;

const reports = record("escortReports", () => ({ all: [] as netData.Body<netData.pbEscortRecInfo>[] }));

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
 * Somebody attacks a cart. A second try with the same heroes ends like the first, or patience would beat everybody.
 */
export function attack(world: World, robber: Entrant, cart: Cart): FightRecord {
  const outcome = fight(world.tables, {
    seed: robber * 7919 + cart.owner * 31 + cart.ends,
    insid,
    left: inspired(teamOf(world, robber, BATTLE, ADVENTURE), statusesFor(world, robbers)),
    right: guardsOf(world, cart),
  });
  const { win } = outcome;
  if (win) countRobbery(world, cart);
  const [attacker, owner] = [world.player(robber), world.player(cart.owner)];
  if (attacker) report(attacker, win ? Report.HAS_ROBBED : Report.FAILED, cart, nameOf(world, cart.owner));
  if (owner) report(owner, win ? Report.ROBBED : Report.DEFENDED, cart, nameOf(world, robber));
  return outcome.record;
}

/** Somebody from another server who lies in wait. */
export const anyRobber = (world: World): Entrant => pick(driversOf(world));
