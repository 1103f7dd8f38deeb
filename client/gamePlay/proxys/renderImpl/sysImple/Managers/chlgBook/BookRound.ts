import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ChlgBookRow } from "./ChlgBookTpl";

export const isHidden = ({ hideBossChapter, hideBossEndTime }: ChlgBookRow): boolean =>
  hideBossChapter !== 0 && hideBossEndTime !== 0;

/** The round of the challenge book that runs, and how far the player is in it. */
export class BookRound {
  readonly round: number;
  /** The last stage that is cleared. */
  readonly chapter: number;
  /** Its stages, without the hidden one until the player has found it. */
  readonly rows: readonly ChlgBookRow[];
  readonly isRevealed: boolean;

  constructor({ info, logs, beginSec }: netData.stSyncGuoguanzhanjiangData) {
    this.round = info?.itemid ?? 0;
    this.chapter = info?.itemcount ?? 0;
    const rows = allRows().filter(({ round }) => round === this.round);
    const hidden = rows.findLast(isHidden);
    const cleared = logs.find(({ itemid }) => itemid === hidden?.hideBossChapter);
    this.isRevealed = cleared !== undefined && cleared.itemcount - beginSec <= hidden!.hideBossEndTime;
    this.rows = this.isRevealed ? rows : rows.filter(row => !isHidden(row));
  }

  /** Nothing is left in the whole book. */
  get isLast(): boolean {
    const last = allRows().at(-1);
    return last?.round === this.round && last.chapter === this.chapter;
  }
}

const allRows = (): readonly ChlgBookRow[] => QueryTools.getTplList("mydb_GuoGuanZhanJiang_tbl") ?? [];
