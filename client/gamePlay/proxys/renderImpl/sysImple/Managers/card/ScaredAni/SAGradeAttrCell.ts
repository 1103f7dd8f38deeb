import type { BeastRank } from "#client/gamePlay/rules/companionTables";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ListCell, partsOf } from "../../Others/ListCell";
import { nameOf } from "./beasts";
import { rankGains } from "./gains";

/** The title's colour and that of what a rank gives: the present one, those before, and those to come. */
const looks = {
  now: ["#493333", "#3b9063"],
  past: ["#493333", "#87655e"],
  later: ["#878787", "#878787"],
} as const;

/** A rank of a sacred beast with all that it gives. */
export class SAGradeAttrCell extends ListCell<BeastRank, { boxTitle: Container; listAttr: List }> {
  protected override render(rank: BeastRank): void {
    const { boxTitle, listAttr } = this.parts;
    const { labName, imgCur } = partsOf<{ labName: Label; imgCur: Container }>(boxTitle);
    const present = SysRef.sacredAniManager.curGrade;
    const [title, color] = looks[rank.grade === present ? "now" : rank.grade < present ? "past" : "later"];
    labName.text = `【${nameOf(rank.camp)}${rank.grade}阶】`;
    labName.color = title;
    imgCur.visible = rank.grade === present;
    listAttr.array = rankGains(rank).map(entry => ({ ...entry, prefix: "神兽", deli: "+", color }));
  }
}
