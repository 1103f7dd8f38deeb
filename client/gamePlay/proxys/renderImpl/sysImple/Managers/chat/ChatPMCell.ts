import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { FeatureTool } from "../feature/FeatureTool";
import { ListCell } from "../Others/ListCell";
import type { PMTarget } from "./Conversations";

interface Parts {
  imgPort: IconApe;
  imgBorder: IconApe;
  labName: Label;
  labLev: Label;
  /** There is something new. */
  tip: Container;
  selectBox: Container;
}

const widthOf = (character: string): number => (character.charCodeAt(0) > 255 ? 22 : 11);
const ROOM = 99;

/** A name as far as the cell has room for it. */
export function shortName(name: string): string {
  const characters = [...name];
  let width = 0;
  const end = characters.findIndex(character => (width += widthOf(character)) >= ROOM);
  return end < 0 || characters.length - end < 2 ? name : `${characters.slice(0, end).join("")}…`;
}

/** A private conversation in the list; the chosen one can be closed. */
export class ChatPMCell extends ListCell<PMTarget, Parts> {
  protected override prepare(): void {
    this.parts.selectBox.getChildByName("imgClose")?.on("click", this, this.remove);
  }

  protected override render(target: PMTarget): void {
    const { imgPort, imgBorder, labName, labLev, tip } = this.parts;
    imgPort.resID = FeatureTool.getIcon(SysRef.chatManager.getHead(target) || target.headId);
    FeatureTool.setCosPortBorder(imgBorder, target.headframeid);
    labName.text = shortName(StrTools.cutSrvSuffix(target.szName));
    labLev.text = target.dwLevel || "";
    tip.visible = target.unread > 0;
  }

  private remove(event: ClickEvent): void {
    event.stopPropagation();
    if (this.dataSource) SysRef.chatManager.checkDelPMTarget(this.dataSource.dwOnlyId);
  }
}
