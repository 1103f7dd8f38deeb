import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Container } from "#engine/Container";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { tellNeededStar } from "../funcOpen/neededStar";
import { partsOf } from "../Others/ListCell";
import type { RiftRow } from "./RiftTpl";

/** What the cells of hubs say about a way that isn't open. */
export interface LockParts {
  /** Lies over the cell; its label `open` tells the reason. */
  imgMask: Container;
  /** Which hero the function waits for. */
  star: HtmlText;
}

const starOf = (functionId: number): number => QueryTools.findTpl(functionId, "mydb_FunctionOpen_tbl")?.maxStar ?? 0;

/** The red dot of the feature to which a way leads. */
export const dotOf = ({ funID }: RiftRow): number => 1000 * funID;

export function prepareStar(star: HtmlText, functionId?: number): void {
  Object.assign(star, { width: 300, align: "right", html: functionId ? tellNeededStar(starOf(functionId)) : "" });
}

/** Shows whether the function of a way is open; a way without one is free. */
export function showLock(cell: Container, { imgMask, star }: LockParts, functionId?: number): boolean {
  const { funcopenManager, cardBagManager } = SysRef;
  const { open } = partsOf<{ open: Label }>(imgMask);
  const isOpen = functionId === undefined || funcopenManager.sysAvailable(functionId);
  cell.gray = imgMask.visible = !isOpen;
  open.text = isOpen ? "" : funcopenManager.panelOpenDesc(functionId);
  star.visible = functionId !== undefined && cardBagManager.maxStar < starOf(functionId);
  return isOpen;
}
