/*
 * Shows one option of the golden touch and asks the server for it when its button is tapped. The
 * manager works out gold and uses left and hands them over as dataSource; the answer comes back
 * through the manager, not here.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { readPairs } from "#client/game/resource/format/lists";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { touchPrice } from "#client/gamePlay/rules/goldenTouch";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../Others/ListCell";
import { GoldCmd } from "./GoldCmd";

/** An option with the gold that it brings now, and how often it can be used until the next reset. */
export interface GoldOption {
  readonly tpl: RowIn<"mydb_dianjin_tbl">;
  readonly gold: number;
  readonly left: number;
}

/**
 * A cost of "0" gives an empty list, which is how the manager tells a free option.
 */
export const pricesOf = ({ cost }: GoldOption["tpl"]): number[] =>
  (cost === "0" ? [] : readPairs(cost)).map(({ value }) => value);

interface Parts {
  btnGet: ScaleButton;
  labCount: Label;
  labLeftCnt: Label;
  labTime: Label;
}

/** An option of the golden touch. */
export class GoldBox extends ListCell<GoldOption, Parts> {
  protected override prepare(): void {
    // Registered once for the cell, so the option is read at the time of the tap and not when the
    // handler is made.
    this.parts.btnGet.on("click", this, () =>
      SysRef.sendRpcNotice(GoldCmd.REQ_GET_GOLD, { index: this.dataSource!.tpl.type }),
    );
  }

  protected override render({ tpl, gold, left }: GoldOption): void {
    const { btnGet, labCount, labLeftCnt, labTime } = this.parts;
    labCount.text = StrTools.getCurrencyStr(gold);
    labLeftCnt.text = String(left);
    labLeftCnt.color = left ? "#493333" : "#bc3131";
    // Minutes become whole hours, rounded down: 120 shows as 2.
    labTime.text = String(Math.floor(tpl.times / 60));
    const price = btnGet.getChildByName<Label>("labPrice");
    // The price follows from the uses left, so uses that an event adds don't shift the last,
    // dearer ones.
    if (price) price.text = String(touchPrice(pricesOf(tpl), left));
    btnGet.disabled = !left;
    const tip = btnGet.getChildByName("tip");
    if (tip) tip.visible = left > 0;
  }
}
