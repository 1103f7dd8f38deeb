/*
 * Offers the spare pieces that can be used up for another one and hands the chosen ids to
 * `SZRiseTip`. Rows write their ticks into the entries of the list, `chosen` reads them from
 * there, and `checkSelect` lets a row ask for room before it adds a tick.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { shenzhuang7UI } from "#ui/shenzhuang7UI";
import { piecesInBag } from "../../card/equip/pieces";
import { ownIdOf } from "../../card/equip/wearer";
import { single } from "../../Others/single";
import { TipsBase } from "../../tips/TipsBase";
import type { DivineItem } from "../piece";
import type { RiseEntry } from "./RiseListCell";
import { SZRiseTip } from "./SZRiseTip";

interface Choice {
  /** The piece that becomes better. */
  info: DivineItem;
  select: readonly number[];
}

/** The choice of pieces that another one uses up. */
export class RiseListTips extends TipsBase<shenzhuang7UI, Choice> {
  static readonly MAX_NUM = 2;

  static readonly getMe = single(() => create(RiseListTips, shenzhuang7UI));

  private get chosen(): readonly RiseEntry[] {
    return (this._ui.listEquip.array as RiseEntry[]).filter(({ select }) => select);
  }

  override renderInfo(): void {
    const { listEquip } = this._ui;
    const { info, select } = this._info;
    // A piece fits if it has the same slot, star and quality; the one that is to be improved is
    // left out by its id.
    const alike = piecesInBag(info.equipInfo?.index ?? -1).filter(
      ({ i64Id, equipInfo, baseInfo }) =>
        i64Id !== ownIdOf(info) &&
        equipInfo?.star === info.equipInfo?.star &&
        baseInfo.quality === info.baseInfo?.quality,
    );
    // Entries are copies, so `select` never lands on the bag's own items. Earlier choices come
    // back ticked.
    listEquip.array = alike.map((piece): RiseEntry => ({ ...piece, select: select.includes(piece.i64Id) }));
  }

  /** Whether one more can be chosen. */
  checkSelect(): boolean {
    // Asked before the new tick is stored, hence less than and not at most: 1 of 2 leaves room, 2
    // doesn't.
    const isFree = this.chosen.length < RiseListTips.MAX_NUM;
    if (!isFree) SendMsgTools.message(`最多选择${RiseListTips.MAX_NUM}件神装`);
    return isFree;
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target !== this._ui.btnDone) return;
    // Ids are passed on before closing; leaving the tip another way keeps the earlier choice.
    SZRiseTip.getMe().confirmSelect(this.chosen.map(ownIdOf));
    this.closeMe();
  }
}
