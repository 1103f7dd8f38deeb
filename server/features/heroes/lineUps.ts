/*
 * Answers the requests that save one line-up, save a group of teams or take a hero out, and keeps
 * line-ups in step with the heroes a player has. Requests pass through readPlaces, which refuses
 * with the codes of the request at hand, before anything is stored. Some rules are checked on the
 * changed state, so refuse must also undo what the request has changed so far. What the player is
 * told waits for the end of the request through atEnd.
 */
import { groupOf, PLACES, teamGroups } from "#client/gamePlay/rules/lineUps";
import { pbCardLeaveFormationRet, pbSetFomationRet, pbSetSpecialFormationRet } from "#messages/codes";
import { answeredAs, feature, type Hero, type Player, refuse } from "#server/feature";
import { isUnlocked } from "../relics/relicBook";
import { ADVENTURE, arrays, isInLineUp, type LineUp, lineUpsOf, tellLineUps, tellScores } from "./formations";

/** So many heroes stand in line-ups, each counted once. */
const mostHeroes = 36;
/** Of a family in teams that fight together. */
const mostOfFamily = 2;
/**
 * A group counts as set up with two filled teams; a third may stay empty.
 */
const fewestTeams = 2;

type Places = LineUp["heroes"];

/** What can be wrong with the heroes of a line-up. */
type Mistake = "unknown" | "repeated" | "family" | "position" | "deputy" | "platform";
/**
 * Both requests share the checks of readPlaces but have different numbers for the same mistake, so
 * each passes its own table.
 */
type Codes = Readonly<Record<Mistake, number>>;

const setCodes: Codes = {
  unknown: pbSetFomationRet.SF_NOCARD,
  repeated: pbSetFomationRet.SF_REPEAT,
  family: pbSetFomationRet.SF_SAMEKIND,
  position: pbSetFomationRet.SF_POS,
  deputy: pbSetFomationRet.SF_WRONG,
  platform: pbSetFomationRet.SF_WRONG,
};
const setTeamsCodes: Codes = {
  unknown: pbSetSpecialFormationRet.SSF_NOCARD,
  repeated: pbSetSpecialFormationRet.SSF_REPEAT,
  family: pbSetSpecialFormationRet.SSF_SAMENAME,
  position: pbSetSpecialFormationRet.SSF_PARM,
  deputy: pbSetSpecialFormationRet.SSF_SIS,
  platform: pbSetSpecialFormationRet.SSF_FST,
};

declare global {
  interface Deeds {
    /** A line-up was saved. */
    lineUp: { type: number };
  }
}

/** Who stands where, in the line-ups for all kinds of battles. */
export const lineUps = feature({
  order: 7,
  enter: tellLineUps,
  heroes: {
    // Lets other features refuse to use up a hero who stands somewhere. readPlaces passes over
    // this obstacle, so he can still join further line-ups.
    obstacle: (player, hero) => (isInLineUp(player, hero) ? "lineUp" : undefined),
    // His place stays the same, so the scores are enough.
    changed(player, hero) {
      if (isInLineUp(player, hero)) player.atEnd(tellScores);
    },
    // Without this the id of a hero who is gone would stay in the line-ups and go on counting
    // towards the 36.
    left(player, hero) {
      if (!isInLineUp(player, hero)) return;
      takeOut(player, hero);
      player.atEnd(tellLineUps);
    },
  },

  "7.2": answeredAs("7.3", (player, { ftype, cardids, godweaponindex, ishide, zhenfatype, selectedbeautys }) => {
    const { SF_SUCC, SF_TYPE, SF_COUNT, SF_NORELIC, SF_TOOMANY, SF_NOZHENFA, SF_BEAUTY } = pbSetFomationRet;
    const lineUp = lineUpsOf(player)[ftype];
    // Types that belong to a group of teams are refused here, because the rules across teams are
    // checked in 7.20.
    if (!lineUp || groupOf(ftype)) refuse(SF_TYPE);
    const heroes = readPlaces(player, cardids, setCodes);
    // An empty list gets through readPlaces without a mistake, so it has to be caught here.
    if (!heroes.length) refuse(SF_COUNT);
    if (!canCarry(player, godweaponindex)) refuse(SF_NORELIC);
    // nobody has beauties yet
    if (selectedbeautys.some(Boolean)) refuse(SF_BEAUTY);
    if (!canUse(player, zhenfatype)) refuse(SF_NOZHENFA);
    Object.assign(lineUp, { heroes, relic: godweaponindex, array: zhenfatype, hidden: ishide });
    // Counted after saving, so that replaced heroes no longer count and those who also stand
    // elsewhere count once. The refusal has to take the new line-up back.
    if (countHeroes(player) > mostHeroes) refuse(SF_TOOMANY);
    player.atEnd(tellLineUps);
    player.did("lineUp", 1, { type: ftype });
    return { code: SF_SUCC, parm1: ftype };
  }),

  "7.20": answeredAs("7.21", (player, { specialtype, teams }) => {
    const { SSF_SUCC, SSF_SAME, SSF_TEAMS, SSF_EMPTY, SSF_THREENAMES } = pbSetSpecialFormationRet;
    const { SSF_PARM, SSF_TOOMANY, SSF_TWOTEAMS, SSF_REPEAT, SSF_RELIC } = pbSetSpecialFormationRet;
    const { fmts } = teamGroups.find(({ type }) => type === specialtype) ?? refuse(SSF_PARM);
    if (teams.length !== fmts.length) refuse(SSF_TEAMS);
    // Keep the order of these keys: the comparison with the saved teams below goes by their JSON
    // text.
    const chosen = teams.map(({ cardids, godweaponindex, ishide, zhenfatype }): LineUp => {
      if (!canCarry(player, godweaponindex) || !canUse(player, zhenfatype)) refuse(SSF_PARM);
      const heroes = readPlaces(player, cardids, setTeamsCodes);
      return { heroes, relic: godweaponindex, array: zhenfatype, hidden: ishide };
    });
    // Teams without a relic are left out, or two of them would look like one relic used twice.
    if (countMost(chosen.map(({ relic }) => relic).filter(Boolean)) > 1) refuse(SSF_RELIC);
    const ids = chosen.flatMap(({ heroes }) => heroes.map(({ id }) => id));
    if (!ids.length) refuse(SSF_EMPTY);
    // Repeats within one team were refused by readPlaces; this finds a hero who stands in two
    // teams. Different heroes of one family may be two, a third is refused.
    if (new Set(ids).size < ids.length) refuse(SSF_REPEAT);
    if (countMost(ids.map(id => familyOf(player, id))) > mostOfFamily) refuse(SSF_THREENAMES);
    if (chosen.filter(({ heroes }) => heroes.length).length < fewestTeams) refuse(SSF_TWOTEAMS);

    const all = lineUpsOf(player);
    const before = JSON.stringify(fmts.map(type => all[type]));
    // The places were sorted by position, so the same teams sent in another order still count as
    // unchanged.
    if (JSON.stringify(chosen) === before) refuse(SSF_SAME);
    for (const [index, type] of fmts.entries()) all[type] = chosen[index];
    if (countHeroes(player) > mostHeroes) refuse(SSF_TOOMANY);
    player.atEnd(tellLineUps);
    return SSF_SUCC;
  }),

  "7.8"(player, { cardonlyid }) {
    const { CLF_SUCC, CLF_LAST, CLF_RACE, CLF_NOTIN } = pbCardLeaveFormationRet;
    const hero = player.heroes.find(cardonlyid);
    if (!hero || !isInLineUp(player, hero)) return refuse(CLF_NOTIN);
    const all = lineUpsOf(player);
    const countTeams = () => teamGroups.map(({ fmts }) => fmts.filter(type => all[type].heroes.length).length);
    // Must be taken before takeOut, as the rule below compares both counts.
    const before = countTeams();
    takeOut(player, hero);
    if (!all[ADVENTURE].heroes.length) refuse(CLF_LAST);
    // Three filled teams may become two, as min(3, 2) is 2, but two may not become one. A group
    // without any teams has a minimum of 0 and doesn't stand in the way.
    if (countTeams().some((count, group) => count < Math.min(before[group], fewestTeams))) refuse(CLF_RACE);
    player.atEnd(tellLineUps);
    return CLF_SUCC;
  },
});

/** The heroes of a request in the order of their positions, as far as they may stand together. */
function readPlaces(player: Player, units: readonly netData.pbFormationUnitDB[], codes: Codes): Places {
  // An id of 0 marks an empty place. Sorting gives each line-up one form, whatever order the
  // client sends.
  const places = units
    .filter(({ cardonlyid }) => cardonlyid)
    .map(({ cardonlyid, postype }) => ({ id: cardonlyid, pos: postype }))
    .sort((a, b) => a.pos - b.pos);
  // Has to come first: familyOf below takes for granted that the player has each of these heroes.
  const heroes = places.map(({ id }) => player.heroes.find(id) ?? refuse(codes.unknown));
  if (new Set(heroes).size < heroes.length) refuse(codes.repeated);
  if (places.some(({ pos }) => pos < 0 || pos >= PLACES) || countMost(places.map(({ pos }) => pos)) > 1)
    refuse(codes.position);
  if (countMost(places.map(({ id }) => familyOf(player, id))) > 1) refuse(codes.family);
  // Other obstacles, such as standing in another line-up, are no reason to refuse.
  for (const obstacle of heroes.flatMap(hero => player.heroes.obstaclesOf(hero)))
    if (obstacle === "deputy" || obstacle === "platform") refuse(codes[obstacle]);
  return places;
}

/**
 * The id must be of a hero the player has, which readPlaces makes sure of.
 */
const familyOf = (player: Player, id: number): number => player.heroes.formOf(player.heroes.find(id)!).sign;

/** How often the most frequent of some numbers stands there. */
const countMost = (numbers: readonly number[]): number =>
  Math.max(0, ...numbers.map(number => numbers.filter(other => other === number).length));

/** Whether a line-up can have this relic, 0 for none. */
const canCarry = (player: Player, relic: number): boolean => !relic || isUnlocked(player, relic);

const canUse = (player: Player, array: number): boolean => !array || arrays.of(player).active.includes(array);

/**
 * Six heroes who stand in two line-ups count as six, not twelve.
 */
const countHeroes = (player: Player): number =>
  new Set(lineUpsOf(player).flatMap(({ heroes }) => heroes.map(({ id }) => id))).size;

/**
 * Goes through the line-ups of all types, teams included, and may leave some of them empty;
 * callers check what that means.
 */
function takeOut(player: Player, { cardonlyid }: Hero): void {
  for (const lineUp of lineUpsOf(player)) lineUp.heroes = lineUp.heroes.filter(({ id }) => id !== cardonlyid);
}
