/*
 * Registers the event as the manager "yinyangChoice" and ties its button, dot and panel to the
 * activity type. The bag of heroes hands its pick to card, which passes it on to the open page's
 * want.
 */
import { provideManager } from "#sys/SysRef";
import { BtnID } from "../../funEntrance/BtnID";
import { RDType } from "../../Others/RDType";
import { ActivityType } from "../ActivityType";
import { Entrance } from "../Entrance";
import type { WantedHero } from "./WishList";
import { YinyangChioceManager } from "./YinyangChioceManager";
import { YinyangChoiceTpl } from "./YinyangChoiceTpl";

const DRAWS = 91;

/** The entrance of the choice between sun and moon. */
export class YinyangChioceAct extends Entrance<YinyangChioceManager> {
  constructor() {
    super({
      families: [ActivityType.YINYANG_CHOICE],
      button: BtnID.YINYANG_CHIOCE,
      dot: RDType.YINYANG_CHIOCE,
      kind: DRAWS,
      panel: YinyangChioceManager,
    });
  }

  /**
   * The row class is registered before the inherited set-up starts; sunAndMoon reads heroId and
   * PromisedNum from those rows.
   */
  override initManager(): void {
    this.registerTplParser("mydb_yinyangjueze_tbl", YinyangChoiceTpl);
    super.initManager();
  }

  /** The player waits for somebody else from now on. */
  set card(hero: WantedHero) {
    this._panel.want(hero);
  }
}

provideManager("yinyangChoice", YinyangChioceAct);
