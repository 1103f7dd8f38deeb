/*
 * Draws a job's ordinary skill on the shared guild skill screen. From the job's step, show works
 * out the row that comes next and how many nodes of its level are lit, then hands these to the
 * methods for caption, nodes, attributes and costs. The class keeps nothing between calls, so new
 * data appears only when show runs again. The two exported helpers for costs and gains also serve
 * the talents, which write to some of the same controls.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { Pair } from "#client/game/resource/format/lists";
import type { GuildSkill } from "#client/gamePlay/rules/guildSkills";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import type { guildskillUI } from "#ui/guildskillUI";
import { AttrType } from "../../attr/AttrType";
import { partsOf } from "../../Others/ListCell";
import { CoinType } from "../../shop/CoinType";
import { attributesAt, canLearnStep, type Learned, stepRow } from "./learned";

/** The nodes of a level. */
const NODES = 6;

/** What the player has beside what something costs. */
export function showCost(label: Label, { type, value }: Pair, covered: string, short: string): void {
  const owned = CoinType.getCoinNum(type);
  label.text = `${StrTools.getCurrencyStr(owned)}/${StrTools.getCurrencyStr(value)}`;
  label.color = owned >= value ? covered : short;
}

/** Attributes with what the next step adds to them. */
export const withGains = (attributes: readonly Pair[], next: readonly Pair[], open = "(", close = ")"): object[] =>
  attributes.map(({ type, value }) => {
    // The next row holds totals, not increments: 100 now and 150 next gives a gain of 50. A type
    // that the next row lacks falls back to its own value, so the gain is 0 and the text stays
    // empty.
    const more = (next.find(other => other.type === type)?.value ?? value) - value;
    return { type, value, add: more ? `${open}+${AttrType.toStr(type, more)}${close}` : "" };
  });

/** The ordinary skill of a job: the six nodes of the level, and what the next one takes and gives. */
export class StepView {
  constructor(private readonly _ui: guildskillUI) {}

  show(job: number, learned: Learned): void {
    this._ui.subject = job;
    const step = learned.steps[job];
    const next = stepRow(job, step + 1);
    // Step 8 lights 8 % 6 = 2 nodes. Step 6 lights none, because the screen already moves on to
    // the following level; only when no step follows do all six stay lit.
    const lit = next ? step % NODES : NODES;
    // After the last step there is no next row, so the caption comes from the row already reached.
    // One of the two must exist.
    this.showCaption((next ?? stepRow(job, step))!, lit);
    // The level belongs to the node that comes next: step 6 gives ceil(7 / 6) = 2, while a last
    // step of 12 gives ceil(12 / 6) = 2.
    this.showNodes(job, Math.ceil((next ? step + 1 : step) / NODES), lit);
    this.showAttributes(job, step, next);
    this.showCosts(next, canLearnStep(job, learned));
    this._ui.btnReset1.visible = step > 0;
  }

  /** A row's caption has a digit for the nodes that are lit. */
  private showCaption({ desc }: GuildSkill, lit: number): void {
    // Replaces just the first digit that stands directly before a slash, so with two nodes lit
    // "0/6" becomes "2/6". One digit is enough, as lit never exceeds six.
    const text = desc.replace(/\d(?=\/)/, String(lit));
    this._ui.htmlDesc.html = RTTool.cStr(text, "#ffffff");
    this._ui.labProgress.text = `（${text.replace(/[一-龥]/g, "")}）`;
  }

  private showNodes(job: number, level: number, lit: number): void {
    const { box0, box1, box2, box3, box4, box5, imgSelect } = this._ui;
    const boxes = [box0, box1, box2, box3, box4, box5];
    // The icons come from the row of step 1 whatever the level, six names parted by "|" in the
    // order of the boxes.
    const icons = stepRow(job, 1)!.pic.split("|");
    for (const [index, box] of boxes.entries()) {
      const { num, icon } = partsOf<{ num: Label; icon: Picture }>(box);
      num.text = level;
      icon.skin = `ui/guild/${icons[index]}.png`;
      box.disabled = index >= lit;
    }
    imgSelect.visible = lit < NODES;
    // The count of lit nodes is also the index of the next one to light. With all six lit there is
    // no such box, hence the check before the position is read.
    if (imgSelect.visible) imgSelect.pos(boxes[lit].x, boxes[lit].y);
  }

  private showAttributes(job: number, step: number, next?: GuildSkill): void {
    const { listAttr, listAttr2 } = this._ui;
    const owned = attributesAt(job, step);
    // The types come from the row of step 6, so attributes that the player doesn't have yet are
    // listed with 0. The map also makes a new array, which keeps the sort below away from the
    // table's own list.
    const all = attributesAt(job, NODES).map(({ type }) => ({
      type,
      value: owned.find(other => other.type === type)?.value ?? 0,
    }));
    listAttr.array = withGains(
      all.sort((one, other) => one.type - other.type),
      next?.attrs ?? [],
    );
    listAttr2.visible = next !== undefined;
    listAttr2.array = AttrType.subAttr(next?.attrs ?? [], owned);
  }

  private showCosts(next: GuildSkill | undefined, canLearn: boolean): void {
    const { boxCostBase, labCost1, labCost2, btnUP, imgFull, imgFull2, imgTip } = this._ui;
    // Without a next step the costs and the button give way to imgFull. The talents set btnUP,
    // imgFull, imgFull2 and imgTip too, so whichever view was drawn last decides how they look.
    boxCostBase.visible = btnUP.visible = next !== undefined;
    btnUP.label = "点 亮";
    imgFull.visible = !next;
    imgFull2.visible = false;
    imgTip.visible = canLearn;
    // Each label takes the entry of cost1 at its own index, so a row needs two costs there.
    // Without a next row the labels keep their former text.
    for (const [index, label] of [labCost1, labCost2].entries())
      if (next) showCost(label, next.cost1[index], "#6d4226", "#fa5050");
  }
}
