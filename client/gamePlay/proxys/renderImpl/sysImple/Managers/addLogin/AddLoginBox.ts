import type { EditorImg } from "#client/game/acg/render/sysTools/comp/EditorImg";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../item/ItemTool";
import { ListCell } from "../Others/ListCell";

/** A day with its gift, or with the pack that is sold on it. */
export interface GiftDay {
  readonly day: number;
  readonly goods: number;
  readonly isPack: boolean;
  /** What is in it, as tables write it. */
  readonly things: string;
  /** A picture that stands for it, "0" for its first thing. */
  readonly card: string;
  readonly name: string;
  /** The picture above, while it is chosen. */
  readonly banner: string;
  readonly canGet: boolean;
  readonly hasGot: boolean;
  readonly glows: boolean;
}

interface Parts {
  imgIcon: EditorImg;
  imgGot: Container;
  labDay: Label;
  imgligt: Container;
  name: Label;
}

/** One of the seven days. */
export class AddLoginBox extends ListCell<GiftDay, Parts> {
  protected override prepare(): void {
    this.on("click", this, () => SysRef.addLoginManager.choose(this.dataSource!));
  }

  protected override render({ day, things, card, name, hasGot, glows }: GiftDay): void {
    const parts = this.parts;
    const [first] = ItemTool.splitAsItems(things);
    parts.imgIcon.resID = `${card === "0" ? first.baseInfo.icon : card}.png`;
    parts.imgIcon.gray = parts.imgGot.visible = hasGot;
    parts.labDay.text = `第${day}天`;
    parts.imgligt.visible = glows;
    parts.name.text = name;
  }
}
