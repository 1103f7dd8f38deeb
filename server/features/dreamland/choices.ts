import { choiceKinds, dreamChoice, encounters } from "#client/gamePlay/rules/dreamland";
import { type Player, pick } from "#server/feature";
import type { Round } from "./round";

const allChoices = ({ world }: Player) => world.tables.get("mydb_shenjiedati_tbl").as(dreamChoice);

/** The rows of a kind, or of one question or meeting. */
export const choicesOf = (player: Player, kind: number, group?: number) =>
  allChoices(player).filter(({ type, group: own }) => type === kind && (group === undefined || own === group));

/** The kinds of choices that come in groups. */
const grouped: { readonly [encounter: number]: number | undefined } = {
  [encounters.QUESTION]: choiceKinds.QUESTION,
  [encounters.MYTH_EVENT]: choiceKinds.MYTH_EVENT,
};

/** The question or meeting that waits there: none comes twice while there are others. */
export function drawGroup(player: Player, round: Round, encounter: number): number | undefined {
  const kind = grouped[encounter];
  if (!kind) return undefined;
  const all = [...new Set(choicesOf(player, kind).map(({ group }) => group))];
  const isNew = (group: number): boolean => !round.met.includes(group);
  if (!all.some(isNew)) round.met = round.met.filter(group => !all.includes(group));
  const drawn = pick(all.filter(isNew));
  round.met.push(drawn);
  return drawn;
}
