import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { yuanbaochoujiang2UI } from "#ui/yuanbaochoujiang2UI";
import { ManagerBase } from "../../ManagerBase";
import { StringTpl } from "../../Others/tpl/StringTpl";

const [TO_HEADING, TO_ODDS] = [20, 40];
/** Odds are told in thousandths of a percent. */
const PERCENT = 1000;

/** What a rule window tells: two texts, and the draws whose odds stand below the second. */
export interface LotteryRules {
  rules: number;
  odds: number;
  draws: number;
}

/** The rules of a lottery, and how likely each prize is. */
export class LotteIntroPanel extends ManagerBase<yuanbaochoujiang2UI> {
  protected override readonly keepsOthers = true;

  static readonly getMe = single(() => create(LotteIntroPanel, { rules: 1058, odds: 1059, draws: 16002 }));

  constructor(private readonly _texts: LotteryRules) {
    super(yuanbaochoujiang2UI);
  }

  override initPanel(): void {
    const { htmlDesc, labOppo, htmlOppo, pOppo } = this._ui;
    const { rules, odds, draws } = this._texts;
    htmlDesc.html = StringTpl.getTipStr(rules);
    htmlDesc.height = htmlDesc.textHeight;
    labOppo.y = htmlDesc.y + htmlDesc.height + TO_HEADING;
    htmlOppo.y = labOppo.y + TO_ODDS;
    htmlOppo.html = [StringTpl.getTipStr(odds), ...tellOdds(draws)].join("<br/>");
    htmlOppo.height = htmlOppo.textHeight;
    pOppo.refresh();
    pOppo.scrollBar.on("change", this, this.showMore);
    this.showMore();
  }

  private showMore(): void {
    const { scrollBar } = this._ui.pOppo;
    this._ui.imgArrow.visible = scrollBar.value < scrollBar.max;
  }
}

/** The server draws from the same rows. */
const tellOdds = (type: number): string[] =>
  TplTable.getTbl("mydb_zhjiangliyulan_tbl")
    .getTplUnits({ type })
    .map(({ id, count, oppo }) => {
      const name = QueryTools.findTpl(id, "mydb_item_base_tbl_utf8")?.name ?? "";
      return `${name}${count > 1 ? `×${count}` : ""}　${RTTool.cStr(`${oppo / PERCENT}%`, "#3b9063")}`;
    });
