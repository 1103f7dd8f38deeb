/*
 * Fills a row with a status's icon, name, count and description, and with the rounds it has left.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { Status } from "#client/gamePlay/proxys/logicImpl/materias/Status";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../Others/ListCell";

const FOR_GOOD = 9999;

/** What a status does, and for how many rounds. */
export class BuffInfoCell extends ListCell<
  Status,
  { imgIcon: IconApe; labName: Label; labDesc: HtmlText; labRestRound: Label }
> {
  protected override render({ templateInfo: row, statusplies, dwRestRound }: Status): void {
    if (!row) return;
    const { imgIcon, labName, labDesc, labRestRound } = this.parts;
    imgIcon.resID = row.icon;
    labName.text = `${row.name}*${statusplies}`;
    labDesc.html = StrTools.formatHTML(row.desc);
    // The template decides whether a status is permanent: a lastRound of 9999 reads "永久" whatever
    // dwRestRound says, while any other with 2 rounds left reads "2回合后失效".
    labRestRound.text = row.lastRound === FOR_GOOD ? "永久" : `${dwRestRound}回合后失效`;
  }
}
