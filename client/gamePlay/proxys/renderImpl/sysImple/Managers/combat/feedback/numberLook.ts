/*
 * Turns the kind and the signed amount of a change into a picture font and a text. A table keyed
 * by `DmgType` picks one small function, and `numberLook` calls it with the amount and the
 * `fromRising` flag. An amount of 0 can give `undefined`, and a kind without an entry does too, so
 * whoever draws the number has to expect nothing.
 */
import { DmgType } from "../DmgType";

/** A number over a fighter: its picture font and its text. */
export interface NumberLook {
  font: string;
  text: string | number;
}

type Look = (change: number, fromRising: boolean) => NumberLook | undefined;

/**
 * Ignores the amount, so the word shows even when the change is 0.
 */
const word =
  (font: string, text: string): Look =>
  () => ({ font, text });

const plain: Look = (change, fromRising) => {
  if (!change) return undefined;
  if (change > 0) return { font: fromRising ? "num_zhiliao2" : "num_zhiliao", text: `+${change}` };
  return { font: fromRising ? "num_shanghai1" : "num_shanghai", text: change };
};
/** What statuses and thorns do. */
const lasting: Look = change => {
  if (!change) return undefined;
  return change > 0 ? { font: "num_zhiliao", text: `+${change}` } : { font: "num_zhongdu", text: change };
};
/**
 * Joins the amount on without a plus and without a test for 0: -30 after "元素" reads "元素-30".
 */
const told =
  (font: string, text: string): Look =>
  change => ({ font, text: text + change });

const looks: { readonly [kind: number]: Look } = {
  [DmgType.NORMAL]: plain,
  [DmgType.LEECH]: plain,
  [DmgType.BLOCK]: word("num_gedang", "格挡"),
  [DmgType.DICE_GOOD]: word("num_shane", "幸运"),
  [DmgType.DICE_BAD]: word("num_shane", "厄运"),
  [DmgType.DODGE]: word("num_shanbi", "闪避"),
  [DmgType.CRIT]: (change, fromRising) =>
    change ? { font: fromRising ? "num_baoji1" : "num_baoji", text: `暴${change}` } : undefined,
  // Unlike the entry above, a negative amount shows nothing here.
  [DmgType.CRIT_HEAL]: (change, fromRising) =>
    change > 0 ? { font: fromRising ? "num_zhiliao3" : "num_zhiliao1", text: `暴+${change}` } : undefined,
  [DmgType.BUFF]: lasting,
  [DmgType.REFLECT]: lasting,
  [DmgType.RELIVE]: told("num_zhiliao", "神佑 "),
  [DmgType.KEEP_ALIVE]: told("num_zhiliao", "保命 "),
  [DmgType.ELE]: told("num_yuansu", "元素"),
};

/** How a change of life shows, by its kind in `DmgType`; nothing when there is nothing to tell. */
export const numberLook = (kind: number, change: number, fromRising = false): NumberLook | undefined =>
  looks[kind]?.(change, fromRising);
