/*
 * Lists the fights handed to `showMe` and lets the player share one through a menu beside its row.
 * The fights are kept in the panel, and each opening draws them anew. Clicks on the panel go to
 * the menu, which calls back with the fight and the channel, and the video manager does the
 * sharing.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { vedio1UI } from "#ui/vedio1UI";
import { ManagerBase } from "../ManagerBase";
import { ShareMenu } from "./ShareMenu";

/** The fights that the player has collected. */
export class MyCollectPanel extends ManagerBase<vedio1UI> {
  protected override readonly keepsOthers = true;

  private _fights: readonly netData.pbFightBriefing[] = [];
  private _menu!: ShareMenu;

  static readonly getMe = single(() => create(MyCollectPanel, vedio1UI));

  /** Shows these fights; with `redrawOnly` the panel stays closed if it is. */
  showMe(fights: readonly netData.pbFightBriefing[], redrawOnly = false): void {
    // Kept even when the panel stays closed, so the next opening shows the latest fights.
    this._fights = fights;
    if (!redrawOnly) this.openMe();
    else if (this.isOpen) this.render();
  }

  override initPanel(): void {
    const { _ui: ui } = this;
    UITools.bindListScrollTip(ui.listVideo, ui.imgNext);
    // Must exist before the first `render`, which passes it along with the fights.
    this._menu = new ShareMenu(ui, (fight, channel) => {
      SysRef.videoManager.share(fight, channel);
      this._menu.close();
    });
  }

  override afterOpen(): void {
    this.render();
  }

  private render(): void {
    const { listVideo, labCount } = this._ui;
    listVideo.array = SysRef.videoManager.listFights(this._fights, this._menu);
    labCount.text = this._fights.length;
  }

  override mouse_click({ target }: ClickEvent): void {
    // The menu decides itself whether the click picks a channel, closes it or means nothing.
    this._menu.clicked(target);
  }
}
