/*
 * Lets heroes of one group of camps be converted while an activity runs. `Conversion` does the
 * work; the feature only passes it the entry, midnight, hero and request hooks.
 */
import { campGroups, camps } from "#client/gamePlay/rules/camps";
import { feature } from "#server/feature";
import { Conversion } from "../../heroes/Conversion";
import { activityKind } from "../kinds";
import { Part } from "../Part";

const event = activityKind({
  tabs: [
    [2, 62],
    [4, 62],
  ],
  reaches: () => false,
});

const twilight = new Conversion({
  name: "yinYang",
  result: "28.82",
  offer: "28.83",
  prices: "mydb_yinyangzhuanhuan_tbl",
  // The group is the same whatever hero is asked about.
  campsFor: () => campGroups[camps.YINYANG],
  isOpen: player => Part.in(player, event)?.isOpen === true,
});

/** For some days heroes of the sun and the moon turn into each other. */
export const yinYang = feature({
  enter: twilight.tell,
  midnight: twilight.tell,
  heroes: twilight.part,
  "28.81": twilight.answer,
});
