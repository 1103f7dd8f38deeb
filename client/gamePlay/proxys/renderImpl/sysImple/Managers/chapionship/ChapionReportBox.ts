/*
 * Draws one match of the player as a list cell and lets him watch it. The attacker and the enemy
 * are brought into the same shape, each with a function that draws his portrait once showReport
 * calls it. A click on the look button asks the manager for the record of the fight by its id.
 */
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../Others/ListCell";
import { PeriodType } from "./PeriodType";
import { type ReportParts, showReport } from "./reportCell";
import { showWho } from "./showWho";

type Fight = netData.pbClFightSingle;

/** A match of the player in the championship. */
export class ChapionReportBox extends ListCell<Fight, ReportParts> {
  protected override prepare(): void {
    this.on("click", this, this.clicked);
  }

  protected override render(fight: Fight): void {
    const { imgRound, imgGrade } = this.parts;
    imgRound.skin = PeriodType.getRacePeriod(fight.period);
    // The picture is asked for by round plus one, so round 0 takes picture 1.
    imgGrade.skin = PeriodType.getRoundPeriod(fight.round + 1);
    const attacker = {
      name: fight.attackername,
      level: fight.attackerlevel,
      showHead: (head, border) =>
        showWho(head, border, fight.attackerHeadId, fight.attackerheadframe, fight.attackBotId),
    } satisfies Parameters<typeof showReport>[1][0];
    const enemy = {
      name: fight.enemyname,
      level: fight.enemylevel,
      showHead: (head, border) => showWho(head, border, fight.enemyHeadId, fight.enemyheadframe, fight.enemyBotId),
    } satisfies Parameters<typeof showReport>[1][0];
    const points = QueryTools.getConstant(constants.CHAMPIONSHIP_WIN);
    // The attacker stands first and the enemy second, an order that has to fit the numbering of
    // winside.
    showReport(this.parts, [attacker, enemy], fight.winside, points);
  }

  private clicked({ target }: ClickEvent): void {
    // Without a second argument askFight plays the fight instead of showing its statistics. A cell
    // without data ignores the click.
    if (this.dataSource && target === this.parts.btnLook) SysRef.chapionShipManager.askFight(this.dataSource.fightid);
  }
}
