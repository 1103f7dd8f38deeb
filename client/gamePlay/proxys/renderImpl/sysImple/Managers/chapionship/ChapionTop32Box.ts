import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../Others/ListCell";
import { type BracketParts, showBracketMatch } from "./bracketCell";
import { isFought } from "./raceSides";

/** A match of the bracket; one that isn't drawn yet has -1 for its winner. */
export type BracketMatch = Pick<netData.pbClFightSingle, "attackername" | "enemyname" | "winside">;

/** A match in the bracket of the championship. */
export class ChapionTop32Box extends ListCell<BracketMatch, BracketParts> {
  protected override prepare(): void {
    this.on("click", this, this.clicked);
  }

  protected override showData(match: BracketMatch | undefined): void {
    const { othersManager } = SysRef;
    const names = match && [match.attackername, match.enemyname].map(name => othersManager.getPlatformName(name));
    showBracketMatch(this.parts, names, match?.winside);
  }

  private clicked({ target }: ClickEvent): void {
    if (target !== this.parts.btnLook) return;
    const match = this.dataSource;
    // one that was fought came from the server as a whole
    if (isFought(match?.winside)) SysRef.chapionRacePanel.showInfo(match as netData.pbClFightSingle);
    else SendMsgTools.message("比赛尚未开始");
  }
}
