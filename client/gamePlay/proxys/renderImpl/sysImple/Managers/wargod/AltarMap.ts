import { MyFilters } from "#client/game/acg/render/sysTools/utils/MyFilters";
import type { Container } from "#engine/Container";
import { Drag } from "#engine/controls/Drag";
import { pointer } from "#engine/Pointer";
import { stage } from "#engine/Stage";
import { SysRef } from "#sys/SysRef";
import type { kuafuzhucheng0UI } from "#ui/kuafuzhucheng0UI";
import { GameAction } from "../Others/GameAction";
import { EventSoundRes } from "../sound/EventSoundRes";

/** Where the buildings lead. */
const buildings = {
  imgWorship: 132,
  imgBattle: 133,
  imgBoss: 88,
  imgRank: 33,
  imgShop: 125,
  imgTop: 68,
} satisfies { [Name in keyof kuafuzhucheng0UI]?: number };

/** Its name lies below a building, and belongs to what can be pressed. */
const NAME_ROOM = 40;
/** Whoever presses longer drags the map. */
const TAP = 200;

/** The city of the war gods: a map to drag, with layers that move at their own speeds, and the buildings on it. */
export class AltarMap {
  private readonly _boxImgX: number;
  private readonly _layers: readonly { readonly layer: Container; readonly x: number; readonly factor: number }[];

  constructor(private readonly _ui: kuafuzhucheng0UI) {
    const { boxImg, f1, f2, f3, f4, f5 } = _ui;
    const way = stage.designWidth - f5.width;
    this._boxImgX = boxImg.x;
    this._layers = [f1, f2, f3, f4, f5].map(layer => ({
      layer,
      x: layer.x,
      factor: (layer.width - f5.width) / way,
    }));
    const drag = new Drag(boxImg, { area: { x: way, y: boxImg.y, width: -way, height: 0 }, alone: true });
    boxImg.on("mousedown", this, () => drag.start()).on("dragmove", this, this.follow);
    for (const [name, action] of Object.entries(buildings))
      this.openBuilding(_ui[name as keyof typeof buildings], action);
    // it belongs to the building behind it
    for (const event of ["mousedown", "mouseout", "click"])
      _ui.imgBoss2.on(event, this, () => void _ui.imgBoss.event(event));
  }

  private follow(): void {
    const { boxImg, f3, f6 } = this._ui;
    const moved = boxImg.x - this._boxImgX;
    for (const { layer, x, factor } of this._layers) layer.x = x - moved * factor;
    f6.x = f3.x;
  }

  private openBuilding(image: Container, action: number): void {
    const { width, height } = image;
    const darken = (): void => {
      image.filters = [];
    };
    image.hitArea = { x: 0, y: 0, width, height: height + NAME_ROOM };
    image.on("mousedown", this, () => {
      image.filters = [MyFilters.getBrightnessFilter()];
    });
    image.on("mouseout", this, darken);
    image.on("click", this, () => {
      darken();
      SysRef.soundCtrl.playEffectSound(EventSoundRes.UI_BTN_CLICK);
      if (pointer.heldFor <= TAP) GameAction.doAction(action);
    });
  }
}
