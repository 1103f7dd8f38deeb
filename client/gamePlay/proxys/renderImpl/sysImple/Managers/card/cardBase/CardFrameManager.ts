/*
 * Sets up the hero frame in two stages. `initManager` ties hero tables to the classes that parse
 * their rows and listens for the answer to an upgrade, which may close the growth tip. `initPanel`
 * then works on the view: it sets its stage position, binds red dots to its images and hands the
 * tab bar to `followFunctions`. Pages reach the view through the manager and let it set the height
 * of their camp bars. The last statement provides the class as "cardFrame".
 */
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import { emDoHeroGradeRet } from "#messages/codes";
import { provideManager } from "#sys/SysRef";
import { kapaiUI } from "#ui/kapaiUI";
import { followFunctions } from "../../funcOpen/locks";
import { ManagerBase } from "../../ManagerBase";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { CardupTip } from "../CardupTip";
import { CardCmd } from "../cmd/CardCmd";
import { CardFeatureTpl } from "../feature/CardFeatureTpl";
import { FeatureCollectTpl } from "../feature/FeatureCollectTpl";
import { FeatureUpTpl } from "../feature/FeatureUpTpl";
import { CardAttrTpl } from "../tpl/CardAttrTpl";
import { CardBackTpl } from "../tpl/CardBackTpl";
import { CardBagTpl } from "../tpl/CardBagTpl";
import { CardLevTpl } from "../tpl/CardLevTpl";
import { CardQuaTpl } from "../tpl/CardQuaTpl";
import { CardTpl } from "../tpl/CardTpl";
import { EquipSuitTpl } from "../tpl/EquipSuitTpl";
import { FmtTpl } from "../tpl/FmtTpl";

/** Above the functions of the frame stand the camps of the page that has some. */
const CAMPS_ABOVE = -90;

/** The frame of all that has to do with heroes, and their tables. */
export class CardFrameManager extends ManagerBase<kapaiUI> {
  constructor() {
    super(kapaiUI, "kapai", "kapai.json");
  }

  override initManager(): void {
    this.registerTplParser("mydb_cardobj_tbl", CardTpl);
    this.registerTplParser("mydb_yingxiongbeibao_tbl", CardBagTpl);
    this.registerTplParser("mydb_yingxiongshengji_tbl", CardLevTpl);
    this.registerTplParser("mydb_yingxiongjinjie_tbl", CardQuaTpl);
    this.registerTplParser("mydb_zhenyingshuxing_tbl", FmtTpl);
    this.registerTplParser("mydb_cardgrowattr_tbl", CardAttrTpl);
    this.registerTplParser("mydb_yingxiongxianji_tbl", CardBackTpl);
    this.registerTplParser("mydb_item_equiptz_tbl", EquipSuitTpl);
    this.registerTplParser("mydb_fashion_tbl", CardFeatureTpl);
    this.registerTplParser("mydb_shizhuangshengji_tbl", FeatureUpTpl);
    this.registerTplParser("mydb_shizhuangdengji_tbl", FeatureCollectTpl);
    // The handler drops the message id and passes on only the result code; the arrow keeps `this`
    // bound to the manager.
    SendMsgTools.addOperMsgHandler(CardCmd.RET_UPGRADE, (_id, code) => this.showGrowth(code));
  }

  private showGrowth(code: number): void {
    // Only the rank result closes the tip; any other code leaves it as it is.
    if (code === emDoHeroGradeRet.DHG_RANK) CardupTip.getMe().closeMe();
  }

  // ---- for its pages

  get View(): kapaiUI {
    return this._ui;
  }

  /** Puts the bar with the camps of a page above the functions. */
  adaptCampTab(bar: Container): void {
    // The point lies 90 units above the origin of the tab bar, in that bar's own space. Going
    // through global coordinates gives the right height even though the two bars may have
    // different parents.
    const place = this._ui.tabCardFunc.localToGlobal({ x: 0, y: CAMPS_ABOVE });
    // The bar must already have a parent, or this line throws. Only y is set, so the page keeps
    // its own x.
    bar.y = bar.parent!.globalToLocal(place).y;
  }

  // ---- the screen

  override initPanel(): void {
    const { tabCardFunc, imgTipCard, imgTipLibra, imgTipSacredAni, imgTipZhenfa, imgTipConfer } = this._ui;
    UIStage.getInstance().setStagePosConfig(this._ui, { noTween: true });
    RDBinder.bindRD(imgTipCard, RDType.CARD_BAG);
    RDBinder.bindRD(imgTipLibra, RDType.CARD_LIBRA);
    RDBinder.bindRD(imgTipSacredAni, RDType.SACRED_ANI);
    RDBinder.bindRD(imgTipZhenfa, RDType.ZHENFA_TAB);
    RDBinder.bindRD(imgTipConfer, RDType.CONFER);
    followFunctions(tabCardFunc, () => tabCardFunc.listPages());
  }
}

provideManager("cardFrame", CardFrameManager);
