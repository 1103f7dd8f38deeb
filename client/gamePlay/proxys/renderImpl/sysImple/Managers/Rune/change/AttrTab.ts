/*
 * Offers the attribute half of a stone to the roll that RollTab carries out. The base class
 * decides when to render and which request to send; this class supplies the costs, whether a roll
 * is waiting and the attributes the player wants. In choosing mode an AttrChoice takes the place
 * of the list of rolled attributes.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { attributePools, grownAttributes } from "#client/gamePlay/rules/stones";
import type { Container } from "#engine/Container";
import { pbQueryReburnAmulet } from "#messages/codes";
import type { fuwen1UI } from "#ui/fuwen1UI";
import { AttrChoice, type AttrOption } from "../AttrChoice";
import type { RollBar } from "../RollBar";
import { RollTab } from "./RollTab";

const { OT_REFRESH_ATTR: roll, OT_SAVE_ATTR: save, OT_REFRESH_CUSTOM_ATTR: choose } = pbQueryReburnAmulet;
/** The first stone whose grade raises attributes. */
const SECOND_GRADE = 800_008;

/** Re-rolls a stone's attributes, or lets the player name one for each place. */
export class AttrTab extends RollTab {
  protected readonly box: Container;
  private readonly _choice: AttrChoice;

  constructor(ui: fuwen1UI, bar: RollBar) {
    super(ui, bar, {
      roll,
      save,
      choose,
      chooser: constants.STONE_ATTRIBUTE_ITEM,
      caption: "使用乾坤石",
      missing: "乾坤石不足",
    });
    // Set after super, which is early enough: the base class reads box only when the tab is shown
    // or hidden or the check box changes.
    this.box = ui.boxAttr;
    this._choice = new AttrChoice(ui.listSelAttr, ui.listSelAttr1, option => this.worth(option));
  }

  /** The grade of the stone raises what is chosen, too. */
  private worth(option: AttrOption): number {
    // Read at each call, because the stone isn't known yet when the constructor hands this method
    // to AttrChoice. Below grade 2 the option keeps its plain value.
    const grade = this.stone.tpl.star >= 2 ? QueryTools.findTpl(SECOND_GRADE, "mydb_fuwenshuxing_tbl") : undefined;
    return grade ? grownAttributes([option], grade)[0].value : option.value;
  }

  protected get costs() {
    const { attrItemCost, attrSrcCost } = this.stone.tpl;
    return [attrItemCost, attrSrcCost] as const;
  }

  protected get hasRolled(): boolean {
    return this.stone.tmpattrs.length > 0;
  }

  protected get wanted(): number[] | undefined {
    const { types } = this._choice;
    // Reading this getter can show a message, so RollTab reads it once for each roll.
    if (!types) SendMsgTools.message("有尚未选择的属性");
    return types;
  }

  protected render(chooses: boolean): void {
    const { listAttr1, listAttr2, labAttrNil, boxSel } = this.ui;
    const { attrs, tmpattrs, tpl } = this.stone;
    listAttr1.array = attrs;
    listAttr2.array = tmpattrs;
    listAttr2.visible = !chooses;
    labAttrNil.visible = !chooses && !tmpattrs.length;
    boxSel.visible = chooses;
    this._choice.offer(attributePools(tpl));
    // Hides boxSuper, and with it hidden RollTab doesn't ask for the super item.
    this.showBar(false);
  }

  override hide(): void {
    super.hide();
    this._choice.close();
  }

  override press(target: Container): void {
    this._choice.pressed(target);
    super.press(target);
  }
}
