import { sumAttributes } from "#client/gamePlay/rules/combatPower";
import { type Attr, AttrType } from "../../attr/AttrType";
import { CardTool } from "../../card/cardBase/CardTool";
import { recordOf, type ShownCard, showcase } from "./ShownCard";

/** All that counts for a hero of his camp, with the percentages left in the list. */
export function attributesOf(hero: ShownCard): Attr[] {
  const record = recordOf(hero);
  const attrs = record ? CardTool.getInsAttr(record) : sumAttributes(AttrType.splitAsPair(showcase(hero, "attrs")));
  return AttrType.filterAttr(AttrType.getCurrAttr2(attrs), { Camp: hero.tpl!.camp });
}

/** His combat power, the same as his player sees. */
export function powerOf(hero: ShownCard): number {
  const record = recordOf(hero);
  if (record) return AttrType.getCPByAttrs(attributesOf(hero)) + CardTool.getBonusCP(record);
  return hero.tpl && "cp" in hero.tpl ? hero.tpl.cp : 0;
}
