/*
 * Draws one row of the list of shares in a packet. The share arrives as a tuple of strings, so
 * portrait and time become numbers here, while the amount is shown as it came. Name, job and top
 * mark are laid out from left to right, each placed from the end of the one before.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { formatDate } from "#client/game/resource/format/times";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { WealthType } from "#client/gamePlay/proxys/logicImpl/types/WealthType";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { endOf } from "../../attr/AttrEntry";
import { FeatureTool } from "../../feature/FeatureTool";
import { ListCell } from "../../Others/ListCell";
import { MyClanData } from "../MyClanData";
import type { Grab } from "./packet";

interface Share {
  tier: number;
  grab: Grab;
  /** Nobody has got more. */
  isTop: boolean;
}

interface Parts {
  sex: IconApe;
  res: Picture;
  top: Container;
  me: Container;
  name: Label;
  /** His rank in the guild. */
  job: Label;
  num: Label;
  time: Label;
}

/** Somebody's share of a packet. */
export class RedBagGrabCell extends ListCell<Share, Parts> {
  protected override render({ tier, grab: [second, amount, portrait, player], isTop }: Share): void {
    const { sex, res, top, me, name, job, num, time } = this.parts;
    sex.resID = FeatureTool.getIcon(Number(portrait));
    // Without a row for the tier, or without a type in it, the icon is looked up for type 0.
    res.skin = WealthType.getIconByBaseInfo(QueryTools.findTpl(tier, "mydb_guildhongbao_tbl")?.resType ?? 0);
    name.text = player;
    job.text = ` (${MyClanData.getJobByName(player)})`;
    // The name's text has to be set before this, because the offset is taken from where the name
    // ends; the top mark follows the job in the same way.
    job.x = endOf(name) + 10;
    top.visible = isTop;
    top.x = endOf(job) + 30;
    me.visible = MyLogicData.isMe(player);
    num.text = amount;
    time.text = formatDate(Number(second), "[hh]:[mm]:[ss]");
  }
}
