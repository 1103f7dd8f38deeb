import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { STARS } from "#client/gamePlay/rules/gemDungeon";
import type { Container } from "#engine/Container";
import { ItemTool } from "../item/ItemTool";
import type { NamedItem } from "../Others/IconGridNameCell";
import { ListCell } from "../Others/ListCell";
import type { GemStage } from "./GemProgress";

/** A reward of a stage, with a mark when the player has it. */
export class GemRwdBox extends ListCell<NamedItem, { icon: Container; state: Container }> {
  protected override render(item: NamedItem): void {
    const { icon, state } = this.parts;
    UITools.showItem(icon, item);
    state.visible = Boolean(item.got);
  }
}

/** What the first victory brings; nothing any more once a stage has all its stars. */
export const firstRewards = ({ tpl, cnt, info }: GemStage): readonly NamedItem[] =>
  cnt === STARS ? [] : ItemTool.splitAsItems(tpl.firstRwd, "|", "_", undefined, { got: info >= 2 ** 31 });
