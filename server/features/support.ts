import { heroPower } from "#client/gamePlay/rules/combatPower";
import { constants } from "#client/gamePlay/rules/constants";
import { emDispatchAndHirePage, emHeroDispatchAndHireRet } from "#messages/codes";
import { answeredAs, dailyRecord, feature, type Hero, type Player, refuse } from "#server/feature";
import { strengthOf } from "./heroes/strength";
import { areFriends, friendsOf } from "./social/friendships";
import { isUnplayed } from "./social/unplayed";

const { EDAHP_HIRE, EDAHP_DISPTACH } = emDispatchAndHirePage;
const codes = emHeroDispatchAndHireRet;

/** Both requests are answered under this id. */
const RESULT = "13.13";

/** A hero as he was when his player dispatched him. */
interface Dispatched {
  owner: number;
  hero: Hero;
  power: number;
}

/** Whom players have dispatched and hired today; each mode has its own, by the number of its messages. */
const dispatched = dailyRecord("dispatched", () => ({}) as Record<number, Dispatched[]>);
const hired = dailyRecord("hired", () => ({}) as Record<number, Dispatched[]>);

/** The modes for which heroes are lent: the endless trial and the peach garden. */
const modes: readonly number[] = [0, 1];

const dispatchedFor = ({ world }: Player, mode: number): Dispatched[] =>
  modes.includes(mode) ? (dispatched.of(world)[mode] ??= []) : refuse(codes.EC_HIRE_NO_DISP);
const hiredFor = (player: Player, mode: number): Dispatched[] => (hired.of(player)[mode] ??= []);

const powerOf = (player: Player, hero: Hero): number => heroPower(strengthOf(player, hero));

/** The heroes whom a player has hired today, and who lends them. */
export const hiredBy = (player: Player, mode = 0): { hero: Hero; lender: Player; power: number }[] =>
  hiredFor(player, mode).map(({ owner, hero, power }) => ({ hero, lender: player.world.player(owner)!, power }));

export const hasDispatched = (player: Player, mode = 0): boolean =>
  dispatchedFor(player, mode).some(({ owner }) => owner === player.id);

const show = ({ world }: Player, { owner, hero, power }: Dispatched) => ({
  cardid: hero.cardid,
  cardonlyid: hero.cardonlyid,
  scoreVal: power,
  szName: world.player(owner)!.role.name,
  onlyId: owner,
  cardLev: hero.lev,
});

function dispatch(player: Player, hero: Hero, mode: number): Dispatched {
  const one = { owner: player.id, hero: structuredClone(hero), power: powerOf(player, hero) };
  dispatchedFor(player, mode).push(one);
  return one;
}

/** What a player's friends lend him. Those whom nobody plays always have somebody to spare, if they can whom he may hire. */
function lentTo(player: Player, mode: number): Dispatched[] {
  const friends = friendsOf(player);
  for (const friend of friends.flatMap(id => player.world.player(id) ?? [])) {
    if (!isUnplayed(friend) || hasDispatched(friend, mode)) continue;
    const heroes = friend.heroes.all.toSorted((one, other) => powerOf(friend, other) - powerOf(friend, one));
    const spare = heroes.find(hero => isFit(player, powerOf(friend, hero))) ?? heroes.at(-1);
    if (spare) dispatch(friend, spare, mode);
  }
  return dispatchedFor(player, mode).filter(({ owner }) => friends.includes(owner));
}

/** Friends lend each other a hero a day. */
export const support = feature({
  "10.35"(player, { fromType, pageId }) {
    const own = () => dispatchedFor(player, fromType).filter(({ owner }) => owner === player.id);
    const infos = pageId === EDAHP_DISPTACH ? own() : lentTo(player, fromType);
    const hireLog = pageId === EDAHP_HIRE ? hiredFor(player, fromType) : [];
    const showAll = (list: readonly Dispatched[]) => list.map(one => show(player, one));
    player.send("10.35", { fromType, pageId, infos: showAll(infos), hireLog: showAll(hireLog) });
  },

  "13.11": answeredAs(RESULT, (player, { cardonlyId, fromType }) => {
    const hero = player.heroes.find(cardonlyId) ?? refuse(codes.EC_HERO);
    if (hasDispatched(player, fromType)) refuse(codes.EC_DISPATCH_MAX);
    const info = show(player, dispatch(player, hero, fromType));
    player.send("13.14", { fromType, pageId: EDAHP_DISPTACH, info });
    return codes.EC_NONE;
  }),

  "13.12": answeredAs(RESULT, (player, { onlyId, cardonlyId, fromType }) => {
    const isMeant = ({ owner, hero }: Dispatched): boolean => owner === onlyId && hero.cardonlyid === cardonlyId;
    if (!areFriends(player, onlyId)) refuse(codes.EC_HIRE_NO_FRIEDN);
    const one = dispatchedFor(player, fromType).find(isMeant) ?? refuse(codes.EC_HIRE_NO_DISP);
    const own = hiredFor(player, fromType);
    if (own.some(isMeant)) refuse(codes.EC_HIRE_REPEAT);
    if (own.length) refuse(codes.EC_HIRE_MAX);
    if (!isFit(player, one.power)) refuse(codes.EC_HIRE_SCOREVAL);
    own.push(one);
    player.send("13.14", { fromType, pageId: EDAHP_HIRE, info: show(player, one) });
    return codes.EC_NONE;
  }),
});

/** Whether a player has somebody who can keep up with a hero of so much combat power. */
function isFit(player: Player, power: number): boolean {
  const share = player.world.tables.constant(constants.SUPPORT_STRENGTH) / 10_000;
  return player.heroes.all.some(hero => hero.lev > 1 && powerOf(player, hero) * share >= power);
}
