/*
 * Sets up the month fund of type 2, using the table parser that `IndulgenceManager` registers.
 */
import { provideManager } from "#sys/SysRef";
import { RDType } from "../../Others/RDType";
import { MonthFund } from "./MonthFund";

/** The larger month fund. */
export class LuxuryManager extends MonthFund {
  constructor() {
    super({ type: 2, tag: "luxury", dot: RDType.SUPER_FUND, rules: 1110 });
  }
}

provideManager("luxuryManager", LuxuryManager);
