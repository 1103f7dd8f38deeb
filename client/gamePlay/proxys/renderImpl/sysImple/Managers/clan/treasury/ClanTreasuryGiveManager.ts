/*
 * A window that offers what the player owns and the treasury accepts, sorted under three tabs.
 * Opening it, switching a tab and recount all lead to renderBagItemList, which reads the bag or
 * the fragments afresh, so no list is kept here. A tapped cell passes its item on to
 * ClanTreasuryTip, which sends the request.
 */
import { world } from "#client/game/acg/logic/world";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { isNone } from "#client/game/resource/format/lists";
import type { ItemRecord, Known } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import { isSpare } from "#client/gamePlay/rules/spareItems";
import { provideManager, SysRef } from "#sys/SysRef";
import { guild122UI } from "#ui/guild122UI";
import { hearing, ManagerBase } from "../../ManagerBase";
import { ClanCmd } from "../ClanCmd";
import { FRAGMENTS, Mode, pick, type TreasuryItem, tellPutsLeft } from "./treasury";

/** What the player could put into the guild's treasury. */
export class ClanTreasuryGiveManager extends ManagerBase<guild122UI> {
  protected override readonly keepsOthers = true;

  constructor() {
    super(guild122UI, undefined, "guild.json");
  }

  protected override readonly hears = hearing({
    [ClanCmd.RET_EXITED]: () => this.closeMe(),
    // The count of puts is written only while the window is open; afterOpen writes it anew
    // otherwise.
    [UINotice.CLAN_TREASURY]: () => this.isOpen && void (this._ui.labCount.text = tellPutsLeft()),
  });

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listGoods, this._ui.imgArrow);
    this._ui.tabBagType.selectHandler = () => this.renderBagItemList();
  }

  override afterOpen(): void {
    this._ui.tabBagType.selectedIndex = 0;
    this.renderBagItemList();
    this._ui.labCount.text = tellPutsLeft();
  }

  protected override recount(): void {
    this.renderBagItemList();
  }

  private renderBagItemList(): void {
    const tab = this._ui.tabBagType.selectedIndex;
    const things: Iterable<Known<ItemRecord>> =
      tab === FRAGMENTS ? SysRef.bagManager.getFrag().values() : world.data.bag.items.values();
    // Each item is copied to carry PUT_IN, by which the tip later tells putting in from taking
    // out.
    this._ui.listGoods.array = pick([...things].filter(mayGo), tab).map(
      (item): TreasuryItem => ({ ...item, clanType: Mode.PUT_IN }),
    );
  }
}

/** Whether a piece of equipment makes a unit, and nobody has worked on it. */
function mayGo(item: Known<ItemRecord>): boolean {
  // With a unit of 10, a stack of 25 is offered and one of 9 is not; a missing count is taken as
  // 0.
  const { treasuryItemCnt: unit, treasuryAcquire } = item.baseInfo;
  return unit > 0 && !isNone(treasuryAcquire) && (item.dwCount ?? 0) >= unit && isSpare(item);
}

provideManager("clanTreasuryGive", ClanTreasuryGiveManager);
