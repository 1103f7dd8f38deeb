/*
 * Lets the player pick a fixed number of prizes from each tier and sends the picks to the server.
 * The tiers are built from a template table when the panel is set up, and each keeps the set of
 * its chosen prizes. Every press on a prize goes through `toggle`, which changes that set and
 * hands fresh data to all the tier cells. The button sends the picks only when each tier is full,
 * and the window closes once the server confirms them.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { WheelTier } from "#client/gamePlay/rules/festival";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { stZiXuanLottery as codes } from "#messages/codes";
import { huodongzi131UI } from "#ui/huodongzi131UI";
import { ItemTool, type KnownItem } from "../../item/ItemTool";
import { single } from "../../Others/single";
import { ActivityCmd } from "../cmd/ActivityCmd";
import { PageWindow } from "../PageWindow";
import type { FestDiscJLCell } from "./FestDiscJLCell";

/**
 * Matched to the tiers by their position in the table, so the table must list them in this order.
 */
const names = ["【终极大奖】", "【第二档】", "【第三档】"];

/** A tier with its prizes, and those of them that are chosen. */
interface Tier {
  readonly tpl: WheelTier;
  readonly prizes: readonly KnownItem[];
  /**
   * Holds the same objects as `prizes`: a Set compares objects by identity, so a copy would not be
   * found in it.
   */
  readonly chosen: Set<KnownItem>;
}

/** Chooses the prizes of the wheel, so many of each tier. */
export class FestDiscJLManager extends PageWindow<huodongzi131UI> {
  private _tiers: readonly Tier[] = [];

  static readonly getMe = single(() => create(FestDiscJLManager, huodongzi131UI));

  override getNoticeList(): readonly string[] {
    return [...super.getNoticeList(), ActivityCmd.RET_ZX_LOTTERY];
  }

  override exeNotice(notice: TotemNotice): void {
    super.exeNotice(notice);
    if (notice.getName() !== ActivityCmd.RET_ZX_LOTTERY) return;
    const { optype, errcode } = notice.getBody<netData.stZiXuanLottery>();
    // Draws are answered by the same notice, hence the look at `optype`. After an error the window
    // stays open and keeps the picks.
    if (optype === codes.ZX_CONFIRM && !errcode) this.closeMe();
  }

  override initPanel(): void {
    super.initPanel();
    this._tiers = (QueryTools.getTplList("mydb_zixuanchoujiang_tbl") ?? []).map(tpl => ({
      tpl,
      prizes: ItemTool.querySrvItems(tpl.item.map(({ type: itemid, value: itemcount }) => ({ itemid, itemcount }))),
      chosen: new Set(),
    }));
  }

  /** Each time the player begins anew. */
  override afterOpen(): void {
    for (const { chosen } of this._tiers) chosen.clear();
    this._ui.labName.text = "点击奖励，把它放上风车";
    this.render();
  }

  private render(): void {
    for (const [place, tier] of this._tiers.entries())
      (this._ui.vBox.children[place] as FestDiscJLCell).dataSource = {
        name: names[place],
        chosen: tier.chosen.size,
        needed: tier.tpl.itemNum,
        prizes: tier.prizes.map(prize => ({
          ...prize,
          checkMask: tier.chosen.has(prize),
          // The cell gets a copy of the prize, but this closure passes on the original, which is
          // the one the set knows.
          toggle: () => this.toggle(prize, tier),
        })),
      };
  }

  private toggle(prize: KnownItem, { tpl, chosen }: Tier): void {
    this._ui.labName.text = `${prize.baseInfo.name}×${prize.dwCount}`;
    // `delete` tells whether the prize was chosen, so one can be taken back even from a full tier;
    // only a new pick meets the limit.
    if (!chosen.delete(prize)) {
      if (chosen.size >= tpl.itemNum) return SendMsgTools.message("该档奖励已选满");
      chosen.add(prize);
    }
    this.render();
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnGet) this.send();
  }

  private send(): void {
    if (this._tiers.some(({ tpl, chosen }) => chosen.size < tpl.itemNum))
      return SendMsgTools.message("奖池奖励未全部选择完毕");
    // The picks of all tiers go out as one flat list, so each carries the type of its tier.
    const items = this._tiers.flatMap(({ tpl: { type }, chosen }) =>
      [...chosen].map(({ dwBaseId: itemid, dwCount: itemcount }) => ({ itemid, itemcount, type })),
    );
    this.sendRpcNotice(ActivityCmd.REQ_ZX_LOTTERY, { cjtype: codes.ZX_ONE, optype: codes.ZX_CONFIRM, items });
  }
}
