/*
 * Compares a gem with its refined form, shows the cost against what the bag holds, and sends the
 * request. `showPanel` must set the gem before opening, because `beforeOpen` refuses a gem without
 * a `refineId` and everything drawn later relies on that check. The gem is dropped on closing, so
 * each opening needs a new one. The value labels are reused between gems, and both drawing
 * functions at the end therefore remove old click listeners first.
 */
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import type { Label } from "#engine/text/Label";
import { baoshijinglianUI } from "#ui/baoshijinglianUI";
import { AttrType } from "../attr/AttrType";
import { found } from "../found";
import type { ItemInfo } from "../item/ItemInfo";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { ItemTips } from "../tips/ItemTips";
import { SkillTips } from "../tips/SkillTips";
import { holderOf } from "./GemBreakPanel";
import { GemCmd } from "./GemCmd";
import { aloneItem, findGem, type Gem, type GemRow, gemItem, rowOf } from "./gem";

type Skill = GemRow["skill"][number];
/** A name, what it is now, and what it will be. */
type Line = readonly [name: Label, now: Label, after: Label];

/**
 * The space between a name and the value that follows it.
 */
const GAP = 5;

/** The last gem of a line is refined into one that is still better. */
export class GemRefinePanel extends ManagerBase<baoshijinglianUI> {
  protected override readonly keepsOthers = true;

  private _gem?: Gem | ItemInfo;

  static readonly getMe = single(() => create(GemRefinePanel, baoshijinglianUI));

  showPanel(gem: Gem | ItemInfo): void {
    this._gem = gem;
    this.openMe();
  }

  private get row(): GemRow | undefined {
    return this._gem && rowOf(this._gem);
  }

  override beforeOpen(): boolean {
    // Refuses when no gem is set, when it has no row, or when `refineId` is 0. This is what makes
    // the `row!` in the other methods hold.
    return Boolean(this.row?.refineId);
  }

  override initPanel(): void {
    const { imgRefineBefore, imgRefineAfter, imgCntIcon } = this._ui;
    const showTip = (gem: Gem | ItemInfo): void => found("GemTips")?.getMe().open(gem, undefined, false, false, true);
    imgRefineBefore.on("click", this, () => showTip(this._gem!));
    // The row is read at the time of the click and not on setup, since one panel serves one gem
    // after another.
    imgRefineAfter.on("click", this, () => showTip(gemItem(findGem(this.row!.refineId)!)));
    imgCntIcon.on("click", this, () => ItemTips.getIns().openId(this.price.dwBaseId));
  }

  private get price(): { dwBaseId: number; dwCount: number } {
    // The cost is a pair of item id and count; a missing cost gives 0 for both, which any stock
    // covers.
    const [dwBaseId = 0, dwCount = 0] = this.row?.refineCost ?? [];
    return { dwBaseId, dwCount };
  }

  private get owned(): number {
    return world.data.bag.getItemCountByBaseId(this.price.dwBaseId);
  }

  override afterOpen(): void {
    const { imgRefineBefore, imgRefineAfter, imgCntIcon } = this._ui;
    const row = this.row!;
    // Needs a row in the gem table for every `refineId` other than 0.
    const refined = findGem(row.refineId)!;
    const { dwBaseId } = this.price;
    UITools.showItem(imgRefineBefore, aloneItem(this._gem!)).canOperate = false;
    UITools.showItem(imgRefineAfter, gemItem(refined)).canOperate = false;
    imgCntIcon.resID = `${QueryTools.readItemTemplate({ dwBaseId }).baseInfo.icon}.png`;
    this.recount();
    this.showGains(row, refined);
  }

  protected override recount(): void {
    const { labCnt } = this._ui;
    const { dwCount } = this.price;
    labCnt.text = `${StrTools.getCurrencyStr(this.owned)}/${dwCount}`;
    // Red when too few are owned; holding exactly the needed count is enough, as in `mouse_click`.
    labCnt.color = this.owned < dwCount ? "#bc3131" : "#493333";
  }

  /** The first attribute, then the second one or the skill. */
  private showGains(row: GemRow, refined: GemRow): void {
    const { labName1, labVal1, labVal2, labName2, labVal3, labVal4, box2 } = this._ui;
    const [first, second]: Line[] = [
      [labName1, labVal1, labVal2],
      [labName2, labVal3, labVal4],
    ];
    showAttribute(first, row, refined, 0);
    box2.visible = row.attr.length > 1 || row.skill.length > 0;
    // A second attribute goes before a skill, so a gem that has both shows only the attribute
    // here.
    if (row.attr.length > 1) showAttribute(second, row, refined, 1);
    else if (row.skill.length) showSkills(second, row.skill[0], refined.skill[0]);
  }

  override afterClose(): void {
    this._gem = undefined;
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target !== this._ui.btnRefine) return;
    // Checked before sending; the panel stays open, so the player can still look up the missing
    // item through its icon.
    if (this.owned < this.price.dwCount) return SendMsgTools.message("道具不足");
    // Sent before closing, because `afterClose` drops the gem that the message is built from.
    this.sendRpcNotice(GemCmd.REQ_REFINE, { stoneId: this.row!.id, ...holderOf(this._gem!) });
    this.closeMe();
  }
}

function showAttribute([name, now, after]: Line, row: GemRow, refined: GemRow, place: number): void {
  const { type, value } = row.attr[place];
  name.text = `${AttrType.toName(type, false)}: `;
  now.text = AttrType.toStr(type, value);
  // An attribute that the refined gem lacks counts as 0.
  after.text = AttrType.toStr(type, refined.attr[place]?.value ?? 0);
  // Placed only after the name is set, since the width depends on its text.
  now.x = name.x + name.textWidth + GAP;
  // The same labels may have shown a skill for an earlier gem, so its listener and underline have
  // to go.
  for (const label of [now, after]) Object.assign(label.off("click", label), { underline: false });
}

function showSkills([name, now, after]: Line, before: Skill, next: Skill): void {
  name.text = "技能";
  now.x = name.x + name.textWidth + GAP;
  for (const [label, skill] of [
    [now, before],
    [after, next],
  ] as const) {
    label.text = `[${skill.baseInfo?.name ?? ""}]`;
    label.underline = true;
    // The old listener is removed before the new one is added; otherwise one click would also open
    // the skills of earlier gems.
    label.off("click", label).on("click", label, () => SkillTips.getMe().open(skill));
  }
}
