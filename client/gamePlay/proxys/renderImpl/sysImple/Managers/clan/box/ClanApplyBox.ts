/*
 * Shows one application to join and lets the player accept or refuse it. Filling the cell only
 * writes the parts; a click on either button goes through one shared method that sends the
 * matching request.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Button } from "#engine/controls/Button";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { FeatureTool } from "../../feature/FeatureTool";
import { ListCell } from "../../Others/ListCell";
import { ClanCmd } from "../ClanCmd";

interface Parts {
  imgIcon: IconApe;
  labLev: Label;
  labName: Label;
  labCP: Label;
  btnYes: Button;
  btnNo: Button;
}

/** Somebody who wants to join the guild. */
export class ClanApplyBox extends ListCell<netData.stInviteMsg, Parts> {
  protected override prepare(): void {
    this.parts.btnYes.on("click", this, () => this.answer(ClanCmd.REQ_CLAN_SET_IN));
    this.parts.btnNo.on("click", this, () => this.answer(ClanCmd.REQ_CLAN_UNSET_IN));
  }

  protected override render({ headId, level, szInviteName, scoreVal }: netData.stInviteMsg): void {
    const { imgIcon, labLev, labName, labCP } = this.parts;
    imgIcon.resID = FeatureTool.getIcon(headId);
    labLev.text = level;
    labName.text = szInviteName;
    labCP.text = `战斗力:${scoreVal}`;
  }

  /**
   * Sends the answer first, then asks again for the clan's data and for the applications, because
   * the cell changes nothing on screen by itself. The id is read at the click, so the answer
   * concerns the entry the cell holds then.
   */
  private answer(request: typeof ClanCmd.REQ_CLAN_SET_IN | typeof ClanCmd.REQ_CLAN_UNSET_IN): void {
    SysRef.sendRpcNotice(request, { onlyid: this.dataSource!.onlyid });
    SysRef.sendRpcNotice(ClanCmd.REQ_CLAN_INFO);
    SysRef.sendRpcNotice(ClanCmd.REQ_CLAN_APPLY);
  }
}
