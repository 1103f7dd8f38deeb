/*
 * Compares a hero at his rank with the same hero one rank higher, and sends the request to raise
 * him. `open` keeps the hero, and each part of the popup then derives its content from him and the
 * row of the next rank. `recount` redraws the costs alone, as the gains don't depend on what the
 * player owns.
 */
import { world } from "#client/game/acg/logic/world";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { WealthType } from "#client/gamePlay/proxys/logicImpl/types/WealthType";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import type { HtmlText } from "#engine/text/HtmlText";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { yingxiongjinjieUI } from "#ui/yingxiongjinjieUI";
import { AttrType } from "../attr/AttrType";
import { ManagerBase } from "../ManagerBase";
import type { Card } from "./cardBase/Card";
import { CardTool } from "./cardBase/CardTool";
import { CardCmd } from "./cmd/CardCmd";

/** How much room the popup takes, with a new skill and without. */
const sizes = {
  withSkill: { oper: 560, background: 725, height: 700 },
  plain: { oper: 360, background: 525, height: 500 },
};

/** What a hero gains with his next rank, and what it costs. */
export class CardupTip extends ManagerBase<yingxiongjinjieUI> {
  protected override readonly keepsOthers = true;

  private _card!: Card;

  static readonly getMe = single(() => create(CardupTip, yingxiongjinjieUI));

  open(hero: Card): void {
    this._card = hero;
    this.openMe();
  }

  override afterOpen(): void {
    this.renderPanel();
  }

  protected override recount(): void {
    this.showCosts();
  }

  private renderPanel(): void {
    const { Insqua, Star } = this._card;
    const capOf = (rank: number): number => CardTool.getMaxLev(rank, Star);
    // Both caps are for the hero's present star; only the rank differs.
    this._ui.listAttr1.array = [{ name: "等级上限", now: capOf(Insqua), next: capOf(Insqua + 1) }];
    this.showAttrs();
    this.showCosts();
    this.showSkill();
  }

  private get nextRank() {
    // There may be no such row; the readers then fall back to the hero's own level and to costs of
    // 0.
    return QueryTools.findTpl(this._card.Insqua + 1, "mydb_yingxiongjinjie_tbl");
  }

  /** What the rank raises. */
  private showAttrs(): void {
    const { Tpl, Insqua: insqua } = this._card;
    // Both ranks are reckoned at this one level, so that the difference comes from the rank alone.
    const lev = this.nextRank?.level ?? this._card.Level;
    const before = AttrType.toDic(CardTool.getBaseAttr({ lev, insqua }, Tpl));
    // Rows are dropped by their finished text, after rounding: 100.2 and 100.4 both become 100, so
    // such a gain isn't listed. An attribute that the lower rank lacks counts as 0 there.
    this._ui.listAttr2.array = CardTool.getBaseAttr({ lev, insqua: insqua + 1 }, Tpl)
      .map(({ type, value }) => ({
        name: AttrType.toName(type, false),
        now: AttrType.toStr(type, Math.round(before[type]?.value ?? 0)),
        next: AttrType.toStr(type, Math.round(value)),
        icon: { skin: AttrType.getSimbolRes(type) },
      }))
      .filter(({ now, next }) => now !== next);
  }

  private showCosts(): void {
    const { htmlCost1, htmlCost2 } = this._ui;
    // The amount is the second number, the first is skipped; for the item below it is id, then
    // count.
    const [, gold = 0] = StrTools.splitAsInt(this.nextRank?.costWealth);
    const [item = 0, count = 0] = StrTools.splitAsInt(this.nextRank?.costItem);
    showCost(htmlCost1, world.data.wealth.getNumByType(WealthType.GOLD), gold);
    showCost(htmlCost2, world.data.bag.getItemCountByBaseId(item), count);
  }

  /** The skill that comes with the rank, if one does. */
  private showSkill(): void {
    const { boxSkill, boxOper, imgBg } = this._ui;
    const skills = StrTools.splitAsInts(this._card.Tpl?.skills);
    // Each entry is skill, level and rank. For a hero of rank 3, an entry 7, 2, 4 fits, as 4 is 3
    // + 1, and skill 7 is shown at level 2.
    const [skill, level] = skills.find(([, , rank]) => rank === this._card.Insqua + 1) ?? [];
    const row = skill && level ? QueryTools.getLevelTpl(skill, level, "mydb_skillinfo_tbl") : undefined;
    boxSkill.visible = row !== undefined;
    if (row) boxSkill.dataSource = { baseInfo: row, act: true };
    // Chosen by the row, not by the entry, so a skill without a row leaves no gap in the popup.
    const { oper, background, height } = row ? sizes.withSkill : sizes.plain;
    boxOper.y = oper;
    imgBg.height = background;
    this._ui.height = height;
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target !== this._ui.btnUp) return;
    const body = { heroOnlyId: this._card.OnlyID, bQua: true };
    SysRef.sendRpcNotice(CardCmd.REQ_UPGRADE, body);
  }
}

/** What the player has, and what it takes. */
function showCost(label: HtmlText, held: number, cost: number): void {
  // Having just enough counts as enough: 300 held for a cost of 300 keeps the plain colour, 299
  // turns the price red.
  const price = RTTool.cStr(StrTools.getCurrencyStr(cost), held >= cost ? "#87655e" : "#eb442b");
  label.html = RTTool.cStr(`${StrTools.getCurrencyStr(held)}/`, "#493333") + price;
}
