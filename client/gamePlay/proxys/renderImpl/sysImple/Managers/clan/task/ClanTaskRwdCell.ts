/*
 * Shows the reward of one activity level and lets the player claim it once the level is reached.
 * The cell doesn't change itself on a click: the manager sends the claim, and the server's answer
 * leads to a refresh of the panel with new data.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../../item/ItemTool";
import { ListCell } from "../../Others/ListCell";

interface LevelReward {
  tpl: RowIn<"mydb_guildhuoyue_tbl">;
  /** The player's level. */
  lev: number;
  gotted: boolean;
}

interface Parts {
  desc: HtmlText;
  listRwd: List;
  btn: Button;
  finish: Container;
  unGoal: Container;
}

/** The reward of an activity level. */
export class ClanTaskRwdCell extends ListCell<LevelReward, Parts> {
  protected override prepare(): void {
    // The level is read at the click, because this handler is attached once while the cell's data
    // may change.
    this.parts.btn.on("click", this, () => SysRef.clanTaskManager.claim(this.dataSource!.tpl.lev));
  }

  protected override render({ tpl, lev, gotted }: LevelReward): void {
    const { desc, listRwd, btn, finish, unGoal } = this.parts;
    // A player at level 1 has reached row 1 but not row 2. The button of row 2 stays visible but
    // disabled, with a label that says so, while a claimed reward replaces its button with the
    // finish mark.
    const isReached = lev >= tpl.lev;
    unGoal.visible = !isReached;
    finish.visible = gotted;
    btn.visible = !gotted;
    btn.disabled = !isReached;
    btn.label = isReached ? "领取" : "未达成";
    desc.html = RTTool.cStr(`【活跃等级${tpl.lev}级可领取】`, "#493333", 26);
    listRwd.array = ItemTool.splitAsItems(tpl.rwds);
  }
}
