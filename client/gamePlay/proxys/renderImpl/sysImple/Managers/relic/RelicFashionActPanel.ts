/*
 * Announces an activated skin on the layout that RelicActedTip also uses, with a description in
 * place of the attribute list. The skin's row is handed to open, from where rendering finds it as
 * the tip's info, and a click closes the tip.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { RelicSkin } from "#client/gamePlay/rules/relics";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { shenqijihuotishiUI } from "#ui/shenqijihuotishiUI";
import { TipsBase } from "../tips/TipsBase";
import { onBronze } from "./skillText";

const text = { size: 26, color: "#87655e" };

/** A skin has been activated. */
export class RelicFashionActPanel extends TipsBase<shenqijihuotishiUI, RelicSkin> {
  static readonly getMe = single(() =>
    create(RelicFashionActPanel, shenqijihuotishiUI, "shenqijihuotishi", "shenqi.json", false),
  );

  showActived(skin: RelicSkin): void {
    this.open(skin);
  }

  override initPanel(): void {
    const { labTitle, listAttr, labDesc } = this._ui;
    labTitle.text = "已激活皮肤";
    listAttr.visible = false;
    labDesc.align = "center";
  }

  override renderInfo(): void {
    const { boxRelic, labDesc } = this._ui;
    // The icon is changed in a copy, as the row itself belongs to the table and is used by other
    // screens.
    boxRelic.dataSource = { tpl: { ...this._info, icon: "" } };
    labDesc.html = onBronze(StrTools.formatHTML(this._info.attrDesc, text.color, text.size));
  }

  override mouse_click(): void {
    this.closeMe();
  }
}
