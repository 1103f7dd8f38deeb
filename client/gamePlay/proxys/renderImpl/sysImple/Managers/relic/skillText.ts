import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RelicRow } from "#client/gamePlay/rules/relics";
import { refineRow } from "./relicRows";

/** A relic with how far it has come. */
export interface GrownRelic {
  tpl: RelicRow;
  data: netData.pbSingleGodWeapon;
}

/** The number of a skill stands between two signs. */
const numberSign = /@(\d+)@/;

/** What stands out in the text of a skill, on dark ground and on parchment. */
const bright = { onDark: "#fdf5c4", onParchment: "#493333" };

/** The same text where the ground is light. */
export const onParchment = (html: string): string => html.replace(bright.onDark, bright.onParchment);

/** The same where the ground is dark: all of it is light. */
export const onBronze = (html: string): string => html.replaceAll("#87655e", "#f3e8cf");

/** The row of what a relic casts, by itself or when it is fused into another. */
export const castRow = ({ tpl, data }: GrownRelic, sub = false) =>
  QueryTools.getLevelTpl(sub ? tpl.subskill : tpl.skill, data.skilllev, "mydb_skillinfo_tbl");

/** The number of a relic's skill without refining. */
export const skillNumber = (relic: GrownRelic): number =>
  Number(numberSign.exec(castRow(relic)?.effSum ?? "")?.[1] ?? 0);

/**
 * What a relic's skill does, as rich text.
 * @param detail shows what refining adds: "150(120+30)"
 * @param summary takes the short text
 * @param sub takes the skill that it has when it is fused into another
 */
export function skillText(relic: GrownRelic, detail = true, summary = 0, sub = false): string {
  const row = castRow(relic, sub);
  if (!row) return "";
  const bonus = refineRow(relic.data.index, relic.data.jllev)?.dmg ?? 0;
  const text = StrTools.formatHTML(summary ? row.effSum : row.effDesc);
  return text.replace(numberSign, (_, number) => (detail ? `${Number(number) + bonus}(${number}+${bonus})` : number));
}
