import { provideManager } from "#sys/SysRef";
import { BtnID } from "../../funEntrance/BtnID";
import { RDType } from "../../Others/RDType";
import { ActivityType } from "../ActivityType";
import type { WantedHero } from "../choice/WishList";
import { Entrance } from "../Entrance";
import { OptionSummonPage } from "./OptionSummonPage";
import { OptionTpl } from "./OptionTpl";

const DRAWS = 42;

/** The entrance of the summon with a chosen hero. */
export class OptionSummon extends Entrance<OptionSummonPage> {
  constructor() {
    super({
      families: [ActivityType.OPTION_SUMMON],
      button: BtnID.OPTION_SUMMON,
      dot: RDType.OPTION_SUMMON,
      kind: DRAWS,
      panel: OptionSummonPage,
    });
  }

  override initManager(): void {
    this.registerTplParser("mydb_zixuanzhaomu_tbl", OptionTpl);
    super.initManager();
  }

  /** The player waits for somebody else from now on. */
  set card(hero: WantedHero) {
    this._panel.want(hero);
  }

  /** The dot calls for prizes, of which the server knows, and for draws that cost no ingots. */
  protected override sendTip(on: boolean): void {
    super.sendTip(this.actIsOpen && (on || this._panel.calls));
  }
}

provideManager("optionSummon", OptionSummon);
