import { SysRef } from "#sys/SysRef";
import type { IStarUp } from "../../IStarUp";
import { CardStarBox } from "../../runtime/CardStarBox";

/** A cost of a star task or of an ascension. */
export class RiseTaskBox extends CardStarBox {
  protected override get owner(): IStarUp | undefined {
    return SysRef.cardRiseMan;
  }
}
