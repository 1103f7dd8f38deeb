import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { type BoardCell, CELLS } from "#client/gamePlay/rules/diceBoard";
import { pbFAQueryOperate } from "#messages/codes";
import { SysRef } from "#sys/SysRef";
import { AdventureCmd } from "./AdventureCmd";

type Cell = netData.pbFAEventDetail;

const blank = (): Cell[] =>
  Array.from({ length: CELLS }, (_, place) => ({ cellindex: place + 1, eventtype: 0, param1: 0, bprocess: false }));

/** The board as the server has told it last. Its page and the windows over that show the same one. */
class Board {
  /** Where the figure belongs, from 0. */
  place = 0;
  laps = 0;
  /** The laps whose rewards were claimed. */
  claimed: readonly number[] = [];
  cells: readonly Cell[] = blank();
  /** Free rolls that were used today. */
  rolls = 0;
  /** A throw was asked for, and the server hasn't said yet where it leads. */
  isThrown = false;
  /** What the merchant offers with whom the figure stands. */
  goods?: netData.stSyncRsGoods;

  get here(): Cell | undefined {
    return this.cells[this.place];
  }

  get row(): BoardCell {
    return TplTable.getTbl("mydb_qimiaoshijian_tbl").getTplInfo(this.place + 1)!;
  }

  takeState(state: netData.pbFASyncInfo): void {
    this.place = Math.max(0, state.curcellindex - 1);
    this.laps = state.finishedrounds;
    this.claimed = state.roundprizegot;
    this.cells = blank();
    this.change(state.eventsinfo);
    this.rolls = state.daydicecount;
    this.isThrown = false;
  }

  takeResult(result: netData.pbFAOperateRet): void {
    if (result.curcellindex > 0) this.place = result.curcellindex - 1;
    this.laps = result.finishedrounds;
    this.change(result.newmapevents);
    const own = result.celleventDetail as Cell | null;
    if (own) this.change([{ ...own, cellindex: this.place + 1 }]);
    this.rolls = result.daydicecount;
    if (result.opttype === pbFAQueryOperate.EOT_GETROUNDPRIZE) this.claimed = [...this.claimed, result.param1];
  }

  /** Cells of which nothing is told stay as they are. */
  private change(events: readonly Cell[]): void {
    this.cells = this.cells.map(cell => events.find(({ cellindex }) => cellindex === cell.cellindex) ?? cell);
  }

  ask(opttype: number, param1 = 0): void {
    SysRef.sendRpcNotice(AdventureCmd.REQ_OPRE, { opttype, param1 });
  }

  /** Does what the cell asks for. */
  process(): void {
    this.ask(pbFAQueryOperate.EOT_PROCESSEVENT);
  }
}

export const board = new Board();
