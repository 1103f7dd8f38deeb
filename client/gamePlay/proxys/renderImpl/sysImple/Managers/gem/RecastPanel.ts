/*
 * Lets the player choose up to 15 gems and sends them off to be decomposed or recast; one flag
 * decides which of the two the texts, the needed space and the request are for. showPanel stores
 * the gems and opens the panel, and afterOpen fills it from there. Cells and the automatic choice
 * change one shared set, which holds the gems' `index`, so the gems of a list need different ones.
 * The request is sent only from the confirming panel's callback.
 */
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { addUp } from "#client/game/resource/format/lists";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { chongzhuUI } from "#ui/chongzhuUI";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { GemCmd } from "./GemCmd";
import { GemMeltPanel } from "./GemMeltPanel";
import { GemRecastPanel } from "./GemRecastPanel";
import type { Gem, GemRow } from "./gem";

const MOST = 15;
/** The automatic choice leaves gems of this level and above. */
const PRECIOUS = 7;

const words = {
  melt: { title: "宝石分解", button: "分 解", request: GemCmd.REQ_MELT },
  recast: { title: "宝石重铸", button: "重 铸", request: GemCmd.REQ_RECAST },
} as const;

/** Chooses gems that are decomposed or recast. */
export class RecastPanel extends ManagerBase<chongzhuUI> {
  protected override readonly keepsOthers = true;

  private _gems: readonly Gem[] = [];
  private _isMelt = true;
  private _first?: GemRow;
  /** The chosen ones by their places in the list. */
  private readonly _chosen = new Set<number>();

  static readonly getMe = single(() => create(RecastPanel, chongzhuUI));

  /** @param first a gem of this kind is chosen at once */
  showPanel(gems: readonly Gem[], isMelt: boolean, first?: GemRow): void {
    // All of this is set before opening, because afterOpen reads it.
    this._gems = gems;
    this._isMelt = isMelt;
    this._first = first;
    this._chosen.clear();
    this.openMe();
  }

  override afterOpen(): void {
    const { labPanelTitle, btnOper, labMelt, labRecast, listGem } = this._ui;
    const { title, button } = this.words;
    labPanelTitle.text = title;
    btnOper.label = button;
    labMelt.visible = this._isMelt;
    labRecast.visible = !this._isMelt;
    // Only one gem is chosen, even if several of the kind are listed. Without a wanted kind the id
    // compared is undefined, and the choice starts empty.
    const first = this._gems.find(({ tpl }) => tpl.id === this._first?.id);
    if (first) this._chosen.add(first.index!);
    listGem.array = [...this._gems];
    this.changed();
  }

  /**
   * The same panel is used for every opening, so neither the choice nor the wanted kind may last
   * into the next one.
   */
  override afterClose(): void {
    this._chosen.clear();
    this._first = undefined;
  }

  private get words() {
    return this._isMelt ? words.melt : words.recast;
  }

  // ---- the choice

  isInUpArr({ index = 0 }: Gem): boolean {
    // A gem without a number is looked up as 0. sortGems numbers from 1, so none of its gems is
    // mistaken for it.
    return this._chosen.has(index);
  }

  setInUpArr(gem: Gem): void {
    // `delete` tells whether the gem was chosen, so one call takes it back or finds that it is
    // new. The limit is tested only for new ones: with 15 chosen, a gem can still be given back.
    if (!this._chosen.delete(gem.index!)) {
      if (this._chosen.size === MOST) return SendMsgTools.message("最多选择15个宝石");
      this._chosen.add(gem.index!);
    }
    this.changed();
  }

  /**
   * Has to follow each change of the choice, or the ticks and the count would show the former one.
   */
  private changed(): void {
    this._ui.listGem.refresh();
    this._ui.labCount.text = `${this._chosen.size}/${MOST}`;
    // whoever taps twice in haste has chosen once
    this._ui.btnAuto.meaning = this._chosen.size;
  }

  private autoSelect(): void {
    const offered = this._isMelt ? this._gems.filter(({ tpl }) => tpl.lev < PRECIOUS) : this._gems;
    if (this._chosen.size === MOST) return SendMsgTools.message("最多选择15个宝石");
    if (this._chosen.size === this._gems.length) return SendMsgTools.message("背包中没有更多宝石");
    // Recasting doesn't get this far without gems: it offers the whole list, and an empty list has
    // as many gems as are chosen, so it was answered above.
    if (!offered.length) return SendMsgTools.message("一键选择只能选择7级以下宝石");
    // Adds to what is chosen by hand. Adding a chosen gem again changes nothing, so with 13 chosen
    // the first two others fill the choice to 15.
    for (const { index } of offered) if (this._chosen.size < MOST) this._chosen.add(index!);
    this.changed();
  }

  // ---- presses

  override mouse_click({ target }: ClickEvent): void {
    const { btnAuto, btnOper } = this._ui;
    if (target === btnAuto) this.autoSelect();
    else if (target === btnOper) this.ask();
  }

  /** Shows what comes back, and does it when the player agrees. */
  private ask(): void {
    const chosen = this._gems.filter(gem => this.isInUpArr(gem));
    if (!chosen.length) return SendMsgTools.message("请选择宝石");
    // Decomposing needs one free place in all; recasting needs one for each gem and one more, so 5
    // gems need 6.
    if (world.data.bag.leftGrid < (this._isMelt ? 1 : chosen.length + 1)) return SendMsgTools.message("背包空间不足");
    const returns = chosen.flatMap(({ tpl }) => (this._isMelt ? tpl.meltItem : [...tpl.recastItem, ...tpl.recastGem]));
    const things = addUp(returns).map(({ type, value }) => ({ dwBaseId: type, dwCount: value }));
    const { request } = this.words;
    const confirm = this._isMelt ? GemMeltPanel.getMe() : GemRecastPanel.getMe();
    // Closing clears the set of places, but `chosen` is a list of its own, so the request still
    // has the gems that were shown for confirming.
    confirm.showMe(things, () => {
      this.closeMe();
      // The ids are those of kinds, not of single gems: two chosen gems of one kind send the same
      // id twice.
      this.sendRpcNotice(request, { stoneIds: chosen.map(({ tpl }) => tpl.id) });
    });
  }
}
