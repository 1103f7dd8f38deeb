import { addUp, readInts, readPairs } from "#client/game/resource/format/lists";
import { doneOf, FIRST_REALM, starTasksOf } from "#client/gamePlay/rules/heroGrowth";
import type { StarTask } from "#client/gamePlay/rules/heroTables";
import { emHeroConvertRet } from "#messages/codes";
import { answeredAs, feature, type Hero, HeroBook, type Player, type Result, refuse } from "#server/feature";
import { accept, type Mistake } from "./costs";
import { levelOf } from "./crystal/resonance";
import { refuseFull, useUp } from "./returns";
import { tellExtras } from "./roster";

declare global {
  interface Deeds {
    /** Heroes were raised to a star. */
    starUp: { star: number };
  }
}

const {
  HC_NOHERO,
  HC_CANT,
  HC_CONDITION,
  HC_FORMATION,
  HC_NOITEM,
  HC_TOOMANY,
  HC_WRONG,
  HC_REPEAT,
  HC_SELF,
  HC_SUCC,
  HC_NOTASK,
  HC_TASKDONE,
  HC_TASKSUCC,
  HC_BAGFULL,
  HC_FATEFULL,
  HC_AMULETFULL,
  HC_XZ,
  HC_CRYSTAL,
  HC_LOCKED,
  HC_REALM,
  HC_SISCOST,
  HC_HASSIS,
  HC_SIS,
  HC_FSTCOST,
  HC_FST,
} = emHeroConvertRet;

/** What can be wrong with the heroes and cards that are given. */
const mistakes: Readonly<Record<Mistake, number>> = {
  lineUp: HC_FORMATION,
  locked: HC_LOCKED,
  conversion: HC_XZ,
  crystal: HC_CRYSTAL,
  deputy: HC_SISCOST,
  hasDeputies: HC_HASSIS,
  platform: HC_FSTCOST,
  unknown: HC_NOHERO,
  repeated: HC_REPEAT,
  self: HC_SELF,
  wrong: HC_WRONG,
  tooMany: HC_TOOMANY,
  tooFew: HC_CONDITION,
  noCard: HC_NOITEM,
};

const stop = (mistake: Mistake): never => refuse(mistakes[mistake]);
const stopFull = refuseFull({ bag: HC_BAGFULL, fates: HC_FATEFULL, stones: HC_AMULETFULL });

/** Obstacles that keep a hero from being raised. */
const hindrances = { conversion: HC_XZ, crystal: HC_CRYSTAL, deputy: HC_SIS, platform: HC_FST };

/** Heroes rise from star to star: at once for a price, or by star tasks. */
export const stars = feature({
  "3.56"(player, { HeroOnlyId, Parm1OnlyId: named, Parm2OnlyId: others, Parm2Item: cards }) {
    const hero = findToRaise(player, HeroOnlyId);
    const row = HeroBook.of(player.world.tables).starUp(hero.cardid);
    if (!row?.newID || starTasksOf(row).length) return refuse(HC_CANT);
    const price = { named: row.cost1, others: row.cost2 };
    const used = accept(player, { named, others, cards }, price, stop, hero);
    player.pay(readPairs(row.srcCost), HC_NOITEM);
    const result = raiseStar(player, hero);
    useUp(player, used, stopFull);
    return result;
  },

  "3.55": answeredAs("3.56", (player, request) => {
    const { taskID, onlyID, Parm1OnlyId: named, Parm2OnlyId: others, Parm2Item: cards, Parm3Item: seals } = request;
    const hero = findToRaise(player, onlyID);
    const book = HeroBook.of(player.world.tables);
    const tasks = starTasksOf(book.starUp(hero.cardid));
    const place = tasks.indexOf(taskID);
    const task = book.task(taskID);
    if (place < 0 || !task) return refuse(HC_NOTASK);
    const done = doneOf(tasks, hero.task);
    if (done.includes(taskID)) refuse(HC_TASKDONE);
    const { star } = player.heroes.formOf(hero);
    if (star >= FIRST_REALM && place > done.length) refuse(HC_REALM);

    const price = { named: task.cardCost1, others: task.cardCost2 };
    const used = accept(player, { named, others, cards }, price, stop, hero);
    player.pay([...readPairs(task.itemCost1), ...readPairs(task.itemCost2)], HC_NOITEM);
    takeSeals(player, hero, task, seals);
    hero.task += 2 ** place;
    const isRaised = done.length + 1 === tasks.length && star < FIRST_REALM;
    const result = isRaised ? raiseStar(player, hero) : HC_TASKSUCC;
    if (!isRaised) player.heroes.tell(hero);
    useUp(player, used, stopFull);
    return result;
  }),
});

/** Whether the resonance crystal is high enough for a hero's next star. */
export const isBorne = (player: Player, { cardid }: Hero): boolean =>
  levelOf(player) >= (HeroBook.of(player.world.tables).starUp(cardid)?.lev ?? 0);

function findToRaise(player: Player, id: number): Hero {
  // the shrine names nobody as long as the player has no such hero
  const hero = player.heroes.find(id) ?? refuse(id ? HC_NOHERO : HC_CONDITION);
  for (const obstacle of player.heroes.obstaclesOf(hero))
    if (obstacle in hindrances) refuse(hindrances[obstacle as keyof typeof hindrances]);
  if (!isBorne(player, hero)) refuse(HC_CONDITION);
  return hero;
}

/** Gives a hero his next star. Gives the result, which names the form that he had. */
export function raiseStar(player: Player, hero: Hero): Result {
  const before = hero.cardid;
  hero.cardid = HeroBook.of(player.world.tables).starUp(before)!.newID;
  hero.task = 0;
  player.heroes.tell(hero);
  player.did("starUp", 1, { star: player.heroes.formOf(hero).star });
  return { code: HC_SUCC, parm1: before };
}

/** Takes the items that the player has chosen, and remembers them: they come back when the hero is turned back. */
function takeSeals(player: Player, hero: Hero, task: StarTask, chosen: readonly number[]): void {
  const allowed = readInts(task.itemCost3, "|").filter(Boolean);
  if (chosen.some(item => !allowed.includes(item))) refuse(HC_WRONG);
  const count = allowed.length ? task.itemCost3Num : 0;
  if (chosen.length !== count) refuse(chosen.length > count ? HC_TOOMANY : HC_CONDITION);
  if (!count) return;
  const seals = addUp(chosen.map(type => ({ type, value: 1 })));
  player.pay(seals, HC_NOITEM);
  const items = seals.map(({ type: itemid, value: itemcount }) => ({ itemid, itemcount }));
  hero.seals = [...(hero.seals ?? []), { taskId: task.id, items }];
  tellExtras(player);
}
