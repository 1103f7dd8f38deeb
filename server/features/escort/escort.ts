/*
 * Every cart operation arrives under one request id; a table picks the step by opttype, and a step
 * either ends in a refusal or changes state, answers under the same id and sends the player's cart
 * anew. Because a refusal doesn't return, steps make their checks first, then take payment, then
 * change anything. The carts module holds the journeys, own.ts the offered quality and the daily
 * counts, and robbery.ts fights the battles. Two appointments work without a request: one
 * announces buff changes, the other lets somebody attack a cart on its way.
 */
import { inSeconds } from "#client/game/resource/format/times";
import { constants } from "#client/gamePlay/rules/constants";
import { BEST_CART } from "#client/gamePlay/rules/escort";
import { functions } from "#client/gamePlay/rules/functions";
import { pbEscortQueryOpt as codes } from "#messages/codes";
import {
  appointment,
  feature,
  happens,
  type Player,
  refuseBy,
  roll,
  seconds,
  WealthType,
  type World,
} from "#server/feature";
import { isOpen } from "../functions";
import { Guild } from "../guild/Guild";
import { hasTeam } from "../heroes/formations";
import { isDoubleHour, showBuffs } from "./buffs";
import {
  type Cart,
  cartOf,
  cartRow,
  cartsOnRoad,
  findCart,
  guildOf,
  isHelping,
  isOnRoad,
  lootOf,
  rewardOf,
  sendOut,
  showCart,
  showDefenders,
  takeIn,
} from "./carts";
import { done, offer } from "./own";
import { anyRobber, attack, BATTLE, reportsOf } from "./robbery";

type Request = netData.pbEscortQueryOpt;

/** How likely the offered cart becomes a better one, by its present quality. */
const luck = [0, 0.6, 0.5, 0.4, 0.25];
/** How likely somebody attacks a journey of a player. */
const danger = 0.5;

const constantOf = ({ world }: Player, id: number): number => world.tables.constant(id);
const isAllowed = (player: Player): boolean => isOpen(player, functions.ESCORT);

// ---- what players are told

/** All carts that drive, and the player's own, also when it waits for him. */
function tellRoad(player: Player): void {
  const { world, id } = player;
  const own = cartOf(player);
  // The own cart is taken out and put at the end, so that it is listed once while it drives and is
  // still listed after it has arrived.
  const carts = [...cartsOnRoad(world).filter(cart => cart !== own), ...(own ? [own] : [])];
  player.send("31.120", { playeronlyid: id, infos: carts.map(cart => showCart(world, cart)) });
}

/** The player's own cart. How often it was robbed stands with the carts on the road. */
function tell(player: Player, withRoad = false): void {
  const cart = cartOf(player);
  const { escorts, robberies } = done.of(player);
  player.send("31.122", {
    playeronlydid: player.id,
    currefreshqua: offer.of(player).quality,
    curescortqua: cart?.quality,
    curescortendtick: cart?.ends,
    dailyescortcount: escorts,
    dailyescortrobcount: robberies,
    curescortmul: cart?.isDoubled ? 2 : 0,
  });
  // A count of 0 is falsy, so a cart that nobody has robbed brings the list of the road only when
  // the caller asks for it.
  if (withRoad || cart?.robbed) tellRoad(player);
}

/** Everybody hears which buffs begin or end. Nobody looks for them while all are away. */
const changes = appointment("escortBuffs", (world: World) => {
  const players = world.online.filter(isAllowed);
  for (const player of players) player.send("31.127", showBuffs(world));
  // The chain lives by setting itself again. It stops when no player with access is online, and
  // greet starts it anew. The next moment is strictly later than now: at second 5000 it is
  // (floor(10000 / 3600) + 1) * 1800 = 5400, and at 5400 itself it is 7200.
  if (players.length) awaitChange(world);
});

/** Buffs begin and end with half hours. */
const awaitChange = (world: World): void =>
  changes.set(world, (Math.floor((2 * seconds()) / inSeconds.hour) + 1) * (inSeconds.hour / 2), {});

function greet(player: Player): void {
  if (!isAllowed(player)) return;
  tell(player);
  player.send("31.127", showBuffs(player.world));
  awaitChange(player.world);
}

// ---- the own cart

type Refuse = (errcode: number) => never;

/**
 * Callers put this after their other checks and before their changes: whoever can't pay is refused
 * here, and nothing behind the call runs.
 */
function pay(player: Player, ingots: number, refuse: Refuse): void {
  if (!player.wallet.spend(WealthType.YB, ingots)) refuse(codes.EC_NOYB);
}

/**
 * Counts journeys begun today, not those that were finished, because setOut raises the number at
 * departure.
 */
const hasLeft = (player: Player): boolean => done.of(player).escorts < constantOf(player, constants.ESCORTS);

function refresh(player: Player, { param2 }: Request, refuse: Refuse): void {
  const cart = cartOf(player);
  // A cart that has arrived but wasn't claimed blocks a new offer too, only with another code.
  if (cart) refuse(isOnRoad(cart) ? codes.EC_ESCORTING : codes.EC_ESCORTDONE);
  if (!hasLeft(player)) refuse(codes.EC_NODAILYTIMES);
  const offered = offer.of(player);
  if (offered.quality >= BEST_CART) refuse(codes.EC_MAXQUA);
  // With param2 the best cart is bought outright, otherwise a single try is paid for. The price is
  // gone before the roll, so a failed try costs as much as a lucky one.
  pay(player, constantOf(player, param2 ? constants.BEST_CART_PRICE : constants.CART_PRICE), refuse);
  // The chance is looked up by the present quality: from 2 it is luck[2] = 0.5 to reach 3. The
  // entry at 0 is never used, since offers start at 1.
  if (param2) offered.quality = BEST_CART;
  else if (happens(luck[offered.quality])) offered.quality++;
  player.send("31.119", { opttype: codes.EOT_REFRESH, param1: offered.quality });
  tell(player);
}

/** Who is to help: a member of the player's guild who isn't helping anybody else. */
function checkHelper(player: Player, helper: number, refuse: Refuse): void {
  const { world } = player;
  const mate = world.player(helper);
  if (!mate || mate === player || !isAllowed(mate)) return refuse(codes.EC_WRONGASSIST);
  const guild = Guild.of(player)?.id;
  // The player's own guild is tested first; otherwise two players without any guild would count as
  // members of the same one.
  if (!guild || Guild.of(mate)?.id !== guild) refuse(codes.EC_DIFFCLAN);
  if (isHelping(world, helper)) refuse(codes.EC_ASSISTBUSY);
}

function setOut(player: Player, { targetonlyid: helper }: Request, refuse: Refuse): void {
  const { world, id: owner } = player;
  const before = cartOf(player);
  if (before) refuse(isOnRoad(before) ? codes.EC_ESCORTING : codes.EC_ESCORTDONE);
  if (!hasLeft(player)) refuse(codes.EC_NODAILYTIMES);
  // A helper of 0 means that the player travels without one.
  if (helper) checkHelper(player, helper, refuse);
  const { quality } = offer.of(player);
  const length = cartRow(world, quality).number("任务时间");
  const ends = seconds() + length;
  // Whether the journey counts double is settled at departure and stays with the cart, whatever
  // hour it arrives in.
  sendOut(world, { owner, quality, ends, isDoubled: isDoubleHour(world), robbed: 0, helper });
  offer.of(player).quality = 1;
  done.of(player).escorts++;
  // The ambush compares only the arrival time and the number of robberies, so this sum is what
  // places it before the arrival. The time passed along ties it to this very journey.
  if (happens(danger)) ambush.set(player, ends - 1 - roll(length - 1), { ends });
  player.send("31.119", { opttype: codes.EOT_ESCORT, targetonlyid: helper });
  tell(player);
}

function hurry(player: Player, _request: Request, refuse: Refuse): void {
  const cart = cartOf(player) ?? refuse(codes.EC_NOESCORTING);
  if (!isOnRoad(cart)) refuse(codes.EC_ESCORTDONE);
  // Begun minutes are paid in full: 61 seconds left cost two minutes.
  const minutes = Math.ceil((cart.ends - seconds()) / inSeconds.minute);
  pay(player, minutes * constantOf(player, constants.CART_MINUTE_PRICE), refuse);
  // This has to come before the arrival is moved, because the appointment was set with the old
  // time and is cancelled by the same data.
  ambush.cancel(player, { ends: cart.ends });
  cart.ends = seconds();
  player.send("31.119", { opttype: codes.EOT_QUICKDONE });
  tell(player);
}

function claim(player: Player, _request: Request, refuse: Refuse): void {
  const { world } = player;
  const cart = cartOf(player) ?? refuse(codes.EC_NOESCORTING);
  if (isOnRoad(cart)) refuse(codes.EC_ESCORTNODONE);
  // The reward is worked out while the cart is still there; takeIn comes after it.
  player.reward(rewardOf(world, cart));
  takeIn(world, cart);
  player.send("31.119", { opttype: codes.EOT_GETPRIZE });
  tell(player);
}

// ---- robberies

/** Tells somebody that his cart was attacked. */
function warn(owner: Player): void {
  owner.send("31.125", { playeronlyid: owner.id });
  tell(owner);
}

/** Players of other servers attack too, also while the owner is away. */
const ambush = appointment("escortAmbush", (player: Player, { ends }: { ends: number }) => {
  const { world } = player;
  const cart = cartOf(player);
  // The times differ when the cart was hurried or belongs to a later journey, and without a cart
  // the left side is undefined. In all these cases the ambush lapses.
  if (cart?.ends !== ends || !canBeRobbed(world, cart)) return;
  // The result isn't needed here: attack counts a robbery and writes the owner's report itself,
  // and the owner is warned even when the cart was defended.
  attack(world, anyRobber(world), cart);
  warn(player);
});

/**
 * Only won attacks raise the count, so a cart that is defended well can be attacked further.
 */
const canBeRobbed = ({ tables }: World, { robbed }: Cart): boolean =>
  robbed < tables.constant(constants.CART_ROBBERIES);

function rob(player: Player, { targetonlyid }: Request, refuse: Refuse): void {
  const { world, id } = player;
  const cart = findCart(world, targetonlyid) ?? refuse(codes.EC_NOTARGET);
  // This may be undefined, so the checks below that need the owner test for him first.
  const owner = world.player(cart.owner);
  const guild = guildOf(player);
  if (owner === player) refuse(codes.EC_NOTARGET);
  if (!isOnRoad(cart)) refuse(codes.EC_ESCORTEND);
  if (guild && owner && guildOf(owner) === guild) refuse(codes.EC_SAMECLAN);
  if (!canBeRobbed(world, cart)) refuse(codes.EC_MAXROBCOUNT);
  if (done.of(player).robberies >= constantOf(player, constants.ROBBERIES)) refuse(codes.EC_NOROBCOUNT);
  if (!hasTeam(player)) refuse(codes.EC_FIGHTERROR);
  // Attack returns nothing when the same heroes have already lost against this cart. It does so
  // before any fight, so the refusal leaves all counts as they were.
  const { fightresult, isNews } = attack(world, id, cart) ?? refuse(codes.EC_SAMETEAM);
  // Only a victory uses up one of the day's robberies; a defeat costs none.
  if (fightresult.win) {
    done.of(player).robberies++;
    player.gain(lootOf(world, cart));
  }
  player.did("fought", 1, { type: BATTLE });
  // the client counts a victory itself, until it is told what holds now
  player.send("31.119", { opttype: codes.EOT_ROB, targetonlyid, fightresult });
  tell(player, true);
  if (owner && isNews) warn(owner);
}

/** Shows who defends a cart. One that has arrived has no quality any more. */
function look(player: Player, { targetonlyid }: Request): void {
  const { world, id } = player;
  const cart = findCart(world, targetonlyid);
  // An unknown cart and one that has arrived get the same short answer with the requested id, not
  // a refusal.
  const isThere = cart !== undefined && isOnRoad(cart);
  const detailInfo = isThere ? showDefenders(world, cart) : { playeronlyid: targetonlyid };
  player.send("31.121", { askeronlyid: id, detailInfo });
}

// ---- requests

const steps: { readonly [opttype: number]: (player: Player, request: Request, refuse: Refuse) => void } = {
  [codes.EOT_REFRESH]: refresh,
  [codes.EOT_ESCORT]: setOut,
  [codes.EOT_ROB]: rob,
  [codes.EOT_QUICKDONE]: hurry,
  [codes.EOT_DETAIL]: look,
  [codes.EOT_SIMPLEINFOS]: tellRoad,
  // The reports come newest first, at most ten of them.
  [codes.EOT_RECS]: player => player.send("31.126", { playeronlyid: player.id, recinfos: reportsOf(player) }),
  [codes.EOT_GETPRIZE]: claim,
};

/** Players send carts with supplies over a road that all servers share, and rob those of others. */
export const escort = feature({
  enter: greet,
  midnight: greet,
  hears(player, { name }) {
    // A level that doesn't open the feature sends nothing, since greet checks access itself.
    if (name === "levelUp") player.atEnd(greet);
  },
  "31.119"(player, request) {
    const { opttype, targetonlyid } = request;
    // The refusal repeats opttype and target, because all operations share this id and the client
    // couldn't tell otherwise which one failed.
    const refuse: Refuse = errcode => refuseBy("31.119", { opttype, targetonlyid, errcode });
    // Access is checked once for all steps, so none of them checks its own player again.
    if (!isAllowed(player)) refuse(codes.EC_FUNC);
    const step = steps[opttype] ?? refuse(codes.EC_ETC);
    step(player, request, refuse);
  },
});
