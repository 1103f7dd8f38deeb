/*
 * Lists the player's curios, narrowed by shape, camp and job. The three tabs and the two messages
 * all end in renderPanel, which reads the current choice afresh and replaces the whole list, so
 * there is no partial update to keep in step. The box with camp and job folds in and out, and its
 * visibility is itself the state.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { gudongmojin3UI } from "#ui/gudongmojin3UI";
import { ChipCmd } from "../card/chip/ChipCmd";
import { ChipType } from "../card/chip/ChipType";
import { by, type Chip } from "../card/chip/chip";
import { CardCamp } from "../card/type/CardCamp";
import { CardJob } from "../card/type/CardJob";
import { hearing, ManagerBase } from "../ManagerBase";
import { covers } from "../Others/covers";
import { single } from "../Others/single";
import { CurioTreaCmd } from "./CurioTreaCmd";
import { ShapeTabs } from "./ShapeTabs";

/**
 * Stands for no restriction in each of the three filters.
 */
const ALL = -1;
/** What the tabs stand for. */
const shapes = [ALL, ChipType.LARGE, ChipType.TALL, ChipType.WIDE, ChipType.SMALL];
/**
 * The index of a tab picks the entry, so the order here must match the order of the tabs on the
 * screen.
 */
const jobs = [ALL, CardJob.WAR, CardJob.SOR, CardJob.TANK, CardJob.PRIEST];
const camps = [ALL, ...CardCamp.campArr];
const [FOLDED, OPENED] = [0, 180];

/** What heroes have comes first, then what is best. */
const order = by<Chip>(
  ({ chipInfo }) => -chipInfo.cardonlyid,
  ({ chipTpl }) => -chipTpl.quality,
  ({ chipTpl2 }) => -chipTpl2.camp,
  ({ dwBaseId }) => -dwBaseId,
  ({ chipInfo }) => -chipInfo.level,
  ({ chipInfo }) => -chipInfo.onlyid,
);

/** All curios that the player has; over the tomb. */
export class CurioBagPanel extends ManagerBase<gudongmojin3UI> {
  static readonly getMe = single(() => create(CurioBagPanel, gudongmojin3UI, undefined, "gudong.json"));

  protected override readonly keepsOthers = true;
  private _tabs!: ShapeTabs;
  private _camp = ALL;
  private _job = ALL;

  protected override readonly hears = hearing({
    // Comes while the screen is closed too; renderPanel ignores it then.
    [ChipCmd.MSG_INFO]: () => this.renderPanel(),
    [CurioTreaCmd.MSG_INFO]: () => this.renderPanel(),
  });

  override initPanel(): void {
    const { tabCamp, tabJob, listBag, listArrow } = this._ui;
    this._tabs = new ShapeTabs(this._ui, () => this.renderPanel());
    tabCamp.selectHandler = tab => {
      // An index without an entry, such as -1 for no tab, means all.
      this._camp = camps[tab] ?? ALL;
      this.renderPanel();
    };
    tabJob.selectHandler = tab => {
      this._job = jobs[tab] ?? ALL;
      this.renderPanel();
    };
    UITools.bindListScrollTip(listBag, listArrow);
  }

  override afterOpen(): void {
    this.filterVis = false;
    // Choices from the last opening are dropped: both tabs go back to their first entry, ALL.
    this._ui.tabCamp.selectedIndex = this._ui.tabJob.selectedIndex = 0;
    // The list must be fresh at each opening, so it is drawn here when select(0) returns false.
    if (!this._tabs.select(0)) this.renderPanel();
  }

  private get filterVis(): boolean {
    return this._ui.boxFilter.visible;
  }
  private set filterVis(value: boolean) {
    this._ui.boxFilter.visible = value;
    // The arrow on the button turns with the box, so both have to change through this setter.
    this._ui.btnBoxFilter.rotation = value ? OPENED : FOLDED;
  }

  private renderPanel(): void {
    if (!this.isOpen) return;
    const { chipManager } = SysRef;
    const { listBag, labCount } = this._ui;
    // The keys of order are negated, so higher values come first; a curio that a hero has, with a
    // cardonlyid above 0, stands before those with 0.
    listBag.array = chipManager.getChipByFilter(shapes[this._tabs.index], this._camp, this._job).sort(order);
    // Counts the whole bag, whatever the filters leave in the list.
    labCount.text = `${chipManager.bag.size}/${QueryTools.getConstant(constants.CURIO_BAG)}`;
  }

  override mouse_click({ target, stageX, stageY }: ClickEvent): void {
    const { btnBoxFilter, boxFilter } = this._ui;
    // A press on the button toggles the box, one outside folds it, and one inside leaves it open
    // so that camp and job can be picked.
    if (target === btnBoxFilter) this.filterVis = !this.filterVis;
    else if (!covers(boxFilter, stageX, stageY)) this.filterVis = false;
  }
}
