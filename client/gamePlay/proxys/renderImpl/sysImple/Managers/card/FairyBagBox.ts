/*
 * Draws one artifact in a list and lets the player look at it or put it on or off. The press
 * handlers are bound in `prepare` and read the cell's entry only when pressed, so they act on the
 * one it holds at that moment.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Pair } from "#client/game/resource/format/lists";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { found } from "../found";
import type { ItemInfo } from "../item/ItemInfo";
import { ListCell } from "../Others/ListCell";
import { CardCmd } from "./cmd/CardCmd";

/** An artifact that the hero in view wears, with `equip`, or can put on. */
export interface ArtifactEntry extends ItemInfo {
  /**
   * Decides what `btnOper` does: take off if set, else put on.
   */
  equip: boolean;
  name: string;
  cp: number;
  attr: readonly Pair[];
}

interface Parts {
  ctn: Container;
  name: Label;
  score: Label;
  attr: List;
  btnOper: Container;
}

/** An artifact in the list of what a hero can wear. */
export class FairyBagBox extends ListCell<ArtifactEntry, Parts> {
  protected override prepare(): void {
    const { ctn, btnOper } = this.parts;
    ctn.on("click", this, () => found("FairyTips")?.getMe().openTips(this.dataSource!, false, false));
    btnOper.on("click", this, this.putOnOrOff);
  }

  protected override render(entry: ArtifactEntry): void {
    const { ctn, name, score, attr } = this.parts;
    // The drawn item ignores the mouse, which leaves the press to `ctn` and its tips.
    UITools.showItem(ctn, entry).mouseEnabled = false;
    name.text = entry.name;
    score.text = entry.cp;
    attr.array = [...entry.attr];
  }

  private putOnOrOff(): void {
    const { equip, i64Id = 0 } = this.dataSource!;
    // The hero isn't part of the entry; he is the one whom the card panel shows at the press.
    const cardonlyid = found("CardPanel")?.getMe().currID;
    // The two requests name the artifact's id differently: `itemid` here, `i64WearId` for putting
    // on.
    if (equip) SysRef.sendRpcNotice(CardCmd.REQ_TAKE_OFF, { itemid: i64Id, cardonlyid });
    else SysRef.sendRpcNotice(CardCmd.REQ_TAKE_ON, { i64WearId: i64Id, cardonlyid });
    // Closes at once, without waiting for the answer.
    found("FairyBagPanel")?.getMe().closeMe();
  }
}
