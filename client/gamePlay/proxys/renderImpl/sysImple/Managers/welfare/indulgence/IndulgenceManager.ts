/*
 * Sets up the month fund of type 1; everything it does on screen comes from `MonthFund`.
 */
import { provideManager } from "#sys/SysRef";
import { RDType } from "../../Others/RDType";
import { IndulgenceTpl } from "./IndulgenceTpl";
import { MonthFund } from "./MonthFund";

/** The smaller month fund. */
export class IndulgenceManager extends MonthFund {
  constructor() {
    super({ type: 1, tag: "indulgence", dot: RDType.SALE_FUND, rules: 1109 });
  }

  override initManager(): void {
    super.initManager();
    // `LuxuryManager` reads this table as well but registers no parser, so it relies on this one.
    this.registerTplParser("mydb_zhizunyuekajijin_tbl", IndulgenceTpl);
  }
}

provideManager("indulgenceManager", IndulgenceManager);
