import { type Pair, readPairs } from "#client/game/resource/format/lists";
import { choiceKinds, dreamItems, encounters } from "#client/gamePlay/rules/dreamland";
import { emFdlCodeRet as codes, stSyncRsGoods } from "#messages/codes";
import { type Player, pick, type Result, refuse, roll } from "#server/feature";
import { choicesOf } from "./choices";
import { meetMerchant } from "./merchant";
import { type Encounter, foesOf, type Round, roundOf } from "./round";
import { RESULT } from "./telling";

type Request = netData.stFdlGetEvents;

interface Find {
  player: Player;
  round: Round;
  encounter: Encounter;
  request: Request;
}

/** Tells of something that was found: it is written on the screen. */
const collected = (thing: number, count: number): Result => ({ code: codes.EC_COLLECT, parm1: thing, parm4: count });

/** Gives things and tells of each. */
function bring({ player, round }: Find, things: readonly Pair[]): void {
  player.gain(things);
  round.found.push(...things);
  for (const { itemid, itemcount } of player.asItems(things)) player.sendResult(RESULT, collected(itemid!, itemcount!));
}

function pay(player: Player, cost: string): void {
  player.pay(readPairs(cost), codes.EC_PAY);
}

/** The row that was chosen among those of a question, a meeting or the stakes. */
const chosen = ({ player, encounter, request }: Find, kind: number, reason: number) =>
  choicesOf(player, kind, encounter.about).find(({ index }) => index === request.parm1) ?? refuse(reason);

/** What happens at a place, by what waits there; gives the result. */
const takes: { readonly [kind: number]: (find: Find) => Result } = {
  [encounters.PICK](find) {
    const { player, encounter, request } = find;
    const { about = 0, count = 1 } = encounter;
    // it flies off the map
    player.sendResult("9.35", {
      code: codes.EC_COLLECT,
      parm1: about,
      parm2: request.monsterId,
      parm3: request.nIndex,
    });
    bring(find, [{ type: about, value: count }]);
    return codes.EC_SUCC;
  },

  [encounters.SHOP]({ player }) {
    meetMerchant(player, stSyncRsGoods.EST_2);
    return codes.EC_SUCC;
  },

  [encounters.HEAL_POT]({ round }) {
    round.healing.more++;
    return collected(dreamItems.HEAL, 1);
  },

  [encounters.EXPEL_POT]({ round }) {
    round.expelling.more++;
    return collected(dreamItems.EXPEL, 1);
  },

  [encounters.KEY]({ round }) {
    round.keys++;
    return collected(dreamItems.KEY, 1);
  },

  /** A wrong answer is over, too. */
  [encounters.QUESTION](find) {
    const { right, rwdInfo } = chosen(find, choiceKinds.QUESTION, codes.EC_INDEX);
    if (!right) return codes.EC_SUCC;
    bring(find, readPairs(rwdInfo));
    return codes.EC_ANSWER_SUCC;
  },

  [encounters.MYTH_EVENT](find) {
    const { player, round } = find;
    const { cost, rwdInfo, getBuff } = chosen(find, choiceKinds.MYTH_EVENT, codes.EC_INDEX);
    pay(player, cost);
    bring(find, readPairs(rwdInfo));
    if (getBuff) bless(player, round, getBuff);
    return codes.EC_SUCC;
  },

  [encounters.BOX]({ player, round }) {
    if (!round.keys) refuse(codes.EC_NO_KEY);
    round.keys--;
    const things = readPairs(pick(choicesOf(player, choiceKinds.BOX)).rwdInfo);
    round.found.push(...things);
    player.reward(things);
    return codes.EC_OPENBOX_SUCC;
  },

  [encounters.GAME](find) {
    const { player, request } = find;
    const { cost, rate } = chosen(find, choiceKinds.GAME, codes.EC_PAY_TYPE);
    const hand = request.parm2;
    if (hand < 0 || hand >= HANDS) refuse(codes.EC_FINGER);
    pay(player, cost);
    const theirs = roll(HANDS);
    // each hand beats the next one
    const end = theirs === hand ? DRAW : theirs === (hand + 1) % HANDS ? WON : LOST;
    const share = Number(rate.split("|")[end]);
    player.gain(readPairs(cost).map(({ type, value }) => ({ type, value: Math.round(value * share) })));
    return { code: codes.EC_FG_SUCC, parm1: end, parm2: theirs };
  },
};

/** Stone, scissors and paper, and how it ends for the player. */
const HANDS = 3;
const [WON, LOST, DRAW] = [0, 1, 2];

/** A status for all who go along; the same once more makes it stronger, as far as it goes. */
function bless(player: Player, { blessings }: Round, status: number): void {
  const levels = player.world.tables.get("mydb_status_tbl").findAll(status).length;
  blessings[status] = Math.min((blessings[status] ?? 0) + 1, levels);
}

/** Takes what waits at a place; nothing comes of it when the client only asks by itself for what is gone. */
export function take(player: Player, request: Request): Result | undefined {
  const { monsterId, nIndex, isauto } = request;
  const round = roundOf(player);
  const area = foesOf(player, round).indexOf(monsterId);
  const encounter = round.areas[area]?.[nIndex] ?? refuse(codes.EC_E_NGEN);
  if (round.foes[area]) refuse(codes.EC_E_NDONE);
  if (encounter.kind === encounters.NONE) refuse(codes.EC_E_NGEN);
  if (encounter.isTaken) return isauto ? undefined : refuse(codes.EC_E_GOT);
  encounter.isTaken = true;
  return takes[encounter.kind]({ player, round, encounter, request });
}
