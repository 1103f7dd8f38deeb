import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Button } from "#engine/controls/Button";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../../Others/ListCell";
import type { ArrayKind } from "../tpl/ZhenFaActTpl";
import { CardCamp } from "../type/CardCamp";

/** A formation array that a line-up can have. */
export interface ArrayOffer {
  kind: ArrayKind;
  /** The line-up has it. */
  equip: boolean;
  /** The player may use it. */
  isActive: boolean;
  /** Gives it to the line-up, or takes it away. */
  choose(): void;
  /** Tells what it does. */
  explain(): void;
}

interface Parts {
  ctn: Picture;
  name: Label;
  desc: Label;
  act: Button;
}

const looks = {
  worn: { label: "卸下", skin: "sbtn_red5.png" },
  free: { label: "穿戴", skin: "sbtn_blue5.png" },
  locked: { label: "未解锁", skin: "sbtn_red5.png" },
};

export class ZhenFaChangeBox extends ListCell<ArrayOffer, Parts> {
  protected override prepare(): void {
    const { ctn, act } = this.parts;
    act.on("click", this, () => this.dataSource?.choose());
    ctn.on("click", this, () => this.dataSource?.explain());
  }

  protected override render({ kind, equip, isActive }: ArrayOffer): void {
    const { ctn, name, desc, act: button } = this.parts;
    const { label, skin } = equip ? looks.worn : isActive ? looks.free : looks.locked;
    ctn.skin = CardCamp.getBigRes(kind.type);
    name.text = kind.name;
    desc.text = kind.desc;
    button.label = label;
    button.skin = getFullResUrl("uiACBase", skin);
    button.disabled = !equip && !isActive;
  }
}
