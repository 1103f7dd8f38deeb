/*
 * Registers a second manager that opens the same card table in the limit hub, with its behaviour
 * inherited and only the constructor arguments changed.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { ActivityType } from "../ActivityType";
import { NewSerType } from "../newSer/NewSerType";
import "../limit/LimitManager";
import { CardTable } from "./CardTable";

/** The same draws when they come round. */
export class CardTableDerive extends CardTable {
  constructor() {
    super(ActivityType.LIMIT, NewSerType.CARD_TABLE_2, SysRef.limitManager);
  }
}

provideManager("cardTableDerive", CardTableDerive);
