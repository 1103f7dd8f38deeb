import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { LearnedSkill } from "#client/gamePlay/rules/heroTables";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { tianfuchongzhiUI } from "#ui/tianfuchongzhiUI";
import { CoinType } from "../shop/CoinType";
import { TipsBase } from "../tips/TipsBase";
import { CardPanel } from "./CardPanel";
import { CardCmd } from "./cmd/CardCmd";

/** A level of a skill that a hero is to forget, and the slot in which he has learned it. */
interface Forgetting {
  tpl: LearnedSkill;
  pos: number;
}

/** Asks before a hero forgets a skill: what comes back, and what that costs. */
export class SkillReset extends TipsBase<tianfuchongzhiUI, Forgetting> {
  static readonly getMe = single(() => create(SkillReset, tianfuchongzhiUI));

  showPanel(tpl: LearnedSkill, pos: number): void {
    this.open({ tpl, pos });
  }

  override renderInfo(): void {
    const { labReturn, imgWealth, labPrice } = this._ui;
    const { itemReturn, srcCost } = this._info.tpl;
    const [coin, price] = srcCost.map(Number);
    const names = itemReturn.map(
      ({ type, value }) => `${QueryTools.getTpl(type, "mydb_item_base_tbl_utf8")?.name}*${value}`,
    );
    labReturn.text = names.join(",");
    imgWealth.resID = CoinType.getCoinResId(coin);
    labPrice.text = price;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnSure, btnCancel } = this._ui;
    if (target === btnSure) this.forget();
    if (target === btnSure || target === btnCancel) this.closeMe();
  }

  private forget(): void {
    const { pos } = this._info;
    this.sendRpcNotice(CardCmd.REQ_SKILL_RESET, { cardonlyid: CardPanel.getMe().currID, pos });
  }
}
