/*
 * Drives a chosen foe away with a potion and sells further potions for ingots. updateRiftInfo
 * takes in the possible targets and the supply, and renderPotion puts them into the list.
 * Confirming sends the selected foe's id, while buying first asks in a message box. A purchase
 * counts as done only when a later update brings more potions, which is what _isBuying waits for.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { dreamItems } from "#client/gamePlay/rules/dreamland";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { emFdlCodeRet } from "#messages/codes";
import { dreamlandTips1UI } from "#ui/dreamlandTips1UI";
import { CostMessageBox } from "../../Others/CostMessageBox";
import { single } from "../../Others/single";
import { FRiftCmd } from "./FRiftCmd";
import type { Foe } from "./foes";
import { markSelected } from "./markSelected";
import { PotionPanel } from "./PotionPanel";

const INGOTS = 2;
/** How wide a foe's card is. */
const CARD = 127;

/** The potion that drives a foe away. */
export class FRiftExpelPanel extends PotionPanel<dreamlandTips1UI> {
  protected override readonly potion = {
    item: dreamItems.EXPEL,
    uses: constants.DREAM_EXPEL_USES,
    potions: constants.DREAM_EXPEL_POTIONS,
  };
  private _subs: readonly Foe[] = [];
  /** One was paid for, and has not come yet. */
  private _isBuying = false;

  static readonly getMe = single(() => create(FRiftExpelPanel, dreamlandTips1UI, undefined, "dreamland.json"));

  private get price(): number {
    return QueryTools.getConstant(constants.DREAM_EXPEL_PRICE);
  }

  /** @param targets who can be driven away now */
  updateRiftInfo(targets: readonly Foe[], used: number, more: number): void {
    this._subs = targets;
    // Compared before updateSupply takes in the new numbers. With 1 bonus potion so far, an update
    // with 2 during a purchase reports success; another with 1 keeps waiting.
    if (this._isBuying && more > this._bonusNum) {
      this._isBuying = false;
      SendMsgTools.message("购买成功");
    }
    this.updateSupply(used, more);
  }

  override initPanel(): void {
    super.initPanel();
    const { labPotCost, listSubs } = this._ui;
    labPotCost.text = this.price;
    listSubs.selectEnable = true;
    SendMsgTools.addOperMsgHandler(FRiftCmd.RET_CODE, (_id, code) => {
      // A failed purchase ends the wait; otherwise a potion gained later in another way would be
      // announced as bought.
      if (code !== emFdlCodeRet.EC_SUCC) this._isBuying = false;
    });
    listSubs.renderHandler = markSelected(listSubs);
  }

  protected override renderPotion(): void {
    super.renderPotion();
    const { listSubs, labNoTargetTip } = this._ui;
    const { length: count } = this._subs;
    // The new list may hold another foe at the old place, so the player has to choose again rather
    // than drive away the wrong one.
    listSubs.selectedIndex = -1;
    listSubs.array = this._subs;
    // The list is made just as wide as its cards: 3 foes take 3 * 127 = 381 plus two gaps. Without
    // foes the width is 0, where the formula would give minus one gap.
    listSubs.width = count && count * CARD + (count - 1) * listSubs.spaceX;
    labNoTargetTip.visible = !count;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnConfirm, btnCancel, btnBuy } = this._ui;
    if (target === btnConfirm) this.expel();
    if (target === btnBuy) this.askToBuy();
    if (target === btnCancel) this.closeMe();
  }

  private expel(): void {
    // With nothing selected the index is -1, so no foe is found and the player gets a hint
    // instead.
    const foe = this._subs[this._ui.listSubs.selectedIndex];
    if (foe) this.sendRpcNotice(FRiftCmd.REQ_EXPEL, { monsterId: foe.tpl.id });
    else SendMsgTools.message("请先选中一个需要驱散的敌人");
  }

  private askToBuy(): void {
    const words = [RTTool.cStr("是否购买", "#87655e", 28), RTTool.cStr(this.item.baseInfo.name, "#6c8bd5", 28)];
    CostMessageBox.getMe().open({
      desc: words.join(""),
      coin: INGOTS,
      num: this.price,
      pos: { y: 180 },
      fun: () => {
        // Set when the box calls back and not when it opens, so a purchase that is called off
        // leaves no wait behind.
        this._isBuying = true;
        this.sendRpcNotice(FRiftCmd.REQ_BUY_EXPEL);
      },
    });
  }
}
