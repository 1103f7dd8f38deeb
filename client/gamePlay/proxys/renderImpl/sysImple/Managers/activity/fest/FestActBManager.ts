/*
 * Gives the festival hub another main ID, button and dot, and inherits its pages and tabs, so that
 * two festivals can have hubs of their own.
 */
import { provideManager } from "#sys/SysRef";
import { BtnID } from "../../funEntrance/BtnID";
import { RDType } from "../../Others/RDType";
import { ActivityType } from "../ActivityType";
import { FestActManager } from "./FestActManager";

/** The hub of a second festival. There are no roses in it. */
export class FestActBManager extends FestActManager {
  override get MainID(): readonly number[] {
    return [ActivityType.FEST_ACT2];
  }

  override get ButtonID(): number {
    return BtnID.FEST_2;
  }

  override get RdType(): number {
    return RDType.FEST_ACT2;
  }

  /**
   * With undefined the inherited code adds no tab for roses and leaves them out of the hub's dot.
   */
  protected override get roses(): undefined {
    return undefined;
  }
}

provideManager("festBAct", FestActBManager);
