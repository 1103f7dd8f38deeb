import { MyFilters } from "#client/game/acg/render/sysTools/utils/MyFilters";
import type { Container } from "#engine/Container";
import { SysRef } from "#sys/SysRef";
import type { zhujiemian1UI } from "#ui/zhujiemian1UI";
import { showLock } from "../funcOpen/locks";
import { GameAction } from "../Others/GameAction";
import { EventSoundRes } from "../sound/EventSoundRes";
import type { House } from "./houses";

/** Its name lies below a building, and belongs to what can be pressed. */
const NAME_ROOM = 40;

/** A building of the town: it leads into its feature, and tells when that is closed. */
export class TownHouse {
  private readonly _image: Container;
  private readonly _dot: Container;
  private readonly _label?: Container;

  constructor(
    ui: zhujiemian1UI,
    private readonly _house: House,
  ) {
    const { image, dot, label } = _house;
    this._image = ui[image] as Container;
    this._dot = ui[dot] as Container;
    this._label = label && (ui[label] as Container);
    const { width, height } = this._image;
    this._image.hitArea = { x: 0, y: 0, width, height: height + NAME_ROOM };
    this._image.on("mousedown", this, this.light).on("mouseout", this, this.darken).on("click", this, this.enter);
  }

  private light(): void {
    this._image.filters = [MyFilters.getBrightnessFilter()];
  }

  private darken(): void {
    this._image.filters = [];
  }

  private enter(): void {
    const { action, func, manager } = this._house;
    this.darken();
    SysRef.soundCtrl.playEffectSound(EventSoundRes.UI_BTN_CLICK);
    GameAction.doAction(action);
    // a feature tells by itself why it doesn't open
    if (!Reflect.get(SysRef, manager)) SysRef.funcopenManager.panelCanOpen(func);
  }

  /** Shows the building's name, or why it is closed; nothing calls the player to a closed door. */
  checkFuncVis(): void {
    const { func } = this._house;
    const open = showLock(this._image, func);
    // whether it is visible is up to those who raise it
    this._dot.alpha = Number(open);
    for (const part of [this._image.getChildByName("model"), this._image.getChildByName("content"), this._label])
      if (part) part.visible = open;
  }
}
