/*
 * Raises one stone in two ways, each with its tab: by feeding it other stones, and by its next
 * grade. showMe and redraw set _info, and renderPanel draws what both tabs share before it hands
 * over to renderInten or renderGrades. On the first tab _rune holds the chosen fodder, and
 * calculateExp turns it into a preview of the level reached. Presses only send requests; the grown
 * stone comes in through redraw, which passes the old one along so that new gains can be marked.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { YYBling } from "#client/game/acg/render/sysTools/utils/YYBling";
import { type Pair, readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import {
  gainsAt,
  grownAttributes,
  lastGrade,
  levelsForGrade,
  type StoneLevel,
  stoneLevelWith,
} from "#client/gamePlay/rules/stones";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { fuwenqianghuaUI } from "#ui/fuwenqianghuaUI";
import { found } from "../found";
import type { ItemInfo } from "../item/ItemInfo";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { StringTpl } from "../Others/tpl/StringTpl";
import { renderNamedSkill } from "./namedSkill";
import { RuneCmd } from "./RuneCmd";
import type { RuneAttrEntry } from "./RuneIntenAttrCell";
import { itemOf, levelRow, readSkill, type Stone, type StoneItem, type StoneSkill } from "./stone";

const INTENSIFY = 0;
const PLAIN = "#493333";
const GAIN = "#3b9063";
const MISSING = "#bc3131";
/** The first of the texts that tell what each grade brings. */
const GRADE_TEXT = 1184;
const HELP = 1072;
/** The automatic choice leaves these and better ones. */
const PRECIOUS = 3;
/**
 * Type 0 makes RuneIntenAttrCell show the text and no value.
 */
const random = (desc: string): RuneAttrEntry => ({ type: 0, value: 0, desc, isnew: true });

/** A divine stone grows by the experience of others, and rises by grades. */
export class RuneIntensPanel extends ManagerBase<fuwenqianghuaUI> {
  protected override readonly rules = HELP;
  static readonly MAX_GRADE = lastGrade;
  protected override readonly keepsOthers = true;

  private _info!: StoneItem;
  private _intenTpls: readonly StoneLevel[] = [];
  /** The stones that are chosen as fodder, by their own ids. */
  private readonly _rune = new Map<number, Stone>();

  static readonly getMe = single(() => create(RuneIntensPanel, fuwenqianghuaUI, "fuwenqianghua", "shenshi.json"));

  showMe(stone: ItemInfo): void {
    this._info = itemOf(stone);
    // An open window doesn't pass through afterOpen again, so it is drawn directly.
    if (this.isOpen) this.renderPanel();
    else this.openMe();
  }

  /** A stone has grown; on a slow line the player may look at another one by now. */
  redraw(stone: StoneItem): void {
    const before = this._info;
    // isOpen is tested first, because _info is unset until the first showMe and reading its id
    // would fail.
    if (!this.isOpen || stone.onlyid !== before.onlyid) return;
    this._info = stone;
    this.renderPanel(before);
  }

  override initPanel(): void {
    const { listSkillBefore, listSkillAfter, tabType, listBag, imgTipNext, labNewLev } = this._ui;
    this._intenTpls = QueryTools.getTplList("mydb_fuwendengji_tbl") ?? [];
    for (const list of [listSkillBefore, listSkillAfter]) list.renderHandler = renderNamedSkill;
    tabType.selectHandler = () => this.renderPanel();
    UITools.bindListScrollTip(listBag, imgTipNext);
    YYBling.register(labNewLev);
  }

  override afterOpen(): void {
    const { tabType } = this._ui;
    // A change of the index draws through selectHandler; when the tab is already the right one
    // nothing changes, so the drawing is asked for here.
    if (tabType.selectedIndex === INTENSIFY) this.renderPanel();
    else tabType.selectedIndex = INTENSIFY;
  }

  get isInten(): boolean {
    return this._ui.tabType.selectedIndex === INTENSIFY;
  }

  private get next(): StoneLevel | undefined {
    // The row of level 1 has index 0, so the current level is the index of the next one: at level
    // 3, index 3 holds level 4. At the last level this is undefined.
    return this._intenTpls[this._info.lev];
  }

  // ---- both tabs

  /** @param before what the stone was before it has just grown */
  private renderPanel(before = this._info): void {
    // Without a former stone the present one is compared with itself, so none of its current gains
    // are marked new.
    const { _ui: ui, _info: stone, isInten } = this;
    const { attrs, skills, lev, tpl } = stone;
    UITools.showItem(ui.imgIcon, stone).canOperate = false;
    ui.labName.text = tpl.name + (lev ? `+${lev}` : "");
    for (const part of [ui.boxGrade, ui.boxBefore]) part.visible = !isInten;
    for (const part of [ui.boxInten, ui.boxNInten, ui.imgProBg, ui.boxBtn]) part.visible = isInten;
    const gains = this.gainRows(levelRow(lev), before);
    ui.listBaseBefore.array = attrs;
    ui.listIntenBefore.array = ui.listNIntenAttr0.array = gains;
    ui.listSkillBefore.array = skills;
    ui.listRefineBefore.array = tpl.star === lastGrade ? stone.refine : [];
    // Hidden for both tabs at first; calculateExp and renderGrades bring back what applies, so
    // nothing stays over from the other tab.
    ui.labNewLev.visible = ui.boxCost.visible = ui.boxMax.visible = false;
    if (isInten) this.renderInten();
    else this.renderGrades();
  }

  /** What a level gives; what the stone didn't have before is marked new. */
  private gainRows(level: StoneLevel | undefined, before = this._info): RuneAttrEntry[] {
    // Type and value must both match to count as known: a gain that rises from 10 to 15 is marked
    // new.
    const known = gainsAt(levelRow(before.lev), before.attrs);
    return gainsAt(level, this._info.attrs).map(({ type, value }) => ({
      type,
      value,
      isnew: !known.some(one => one.type === type && one.value === value),
    }));
  }

  // ---- experience

  private renderInten(): void {
    const { boxNIntenMax, boxInten, listNIntenAttr1, btnAuto, btnInten, htmlExp, proExp } = this._ui;
    const { next } = this;
    // Each redraw of this tab starts without fodder, as the stones chosen before may have been
    // spent on the growth.
    this._rune.clear();
    boxNIntenMax.visible = boxInten.visible = next !== undefined;
    btnAuto.disabled = btnInten.disabled = !next;
    btnInten.label = next ? "强 化" : "已满级";
    listNIntenAttr1.array = this.gainRows(next);
    if (next) {
      this.renderRune();
      this.calculateExp();
    } else {
      // At the last level nothing is left to gain, so the bar is simply full.
      htmlExp.html = RTTool.cStr("0/0", PLAIN);
      proExp.value = 1;
    }
  }

  private renderRune(): void {
    const { onlyid } = this._info;
    // The stone can't be its own fodder. The sort works on the copy that filter makes and leaves
    // the manager's list in its order.
    this._ui.listBag.array = SysRef.runeManager.allRune
      .filter(stone => stone.onlyid !== onlyid)
      .sort((a, b) => a.tpl.id - b.tpl.id || a.lev - b.lev);
  }

  /** Stones have come or gone. What is still there stays chosen. */
  refreshRune(): void {
    if (!this.isOpen || !this.isInten) return;
    // A Map allows deleting entries while its keys are walked. This comes before renderRune, so
    // that the cells ask about the cleaned choice.
    for (const id of this._rune.keys()) if (!SysRef.runeManager.exitBag(id)) this._rune.delete(id);
    this.renderRune();
    this.calculateExp();
  }

  isSelect({ onlyid }: Stone): boolean {
    return this._rune.has(onlyid);
  }

  setSelect(stone: Stone): void {
    // Taking out comes first, so it also works when the choice is already enough. The limit is
    // tested before adding: with 90 of 100 a stone worth 50 is still taken, and only the one after
    // it is refused.
    if (this.isSelect(stone)) this._rune.delete(stone.onlyid);
    else if (this.isMax) SendMsgTools.message("当前勾选的材料可以使神石强化到满级");
    else this._rune.set(stone.onlyid, stone);
    this.calculateExp();
  }

  /** What the chosen stones bring: their worth and what they have learned themselves. */
  private get added(): number {
    // A stone worth 20 that has gathered 30 itself brings 50.
    return [...this._rune.values()].reduce((sum, { tpl, exp }) => sum + tpl.exp + exp, 0);
  }

  /** With what is chosen it reaches the last level. */
  private get isMax(): boolean {
    // Experience is a running total, so it is compared with the requirement of the last row.
    // Without rows the requirement is 0, and no stone can be chosen.
    return this._info.exp + this.added >= (this._intenTpls.at(-1)?.reqExp ?? 0);
  }

  private calculateExp(): void {
    const { htmlExp, proExp, labNewLev, listNIntenAttr1 } = this._ui;
    const { next, added } = this;
    // refreshRune comes here at the last level too, where there is no next row to measure against.
    if (!next) return;
    const { exp, lev } = this._info;
    htmlExp.html = [
      RTTool.cStr(exp, PLAIN),
      added ? RTTool.cStr(`(+${added})`, GAIN) : "",
      RTTool.cStr(`/${next.reqExp}`, PLAIN),
    ].join("");
    // Both numbers are totals over all levels, so the bar doesn't begin at zero after a rise: 150
    // of 200 fills it to 0.75.
    proExp.value = Math.min(1, (exp + added) / next.reqExp);
    // Much fodder can skip several levels, so the level is worked out from the whole sum and not
    // by adding one.
    const reached = stoneLevelWith(this._intenTpls, exp + added);
    labNewLev.visible = reached > lev;
    labNewLev.text = `+${reached}`;
    // Shows the gains of the level reached, or those of the next one while the fodder isn't enough
    // for it.
    listNIntenAttr1.array = this.gainRows(reached > lev ? levelRow(reached) : next);
  }

  private autoSelect(): void {
    const { listBag } = this._ui;
    const offered = listBag.array as Stone[];
    if (!offered.length) return SendMsgTools.message("尚无神石");
    this._rune.clear();
    // isMax is computed anew for each stone, so choosing stops after the one that reaches the last
    // level. The list is sorted by template id and level, and stones are taken in that order.
    for (const stone of offered) if (stone.tpl.quality < PRECIOUS && !this.isMax) this._rune.set(stone.onlyid, stone);
    this.calculateExp();
    // The boxes are drawn from isSelect and would otherwise keep their old state.
    listBag.refresh();
  }

  // ---- grades

  private renderGrades(): void {
    const { btnUpgrade, boxMax, boxCost, listGrade } = this._ui;
    const { tpl, lev } = this._info;
    const isLast = tpl.star === lastGrade;
    btnUpgrade.disabled = isLast;
    btnUpgrade.label = isLast ? "已满阶" : "升 阶";
    boxMax.visible = !isLast;
    listGrade.array = Array.from({ length: lastGrade }, (_, index) => gradeRow(index + 1, tpl.star));
    if (isLast) return;
    // The text "0" means that no item is needed; renderCost must not run then, as it takes the
    // first pair without checking for one.
    boxCost.visible = tpl.upGradeItemCost !== "0";
    if (boxCost.visible) this.renderCost();
    const next = QueryTools.findTpl(tpl.upGradeId, "mydb_fuwenshuxing_tbl");
    if (next) this.renderAfter(next, levelRow(lev));
  }

  private renderCost(): void {
    const { boxItem, boxSrc } = this._ui;
    const { upGradeItemCost, upGradeSrcCost } = this._info.tpl;
    const [{ type: itemID, value: cost }] = readPairs(upGradeItemCost);
    boxItem.dataSource = { itemID, cost };
    boxSrc.dataSource = { coinType: upGradeSrcCost[0], cost: upGradeSrcCost[1] };
  }

  /** The stone with its next grade. */
  private renderAfter(next: StoneItem["tpl"], level: StoneLevel | undefined): void {
    const { listBaseAfter, listIntenAfter, listRefineAfter, listSkillAfter } = this._ui;
    const { attrs, skills } = this._info;
    // An attribute is marked by its type alone, when the next grade adds to it.
    const isGrown = ({ type }: Pair) => next.addAttr.some(one => one.type === type);
    const grown: RuneAttrEntry[] = grownAttributes(attrs, next).map(attr => ({ ...attr, isnew: isGrown(attr) }));
    // The first grade also brings an attribute left to chance, so a row of type -1 stands in for
    // it.
    listBaseAfter.array = next.star === 1 ? [...grown, { type: -1, value: 0, isnew: true }] : grown;
    listIntenAfter.array = gainsAt(level, attrs);
    listRefineAfter.array = next.star === lastGrade ? ["随机仙术属性", "随机元素属性"].map(random) : [];
    // The order matches the places of the skills: upSkill1 decides on the first one and upSkill2
    // on the second.
    const ups = [next.upSkill1, next.upSkill2];
    listSkillAfter.array = skills.map((skill, place) => (ups[place] ? raised(skill) : skill));
  }

  // ---- presses

  override mouse_click({ target }: ClickEvent): void {
    const { btnAuto, btnInten, btnUpgrade } = this._ui;
    const ways = new Map<Container, () => void>([
      [btnAuto, () => this.autoSelect()],
      [btnInten, () => this.reqInten()],
      [btnUpgrade, () => this.sendRpcNotice(RuneCmd.REQ_UPGRADE, this.target)],
    ]);
    ways.get(target)?.();
  }

  private get target(): { cardonlyid: number; amuletonlyid: number } {
    // Both a missing CardPanel and a negative id become 0.
    const cardonlyid = Math.max(0, found("CardPanel")?.getMe().currID ?? 0);
    return { cardonlyid, amuletonlyid: this._info.onlyid };
  }

  private reqInten(): void {
    // The keys of _rune are the stones' own ids, which is what the message carries.
    const resAmuletonlyid = [...this._rune.keys()];
    if (!resAmuletonlyid.length) SendMsgTools.message("未选择材料神石");
    else this.sendRpcNotice(RuneCmd.REQ_INTEN, { ...this.target, resAmuletonlyid });
  }
}

/**
 * Grades count from 1, so grade 1 reads text 1184 and grade 3 text 1186. The level asked for grows
 * with the grade: at 5 levels a grade, grade 3 would need 15.
 */
const gradeRow = (grade: number, reached: number) => ({
  htmlDesc: StrTools.formatHTML(StringTpl.getTipStr(GRADE_TEXT - 1 + grade)),
  labState:
    grade <= reached
      ? { text: "(已激活)", color: GAIN }
      : { text: `(需强化${levelsForGrade * grade}级)`, color: MISSING },
});

/** The same skill a level higher, as far as there is one. */
function raised(skill: StoneSkill): StoneSkill {
  // Past the highest level the result has no baseInfo, and the skill is returned as it is, without
  // the mark for new.
  const next = readSkill(skill.dwBaseId, skill.dwLevel + 1);
  return next.baseInfo ? { ...next, isnew: true } : skill;
}
