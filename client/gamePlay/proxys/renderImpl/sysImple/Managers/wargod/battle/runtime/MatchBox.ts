/*
 * Draws one match of the schedule and opens it on a click. showData first hides the result of a
 * round still being fought, then colours plates and lines by the winner. The click handler reads
 * the same winside, so what is hidden in the drawing is also withheld there.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { SubPeriod } from "#client/gamePlay/rules/warGodBattlefield";
import type { ClickEvent } from "#engine/ClickEvent";
import { SysRef } from "#sys/SysRef";
import type { BracketParts } from "../../../chapionship/bracketCell";
import { found } from "../../../found";
import { ListCell } from "../../../Others/ListCell";
import { type Fight, type MatchData, recordsOf } from "../matches";

const [LOSER, PLATE] = ["ui/chapionship/tx_di.png", "ui/chapionship/tx_di1.png"];
const NOBODY = "虚位以待";
const UNDECIDED = -1;

/** While a round is fought, nobody sees how its matches have ended. */
function isSecret({ belongtype, period, roundindex }: Fight): boolean {
  const { wbInfoManager } = SysRef;
  const round = wbInfoManager.getRoundInfo(belongtype);
  // All three must agree: the group is in battle, the match is of the current period, and its
  // round is the running one. Matches of earlier rounds keep their result.
  return round?.subperiod === SubPeriod.BATTLE && period === wbInfoManager.period && round.roundindex === roundindex;
}

/** A match of the schedule: both names on their plates, and the lines on which the winner goes on. */
export class MatchBox extends ListCell<MatchData, BracketParts> {
  protected override prepare(): void {
    this.on("click", this, this.clicked);
  }

  protected override showData(match: MatchData | undefined): void {
    const { labAttackName, labEnemyName, imgLine0, imgLine1, imgLine2, imgPlayer0, imgPlayer1 } = this.parts;
    // The -1 is written into the match object itself, so clicked finds no winner either and opens
    // the match panel instead of the records.
    if (match && isSecret(match.info)) match.winside = UNDECIDED;
    const winner = match?.winside ?? UNDECIDED;
    const isDecided = winner >= 0;
    labAttackName.text = match?.p1?.playername ?? NOBODY;
    labEnemyName.text = match?.p2?.playername ?? NOBODY;
    // With winner 1, plate 0 gets the loser's picture and plate 1 the normal one; undecided, both
    // stay normal.
    [imgPlayer0, imgPlayer1].forEach((plate, side) => {
      plate.skin = isDecided && winner !== side ? LOSER : PLATE;
    });
    [imgLine0, imgLine1].forEach((line, side) => {
      line.gray = isDecided && winner !== side;
    });
    // Not each cell has this line; it is coloured once there is a winner, whichever side that is.
    if (imgLine2) imgLine2.gray = !isDecided;
  }

  private clicked({ target }: ClickEvent): void {
    const match = this.dataSource;
    if (!match || target !== this.parts.btnLook) return;
    if (!match.p1 || !match.p2) return SendMsgTools.message("本轮轮空");
    const { info, winside } = match;
    // An undecided match yields no records, even if some of its games already have one.
    const fightids = winside < 0 ? [] : recordsOf(info);
    // Taken from info and not from match, so the records get the sides in the match's own order,
    // however the bracket draws them.
    const [p1, p2] = info.playerinfos;
    if (fightids.length) found("RecTip")?.getMe().open({ p1, p2, fightids, info });
    else found("WgBattleVsTip")?.getMe().open(match);
  }
}
