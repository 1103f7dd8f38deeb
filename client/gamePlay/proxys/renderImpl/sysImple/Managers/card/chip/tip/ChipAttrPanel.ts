/*
 * Lays out a hero's attributes and, below them, the skills of the suits he has reached. Heights
 * are worked out from the top down, each from the contents just filled in, and resizePanel comes
 * last because it has to find them settled. A picture fills the attribute area when there are
 * neither attributes nor suits.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { Pair } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { skillOf } from "#client/gamePlay/rules/curios";
import { create } from "#engine/create";
import { Label } from "#engine/text/Label";
import { gudong1UI } from "#ui/gudong1UI";
import { ImgDesc } from "../../../Others/runtime/ImgDesc";
import { single } from "../../../Others/single";
import { TipsBase } from "../../../tips/TipsBase";
import { type ReachedSuit, tiersOf } from "../suits";

const ROW = 32;
/** The room of the picture that stands there when there is nothing. */
const EMPTY = 260;
const WIDTH = 520;
/**
 * The skill area grows with its text up to this height.
 */
const MOST = 560;
const HEAD = 50;
const [STRONG, REACHED] = ["#493333", "#3b9063"];

/** What a hero has by all his curios. */
export class ChipAttrPanel extends TipsBase<gudong1UI, { attrs: readonly Pair[]; suits: readonly ReachedSuit[] }> {
  static readonly getMe = single(() => create(ChipAttrPanel, gudong1UI));

  override renderInfo(): void {
    const { boxAttr, listAttr, imgNil, boxSkill } = this._ui;
    const { attrs, suits } = this._info;
    listAttr.array = attrs;
    // Two attributes share a row: 5 of them need 3 rows, so 96. With none the product is 0 and the
    // fallback decides: no height if suits follow, otherwise room for the picture.
    listAttr.height = Math.ceil(attrs.length / 2) * ROW || (suits.length ? 0 : EMPTY);
    boxAttr.height = listAttr.y + listAttr.height + 10;
    imgNil.visible = !attrs.length && !suits.length;
    boxSkill.visible = suits.length > 0;
    if (suits.length) this.showSuits(suits);
    this.resizePanel();
  }

  private showSuits(suits: readonly ReachedSuit[]): void {
    const { boxDesc, pSkill, boxSkill } = this._ui;
    // The panel is filled again with each new info, so the paragraphs of the last one have to go
    // first.
    boxDesc.removeChildren();
    for (const suit of suits) {
      const heading = new Label();
      Object.assign(heading, { text: `【${suit.name}】`, fontSize: 26, bold: true, color: "#a57610", height: 34 });
      boxDesc.addChild(heading);
      for (const text of blocksOf(suit)) boxDesc.addChild(new ImgDesc(text, "img_biaoji3.png", WIDTH));
    }
    // Each child counts with one gap after it, so the sum is known only after the last paragraph
    // was added. The box keeps this full height, while pSkill, which shows it, is cut at MOST: 700
    // gives 560, and boxSkill becomes 610.
    const height = boxDesc.children.reduce((sum, child) => sum + child.height + boxDesc.space, 0);
    boxDesc.height = height;
    pSkill.height = Math.min(MOST, height);
    boxSkill.height = HEAD + pSkill.height;
  }
}

/** A paragraph for each level of the skills that the suit has reached. */
const blocksOf = ({ tpl, wearNum, name }: ReachedSuit): string[] =>
  tiersOf(tpl.suitID)
    .filter(({ needNum }) => needNum <= wearNum)
    .flatMap(tier => {
      // Each reached tier names a skill and a level, and the rows of that skill up to this level
      // become paragraphs. With 4 worn and tiers at 2, 4 and 6, the first two give texts headed
      // "4/2" and "4/4", and the third was filtered out. A skill missing from the table gives no
      // text.
      const { id, level } = skillOf(tier);
      const count = `${RTTool.cStr("穿戴", STRONG)}${RTTool.cStr(`${wearNum}/${tier.needNum}`, REACHED)}`;
      const rows = Object.values(QueryTools.findTpl(id, "mydb_skillinfo_tbl") ?? {});
      return rows
        .filter(row => row.level <= level)
        .map(({ effSum }) => `${count}${RTTool.cStr(`件${name}`, STRONG)}<br/>${StrTools.formatHTML(effSum)}`);
    });
