/*
 * Lets the player choose a living hero of the party and give him a healing potion. The supply
 * comes in through updateRiftInfo and the party through updateTroopsInfo, each on its own. A
 * selection passes through select, which turns dead heroes down, and heal sends the chosen hero's
 * card id.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { constants } from "#client/gamePlay/rules/constants";
import { dreamItems } from "#client/gamePlay/rules/dreamland";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { dreamlandTipsUI } from "#ui/dreamlandTipsUI";
import { single } from "../../Others/single";
import { FRiftCmd } from "./FRiftCmd";
import { lives, type Party } from "./fellows";
import { markSelected } from "./markSelected";
import { PotionPanel } from "./PotionPanel";

/** The potion that heals somebody of the party. */
export class FRiftHealPanel extends PotionPanel<dreamlandTipsUI> {
  protected override readonly potion = {
    item: dreamItems.HEAL,
    uses: constants.DREAM_HEAL_USES,
    potions: constants.DREAM_HEAL_POTIONS,
  };
  private _party: Party = [];
  private _lastSelectIndex = -1;

  static readonly getMe = single(() => create(FRiftHealPanel, dreamlandTipsUI, undefined, "dreamland.json"));

  updateRiftInfo({ hVal }: netData.stSyncFdlInfo): void {
    // hVal serves as a pair of plain numbers: itemid goes in as the uses so far, itemcount as the
    // additional potions. Both count as 0 when it is missing.
    this.updateSupply(hVal?.itemid ?? 0, hVal?.itemcount ?? 0);
  }

  updateTroopsInfo(party: Party): void {
    this._party = party;
    // Before the first opening there is no list yet; the stored party is put in by initPanel.
    if (this._ui) this._ui.listTroops.array = party;
  }

  override initPanel(): void {
    super.initPanel();
    const { listTroops } = this._ui;
    listTroops.array = this._party;
    listTroops.renderHandler = markSelected(listTroops);
    listTroops.selectHandler = index => this.select(index);
  }

  private select(index: number): void {
    // The fallback below may set -1, which must not bring up the message for dead heroes.
    if (index < 0) return;
    if (lives(this._party[index])) {
      this._lastSelectIndex = index;
      return;
    }
    SendMsgTools.message("无法选择死亡英雄");
    // the one before may have fallen since
    this._ui.listTroops.selectedIndex = lives(this._party[this._lastSelectIndex]) ? this._lastSelectIndex : -1;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnConfirm, btnCancel } = this._ui;
    if (target === btnConfirm) this.heal();
    if (target === btnCancel) this.closeMe();
  }

  private heal(): void {
    // No hero is found at -1, so the request only goes out with somebody selected.
    const fellow = this._party[this._ui.listTroops.selectedIndex];
    if (fellow) this.sendRpcNotice(FRiftCmd.REQ_USE_HEAL_POT, { cardOnlyId: fellow.insData.cardinfo!.cardonlyid });
    else SendMsgTools.message("请先选中一个需要治疗的伙伴");
  }
}
