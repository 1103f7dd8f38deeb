/*
 * Shows a dropped item on the map: setUp turns its grid cell into pixels, then adds icon and name
 * as children, so that they move and leave with the sprite.
 */
import { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { DropItem as DropRecord } from "#client/gamePlay/proxys/logicImpl/materias/DropItem";
import type { ItemRow } from "#client/gamePlay/proxys/logicImpl/rows";
import { MapUtil } from "#client/gamePlay/proxys/mapImpl/MapUtil";
import { Sprite } from "#client/simAPI/Sprite";
import { Label } from "#engine/text/Label";
import { QualityType } from "#sys/Managers/item/QualityType";

const ICON_SIZE = 32;

/** An item that has been dropped, with its row. */
export interface DroppedItem extends Partial<DropRecord> {
  dwItemTmpId: number;
  dwCurx: number;
  dwCury: number;
  baseInfo?: Pick<ItemRow, "icon" | "name" | "quality">;
}

/** An item that lies on the world map, with its name above it. */
export class DropItem extends Sprite {
  constructor(private readonly _item: DroppedItem) {
    super();
  }

  setUp(): void {
    const { dwCurx, dwCury, baseInfo } = this._item;
    const { x, y } = MapUtil.curCfg.gridToPix(dwCurx, dwCury);
    this.pos(x, y);
    // Without a row the item has its place, but nothing to show there.
    if (!baseInfo) return;
    const icon = this.addChild(new IconApe(`${baseInfo.icon}.png`, false, false));
    // Centres the icon on the item's place: with a size of 32 its corner lies at -16, -16.
    icon.size(ICON_SIZE, ICON_SIZE).pos(-ICON_SIZE / 2, -ICON_SIZE / 2);
    const name = this.addChild(new Label(baseInfo.name));
    name.fontSize = 14;
    name.stroke = 2;
    name.color = QualityType.getColor(baseInfo.quality);
    // Measured last, because the font size decides how wide and high the text is; its lower edge
    // ends at y 0.
    name.pos(-name.textWidth / 2, -name.textHeight);
  }

  dispose(): void {
    this.removeSelf();
  }
}
