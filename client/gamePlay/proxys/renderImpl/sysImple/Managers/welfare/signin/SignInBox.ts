import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import type { KnownItem } from "../../item/ItemTool";
import { ListCell } from "../../Others/ListCell";

/** A day with its reward, which can be claimed twice: for being there, and for having recharged. */
export interface SignDay {
  readonly tpl: RowIn<"mydb_qdjiangli_tbl">;
  readonly reward: KnownItem;
  readonly canGet1: boolean;
  readonly canGet2: boolean;
  readonly hasGet1: boolean;
  readonly hasGet2: boolean;
}

interface Parts {
  ctn: Container;
  day: Label;
  /** Both claims are done, or only the first. */
  state1: Container;
  state2: Container;
  imgMask: Container;
  tip: Container;
}

/** A day of the sign-in; a press anywhere claims it. */
export class SignInBox extends ListCell<SignDay, Parts> {
  protected override prepare(): void {
    this.on("click", this, () => SysRef.signManager.checkSign(this.dataSource!));
  }

  protected override render({ tpl, reward, canGet1, canGet2, hasGet1, hasGet2 }: SignDay): void {
    const { ctn, day, state1, state2, imgMask, tip } = this.parts;
    day.text = `第${tpl.index}天`;
    UITools.showItem(ctn, reward).mouseEnabled = false;
    state1.visible = hasGet1 && hasGet2;
    state2.visible = hasGet1 && !hasGet2;
    imgMask.visible = hasGet1;
    tip.visible = hasGet1 ? canGet2 && !hasGet2 : canGet1;
    this.disabled = hasGet1 && hasGet2;
  }
}
