/*
 * Sets up the pass of activity family 8 on top of TimedPass, creates its sibling TimeZLDerive and
 * offers itself as SysRef.timeZLManager. It also registers the row class of the task table, which
 * the sibling doesn't do.
 */
import { WealthType } from "#client/gamePlay/proxys/logicImpl/types/WealthType";
import { create } from "#engine/create";
import { provideManager } from "#sys/SysRef";
import { zhanling3UI } from "#ui/zhanling3UI";
import { RDType } from "../Others/RDType";
import { Pass } from "../reward/Pass";
import { RewardTagType } from "../reward/RewardTagType";
import { RewardType } from "../reward/RewardType";
import { TimedPass } from "./TimedPass";
import { TimeZLDerive } from "./TimeZLDerive";
import { TimeZLTpl } from "./TimeZLTpl";

/** The first pass that runs for some days; it brings the second one. */
export class TimeZLManager extends TimedPass<zhanling3UI> {
  /**
   * Fields are filled once super() has returned, so the second pass comes into being together with
   * this manager.
   */
  readonly second = create(TimeZLDerive);

  constructor() {
    super(zhanling3UI, "zhanling3", new Pass(RewardType.LIMIT, WealthType.TIME_ZL_POINT), {
      family: 8,
      tab: RewardTagType.LIMIT,
      box: "boxTimezl",
      tasks: 10,
      list: "info",
      dots: {
        entrance: RDType.TIME_ZL,
        rewards: RDType.TIME_ZL_RWD,
        daily: RDType.TIME_ZL_DAILY,
        weekly: RDType.TIME_ZL_WEEKLY,
      },
    });
  }

  override initManager(): void {
    super.initManager();
    this.registerTplParser("mydb_xianshizhanlingrenwu_tbl", TimeZLTpl);
  }
}

// Runs when the module is loaded, so it has to be imported before SysRef.timeZLManager is used.
provideManager("timeZLManager", TimeZLManager);
