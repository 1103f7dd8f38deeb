/*
 * Keeps the state of the recharge rounds as the server last told it, and derives both the gift
 * list and the red dots from it. A new message replaces the whole state and leads to a refresh, as
 * does a change of the recharge data. The dots are brought up to date even while the panel is
 * closed, but the list is built only for an open one. Claims are sent by the cells, and their
 * outcome shows here once the server sends its state again.
 */
import { BitTools } from "#client/game/acg/render/sysTools/utils/BitTools";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { provideManager, SysRef } from "#sys/SysRef";
import { jitianhaoliUI } from "#ui/jitianhaoliUI";
import { BtnID } from "../../funEntrance/BtnID";
import { hearing, ManagerBase } from "../../ManagerBase";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { StringTpl } from "../../Others/tpl/StringTpl";
import { ReChargeCmd } from "../../recharge/ReChargeCmd";
import { ReChargeData } from "../../recharge/ReChargeData";
import "../WelfareManager";
import type { LeapGift } from "./WealLeapBox";
import { WealLeapCmd } from "./WealLeapCmd";
import { WealLeapTpl } from "./WealLeapTpl";

const RULES = 1039;
/** The constant with the level from which gifts call the player. */
const LEVEL = 239;

/** Gifts for the days on which the player recharges, in rounds. */
export class WealLeapManager extends ManagerBase<jitianhaoliUI> {
  /**
   * Undefined until the first message. Readers then take zeros, and with no day counted no dot is
   * lit.
   */
  private _info?: netData.pbAccumulativeGiftInfo;

  constructor() {
    super(jitianhaoliUI);
  }

  protected override readonly hears = hearing({
    [WealLeapCmd.MSG_INFO]: info => {
      this._info = info;
      this.refresh();
    },
    [ReChargeCmd.UPDATE_CHARGE_DATA]: () => this.refresh(),
    // The list doesn't depend on the level, so the dots are enough here.
    [UINotice.MASTER_LEVEL_CHANGE]: () => this.checkTip(),
  });

  override initManager(): void {
    this.standOnTab(SysRef.welfareManager, "tabWelfare", "leap");
    this.registerTplParser("mydb_JThaoli_tbl", WealLeapTpl);
  }

  override initPanel(): void {
    this._ui.htmlDesc.html = StringTpl.getTipStr(RULES);
    UITools.bindListScrollTip(this._ui.listRwds, this._ui.imgMore);
  }

  override afterOpen(): void {
    this.refresh();
  }

  /**
   * Claimed gifts go to the end, and within both groups the id decides. With three days counted
   * and days 1 and 2 claimed, the order is 3, 4, 5, 6, 7, 1, 2, and only day 3 can still be
   * claimed. A claimed gift keeps canGet, so hasGet has to be looked at as well.
   */
  private get gifts(): LeapGift[] {
    const { nround = 0, ntimes = 0, nawardlog = 0 } = this._info ?? {};
    return TplTable.getTbl("mydb_JThaoli_tbl")
      .getTplUnits({ round: nround })
      .map(tpl => ({ tpl, canGet: ntimes >= tpl.days, hasGet: BitTools.isIndexSet(nawardlog, tpl.days) }))
      .sort((a, b) => Number(a.hasGet) - Number(b.hasGet) || a.tpl.id - b.tpl.id);
  }

  private refresh(): void {
    // Has to come before the return, or the dots would go stale while the panel is closed.
    this.checkTip();
    if (!this.isOpen) return;
    this._ui.listRwds.array = this.gifts;
    this._ui.labYB.text = `${ReChargeData.Today / ReChargeData.YB_RATE}元`;
  }

  private checkTip(): void {
    const isOpen = MyLogicData.getLevel() >= QueryTools.getConstant(LEVEL);
    SysRef.actEntranceManager?.setBtnState(BtnID.WELFARE, isOpen, this);
    const { ntimes = 0, nawardlog = 0 } = this._info ?? {};
    // Looking at the latest day is enough, since a claim takes all reached gifts together. With
    // three days counted and 1 and 2 claimed, day 3 is unset and the dot is lit; after the next
    // claim it goes out.
    const waits = isOpen && ntimes > 0 && !BitTools.isIndexSet(nawardlog, ntimes);
    for (const dot of [RDType.WEAL_LEAP, RDType.WELFARE]) RDBinder.sendTip(this, dot, waits);
  }
}

provideManager("welLeapManager", WealLeapManager);
