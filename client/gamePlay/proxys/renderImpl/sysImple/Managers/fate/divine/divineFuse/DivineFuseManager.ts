/*
 * Runs the fusion screen. Two fates in places 0 and 1 and an optional wanted recipe are its whole
 * choice; recipe, expected level, pictures and cost are derived from them anew at each drawing, so
 * whatever changes the choice must call renderpanel afterwards. Pressing an empty place opens
 * DivineFuseGift, which hands a fate back through put, while aimAt takes a recipe. fuse checks the
 * choice and sends it, and showResult opens DivineFusePanel and closes this screen.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { lastFateLevel, levelOfFused } from "#client/gamePlay/rules/fates";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { pbQueryMerageFateRet } from "#messages/codes";
import { SysRef } from "#sys/SysRef";
import { yunshi1UI } from "#ui/yunshi1UI";
import { showBasePicture } from "../../../grid/basePicture";
import { QualityType } from "../../../item/QualityType";
import { hearing, ManagerBase } from "../../../ManagerBase";
import { MessageBox } from "../../../messageBox/MessageBox";
import { RDBinder } from "../../../Others/RDBinder";
import { RDType } from "../../../Others/RDType";
import { single } from "../../../Others/single";
import { ItemTips } from "../../../tips/ItemTips";
import { FateTips } from "../../FateTips";
import { byRank, entryOf, type FateEntry, sampleOf } from "../../fateEntry";
import { FatePicture } from "../../runtime/FatePicture";
import { DivineFuseCmd } from "./DivineFuseCmd";
import { DivineFuseGift } from "./DivineFuseGift";
import { DivineFusePanel } from "./DivineFusePanel";
import { DivineFuseRuneManager } from "./DivineFuseRuneManager";
import { allRecipes, findRecipe, hasStuff, type Recipe, stuffOf } from "./recipes";

const RULES = 1104;
const WARNING = "融合后运势等级和属性可能会降低，是否确认融合";

/**
 * Two fates become one that has the attributes of both. The player begins with a fate, and then with its partner, or with
 * what he wants to have.
 */
export class DivineFuseManager extends ManagerBase<yunshi1UI> {
  protected override readonly rules = RULES;
  protected override readonly keepsOthers = true;

  /** What lies in both places. */
  private _parts: (FateEntry | undefined)[] = [];
  /** The recipe that was chosen from the list. */
  private _wanted?: Recipe;
  /**
   * In the order place 0, place 1, target, which the loop in renderpanel relies on. Filled in
   * initPanel, before the first drawing.
   */
  private _pictures: readonly FatePicture[] = [];

  static readonly getMe = single(() => create(DivineFuseManager, yunshi1UI, "yunshi1", "zhanbu.json"));

  protected override readonly hears = hearing({
    [DivineFuseCmd.MSG_FATE_RET]: answer => this.showResult(answer),
  });

  // ---- the choice

  private get recipe(): Recipe | undefined {
    const [one, other] = this._parts;
    // The wanted recipe holds even with empty places. Without it there is no recipe until both
    // places are filled.
    return this._wanted ?? (one && other && findRecipe(one.tpl!.fateID, other.tpl!.fateID));
  }

  /** What can come first: fates at their last level that serve the recipe, those that heroes wear before the others. */
  private get candidates(): FateEntry[] {
    const recipes = this._wanted ? [this._wanted] : allRecipes();
    const useful = new Set(recipes.flatMap(({ fateID_1, fateID_2 }) => [fateID_1, fateID_2]));
    const isWorn = ({ data }: FateEntry): number => Number(SysRef.fateManager.is_equiped(data!.onlyId!));
    // A worn fate counts 1 and another 0, so the difference puts the worn one first; between two
    // alike it is 0 and the rank decides.
    return this.owned(id => useful.has(id))
      .filter(({ data }) => data!.level! >= lastFateLevel)
      .sort((a, b) => isWorn(b) - isWorn(a) || byRank(a, b));
  }

  /** What goes with a fate; of other recipes nothing, once the player knows what he wants. */
  private partnersOf({ tpl }: FateEntry): FateEntry[] {
    // Recipes are compared by identity, so this works only while findRecipe returns the same
    // objects that aimAt is given.
    const fits = (id: number): boolean => {
      const recipe = findRecipe(id, tpl!.fateID);
      return recipe !== undefined && (!this._wanted || recipe === this._wanted);
    };
    return this.owned(fits).sort(byRank);
  }

  /**
   * Builds a new array, so callers may sort it without disturbing the bag.
   */
  private owned(isWanted: (id: number) => boolean): FateEntry[] {
    return SysRef.fateManager
      .getAllBag()
      .filter(({ baseId }) => isWanted(baseId))
      .map(entryOf);
  }

  private pressPlace(place: number): void {
    // Places are 0 and 1, so 1 - place is the opposite one. The player may fill either first: the
    // opposite fate, if there is one, decides whether partners or candidates are offered.
    const [here, other] = [this._parts[place], this._parts[1 - place]];
    if (here) return FateTips.getMe().open({ data: here, pos: 0, onlyid: 0 });
    const fates = other ? this.partnersOf(other) : this.candidates;
    if (fates.length) DivineFuseGift.getMe().Show(fates, place);
    else SendMsgTools.message(other ? "缺少另一种可以融合的运势" : "缺少可以融合的运势");
  }

  private pressTarget(): void {
    const { recipe } = this;
    // With a recipe its result is shown, at the last level while the real one is unknown. Without
    // a recipe the list opens only while both places are empty, so that no fate already placed
    // contradicts the choice; with a single fate nothing happens.
    if (recipe) {
      const level = this.expectedLevel(recipe) || lastFateLevel;
      FateTips.getMe().open({ data: sampleOf(recipe.fuseID, level), pos: 0, onlyid: 0 });
    } else if (!this._parts.some(Boolean)) DivineFuseRuneManager.getMe().Show(allRecipes());
  }

  /** Puts a fate into one of the places. */
  put(fate: FateEntry, place: number): void {
    this._parts[place] = fate;
    this.renderpanel();
  }

  /** The player knows what he wants. */
  aimAt(recipe: Recipe): void {
    this._wanted = recipe;
    this.renderpanel();
  }

  // ---- the screen

  override initPanel(): void {
    const { imgSkill1, imgSkill2, imgRune, tips } = this._ui;
    this._pictures = [imgSkill1, imgSkill2, imgRune].map(frame => new FatePicture(frame));
    RDBinder.bindRD(tips, RDType.FATE_TIPS);
  }

  override afterOpen(): void {
    this._parts = [];
    this._wanted = undefined;
    SysRef.divineManager.checkTip();
    this.renderpanel();
  }

  /** The level that the new fate will have; 0 while that isn't known. */
  private expectedLevel({ fuseID }: Recipe): number {
    const [one, other] = this._parts;
    // Counts only once both places are filled: 3000 and 1500 give 4500, and a fate without expVal
    // adds 0.
    const experience = one && other ? (one.data!.expVal ?? 0) + (other.data!.expVal ?? 0) : 0;
    return levelOfFused(QueryTools.getTpl(fuseID, "mydb_yunshi_tbl") ?? {}, experience);
  }

  private renderpanel(): void {
    const { imgLine, imgSkill1, imgSkill2, imgRune, labName1, labName2, labName3 } = this._ui;
    const { recipe } = this;
    // An unknown level, 0, becomes the last level for the sample but is left out of the label:
    // "武府同临" after choosing a recipe, "8级武贪同行" once two fates set the level.
    const target = recipe && sampleOf(recipe.fuseID, this.expectedLevel(recipe) || lastFateLevel);
    const isComplete = this._parts.filter(Boolean).length === 2;
    imgLine.skin = getFullResUrl("uiACBase", isComplete ? "img_xian1.png" : "img_xian2.png");
    for (const [index, fate] of [this._parts[0], this._parts[1], target].entries()) {
      const frame = [imgSkill1, imgSkill2, imgRune][index];
      // Empty places go through the loop too, so that the picture of an earlier fate isn't left
      // standing.
      showBasePicture(frame, fate?.item ? QualityType.getBigGridBg(fate.item.quality) : "");
      this._pictures[index].show(fate ?? {});
    }
    for (const [index, label] of [labName1, labName2].entries()) label.text = titleOf(this._parts[index]);
    const level = recipe ? this.expectedLevel(recipe) : 0;
    labName3.text = target ? `${level ? `${level}级` : ""}${target.item?.name}` : "";
    this.showStuff(recipe);
  }

  protected override recount(): void {
    // Draws the cost alone, as a new count of material changes neither places nor target.
    this.showStuff(this.recipe);
  }

  private showStuff(recipe?: Recipe): void {
    const { boxCost, icon, html } = this._ui;
    boxCost.visible = recipe !== undefined;
    if (!recipe) return;
    const { item, needed, owned } = stuffOf(recipe);
    icon.resID = `${QueryTools.getTpl(item, "mydb_item_base_tbl_utf8")?.icon}.png`;
    html.html = RTTool.cStr(`${owned}/${needed}`, "#87655e", 26);
  }

  // ---- fusing

  override mouse_click({ target }: ClickEvent): void {
    const { btnComp, icon, imgSkill1, imgSkill2, imgRune } = this._ui;
    if (target === imgSkill1) this.pressPlace(0);
    else if (target === imgSkill2) this.pressPlace(1);
    else if (target === imgRune) this.pressTarget();
    else if (target === btnComp) this.fuse();
    else if (target === icon && this.recipe) ItemTips.getIns().openId(stuffOf(this.recipe).item);
  }

  private fuse(): void {
    const { recipe } = this;
    const [one, other] = this._parts;
    if (!one || !other || !recipe) return SendMsgTools.message("最少选择两个运势才能融合");
    if (!hasStuff(recipe)) return SendMsgTools.message("合成材料不足无法合成");
    // The request names the fates in the recipe's order, not in that of the places. If fateID_1 is
    // 600014 and place 0 holds 600054, the two are swapped.
    const [first, second] = one.tpl!.fateID === recipe.fateID_1 ? [one, other] : [other, one];
    const request = { index: recipe.id, fate1onlyid: first.data!.onlyId, fate2onlyid: second.data!.onlyId };
    // The request is built before the question, so a yes sends the fates that were in place when
    // the button was pressed.
    MessageBox.showMsg(WARNING, () => this.sendRpcNotice(DivineFuseCmd.REQ_MERAGE_FATE, request));
  }

  private showResult({ thecode, newfate }: netData.pbQueryMerageFateRet): void {
    SendMsgTools.msgByOper(DivineFuseCmd.MSG_FATE_RET, thecode);
    // After a failure the screen stays open and keeps both fates, so the player can try again.
    if (thecode !== pbQueryMerageFateRet.EC_SUCC || !newfate) return;
    DivineFusePanel.getMe().open([{ ...sampleOf(newfate.baseId, newfate.level), isItem: true }]);
    SysRef.divineManager.checkTip();
    this.closeMe();
  }
}

const titleOf = (fate?: FateEntry): string => (fate ? `${fate.data!.level}级${fate.item?.name}` : "");
