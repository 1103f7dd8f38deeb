/*
 * Lets a hero who has finished all star tasks of his form fight for his next star. In stars.ts the
 * last task raises only heroes below FIRST_REALM; the others wait for this battle. The request
 * checks hero and line-up and starts it, and settle raises him after a win.
 */
import { readPairs } from "#client/game/resource/format/lists";
import { doneOf, starTasksOf } from "#client/gamePlay/rules/heroGrowth";
import { pbQueryDuJieFightRet } from "#messages/codes";
import { battleKind, waitingKinds } from "#server/battle/battles";
import { feature, type Hero, HeroBook, type Player, refuseBy } from "#server/feature";
import { lineUpsOf, TRIAL } from "./formations";
import { sideOf } from "./sides";
import { isBorne, raiseStar } from "./stars";

const BATTLE = 29;
/** The hero who takes the trial, and one who stands by him. */
const mostFighters = 2;

/** A won battle leads a hero into his next realm. */
const battle = battleKind<{ hero: number }>({
  type: BATTLE,
  settle(player, { win, insid, data }) {
    const hero = player.heroes.find(data.hero);
    // he may have been turned back in the meantime
    if (!win || !hero || !isReady(player, hero) || player.heroes.formOf(hero).riseIns !== insid) return;
    // The hero is raised first, so formOf below gives his new form and the reward is that of the
    // star he has reached. With the two lines swapped, he would get the old form's reward.
    raiseStar(player, hero);
    return { things: readPairs(player.heroes.formOf(hero).riseRwd) };
  },
});

export const trial = feature({
  "7.22"(player, { cardonlyid }) {
    const { EC_SUCC, EC_NOCONDITION, EC_NOPRE, EC_ERRFORMATION, EC_FIGHTERR, EC_NOFIGHTRUSHID, EC_NOCARD, EC_SIS } =
      pbQueryDuJieFightRet;
    const refuse = (thecode: number) => refuseBy("7.23", { thecode });
    const hero = player.heroes.find(cardonlyid) ?? refuse(EC_NOCARD);
    const { riseIns: insid } = player.heroes.formOf(hero);
    if (!insid) refuse(EC_NOCONDITION);
    if (!isReady(player, hero)) refuse(EC_NOPRE);
    if (!isBorne(player, hero)) refuse(EC_NOCONDITION);
    if (player.heroes.obstaclesOf(hero).includes("deputy")) refuse(EC_SIS);
    if (!player.world.tables.get("mydb_fightins_tbl").find(insid)) refuse(EC_NOFIGHTRUSHID);
    const { heroes } = lineUpsOf(player)[TRIAL];
    // An empty line-up fails too, since the hero himself must stand in it.
    if (heroes.length > mostFighters || !heroes.some(({ id }) => id === cardonlyid)) refuse(EC_ERRFORMATION);
    if (waitingKinds(player).includes(BATTLE)) refuse(EC_FIGHTERR);
    player.send("7.23", { thecode: EC_SUCC });
    battle.start(player, { insid, left: sideOf(player, BATTLE, TRIAL), data: { hero: cardonlyid } });
  },
});

/** Whether a hero has broken through all layers of his realm. */
function isReady(player: Player, { cardid, task }: Hero): boolean {
  // A form without star tasks has to be excluded by name, or zero done of zero would count as
  // ready. With three tasks, stars.ts adds 1, 2 and 4 to the hero's task as they are done, so all
  // are done at 7.
  const tasks = starTasksOf(HeroBook.of(player.world.tables).starUp(cardid));
  return tasks.length > 0 && doneOf(tasks, task).length === tasks.length;
}
