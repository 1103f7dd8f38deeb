/*
 * Shows one side of a finished fight: the stamp for its outcome, the formation picture and the
 * heroes in display order. The ids of the heroes are turned into entries for the list by describe,
 * which marks empty places as blank.
 */
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { List } from "#engine/controls/List";
import type { Picture } from "#engine/Picture";
import { SysRef } from "#sys/SysRef";
import type { Partner } from "../../../arena/PartnerItem";
import { showStamp } from "../../../arena/showStamp";
import { CardFormatType } from "../../../card/format/CardFormatType";
import { CardCamp } from "../../../card/type/CardCamp";
import { ListCell } from "../../../Others/ListCell";

/** A team in a fight that is over. */
export interface FoughtTeam extends netData.stZhuwangzhengbaSideCampDetail {
  isRight: boolean;
  hasLost: boolean;
}

/** Standard heroes belong to nobody, but they have a level. */
const NOBODY = -1;

/** One of the two teams of a fight. */
export class ZhuwangDetaiPlayerCell extends ListCell<
  FoughtTeam,
  { imgState: Picture; imgZhenfa: Picture; card: List }
> {
  protected override render({ ids, zhenfaType, isRight, hasLost }: FoughtTeam): void {
    const { imgState, imgZhenfa, card } = this.parts;
    showStamp(imgState, !hasLost);
    imgZhenfa.skin = CardCamp.getWordRes(zhenfaType);
    // The order lists positions, which serve as indexes into ids; the right side has an order of
    // its own. A position without an id falls back to 0 and becomes blank.
    const order = isRight ? CardFormatType.FMTS2 : CardFormatType.FMTS;
    card.array = order.map(position => describe(ids[position]));
  }
}

function describe(id = 0): Partner {
  const tpl = id ? QueryTools.getCretTpl(id) : undefined;
  if (!tpl) return { isBlank: true };
  // A template with a level of its own is enough by itself. One without gets the level that the
  // contest gives for its stars.
  return "level" in tpl ? { tpl } : { tpl, onlyId: NOBODY, lev: SysRef.zhuwang.getLevByStar(tpl.star) };
}
