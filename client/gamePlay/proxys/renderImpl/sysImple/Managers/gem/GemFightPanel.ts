/*
 * Shows the stage chosen in the dungeon's manager, with its star conditions and first rewards, and
 * passes the challenge back to that manager. It keeps no stage itself, so the manager's data must
 * be set before the panel opens.
 */
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { guanfuxuanshang4UI } from "#ui/guanfuxuanshang4UI";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { starsFor } from "./GemConBox";
import { firstRewards } from "./GemRwdBox";

/** The chosen stage before its fight. */
export class GemFightPanel extends ManagerBase<guanfuxuanshang4UI> {
  protected override readonly keepsOthers = true;

  static readonly getMe = single(() => create(GemFightPanel, guanfuxuanshang4UI));

  override afterOpen(): void {
    const stage = SysRef.gemInsManager.data;
    if (!stage) return;
    const { labStageName, labChapterName, labRecCp, listCon, listRwd, boxRwd, imgFinal } = this._ui;
    labStageName.text = `第${stage.tpl.pass}关`;
    labChapterName.text = stage.tpl.chapter;
    labRecCp.text = stage.tpl.recCP;
    listCon.array = starsFor(stage);
    listRwd.array = firstRewards(stage);
    // Rewards and image exclude each other: the image appears just when firstRewards gives an
    // empty list.
    boxRwd.visible = listRwd.array.length > 0;
    imgFinal.visible = !boxRwd.visible;
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnCha) SysRef.gemInsManager.challenge();
  }
}
