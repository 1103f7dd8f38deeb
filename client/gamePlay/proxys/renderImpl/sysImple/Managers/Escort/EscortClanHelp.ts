/*
 * Offers guild members as helpers for the next cart and sends it out. Opening empties the list and
 * asks for the members, the answer fills it, and a choice goes through setOut to the escort
 * manager, which asks the server.
 */
import { world } from "#client/game/acg/logic/world";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager, SysRef } from "#sys/SysRef";
import { junxu2UI } from "#ui/junxu2UI";
import { MyClanData } from "../clan/MyClanData";
import { hearing, ManagerBase } from "../ManagerBase";
import { FunID } from "../Others/FunID";
import { EscortCmd } from "./EscortCmd";

type Mate = netData.simpleClanMember;

/** Members of the guild who could help with the player's next cart. */
export class EscortClanHelp extends ManagerBase<junxu2UI> {
  protected override readonly keepsOthers = true;

  constructor() {
    super(junxu2UI);
  }

  protected override readonly hears = hearing({
    [EscortCmd.RET_CLANMEMBER]: ({ msg }) => {
      if (this.isOpen) this.showMates(msg);
    },
  });

  override afterOpen(): void {
    this.showMates([]);
    // Without a guild nothing is asked, and the list stays empty.
    if (MyClanData.CalnId) this.sendRpcNotice(EscortCmd.REQ_CLANMEMBER, {});
  }

  private showMates(members: readonly Mate[]): void {
    const { listSupportMe } = this._ui;
    const level = QueryTools.findTpl(FunID.ESCORT, "mydb_FunctionOpen_tbl")?.dwOpenLevel ?? 0;
    // Free members come before busy ones, and the weaker first in each group: free 900, busy 500
    // and free 300 become 300, 900, 500.
    listSupportMe.array = members
      .filter(({ onlyId, cretlevel }) => onlyId !== world.data.OnlyId && cretlevel >= level)
      .sort(
        (one, other) => Number(one.inescortassit) - Number(other.inescortassit) || one.fightscore - other.fightscore,
      );
  }

  /** Sends the cart with a member of the guild, or without. */
  setOut(mate?: Mate): void {
    // Kept before asking, because the manager's ownCart reads the helper's name from it.
    SysRef.escort._playerAssistname = mate;
    SysRef.escort.ask(EscortCmd.ESCORT, mate && { targetonlyid: mate.onlyId });
    // Without a helper the window stays until the manager's showDeparture closes it.
    if (mate) this.closeMe();
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnChoose) this.setOut();
  }
}

provideManager("escortHelp", EscortClanHelp);
