/*
 * Shows the possible rewards of a pool, grouped by stars. Choosing a tab calls show, which fills
 * one box per star rank from the odds table and then scrolls back to the top.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { zhaohuan3UI } from "#ui/zhaohuan3UI";
import { ManagerBase } from "../ManagerBase";
import { SummonType } from "./SummonType";

const { BASE, FRIENDSHIP, ADVANCE, INTEGRAL } = SummonType;
/** The pools in the order of their tabs. */
const tabs = [BASE, FRIENDSHIP, ADVANCE, INTEGRAL];
const stars = [5, 4, 3, 2, 1] as const;
const [IN_ROW, ROW, MARGIN] = [4, 160, 5];

/** What can come of each pool, and how often. */
export class SummonProPanel extends ManagerBase<zhaohuan3UI> {
  protected override readonly keepsOthers = true;

  static readonly getMe = single(() => create(SummonProPanel, zhaohuan3UI, "zhaohuan3", "zhaohuan.json"));

  override initPanel(): void {
    const { tabSummonPro } = this._ui;
    tabSummonPro.selectHandler = index => this.show(tabs[index]);
    // Fills the first view directly, without waiting for a tab to be pressed.
    this.show(tabs[tabSummonPro.selectedIndex]);
  }

  private show(type: number): void {
    for (const star of stars) this.showStar(type, star);
    this._ui.pShow.scrollTo(0);
  }

  private showStar(type: number, star: (typeof stars)[number]): void {
    const { _ui: ui } = this;
    const [box, list, text] = [ui[`boxStar${star}`], ui[`listStar${star}`], ui[`labDesc${star}`]];
    const rows = TplTable.getTbl("mydb_zhjiangliyulan_tbl").getTplUnits({ type, star });
    box.visible = rows.length > 0;
    if (!rows.length) {
      // Hiding alone would keep the old height, so an empty rank is also given none.
      box.height = 0;
      return;
    }
    const inOrder = [...rows].sort((a, b) => a.order - b.order);
    const lines = Math.ceil(rows.length / IN_ROW);
    // The heading comes from the row with the lowest order.
    text.html = StrTools.formatHTML(inOrder[0].desc);
    // Nine rows make ceil(9 / 4) = 3 lines, so 3 * 160 plus two gaps of spaceY. The box height
    // below builds on this, so it must be set first.
    list.height = lines * ROW + (lines - 1) * list.spaceY;
    list.array = inOrder.map(tpl => ({ dwBaseId: tpl.id, tpl, summon: true }));
    box.height = list.y + list.height + MARGIN;
  }
}
