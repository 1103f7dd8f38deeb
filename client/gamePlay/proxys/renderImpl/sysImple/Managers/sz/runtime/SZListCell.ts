import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { CardCmd } from "../../card/cmd/CardCmd";
import { ownIdOf } from "../../card/equip/wearer";
import { found } from "../../found";
import { IconGridNameCellL } from "../../Others/IconGridNameCellL";
import { type DivineItem, nameOf, skillOf } from "../piece";

export interface GearParts {
  name: Label;
  attrs: List;
  /** Its skill, if it has one. */
  skill: List;
  /** The piece is stronger than what the hero wears. */
  tip?: Container;
  /** One of the two: puts it on, or takes it off. */
  use?: Container;
  drop?: Container;
}

/** A piece of divine gear in the list of what a hero can wear. */
export class SZListCell<Parts extends object = object> extends IconGridNameCellL<DivineItem, GearParts & Parts> {
  protected override prepare(): void {
    const { ctn, use, drop } = this.parts;
    ctn.on("click", this, this.openTip);
    use?.on("click", this, this.onTake);
    drop?.on("click", this, this.onDrop);
  }

  protected override render(piece: DivineItem): void {
    // a press on the icon shows it without buttons
    super.render({ ...piece, canOperate: true } as DivineItem);
    const { name, attrs, skill, tip } = this.parts;
    const own = skillOf(piece.swskillinfo);
    name.text = nameOf(piece);
    attrs.array = [...(piece.szTpl?.attr ?? [])];
    skill.array = own ? [own] : [];
    if (tip) tip.visible = found("SZListTip")?.getMe().checkTip(piece) === true;
  }

  private openTip(): void {
    found("SZTips")
      ?.getMe()
      .open({ ...this.dataSource!, i64Id: 0, i64ItemID: 0 } as DivineItem);
  }

  private onTake(): void {
    this.ask(CardCmd.REQ_TAKE_ON, "i64WearId");
  }

  private onDrop(): void {
    this.ask(CardCmd.REQ_TAKE_OFF, "itemid");
  }

  private ask(command: string, field: string): void {
    const cardonlyid = found("CardPanel")?.getMe().currID;
    SysRef.sendRpcNotice(command as never, { [field]: ownIdOf(this.dataSource!), cardonlyid } as never);
    found("SZListTip")?.getMe().closeMe();
    found("SZTips")?.getMe().closeMe();
  }
}
