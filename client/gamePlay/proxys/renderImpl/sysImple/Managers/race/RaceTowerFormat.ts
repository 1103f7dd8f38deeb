import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import type { Card } from "../card/cardBase/Card";
import { CardFormatManager } from "../card/format/CardFormatManager";
import { CardFormatType } from "../card/format/CardFormatType";
import { CardCamp } from "../card/type/CardCamp";

const RULE = 403;
const PLAIN = "#c5c5c5";
const WARNING = "#fa5050";

/** The line-up for a faction's tower, in which enough heroes of that faction must stand. */
export class RaceTowerFormat extends CardFormatManager {
  static readonly getMe = single(() => create(RaceTowerFormat));

  openForStage(saved: () => void): void {
    this.openID(CardFormatType.RACETOWER, saved, undefined, true);
  }

  override initPanel(): void {
    super.initPanel();
    this._ui.boxRace.visible = true;
  }

  override afterOpen(): void {
    super.afterOpen();
    const { labRace1, labRace2 } = this._ui;
    labRace1.html = this.rule;
    labRace2.html = RTTool.cStr(this.demand, PLAIN);
    // the team may be that of another tower
    if (!this.isEnough) this.autoFormat();
  }

  /** What holds in this tower; a percentage in it stands out. */
  private get rule(): string {
    const text = (QueryTools.getTpl(RULE, "mydb_quanju_tbl")?.desc ?? "").replace("%d", this.faction);
    const [plain, strong] = text.split(/(?=..%)/);
    return RTTool.cStr(plain, PLAIN) + (strong ? RTTool.cStr(strong, WARNING) : "");
  }

  private get stage() {
    return SysRef.raceTower.format!.tpl;
  }

  private get faction(): string {
    return CardCamp.getName2(this.stage.race);
  }

  private get demand(): string {
    return `至少上阵${this.stage.reqCamp}个${this.faction}系英雄`;
  }

  /** As many of the faction as must be there go before the others. */
  protected override choose(heroes: readonly Card[]): Card[] {
    const { race, reqCamp } = this.stage;
    const needed = super.choose(
      heroes.filter(({ Camp }) => Camp === race),
      reqCamp,
    );
    return super.choose([...needed, ...heroes]);
  }

  private get isEnough(): boolean {
    const { race, reqCamp } = this.stage;
    return this.placed.filter(({ hero }) => hero.Camp === race).length >= reqCamp;
  }

  protected override reqSave(): void {
    if (this.isEnough) super.reqSave();
    else SendMsgTools.message(this.demand);
  }
}
