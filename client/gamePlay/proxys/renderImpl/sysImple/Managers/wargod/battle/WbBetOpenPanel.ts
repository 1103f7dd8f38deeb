/*
 * Adapts the general contest notice to this battlefield: it supplies the number of the text, the
 * champion's reward as the prize, and the season's page as the place to go.
 */
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { chapionship8UI } from "#ui/chapionship8UI";
import { ContestNotice } from "../../chapionship/ContestNotice";
import { single } from "../../Others/single";

const TEXT = 1134;
/** The champion's row. */
const BEST = 1;

/** Tells that bets are taken on the war gods' battlefield. */
export class WbBetOpenPanel extends ContestNotice {
  static readonly getMe = single(() => create(WbBetOpenPanel, chapionship8UI, undefined, undefined, false));

  protected override readonly text = TEXT;

  protected override get prize(): string | undefined {
    // Yields undefined, not an error, when the row is missing.
    return QueryTools.findTpl(BEST, "mydb_wushentanjiangli_tbl_utf8")?.rwd;
  }

  protected override go(): void {
    SysRef.wbInfoManager.openMe();
  }
}
