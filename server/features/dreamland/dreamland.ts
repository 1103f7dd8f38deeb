/*
 * Answers what the client asks for on a day's way through floors of foes. The handlers share one
 * `Round` per player, taken from `roundOf`, which also sets up the first floor when there is none
 * yet. Beaten guards give access to what lies around them, all of them together to the boss, and
 * `9.33` then leads on. A fight is begun here but changes the round later, when its battle is
 * settled.
 */
import { readPairs } from "#client/game/resource/format/lists";
import { constants } from "#client/gamePlay/rules/constants";
import { isTargetClaimed, killTarget } from "#client/gamePlay/rules/dreamland";
import { functions } from "#client/gamePlay/rules/functions";
import { emFdlCodeRet as codes, stSyncRsGoods } from "#messages/codes";
import { answeredAs, feature, type Player, type Result, refuse, WealthType } from "#server/feature";
import { offerCommand } from "../developers";
import { isOpen } from "../functions";
import { expel, fight, findMember } from "./fights";
import { take } from "./finds";
import { meetMerchant } from "./merchant";
import { party } from "./party";
import { areGuardsBeaten, BOSS, beginAnew, enterFloor, hasNextFloor, roundOf, type Supply } from "./round";
import { RESULT, tellAll, tellRound } from "./telling";

/** Something that players do in the dreamland, once it is open. The new state follows each result. */
const act = <Given extends (player: Player, request: never) => Result | void>(handler: Given): Given =>
  answeredAs(RESULT, ((player, request) => {
    if (!isOpen(player, functions.FOOD_RIFT)) refuse(codes.EC_FUNC);
    const result = handler(player, request);
    // Without a result there is nothing new to tell: a fight has just begun, or an automatic
    // request met something already taken.
    if (result !== undefined) player.atEnd(tellRound);
    return result;
  }) as Given);

/** Takes a potion, as long as there are some and the day has room for one more. */
function usePotion({ world }: Player, supply: Supply, potions: number, uses: number): void {
  // Two limits hold at once. With 5 uses a day, 2 potions and 1 more found, the fourth use is
  // refused for want of potions; with 4 more found, the sixth is refused here.
  if (supply.used >= world.tables.constant(uses)) refuse(codes.EC_ITEM_MAX);
  if (supply.used >= world.tables.constant(potions) + supply.more) refuse(codes.EC_ITEM_LIMIT);
  supply.used++;
}

/** Floor by floor with the same heroes, one of them against one foe each time. All of it begins anew at midnight. */
export const dreamland = feature({
  enter: tellAll,
  midnight: tellAll,
  heroes: { changed: party.follow, left: party.follow },

  "9.26": act((player, { cardOnlyId, monsterId }) => fight(player, cardOnlyId, monsterId)),

  "9.27": act((player, { cardOnlyId }) => {
    const { hero, life } = findMember(player, cardOnlyId);
    if (life === 1) refuse(codes.EC_CARD_FULL_HP);
    const { healing, lives } = roundOf(player);
    usePotion(player, healing, constants.DREAM_HEAL_POTIONS, constants.DREAM_HEAL_USES);
    // A hero without an entry counts as whole, since `lifeOf` falls back to 1. The fallen don't
    // get this far, as `findMember` refuses them.
    delete lives[hero.cardonlyid];
    party.tell(player);
    return codes.EC_SUCC;
  }),

  "9.28": act((player, { monsterId }) => {
    usePotion(player, roundOf(player).expelling, constants.DREAM_EXPEL_POTIONS, constants.DREAM_EXPEL_USES);
    expel(player, monsterId);
    return codes.EC_SUCC;
  }),

  "9.29": act(player => {
    const { tables } = player.world;
    const { expelling } = roundOf(player);
    const potions = tables.constant(constants.DREAM_EXPEL_POTIONS) + expelling.more;
    // nobody can use more
    if (potions >= tables.constant(constants.DREAM_EXPEL_USES)) refuse(codes.EC_ITEM_MAX);
    if (!player.wallet.spend(WealthType.YB, tables.constant(constants.DREAM_EXPEL_PRICE))) refuse(codes.EC_BUY_YB);
    expelling.more++;
    return codes.EC_SUCC;
  }),

  "9.30": act(player => {
    const { calls } = roundOf(player);
    if (calls.used >= player.world.tables.constant(constants.DREAM_MERCHANT_CALLS) + calls.more)
      refuse(codes.EC_ITEM_LIMIT);
    calls.used++;
    meetMerchant(player, stSyncRsGoods.EST_3);
    return codes.EC_SUCC;
  }),

  "9.31": act(take),

  "9.33": act(player => {
    const round = roundOf(player);
    if (!hasNextFloor(player, round)) refuse(codes.EC_INDEX_MAX);
    if (!areGuardsBeaten(round) || round.foes[BOSS]) refuse(codes.EC_N_DONE);
    // This must go out before `enterFloor`, which empties `found`.
    player.send("9.32", { infos: player.asItems(round.found) });
    // `enterFloor` finds its floor by `cleared`, so the count has to rise first. With 10 floors,
    // the step from 9 to 10 enters nothing, and the next request is refused.
    round.cleared++;
    // behind the last floor the player stays there
    if (hasNextFloor(player, round)) enterFloor(player, round);
    return codes.EC_SUCC;
  }),

  "9.35": (player, { nIndex }) => {
    const round = roundOf(player);
    const targets = player.world.tables.get("mydb_shenjiemubiao_tbl").as(killTarget);
    // The request names a target by its `id`, but its bit goes by its place in the table. An
    // unknown id gives -1, where there is no row.
    const place = targets.findIndex(({ id }) => id === nIndex);
    const { reqNum, rwdInfo } = targets[place] ?? refuse(codes.EC_TAR_INDEX);
    if (round.beaten < reqNum) refuse(codes.EC_TAR_VAL);
    if (isTargetClaimed(round.claimed, place)) refuse(codes.EC_TAR_GOT);
    // Place 0 sets 2 and place 1 sets 4, so the lowest bit isn't used here.
    round.claimed |= 2 << place;
    player.rewardInPassing(readPairs(rwdInfo));
    player.atEnd(tellRound);
    return codes.EC_SUCC;
  },
});

offerCommand(18, "秘境", "重新开始秘境里的一天");
offerCommand(181, "幻境", "重新进入幻境：楼层、队伍和药剂都回到今天开始时的样子", player => {
  // The round has no foes after this, so the next `roundOf` sets up the first floor.
  beginAnew(player);
  party.dismiss(player);
  tellAll(player);
});
