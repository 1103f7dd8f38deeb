// What a line-up gains by the camps of its heroes: a bonus for several of one camp, or one for heroes of all six.
import { camps } from "./camps";

const { ALL, FIRE, WATER, WIND, RAIDEN, MOON, SUN, CHAOS } = camps;

/** In which order chaos heroes fill the camps that a line-up lacks. */
const missingFirst: readonly number[] = [WATER, FIRE, WIND, RAIDEN, SUN, MOON];
/** Which of two tied camps they join. */
const tiedFirst: readonly number[] = [MOON, SUN, WATER, FIRE, WIND, RAIDEN];
const everyCamp = missingFirst.length;

/** The camps that so many chaos heroes count as beside heroes of other camps: those that suit the line-up best. */
export function joinCamps(others: readonly number[], chaos: number): number[] {
  const taken = new Set(others);
  if (taken.size === others.length && others.length + chaos === everyCamp)
    return missingFirst.filter(camp => !taken.has(camp));
  return Array<number>(chaos).fill(findLargest(others));
}

/** The camp with the most heroes. Of the last two that tie for it, the one that comes first among tied camps. */
function findLargest(others: readonly number[]): number {
  let leaders: readonly number[] = tiedFirst;
  let best = 0;
  for (let camp = 0; camp < everyCamp; camp++) {
    const count = others.filter(other => other === camp).length;
    if (!count || count < best) continue;
    leaders = count === best ? [leaders.at(-1)!, camp] : [camp];
    best = count;
  }
  return tiedFirst.find(camp => leaders.includes(camp))!;
}

/** The camps of a line-up, with one for each chaos hero. */
export function campsInLineUp(heroes: readonly number[]): number[] {
  const others = heroes.filter(camp => camp !== CHAOS);
  return [...others, ...joinCamps(others, heroes.length - others.length)];
}

/** A bonus for so many heroes of a camp; that of any camp takes heroes of all six. */
export interface CampBonus {
  camp: number;
  reqNum: number;
}

/** The bonuses that these camps bring: the one for all six, or for each camp that for the most heroes. */
export function activeBonuses<Bonus extends CampBonus>(bonuses: readonly Bonus[], lineUp: readonly number[]): Bonus[] {
  const present = [...new Set(lineUp)];
  if (present.length === everyCamp) return bonuses.filter(({ camp }) => camp === ALL).slice(0, 1);
  return present.flatMap(camp => {
    const count = lineUp.filter(other => other === camp).length;
    const reached = bonuses.filter(bonus => bonus.camp === camp && bonus.reqNum <= count);
    return reached.sort((a, b) => b.reqNum - a.reqNum).slice(0, 1);
  });
}
