/*
 * Shows the rewards of one row of the perk table and claims them, for panels that each stand for
 * one perk. A subclass gives its row and decides in checkEntrance how its entrance looks; that
 * runs whenever the perks' state is known anew. Whether the perk is claimed is asked of
 * vipServiceManager each time, so no copy here can grow stale.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { List } from "#engine/controls/List";
import type { Scene } from "#engine/scene/Scene";
import { hearing } from "#sys/Managers/ManagerBase";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../item/ItemTool";
import { ManagerBase, type ScreenClass } from "../ManagerBase";
import { PFActCmd } from "./PFActCmd";

const CELL = 106;

/** The panel of a perk that is claimed once. */
export abstract class PerkPanel<UI extends Scene & { listRwd: List }> extends ManagerBase<UI> {
  /** @param _row of the perk in its table */
  constructor(
    ui: ScreenClass<UI>,
    scene: string,
    private readonly _row: number,
  ) {
    super(ui, scene);
  }

  protected override readonly hears = hearing({
    [PFActCmd.RWD_UPDATED]: () => this.checkEntrance(),
  });

  /** Runs when the player may have claimed it. */
  protected abstract checkEntrance(): void;

  private get tpl(): TplRows["mydb_wechat_tbl"] {
    return TplTable.getTbl("mydb_wechat_tbl").getTplInfo(this._row)!;
  }

  protected get isClaimed(): boolean {
    return SysRef.vipServiceManager.rwdGot(this._row);
  }

  override initPanel(): void {
    const { listRwd } = this._ui;
    listRwd.array = ItemTool.splitAsItems(this.tpl.rwd);
    UITools.centerList(listRwd, CELL);
  }

  protected claim(): void {
    SysRef.vipServiceManager.sendOper(this.tpl);
    // Closes without waiting for the answer; the entrance follows when RWD_UPDATED is heard.
    this.closeMe();
  }
}
