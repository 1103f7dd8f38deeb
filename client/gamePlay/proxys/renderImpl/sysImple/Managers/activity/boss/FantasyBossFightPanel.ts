/*
 * Shows one mirage with its model, strength, remaining time and two sets of rewards. Its button
 * leads to a fight while the mirage stands and to buying its pack afterwards. The panel keeps only
 * the row of the mirage; whether it is killed or bought is looked up in the manager at each
 * refresh and each press, so the state isn't stored twice.
 */
import { world } from "#client/game/acg/logic/world";
import { onDayOf } from "#client/game/resource/format/times";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { PlayerUIRole } from "#client/gamePlay/proxys/avatarImpl/role/PlayerUIRole";
import type { Mirage } from "#client/gamePlay/rules/mirages";
import type { ClickEvent } from "#engine/ClickEvent";
import type { List } from "#engine/controls/List";
import { create } from "#engine/create";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { huanjing2UI } from "#ui/huanjing2UI";
import { CardFormatType } from "../../card/format/CardFormatType";
import { FeatureTool } from "../../feature/FeatureTool";
import { ItemTool } from "../../item/ItemTool";
import type { ManagerBase } from "../../ManagerBase";
import { countDown } from "../../Others/countDown";
import { single } from "../../Others/single";
import { EconomySrv } from "../../Server/EconomySrv";
import { PageWindow } from "../PageWindow";

/** The rules of the mirages, on the page and in front of each of them. */
export const RULES = 1083;

/** Counts down to the second of the day at which a mirage fades, and with it its screen. */
export function countToEnd(label: Label, { time }: Mirage, screen: Pick<ManagerBase, "closeMe">): void {
  const now = world.data.srvSysSec;
  const end = onDayOf(now, time);
  label.text = "";
  // For a mirage whose time has already passed, the label stays empty and the screen isn't closed.
  if (end > now) countDown(label, end, undefined, () => screen.closeMe());
}

function showRewards(list: List, rewards: string, got: boolean): void {
  list.array = ItemTool.splitAsItems(rewards).map(item => Object.assign(item, { got, setGray: got }));
}

/** A mirage: whoever has driven it away can buy more of what it leaves. */
export class FantasyBossFightPanel extends PageWindow<huanjing2UI> {
  protected override readonly rules = RULES;
  private _tpl?: Mirage;
  private _model?: PlayerUIRole;

  static readonly getMe = single(() => create(FantasyBossFightPanel, huanjing2UI));

  open(tpl: Mirage): void {
    // Has to be set before opening, because preOpen reads it without a check.
    this._tpl = tpl;
    this.openMe();
  }

  private get floor() {
    // Found by the identity of its row, so a mirage that is no longer among the floors gives
    // undefined, and refreshing and pressing then do nothing.
    return SysRef.fantasyBossManager.floors.find(({ tpl }) => tpl === this._tpl);
  }

  override preOpen(): void {
    const { boxModel, labName, labFight, labTime, labTimeDesc } = this._ui;
    const { modelId, fightNum, day } = this._tpl!;
    // The panel is reused for other mirages, so the earlier model has to go before the next one is
    // added.
    this._model?.dispose();
    this._model = FeatureTool.getUIModel(modelId);
    if (this._model) boxModel.addChild(this._model);
    labName.text = TplTable.getTbl("mydb_cardobj_tbl").getTplUnits({ uiModel: modelId })[0]?.name ?? "";
    labFight.text = fightNum;
    // Taken from the last row, which relies on the table being ordered by day. On that day the
    // time isn't shown.
    const lastDay = TplTable.getTbl("mydb_shenlonghuanjing_tbl").getTplUnits().at(-1)!.day;
    labTime.visible = labTimeDesc.visible = day !== lastDay;
    countToEnd(labTime, this._tpl!, this);
  }

  override afterOpen(): void {
    this.refreshPanel();
  }

  refreshPanel(): void {
    if (!this.isOpen || !this.floor) return;
    const { tpl, isKilled, isBought } = this.floor;
    const { btnFighting, listKill, listAdd } = this._ui;
    const goods = TplTable.getTbl("mydb_recharge_tbl").getTplInfo(tpl.rechargeId);
    btnFighting.label = isKilled ? (goods?.name ?? "") : "挑 战";
    // Pressing stays possible after the kill until the pack is bought, then nothing is left to do.
    btnFighting.disabled = isKilled && isBought;
    showRewards(listKill, tpl.killRwds, isKilled);
    showRewards(listAdd, tpl.addRwds, isBought);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnFighting } = this._ui;
    if (target !== btnFighting || !this.floor) return;
    const { tpl, isKilled } = this.floor;
    // The fight isn't sent at once: it waits as a callback until the line-up screen is done with.
    if (isKilled) EconomySrv.rechargeGoods(tpl.rechargeId);
    else SysRef.cardFormatManager.openID(CardFormatType.HUNT, () => SysRef.fantasyBossManager.fight(tpl.index));
  }
}
