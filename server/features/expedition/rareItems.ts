import { readPairs } from "#client/game/resource/format/lists";
import { stageKinds } from "#client/gamePlay/rules/expedition";
import type { Side, Unit } from "#server/battle/teams";
import { drawSeveral, HeroBook, type Player, type Row } from "#server/feature";
import { diceOf, kindAt, levelOf, type Run } from "./run";

/** So many are on offer, of which the player takes one. */
const choices = 3;
/** How likely each quality is, from 1 on, where an ordinary foe left them and where a stronger one did. */
const ordinary = [6, 3, 1];
const precious = [1, 4, 4];

/** Whom an item helps: everybody, one of the four jobs, or from here on one of the camps. */
const EVERYBODY = 0;
const FIRST_JOB = 1;
const FIRST_CAMP = 5;

const rowsOf = ({ world }: Player): readonly Row[] => world.tables.get("mydb_ExpeditionSkill_tbl").rows;

/** What a foe leaves behind: nothing that the player has, or has better. */
export function drawOffer(player: Player, run: Run, index: number): number[] {
  const weights = kindAt(run, levelOf(run) + 1, index) === stageKinds.MOB ? ordinary : precious;
  const { rareItems } = run;
  const owned = rowsOf(player).filter(row => rareItems.includes(row.number("主键")));
  const isBetter = (row: Row): boolean =>
    owned.every(
      other => other.number("锦囊ID") !== row.number("锦囊ID") || other.number("锦囊等级") < row.number("锦囊等级"),
    );
  const dice = diceOf(run, levelOf(run) + 1, index);
  const offer: Row[] = [];
  while (offer.length < choices) {
    const groups = offer.map(row => row.number("锦囊ID"));
    const rest = rowsOf(player).filter(row => isBetter(row) && !groups.includes(row.number("锦囊ID")));
    const [next] = drawSeveral(rest, 1, row => weights[row.number("锦囊等级") - 1], dice.source);
    if (!next) break;
    offer.push(next);
  }
  return offer.map(row => row.number("主键"));
}

/** The player's side with all that his rare items give to it. */
export function strengthen(player: Player, { rareItems }: Run, side: Side): Side {
  const items = rowsOf(player)
    .filter(row => rareItems.includes(row.number("主键")))
    .map(row => ({ target: row.number("作用目标"), skills: readPairs(row.text("附带技能")) }));
  const book = HeroBook.of(player.world.tables);
  const helps = (target: number, { cardid, job }: Unit): boolean =>
    target === EVERYBODY || target === job + FIRST_JOB || target === (book.form(cardid)?.camp ?? 0) + FIRST_CAMP;
  const units = side.units.map(unit => {
    const gained = items.filter(({ target }) => helps(target, unit)).flatMap(({ skills }) => skills);
    return { ...unit, skills: [...unit.skills, ...gained.map(({ type: id, value: level }) => ({ id, level }))] };
  });
  return { ...side, units };
}
