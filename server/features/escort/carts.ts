import type { Pair } from "#client/game/resource/format/lists";
import { cartReward } from "#client/gamePlay/rules/escort";
import { type Player, type Row, record, seconds, type World } from "#server/feature";
import { type Entrant, entryOf } from "../contests/entrants";
import { type Stranger, strangerOf } from "../contests/strangers";
import { Guild } from "../guild/Guild";
import { ADVENTURE, scoreOf } from "../heroes/formations";
import { looksOf } from "../settings";

/** A cart with supplies, on its way or waiting for its owner. */
export interface Cart {
  owner: Entrant;
  quality: number;
  /** The second at which it arrives. */
  ends: number;
  isDoubled: boolean;
  robbed: number;
  /** The member of the owner's guild who helps to defend it; 0 for none. */
  helper: number;
}

/** So many carts of other servers are always on the road. */
const foreign = 10;
/** Their owners are at most so much stronger than what players have by now, in percent. */
const strongest = 130;
const qualities = 5;

const road = record("escortRoad", () => ({
  /** Carts of players. */
  carts: [] as Cart[],
  /** Carts of other servers that were robbed. */
  robbed: [] as Pick<Cart, "owner" | "ends" | "robbed">[],
}));

/** What the table tells of carts of a quality. */
export const cartRow = ({ tables }: World, quality: number): Row => tables.get("mydb_yunbiao_tbl").find(quality)!;
export const lootOf = (world: World, { quality }: Cart): Pair[] => cartRow(world, quality).pairs("掠夺奖励");

/** What a cart brings its owner when nobody robs it any more. */
export const rewardOf = (world: World, cart: Cart): Pair[] =>
  cartReward(cartRow(world, cart.quality).pairs("任务奖励"), lootOf(world, cart), cart.robbed, cart.isDoubled);

export const isOnRoad = ({ ends }: Pick<Cart, "ends">): boolean => ends > seconds();

// ---- players of other servers

/** The strangers who drive and rob here, the strongest first. */
export const driversOf = ({ tables }: World): number[] =>
  tables.get("mydb_server_strangers").rows.flatMap(row => (row.number("强度") <= strongest ? row.number("编号") : []));

/**
 * They set out one after the other, and again as soon as they have arrived. So their carts follow from the time alone. Weak and
 * strong ones are always among them.
 */
function foreignCarts(world: World): Cart[] {
  const drivers = driversOf(world);
  const length = cartRow(world, 1).number("任务时间");
  return Array.from({ length: foreign }, (_, place) => {
    const group = drivers.filter((_, index) => Math.floor((index * foreign) / drivers.length) === place);
    const delay = Math.floor((place * length) / foreign);
    const journey = Math.floor((seconds() - delay) / length);
    const owner = group[journey % group.length];
    const ends = (journey + 1) * length + delay;
    const robbed = road.of(world).robbed.find(cart => cart.owner === owner && cart.ends === ends)?.robbed ?? 0;
    return { owner, quality: ((journey + place) % qualities) + 1, ends, isDoubled: false, robbed, helper: 0 };
  });
}

// ---- all of them

/** A player's cart, also one that waits for him. */
export const cartOf = ({ world, id }: Player): Cart | undefined =>
  road.of(world).carts.find(({ owner }) => owner === id);

/** The cart of a player or of somebody from another server. */
export const findCart = (world: World, owner: Entrant): Cart | undefined =>
  [...road.of(world).carts, ...foreignCarts(world)].find(cart => cart.owner === owner);

export const cartsOnRoad = (world: World): Cart[] => [...road.of(world).carts.filter(isOnRoad), ...foreignCarts(world)];

export const sendOut = (world: World, cart: Cart): void => void road.of(world).carts.push(cart);

export function takeIn(world: World, cart: Cart): void {
  const { carts } = road.of(world);
  carts.splice(carts.indexOf(cart), 1);
}

/** Somebody has taken his share of a cart. */
export function countRobbery(world: World, cart: Cart): void {
  cart.robbed++;
  const { carts, robbed } = road.of(world);
  if (carts.includes(cart)) return;
  const { owner, ends } = cart;
  const others = robbed.filter(one => one.ends > seconds() && one.owner !== owner);
  road.of(world).robbed = [...others, { owner, ends, robbed: cart.robbed }];
}

/** Whether a player helps somebody whose cart is on its way. */
export const isHelping = (world: World, player: number): boolean =>
  road.of(world).carts.some(cart => cart.helper === player && isOnRoad(cart));

/** The player who helps to defend a cart. */
export const helperOf = (world: World, { helper }: Cart): Player | undefined =>
  helper ? world.player(helper) : undefined;

// ---- what players are told of them

interface Face {
  name: string;
  guild: string;
  headId: number;
  headFrame: number;
  level: number;
  vipLevel: number;
  power: number;
}

const faceOfStranger = ({ name, look, headFrame, level, vipLevel, power }: Stranger): Face => ({
  name,
  guild: "",
  headId: look,
  headFrame,
  level,
  vipLevel,
  power,
});

function faceOfPlayer(player: Player): Face {
  const { headId, headframeid } = looksOf(player);
  return {
    name: player.role.name,
    guild: guildOf(player),
    headId,
    headFrame: headframeid,
    level: player.level,
    vipLevel: player.vipLevel,
    power: scoreOf(player, ADVENTURE),
  };
}

export const guildOf = (player: Player): string => Guild.of(player)?.state.name ?? "";

function faceOf(world: World, owner: Entrant): Face {
  const stranger = strangerOf(world, owner);
  return stranger ? faceOfStranger(stranger) : faceOfPlayer(world.player(owner)!);
}

export function showCart(world: World, cart: Cart): netData.Body<netData.pbEscortSimpleInfo> {
  const { name, guild, headId, headFrame, level, vipLevel, power } = faceOf(world, cart.owner);
  const helper = helperOf(world, cart);
  return {
    playeronlyid: cart.owner,
    playername: name,
    clanname: guild,
    quality: cart.quality,
    escortendtick: cart.ends,
    robbedcount: cart.robbed,
    assistname: helper?.role.name,
    headid: headId,
    headframeid: headFrame,
    playerlev: level,
    playerviplev: vipLevel,
    fightscore: power,
    assistfightscore: helper && scoreOf(helper, ADVENTURE),
    mulnum: cart.isDoubled ? 2 : 0,
  };
}

/** How many positions a line-up has. */
const places = 6;

export function showDefenders(world: World, cart: Cart): netData.Body<netData.pbEscortDetailInfo> {
  const { name, guild, headId, headFrame, level, vipLevel } = faceOf(world, cart.owner);
  const helper = helperOf(world, cart);
  const { power, array, team } = entryOf(world, cart.owner, ADVENTURE)!;
  return {
    playeronlyid: cart.owner,
    playerlev: level,
    headid: headId,
    headframeid: headFrame,
    viplev: vipLevel,
    fightscore: power,
    playername: name,
    clanname: guild,
    assistonlyid: cart.helper,
    assistname: helper?.role.name,
    assistfightscore: helper && scoreOf(helper, ADVENTURE),
    quality: cart.quality,
    escortendtick: cart.ends,
    robcount: cart.robbed,
    zhenfatype: array,
    cardinfos: Array.from({ length: places }, (_, place) => {
      const hero = team.find(({ value }) => value === place);
      return { cardid: hero?.type ?? 0, cardlev: hero?.lev ?? 0 };
    }),
  };
}
