import type { Pair } from "#client/game/resource/format/lists";
import { emFdlCodeRet as codes } from "#messages/codes";
import { battleKind, waitingKinds } from "#server/battle/battles";
import { monster, strengthOf } from "#server/battle/teams";
import { findPlace, type Player, RankKind, rank, refuse, today } from "#server/feature";
import { sideWith } from "../heroes/sides";
import { party } from "./party";
import { areGuardsBeaten, BOSS, foesOf, type Round, roundOf, secretsOf } from "./round";
import { RESULT, tellAll } from "./telling";

const BATTLE = 14;
/** Both stand in the middle of the front. */
const PLACE = 1;

interface Fight {
  day: number;
  /** The floors that were cleared then. */
  cleared: number;
  hero: number;
  place: number;
}

/** Whoever has fought goes on as the battle has left him, and so does his foe. */
const battle = battleKind<Fight>({
  type: BATTLE,
  settle(player, { win, life, data }) {
    const round = roundOf(player);
    if (data.day !== today() || data.cleared !== round.cleared || !round.foes[data.place]) return;
    round.lives[data.hero] = life.left[0];
    const things = win ? beat(player, round, data.place) : [];
    // whoever gives up a battle that he would have won finds his foe as he was
    if (!win) round.foes[data.place] = life.right[0] || round.foes[data.place];
    tellAll(player);
    return {
      things,
      afterwards() {
        // with the boss no area is won
        const victory = data.place === BOSS ? codes.EC_SUCC : codes.EC_FIGHTSUCC;
        const defeat = party.allOf(player).some(member => member.life) ? codes.EC_FIGHTFAIL : codes.EC_CARD;
        player.sendResult(RESULT, win ? victory : defeat);
        player.show(things);
      },
    };
  },
});

/** A foe is gone; gives what he leaves. */
function beat(player: Player, round: Round, place: number): Pair[] {
  const things = secretsOf(player, round).pairs(place === BOSS ? "首领奖励" : "守卫奖励");
  round.foes[place] = 0;
  round.beaten++;
  round.found.push(...things);
  if (place === BOSS) reachFloor(player, round.cleared + 1);
  player.did("foodRift");
  return things;
}

/** So many floors are cleared in a day; the ranking keeps the most. */
function reachFloor(player: Player, floors: number): void {
  if (floors > (findPlace(player, RankKind.DREAMLAND)?.value ?? 0)) rank(player, RankKind.DREAMLAND, floors);
}

/** Brings somebody as far as players get who have come to this step of their `Progress`. */
export function dreamOn(player: Player, step: number): void {
  const { rows } = player.world.tables.get("mydb_server_dreamland");
  reachFloor(player, rows.filter(row => row.number("进度") <= step).length);
}

/** The place of a foe who can be met now. */
function findFoe(player: Player, round: Round, id: number): number {
  const place = foesOf(player, round).indexOf(id);
  if (place < 0) refuse(codes.EC_F_MON);
  if (!round.foes[place]) refuse(codes.EC_F_MON_DIE);
  if (place === BOSS && !areGuardsBeaten(round)) refuse(codes.EC_BOSS);
  return place;
}

/** Somebody of the party, alive. */
export function findMember(player: Player, id: number) {
  const all = party.allOf(player);
  if (!all.length) refuse(codes.EC_F_NOK);
  const member = all.find(({ hero }) => hero.cardonlyid === id) ?? refuse(codes.EC_F_CARD);
  return member.life ? member : refuse(codes.EC_CARD_DIE);
}

/** One hero against one foe, both with the life that they have left. */
export function fight(player: Player, hero: number, foe: number): void {
  const round = roundOf(player);
  const member = findMember(player, hero);
  const place = findFoe(player, round, foe);
  if (waitingKinds(player).includes(BATTLE)) refuse(codes.EC_FIGHTING);
  const { tables } = player.world;
  const insid = secretsOf(player, round).number("副本编号");
  const { units, ...side } = sideWith(player, BATTLE, [{ ...member, pos: PLACE }], 0, 0);
  const statuses = Object.entries(round.blessings).map(([id, level]) => ({ id: Number(id), level }));
  battle.start(player, {
    insid,
    left: { ...side, units: units.map(unit => ({ ...unit, life: member.life, statuses })) },
    right: { units: [{ ...monster(tables, foe, PLACE, strengthOf(tables, insid)), life: round.foes[place] }] },
    data: { day: today(), cleared: round.cleared, hero, place },
  });
}

/** Drives a foe away, which is as good as a victory. */
export function expel(player: Player, foe: number): void {
  const round = roundOf(player);
  const place = findFoe(player, round, foe);
  // a battle with him is still to be settled
  if (waitingKinds(player).includes(BATTLE)) refuse(codes.EC_FIGHTING);
  player.reward(beat(player, round, place));
}
