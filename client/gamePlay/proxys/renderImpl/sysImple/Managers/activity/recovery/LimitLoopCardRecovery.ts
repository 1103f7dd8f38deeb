import { provideManager, SysRef } from "#sys/SysRef";
import { ActivityType } from "../ActivityType";
import "../limit/LimitManager";
import { LimitCardRecoveryTpl } from "../tpl/LimitCardRecoveryTpl";
import { NewSerCardRecovery } from "./NewSerCardRecovery";

/** The same activity when it comes round. */
export class LimitLoopCardRecovery extends NewSerCardRecovery {
  constructor() {
    super(ActivityType.LIMIT, SysRef.limitManager);
  }

  /** Both need the table; one of them registers it. */
  override initManager(): void {
    super.initManager();
    this.registerTplParser("mydb_xianshihuitui_tbl", LimitCardRecoveryTpl);
  }
}

provideManager("limitCardRecoveryManager", LimitLoopCardRecovery);
