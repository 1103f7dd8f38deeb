/*
 * Turns a wish into pictures: a camp gets its flag, a family the face of a hero with that sign and
 * the flag of his camp.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Image } from "#client/game/acg/render/sysTools/comp/Image";
import type { Pair } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { showBasePicture } from "../../grid/basePicture";
import { CardCamp } from "../type/CardCamp";
import { wanted } from "./deputies";

/** Shows whom a place for a deputy takes: a camp, or somebody's face. */
export function showWish({ icon, camp }: { icon: IconApe; camp: Image }, { type, value }: Pair): void {
  // Set before the branches, so a camp or an unknown type also hides the face of an earlier wish.
  icon.visible = type === wanted.FAMILY;
  if (type === wanted.CAMP) return showBasePicture(camp, CardCamp.getGridFlagRes(value));
  const hero = QueryTools.getTplList("mydb_cardobj_tbl")?.find(({ sign }) => sign === value);
  if (type !== wanted.FAMILY || !hero) return;
  icon.resID = hero.icon;
  showBasePicture(camp, CardCamp.getGridFlagRes(hero.camp));
}
