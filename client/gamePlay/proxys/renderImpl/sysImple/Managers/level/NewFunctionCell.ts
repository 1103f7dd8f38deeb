import { world } from "#client/game/acg/logic/world";
import type { EditorImg } from "#client/game/acg/render/sysTools/comp/EditorImg";
import type { Label } from "#engine/text/Label";
import type { FuncRow } from "../funcOpen/obstacles";
import { ListCell } from "../Others/ListCell";

/** A function that the player's new level announces. */
export interface NewFunction {
  row: FuncRow;
  level: number;
}

interface Parts {
  imgFun: EditorImg;
  labFun: Label;
  labDesc: Label;
  labCon: Label;
}

const OPEN = "#50bc83";
const CLOSED = "#fa5050";

/** What still keeps it closed, in the order in which the player is told. Other conditions he meets at its entrance. */
const reasons: readonly ((announced: NewFunction) => string | false)[] = [
  ({ row }) => row.openSoon !== 0 && "敬请期待",
  ({ row, level }) => level < row.dwOpenLevel && `${row.dwOpenLevel}级开启`,
  ({ row }) => row.daysOpen !== 0 && world.data.openSrvDay < row.daysOpen + 1 && `第${row.daysOpen + 1}天开启`,
  ({ row }) => row.worldLev !== 0 && world.data.worldLev < row.worldLev && `世界${row.worldLev}级开启`,
];

export class NewFunctionCell extends ListCell<NewFunction, Parts> {
  protected override render(announced: NewFunction): void {
    const { imgFun, labFun, labDesc, labCon } = this.parts;
    const { enableImg, funcName, funcDesc } = announced.row;
    imgFun.resID = `${enableImg}.png`;
    labFun.text = funcName;
    labDesc.text = funcDesc;
    const reason = reasons.map(reasonOf => reasonOf(announced)).find(Boolean);
    labCon.text = reason || "(已开启)";
    labCon.color = reason ? CLOSED : OPEN;
  }
}
