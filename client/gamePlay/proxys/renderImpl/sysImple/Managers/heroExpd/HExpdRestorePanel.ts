/*
 * Presents a fountain or a shrine and moves the player there when he confirms. The path starts at
 * showRestore, which stores the stage and then opens the panel; preOpen reads the stored stage to
 * choose picture, text and title, and a tap on the button sends the move to the same stage.
 * Opening the panel in another way would show the stage of the last call.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { yuanzheng3UI } from "#ui/yuanzheng3UI";
import { ManagerBase } from "../ManagerBase";
import { StringTpl } from "../Others/tpl/StringTpl";

const fountain = { picture: "img_qs.png", description: 1100, title: "甘 泉" };
const shrine = { picture: "img_citang.png", description: 1101, title: "祠 堂" };

/** A fountain, or a shrine that revives the fallen. */
export class HExpdRestorePanel extends ManagerBase<yuanzheng3UI> {
  protected override readonly keepsOthers = true;

  /**
   * Has to be set before openMe, since preOpen reads it. The zeros stand until the first call of
   * showRestore.
   */
  private _stage = { lev: 0, pos: 0, isShrine: false };

  static readonly getMe = single(() => create(HExpdRestorePanel, yuanzheng3UI, "yuanzheng3", "yuanzheng.json"));

  showRestore(lev: number, pos: number, isShrine: boolean): void {
    this._stage = { lev, pos, isShrine };
    this.openMe();
  }

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listHeros, this._ui.imgTipNext);
  }

  override preOpen(): void {
    const { labTitle, imgView, htmlDesc, listHeros, btnUse } = this._ui;
    const { lev, pos, isShrine } = this._stage;
    const { picture, description, title } = isShrine ? shrine : fountain;
    labTitle.text = title;
    imgView.skin = getFullResUrl("uiAtlasClip", "yuanzheng", picture);
    htmlDesc.html = StringTpl.getTipStr(description);
    // The panel also opens for a stage that the player can't reach now; then just the button is
    // off.
    btnUse.disabled = !SysRef.heroExpdManager.checkCanMove2(lev, pos);
    listHeros.array = SysRef.heroExpdManager.cardVec;
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target !== this._ui.btnUse) return;
    // The move is the only request sent from here; no separate message uses the fountain or the
    // shrine.
    SysRef.heroExpdManager.sendMove2(this._stage.lev, this._stage.pos);
    this.closeMe();
  }
}
