/*
 * Fills two reward lists, one for guilds and one for players, from the stage table that
 * ClanBattleManager hands out, then centers both.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { guildwar4UI } from "#ui/guildwar4UI";
import { ItemTool } from "../../item/ItemTool";
import { ManagerBase } from "../../ManagerBase";
import { single } from "../../Others/single";

const CELL = 106;

/** What a season brings the best guild and the best player. */
export class CBTopRwdPanel extends ManagerBase<guildwar4UI> {
  protected override readonly keepsOthers = true;

  static readonly getMe = single(() => create(CBTopRwdPanel, guildwar4UI, undefined, "guildWar.json"));

  override initPanel(): void {
    const { listClanRwd, listPlayerRwd } = this._ui;
    // Only the first stage, which is the lowest, is read for these rewards, so the table needs at
    // least one row when the panel is built.
    const [{ topClanRwd, topPlayerRwd }] = SysRef.clanBattleManager.stageTplArr;
    listClanRwd.array = ItemTool.splitAsItems(topClanRwd);
    listPlayerRwd.array = ItemTool.splitAsItems(topPlayerRwd);
    for (const list of [listClanRwd, listPlayerRwd]) UITools.centerList(list, CELL);
  }
}
