import { provideManager, SysRef } from "#sys/SysRef";
import { ManagerBase } from "../../ManagerBase";
import { ActivityType } from "../ActivityType";
import { FestType } from "../fest/FestType";

/** Leads from a fight back to the dice board, which is a page of the festival. */
export class AdventureAfterFightManager extends ManagerBase {
  override beforeOpen(): boolean {
    SysRef.festActManager.openByType(ActivityType.FEST, FestType.ADVENTURE);
    return false;
  }
}

provideManager("adventurefm", AdventureAfterFightManager);
