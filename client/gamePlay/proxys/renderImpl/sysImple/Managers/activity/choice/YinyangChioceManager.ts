/*
 * Puts the event of sun, moon and chaos on the shared page of wish draws. It supplies the list of
 * heroes, the type of draw and the counts from summon messages, and adds a line with the ingot
 * draws left today. Presses go to the shared page first and then to the buttons known only here:
 * packs, ranking and recommended teams. The packs and the ranking are tabs of the same activity,
 * created together with this page and opened over it.
 */
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { dianjiang3UI } from "#ui/dianjiang3UI";
import { CardRecommTeamPanel } from "../../summon/CardRecommTeamPanel";
import { SummonType } from "../../summon/SummonType";
import type { TabPlace } from "../ActivityImpl";
import { linesOf } from "../details";
import { sunAndMoon } from "./sunAndMoon";
import { WishDraws } from "./WishDraws";
import { YinyangBagPanel } from "./YinyangBagPanel";
import { YinyangChioceGift } from "./YinyangChioceGift";
import { YinyangChoiceRank } from "./YinyangChoiceRank";

/** The kinds of the tabs beside its own. */
const [PACKS, RANKING] = [92, 93];
const TEAMS = 2;
const [LIGHT, SPARKS] = ["50032", "50027"];
const SIZE = 26;

/** Draws for heroes of sun, moon and chaos. */
export class YinyangChioceManager extends WishDraws<dianjiang3UI> {
  protected override readonly event = { wishes: sunAndMoon, draw: SummonType.YIN_YANG, name: "阴阳抉择", rules: 1144 };

  /**
   * These fields are filled after the base constructor returns, so the activity type and the hub
   * they need are already set.
   */
  private readonly _packs = create(YinyangChioceGift, this.MAIN_TYPE, PACKS, this.Master);
  private readonly _ranking = create(YinyangChoiceRank, this.MAIN_TYPE, RANKING, this.Master);
  private _ybNum = 0;

  constructor(...place: TabPlace) {
    super(dianjiang3UI, "dianjiang3", "dianjiang.json", false, place);
  }

  protected override get heroes(): YinyangBagPanel {
    return YinyangBagPanel.getMe();
  }

  /**
   * Both counts stand in the message itself, not in the record for this type of draw.
   */
  protected override updateData({ oaupchoukatimes6, oachoukaybtimes6 }: netData.pbChoukaData): void {
    this.drawn = oaupchoukatimes6;
    this._ybNum = oachoukaybtimes6;
  }

  override initPanel(): void {
    super.initPanel();
    const { imgEff, imgEff1 } = this._ui;
    ResGetTools.playSkEffect(imgEff, LIGHT, "texiao", true);
    ResGetTools.playSkEffect(imgEff1, SPARKS, "texiao", true);
  }

  protected override renderPanel(): void {
    // The line's text lists values parted by "|": "a|b" gives two entries. Without a line the text
    // counts as empty.
    const [pool] = linesOf(this._subid - 1);
    this._ui.listZSItem.array = (pool?.desc ?? "").split("|").map(value => ({ value, isYinyang: true }));
    super.renderPanel();
  }

  protected override render(): void {
    // Messages may come before the screen is built. The shared render checks for itself whether
    // the page is open, but the line below needs the screen earlier.
    if (!this._ui) return;
    // Never below zero: were the limit 100, 10 used would leave 90 and 120 used would leave 0.
    const left = Math.max(0, QueryTools.getConstant(constants.WISH_INGOT_DRAWS) - this._ybNum);
    this._ui.htmlYBTips.html =
      RTTool.cStr("今日元宝点将剩余次数：", "#e8e2b6", SIZE) + RTTool.cStr(left, "#50bc83", SIZE);
    super.render();
  }

  override checkTip(): void {
    const { Master: hub } = this;
    // The dot lights for a free draw or for a goal prize that waits.
    if (this._ui) hub.updateSubActTip(this.MAIN_TYPE, this.SUB_TYPE, this.isFree || this.hasPrize);
  }

  override mouse_click(click: ClickEvent): void {
    super.mouse_click(click);
    const { btnGift, btnRank, btnRec } = this._ui;
    if (click.target === btnGift) this._packs.openMe();
    // The ranking doesn't count draws itself, so it gets the count as it stands at the press.
    if (click.target === btnRank) this._ranking.showPanel(this.drawn);
    if (click.target === btnRec) CardRecommTeamPanel.getInstance().showPanel(TEAMS);
  }
}
