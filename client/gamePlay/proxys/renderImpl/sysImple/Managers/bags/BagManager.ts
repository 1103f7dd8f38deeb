import { world } from "#client/game/acg/logic/world";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { type OperResult, SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { BagType } from "#client/gamePlay/proxys/logicImpl/containers/BagType";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { ease } from "#engine/ease";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import { provideManager, SysRef } from "#sys/SysRef";
import { bagUI } from "#ui/bagUI";
import { found } from "../found";
import { ItemCmd } from "../item/ItemCmd";
import { ItemGetPanel } from "../item/ItemGetPanel";
import type { ItemInfo } from "../item/ItemInfo";
import { ItemType } from "../item/ItemType";
import { ManagerBase } from "../ManagerBase";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { VaultCmd } from "../vault/VaultCmd";
import { BagCell } from "./BagCell";
import { BagCmd } from "./BagCmd";
import { bagTabs } from "./BagTab";
import { FragmentTpl } from "./FragmentTpl";
import { type Fragment, HeroFragments, isReady } from "./HeroFragments";
import { ItemSellSetPanel } from "./ItemSellSetPanel";
import { TipRotation } from "./TipRotation";

const TIPS = 1009;
const WAREHOUSE = 112;
const STORE_EFFECT = "1192";
/** Where the list begins, below the row of buttons or in its place. */
const listTop = { withButtons: 167, without: 120 };

/** The player's bag. */
export class BagManager extends ManagerBase<bagUI> {
  // the tabs
  static readonly PROP = 0;
  static readonly EQUIP = 1;
  static readonly FRAGMENT = 2;
  static readonly SP = 3;
  static readonly GEM = 4;

  readonly fragments = new HeroFragments();
  /** The tab that it opens with. */
  private _index = BagManager.PROP;
  private _tips?: TipRotation;
}
