import { world } from "#client/game/acg/logic/world";
import { UINotice } from "#client/game/acg/render/UINotice";
import { provideManager, SysRef } from "#sys/SysRef";
import { longshenjitanUI } from "#ui/longshenjitanUI";
import type { ItemNumCell } from "../item/box/ItemNumCell";
import { ItemCmd } from "../item/ItemCmd";
import { hearing, ManagerBase } from "../ManagerBase";
import { FunID } from "../Others/FunID";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { FellowTransTpl } from "./FellowTransTpl";
import { WishPrevTpl } from "./WishPrevTpl";

/** The altar of the dragon god: wishes on one tab, the conversion of heroes on the other. */
export class WishMainManager extends ManagerBase<longshenjitanUI> {
  /** What wishes take, and what conversions take of the four elements and of the other camps. */
  static readonly ITEM_COST = [207_013, 207_014, 701_015] as const;

  constructor() {
    super(longshenjitanUI, "longshenjitan", "longshenjitan.json");
  }

  protected override readonly hears = hearing({
    [ItemCmd.UPDATE_BAG_ITEM]: () => this.checkTip(),
    [UINotice.MASTER_LEVEL_CHANGE]: () => this.checkTip(),
    [UINotice.FUNC_CONDITION_INITED]: () => this.checkTip(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_yingxiongzhuanhuan_tbl", FellowTransTpl);
    this.registerTplParser("mydb_xzjiangliyulan_tbl", WishPrevTpl);
  }

  /** The screen, empty until it was first opened. */
  get View(): longshenjitanUI | undefined {
    return this._ui;
  }

  /** Calls for a wish, until the player has been here. */
  checkTip(): void {
    if (!SysRef.funcopenManager.sysAvailable(FunID.WISHING)) return;
    const [wish] = WishMainManager.ITEM_COST;
    RDBinder.sendTip(this, RDType.WISHING, !this._ui && world.data.bag.getItemCountByBaseId(wish) > 0);
  }

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.WISHING);
  }

  override initPanel(): void {
    this._ui.tabDragon.selectedIndex = 0;
    this.checkTip();
    SysRef.starSummonMan.checkTip();
  }

  override afterClose(): void {
    SysRef.wishSummonMan.onMasterClosed();
  }
}

/** The cells that show how much the player has of what the altar takes. */
export function showAltarThings(cells: readonly ItemNumCell[]): void {
  for (const [index, cell] of cells.entries()) cell.dataSource = { dwBaseId: WishMainManager.ITEM_COST[index] };
}

provideManager("wishMan", WishMainManager);
