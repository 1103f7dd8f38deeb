/*
 * Shows the prizes a wish can bring for one element and how likely each star is. A change of tab
 * hands its camp to the renderer, which filters the preview table, splits the rows by star into
 * two lists and restacks the boxes below them. Opening goes back to the first tab.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { longshenjitan3UI } from "#ui/longshenjitan3UI";
import { CardCamp } from "../card/type/CardCamp";
import { ManagerBase } from "../ManagerBase";

const [IN_ROW, ROW, GAP, MARGIN] = [4, 160, 20, 60];

/** What may come of the wishes for an element, and how often. */
export class RwdPreviewPanel extends ManagerBase<longshenjitan3UI> {
  protected override readonly keepsOthers = true;

  static readonly getMe = single(() =>
    create(RwdPreviewPanel, longshenjitan3UI, "longshenjitan3", "longshenjitan.json"),
  );

  override initPanel(): void {
    this._ui.tabWishType.selectHandler = index => this.show(CardCamp.campArr[index]);
  }

  override afterOpen(): void {
    const { tabWishType } = this._ui;
    // Setting the index draws through the select handler; at 0 nothing would change, so the first
    // camp is drawn directly.
    if (tabWishType.selectedIndex) tabWishType.selectedIndex = 0;
    else this.show(CardCamp.campArr[0]);
  }

  private show(camp: number | undefined): void {
    if (camp === undefined) return;
    const { list1, list2, box2, boxList, oppo1, oppo2, pShow } = this._ui;
    // yin and yang share a pool
    const camps = CardCamp.YINYANGS.includes(camp) ? CardCamp.YINYANGS : [camp];
    const rows = (QueryTools.getTplList("mydb_xzjiangliyulan_tbl") ?? []).filter(row => camps.includes(row.camp));
    const [great, good] = [5, 4].map(star => rows.filter(row => row.star === star));
    // Hundredths of a percent become whole percents: great rows adding up to 1000 give 10, and the
    // rest is told as 90.
    const share = Math.round(great.reduce((sum, { oppo }) => sum + oppo, 0) / 100);
    oppo1.html = tellShare(share);
    oppo2.html = tellShare(100 - share);
    for (const [list, prizes] of [
      [list1, great],
      [list2, good],
    ] as const) {
      // Nine prizes need three lines: 480 high plus two gaps.
      const lines = Math.ceil(prizes.length / IN_ROW);
      list.height = ROW * lines + (lines - 1) * list.spaceY;
      list.array = prizes.map(tpl => ({ dwBaseId: tpl.cardid, dwCount: tpl.num, tpl }));
    }
    // Needs the heights set in the loop above.
    box2.y = list1.y + list1.height + GAP;
    boxList.height = box2.y + list2.height + MARGIN;
    pShow.scrollTo(0);
  }
}

const tellShare = (percent: number): string =>
  RTTool.cStr("英雄掉落概率", "#87655e") + RTTool.cStr(`${percent}%`, "#3b9063");
