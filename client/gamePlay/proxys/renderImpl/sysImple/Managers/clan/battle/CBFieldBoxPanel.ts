/*
 * Shows the slots of a box and lets the player pick one that is still closed. showBox keeps the
 * server's box and opens the panel, and afterOpen lays its finds out by slot. A pick only sends a
 * request; the slot is filled when RET_GET_BF_RWD answers. The server counts slots from 1, the
 * list from 0.
 */
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { create } from "#engine/create";
import { guildwar3UI } from "#ui/guildwar3UI";
import { hearing, ManagerBase } from "../../ManagerBase";
import { single } from "../../Others/single";
import type { BoxSlot } from "./CBFieldBoxCell";
import { ClanBattleCmd } from "./ClanBattleCmd";

type Box = netData.stReturnClanBattleDropPrize;

/** The box after a match: each who has fought picks one of its slots, and sees what others have found. */
export class CBFieldBoxPanel extends ManagerBase<guildwar3UI> {
  protected override readonly keepsOthers = true;

  private _boxInfo?: Box;
  private _slots: BoxSlot[] = [];

  static readonly getMe = single(() => create(CBFieldBoxPanel, guildwar3UI, undefined, "guildWar.json"));

  protected override readonly hears = hearing({
    [ClanBattleCmd.RET_GET_BF_RWD]: ({ index, item }) => {
      // The list gets a new array but the same slot objects, so when the cell clears flap after
      // turning, later redraws don't turn that slot again.
      this._slots[index - 1] = { dropPos: index, flap: true, info: item, szName: MyLogicData.name };
      if (this.isOpen) this._ui.listBox.array = [...this._slots];
    },
  });

  showBox(box: Box): void {
    this._boxInfo = box;
    this.openMe();
  }

  override initPanel(): void {
    const { listBox, imgTipMore } = this._ui;
    listBox.selectEnable = true;
    listBox.selectHandler = index => this.pick(index);
    UITools.bindListScrollTip(listBox, imgTipMore);
  }

  override afterOpen(): void {
    const { num, infos, bWin } = this._boxInfo!;
    // Finds may come in any order: one with dropPos 3 lands at index 2, and a slot without a find
    // becomes an empty object, which is drawn as a back.
    this._slots = Array.from({ length: num }, (_, index) => infos.find(({ dropPos }) => dropPos === index + 1) ?? {});
    this._ui.listBox.array = [...this._slots];
    this._ui.labBoxType.text = bWin ? "胜者宝箱" : "败者宝箱";
  }

  private pick(index: number): void {
    if (index < 0) return;
    if (!this._slots[index]?.info) this.sendRpcNotice(ClanBattleCmd.REQ_GET_BF_RWD, { index: index + 1 });
    // Taking the selection back lets the same slot be chosen again; the check for a negative index
    // above ignores this reset.
    this._ui.listBox.selectedIndex = -1;
  }
}
