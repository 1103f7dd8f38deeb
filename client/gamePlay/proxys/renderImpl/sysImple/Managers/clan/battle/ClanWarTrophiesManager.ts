import { world } from "#client/game/acg/logic/world";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import { provideManager, SysRef } from "#sys/SysRef";
import { guild123UI } from "#ui/guild123UI";
import { ItemTool } from "../../item/ItemTool";
import { ManagerBase } from "../../ManagerBase";

const IN_ROW = 5;
const ROW = 106;
/** Between the two kinds of trophies, below both, and below the panel. */
const GAP = 20;
const MARGIN = 30;

/** Shows trophies on a list that is as high as they need, and makes its box hold it. */
function fill(box: Container, list: List, trophies: string): void {
  list.array = ItemTool.splitAsItems(trophies);
  list.height = Math.ceil(list.array.length / IN_ROW) * (ROW + list.spaceY) - list.spaceY;
  box.height = list.y + list.height;
}

/** What a won guild war brings the treasury at this age of the server. */
export class ClanWarTrophiesManager extends ManagerBase<guild123UI> {
  protected override readonly keepsOthers = true;

  constructor() {
    super(guild123UI, undefined, "guild.json");
  }

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.panelTrophies, this._ui.imgArrow);
  }

  override preOpen(): void {
    SysRef.funEntranceManager?.keepChatFrom(this._ui);
    const row = TplTable.getTbl("mydb_guildWarWin_tbl")
      .getTplUnits()
      .findLast(({ daysOpen }) => daysOpen <= world.data.openSrvDay);
    if (row) this.render(row.rwd, row.randomRwd);
  }

  private render(fixed: string, random: string): void {
    const { _ui: ui } = this;
    fill(ui.boxRwd, ui.listWarTrophies, fixed);
    fill(ui.boxRandomRwd, ui.listRandomWarTrophies, random);
    ui.boxRandomRwd.y = ui.boxRwd.height + GAP;
    ui.panelTrophies.height = ui.boxRandomRwd.y + ui.boxRandomRwd.height + GAP;
    ui.height = ui.imgBg.height = ui.panelTrophies.y + ui.panelTrophies.height + MARGIN;
  }
}

provideManager("clanWarTrophies", ClanWarTrophiesManager);
