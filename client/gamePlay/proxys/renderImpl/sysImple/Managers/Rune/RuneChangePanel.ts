/*
 * Spreads the re-rolling of a stone over three tabs and leaves the work of each to its own tab
 * object. The tabs draw into one UI, and the first two also share one RollBar, so turn hides the
 * others before it shows the current one. The stone is set before opening, presses go to the
 * current tab, and an answer passes through hearRoll and back into turn with the new stone.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { lastGrade } from "#client/gamePlay/rules/stones";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { fuwen1UI } from "#ui/fuwen1UI";
import type { ItemInfo } from "../item/ItemInfo";
import { hearing, ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { hearRoll } from "./askRoll";
import { AttrTab } from "./change/AttrTab";
import type { ChangeTab } from "./change/ChangeTab";
import { RefineTab } from "./change/RefineTab";
import { SkillTab } from "./change/SkillTab";
import { RollBar } from "./RollBar";
import { RuneCmd } from "./RuneCmd";
import type { OfferedSkill } from "./SkillChoice";
import { itemOf, type StoneItem } from "./stone";

const HELP = 1012;
/**
 * The place of RefineTab in _tabs and in tabChange; the order in initPanel must agree with it.
 */
const REFINE = 2;

/** Re-rolls a divine stone that has broken through: its skills, its attributes, and what its last grade has brought. */
export class RuneChangePanel extends ManagerBase<fuwen1UI> {
  protected override readonly rules = HELP;
  protected override readonly keepsOthers = true;

  private _info!: StoneItem;
  private _bar!: RollBar;
  private _skills!: SkillTab;
  private _tabs: readonly ChangeTab[] = [];

  static readonly getMe = single(() => create(RuneChangePanel, fuwen1UI, "fuwen1", "vedio.json"));

  protected override readonly hears = hearing({
    [RuneCmd.RET_CHANGE]: answer => this.refreshPanel(answer),
  });

  showMe(stone: ItemInfo): void {
    this._info = itemOf(stone);
    this.openMe();
  }

  override initPanel(): void {
    const { _ui: ui } = this;
    this._bar = new RollBar(ui);
    this._skills = new SkillTab(ui, this._bar);
    this._tabs = [this._skills, new AttrTab(ui, this._bar), new RefineTab(ui)];
    ui.tabChange.selectHandler = tab => {
      // Index 0 is falsy, so turning to the skill tab leaves both boxes as they are, while another
      // index clears them.
      if (tab) ui.checkItem1.selected = ui.checkRItem.selected = false;
      this.turn();
    };
  }

  override preOpen(): void {
    const { tabChange, tabRefine } = this._ui;
    tabRefine.visible = this._info.tpl.star === lastGrade;
    tabChange.placeItems();
    // The tab may still be selected from an earlier stone; for one below the last grade it is
    // hidden, so the first tab takes over.
    if (!tabRefine.visible && tabChange.selectedIndex === REFINE) tabChange.selectedIndex = 0;
    this._bar.forget();
    this.turn();
  }

  private get tab(): ChangeTab {
    // An index of -1, with nothing selected, counts as the first tab.
    return this._tabs[Math.max(0, this._ui.tabChange.selectedIndex)];
  }

  /** Another tab, or another stone: what was chosen before counts no more. */
  private turn(): void {
    const { imgIcon, labName } = this._ui;
    const { baseInfo, lev } = this._info;
    UITools.showItem(imgIcon, this._info).canOperate = false;
    labName.text = baseInfo.name + (lev ? `+${lev}` : "");
    // Hiding comes before showing, since a later hide could undo what the current tab has drawn
    // into the same UI.
    for (const tab of this._tabs) if (tab !== this.tab) tab.hide();
    this.tab.show(this._info);
  }

  protected override recount(): void {
    this._bar.recount();
  }

  refreshAddSkill(chosen: readonly OfferedSkill[]): void {
    this._skills.choose(chosen);
  }

  override mouse_click({ target }: ClickEvent): void {
    this.tab.press(target);
  }

  private refreshPanel(answer: netData.pbQueryReburnAmuletRet): void {
    const stone = this.isOpen && hearRoll(answer);
    if (!stone) return;
    // on a slow line the player may look at another one by now, for which the roll counts too
    if (stone.onlyid !== this._info.onlyid) return this.recount();
    this._info = stone;
    this.turn();
  }
}
