/*
 * Turns two fates from the bag into the one that a recipe names. The request passes all its checks
 * before anything is taken; then the price is paid, the parts leave the bag, and the new fate
 * enters with their experience added up. Refusals and success both answer under 3.172.
 */
import { lastFateLevel, levelOfFused } from "#client/gamePlay/rules/fates";
import { functions } from "#client/gamePlay/rules/functions";
import { pbQueryMerageFateRet } from "#messages/codes";
import { feature, refuseBy } from "#server/feature";
import { isOpen } from "../functions";
import { levelsOf } from "./fateBook";
import { addFate, fateBag, removeFates, tellBag } from "./fates";

const { EC_SUCC, EC_NOSRCITEM, EC_ERRFATE, EC_NOFUNC, EC_NOPARM, EC_TEN, EC_NOITEM } = pbQueryMerageFateRet;

/** Two fates at their last level become one that has the attributes of both. */
export const fusion = feature({
  "3.171"(player, { index, fate1onlyid, fate2onlyid }) {
    const refuse = (thecode: number) => refuseBy("3.172", { thecode });
    if (!isOpen(player, functions.FATEFUSE)) refuse(EC_NOFUNC);
    const recipe = player.world.tables.get("mydb_ronghe_tbl").find(index) ?? refuse(EC_NOPARM);
    const parts = [fate1onlyid, fate2onlyid].map(
      id => fateBag(player).find(({ onlyId }) => onlyId === id) ?? refuse(EC_NOSRCITEM),
    );
    const wanted = ["材料运势1", "材料运势2"].map(heading => recipe.number(heading));
    // The same id sent twice would find one fate twice, so the parts must differ as well as match
    // the recipe in its order.
    if (parts[0] === parts[1] || parts.some(({ baseId }, place) => baseId !== wanted[place])) refuse(EC_ERRFATE);
    if (parts.some(({ level }) => level < lastFateLevel)) refuse(EC_TEN);
    const price = recipe.pairs("融合材料").slice(0, 1);
    if (!player.has(price)) refuse(EC_NOITEM);
    player.pay(price, EC_NOITEM);
    const experience = parts.reduce((sum, { expVal }) => sum + expVal, 0);
    const target = recipe.number("融合目标");
    // Two leave before one comes, so fusing needs no free place.
    removeFates(player, parts);
    // Level 1 is the least, even if the experience reaches no level.
    const level = Math.max(levelOfFused(levelsOf(player.world, target), experience), 1);
    const newfate = addFate(player, target, level, experience);
    tellBag(player);
    player.send("3.172", { thecode: EC_SUCC, newfate });
  },
});
