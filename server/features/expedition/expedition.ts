/*
 * Translates the client's requests into moves on a player's run. Each handler that needs the run
 * fetches it, refuses what its state doesn't allow, leaves the change to a helper and then sends
 * what has changed. A move to a stage starts a fight or a visit; stages that need a further
 * decision stay in run.begun until a rare item is chosen or the shop is done with. The portal then
 * leads on to the next floor.
 */
import { constants } from "#client/gamePlay/rules/constants";
import { difficultyLevels, isFoe, stageKinds } from "#client/gamePlay/rules/expedition";
import { functions } from "#client/gamePlay/rules/functions";
import { emExpeditionRet } from "#messages/codes";
import { answeredAs, feature, refuse } from "#server/feature";
import { isOpen } from "../functions";
import { fightAt } from "./fights";
import { isInSight, showFoe } from "./foes";
import { bestPowerOf } from "./party";
import {
  begin,
  canMove,
  changeLives,
  enterFloor,
  finish,
  hasFallen,
  isAtPortal,
  isCleared,
  kindAt,
  levelOf,
  type Run,
  runOf,
} from "./run";
import { guestsAt, kitOf } from "./stops";
import { tellAll, tellGoods, tellHeroes, tellRareItems, tellRun } from "./telling";
import { openShop, visits } from "./visits";

const { EC_NOT_ALL_DONE, EC_CHOOSE_REPEAT, EC_CHOOSE_ERR_POS, EC_ITEM, EC_NO_HERO_RELIVE } = emExpeditionRet;
const { EC_ERR_LEVEL, EC_ERR_TAR, EC_MAX, EC_MAXLEVEL } = emExpeditionRet;

/** Everything about the expedition is answered under this id. */
const RESULT = "2.37";

/** Heroes travel from stage to stage and from floor to floor, with the life that they have left. */
export const expedition = feature({
  enter: tellRun,
  midnight: tellRun,
  "2.34": tellAll,

  "2.118": answeredAs(RESULT, (player, { nModel }) => {
    // Difficulties count from 1, and a number outside the table gives undefined, which is refused
    // below.
    const least = difficultyLevels[nModel - 1];
    if (least === undefined || player.level < least || !isOpen(player, functions.HERO_EXPEDITION)) refuse(EC_ERR_LEVEL);
    // A difficulty of 0 means that no expedition is going on, so a new one may begin.
    if (runOf(player).difficulty) refuse(EC_CHOOSE_REPEAT);
    begin(player, nModel, bestPowerOf(player));
    tellRun(player);
  }),

  "2.30": answeredAs(RESULT, (player, { subId, pos, parm }) => {
    const run = runOf(player);
    const kind = findKind(run, subId, pos);
    // The order of these checks decides which code the client sees: first whether the stage
    // exists, then whether its level is done, then whether a stage is already begun, and last
    // whether a path leads there.
    if (subId <= levelOf(run)) refuse(EC_CHOOSE_REPEAT);
    if (run.begun) refuse(run.begun.index === pos ? EC_NOT_ALL_DONE : EC_CHOOSE_REPEAT);
    if (!canMove(run, subId, pos)) refuse(EC_CHOOSE_ERR_POS);
    if (isFoe(kind)) return fightAt(player, run, pos);
    const visit = visits[kind] ?? refuse(EC_CHOOSE_ERR_POS);
    visit(player, run, pos, parm);
    tellRun(player);
    tellHeroes(player);
  }),

  "2.31": answeredAs(RESULT, player => {
    const run = runOf(player);
    // A run with everything cleared has no floor left, which is told apart from a portal that
    // isn't reached yet.
    if (!isAtPortal(run)) refuse(isCleared(run) ? EC_MAX : EC_MAXLEVEL);
    enterFloor(player, run, run.floor + 1);
    tellRun(player);
  }),

  "2.36": answeredAs(RESULT, (player, { subId, pos }) => {
    const run = runOf(player);
    if (!isInSight(run, subId, pos)) refuse(EC_ERR_TAR);
    player.send("2.36", { subId, pos, ...showFoe(player, run, subId, pos) });
  }),

  "2.39": answeredAs(RESULT, (player, { pos }) => {
    const run = runOf(player);
    const { begun } = run;
    // The argument is evaluated before the push, so without a begun stage or such an offer the
    // list stays unchanged. This is also why begun is certain to exist on the next line.
    run.rareItems.push(begun?.offer[pos] ?? refuse(EC_ERR_LEVEL));
    finish(player, run, begun!.index);
    tellRun(player);
    tellRareItems(player);
  }),

  "2.32": answeredAs(RESULT, (player, { subID, pos }) => {
    const run = runOf(player);
    if (findKind(run, subID, pos) !== stageKinds.SHOP) refuse(EC_ERR_LEVEL);
    // Goods can be looked at from elsewhere too; only in the shop where the player stands now are
    // purchases marked.
    const isThere = subID === levelOf(run) + 1 && run.begun?.index === pos;
    tellGoods(player, subID, pos, isThere ? run.begun!.bought : []);
  }),

  "2.35": answeredAs(RESULT, (player, { goodsID, giveup }) => {
    const shop = openShop(player, runOf(player));
    if (giveup) shop.leave();
    else {
      shop.buy(goodsID);
      // This has to follow the purchase, so that the list shows the new item as bought.
      tellGoods(player, shop.level, shop.index, shop.bought);
    }
    tellRun(player);
  }),

  "2.41": answeredAs(RESULT, (player, { subId, pos }) => {
    const run = runOf(player);
    if (findKind(run, subId, pos) !== stageKinds.TAVERN) refuse(EC_ERR_LEVEL);
    const infos = guestsAt(player, run, subId, pos).map(({ hero }) => ({
      info: hero,
      nId: kitOf(player, player.heroes.formOf(hero))?.number("主键"),
    }));
    player.send("2.41", { infos, subId, pos });
  }),

  "2.54": answeredAs(RESULT, player => {
    const run = runOf(player);
    if (!hasFallen(player, run)) refuse(EC_NO_HERO_RELIVE);
    // Payment comes after the check for fallen heroes and before the healing, so no herb is spent
    // in vain and nobody rises without one.
    player.pay([{ type: player.world.tables.constant(constants.EXPEDITION_REVIVAL), value: 1 }], EC_ITEM);
    // Only a life of 0 is replaced: 0 becomes 1, while 0.3 stays 0.3.
    changeLives(run, life => life || 1);
    tellHeroes(player);
  }),
});

/**
 * Refuses a stage that isn't on the map, so callers can rely on getting a kind.
 */
const findKind = (run: Run, level: number, index: number): number => kindAt(run, level, index) ?? refuse(EC_ERR_LEVEL);
