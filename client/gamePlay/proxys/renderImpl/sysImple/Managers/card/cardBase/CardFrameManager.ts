import { provideManager } from "#sys/SysRef";
import { ManagerBase } from "../../ManagerBase";
import { tellToCome } from "../../Others/enter";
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

/** The frame of all that has to do with heroes, and their tables. */
export class CardFrameManager extends ManagerBase {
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
  }

  /** It has no screen yet. */
  override beforeOpen(): boolean {
    return tellToCome();
  }
}

declare module "#client/game/acg/render/managers" {
  interface Managers {
    cardFrame: CardFrameManager;
  }
}
provideManager("cardFrame", CardFrameManager);
