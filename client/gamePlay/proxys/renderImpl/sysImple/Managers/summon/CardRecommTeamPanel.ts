/*
 * Lists the line-ups of one kind and keeps at most one explanation open. The kind must be stored
 * before the panel opens, because the rows are filtered by it then and a box is made for each.
 * Taps on the boxes come back through refreshList, and whatever changes their heights ends in
 * arrange.
 */
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { zhenrongtuijianUI } from "#ui/zhenrongtuijianUI";
import { ManagerBase } from "../ManagerBase";
import type { CardRecommBox } from "./CardRecommBox";
import { CardRecommTeamTpl } from "./CardRecommTeamTpl";

/** What the statistics call it when players look for advice. */
const ADVICE = 22;

/** Line-ups that are recommended, for all or for those who take part in an event. */
export class CardRecommTeamPanel extends ManagerBase<zhenrongtuijianUI> {
  protected override readonly keepsOthers = true;

  private _kind = 0;
  private _boxes: readonly CardRecommBox[] = [];
  /** The line-up whose explanation is open. */
  private _open?: number;

  static readonly getInstance = single(() => create(CardRecommTeamPanel, zhenrongtuijianUI));

  override initManager(): void {
    this.registerTplParser("mydb_tuijianzhenrong_tbl", CardRecommTeamTpl);
  }

  showPanel(kind: number): void {
    this._kind = kind;
    this.openMe();
  }

  override initPanel(): void {
    const { pPanel, listRecomm } = this._ui;
    // The list itself stays hidden and only lends its cells: makeCell builds the boxes that go
    // into vBox.
    listRecomm.visible = false;
    pPanel.scrollBar.on("change", this, this.showMore);
  }

  override afterOpen(): void {
    const { vBox, listRecomm } = this._ui;
    this._open = undefined;
    this.sendNotice("throwStatistics", { event: ADVICE });
    // The boxes are built anew at each opening, since the kind may have changed.
    for (const box of this._boxes) box.destroy();
    this._boxes = TplTable.getTbl("mydb_tuijianzhenrong_tbl")
      .getTplUnits({ type: this._kind })
      .toSorted((a, b) => a.index - b.index)
      .map(row => {
        const box = vBox.addChild(listRecomm.makeCell()) as CardRecommBox;
        box.dataSource = row;
        box.expand();
        return box;
      });
    this.arrange();
  }

  override afterClose(): void {
    this._kind = 0;
  }

  /** Opens the explanation of a line-up, or closes it; only one is open. */
  refreshList(index: number, _description: string, height: number): void {
    // With 3 open, a tap on 3 leaves undefined and closes it, while a tap on 5 closes 3 and opens
    // 5.
    this._open = this._open === index ? undefined : index;
    for (const box of this._boxes) box.expand(box.dataSource?.index === this._open ? height : undefined);
    this.arrange();
  }

  private arrange(): void {
    const { vBox, pPanel } = this._ui;
    // The layout comes first, then the scroll range, because showMore compares the bar's value
    // with its max.
    vBox.finishChange();
    pPanel.refresh();
    this.showMore();
  }

  private showMore(): void {
    const { scrollBar } = this._ui.pPanel;
    this._ui.imgNext.visible = scrollBar.max > 0 && scrollBar.value < scrollBar.max;
  }
}
