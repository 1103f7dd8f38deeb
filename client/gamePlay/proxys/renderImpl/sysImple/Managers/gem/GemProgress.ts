import { BitTools } from "#client/game/acg/render/sysTools/utils/BitTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { STARS, starsOf } from "#client/gamePlay/rules/gemDungeon";
import { GemInfoType } from "./GemInfoType";
import type { GemStarRow } from "./GemStarTpl";
import type { GemRow } from "./GemTpl";

/** A stage and how far the player is with it. */
export interface GemStage {
  readonly tpl: GemRow;
  /** Its stars; -1 for the next one to be played, and 0 for those behind it. */
  readonly cnt: number;
  /** The stars by their bits, and the highest bit for the reward of the first victory. */
  readonly info: number;
}

/** What the server has told of the gem dungeon. */
export class GemProgress {
  private readonly _comData = new Map<number, number>();
  /** Whether the reward of this day is claimed, 0 or 1. */
  dailyGet = 0;
  /** Stages that were cleared for the first time today. */
  firstCnt = 0;
  /** The claimed rewards of perfect chapters, a bit for each. */
  log = 0;
  /** The claimed rewards for stars, by their counts. */
  starLog: readonly number[] = [];

  update(info: netData.pbGemInsInfo): void {
    this.dailyGet = info.dailyprizegetlog;
    this.firstCnt = info.firstdoneusecount;
    this.log = info.chapterprizegetlog;
    this.starLog = info.starsprizegetlog;
    for (const { insindex, doneinfo } of info.leveldoneinfos) this._comData.set(insindex, doneinfo);
  }

  /** A reward was claimed: that of the day, of so many stars or of a chapter. */
  claimed(kind: number, which: number): void {
    if (kind === GemInfoType.REQ_DAILYRWD) this.dailyGet = which;
    if (kind === GemInfoType.REQ_STARRWD) this.starLog = [...this.starLog, which];
    if (kind === GemInfoType.REQ_CHAPTERRWD) this.log = BitTools.setBit(this.log, which, 1);
  }

  // ---- stages

  /** The stages of a chapter; the first one that isn't cleared is the next. */
  stagesOf(chapter: number): readonly GemStage[] {
    let isNext = true;
    return rowsOf(chapter).map(tpl => {
      const info = this._comData.get(tpl.index);
      if (info !== undefined) return { tpl, cnt: starsOf(info), info };
      const cnt = isNext ? -1 : 0;
      isNext = false;
      return { tpl, cnt, info: 0 };
    });
  }

  /** The last chapter that is open: whoever has cleared one goes on to the next. */
  get chapter(): number {
    let chapter = 1;
    while (this._comData.has(rowsOf(chapter).at(-1)?.index ?? 0) && rowsOf(chapter + 1).length) chapter++;
    return chapter;
  }

  isPerfect(chapter: number): boolean {
    return this.stagesOf(chapter).every(({ cnt }) => cnt === STARS);
  }

  isChapterClaimed(chapter: number): boolean {
    return BitTools.isIndexSet(this.log, chapter);
  }

  // ---- stars

  get curStarCnt(): number {
    return [...this._comData.values()].reduce((sum, info) => sum + starsOf(info), 0);
  }

  /** The rows that stand on the bar: those of the first unclaimed reward, else the last ones. */
  get starGroup(): readonly GemStarRow[] {
    const rows = starRows();
    const next = rows.find(({ index }) => !this.starLog.includes(index)) ?? rows.at(-1);
    return rows.filter(({ lev }) => lev === next?.lev);
  }

  // ---- what waits

  get hasDaily(): boolean {
    return !this.dailyGet && this.curStarCnt >= (starRows()[0]?.index ?? 0);
  }

  get hasStarReward(): boolean {
    return this.starGroup.some(({ index }) => this.curStarCnt >= index && !this.starLog.includes(index));
  }

  get hasChapterReward(): boolean {
    return (QueryTools.getTplList("mydb_gemFBchapter_tbl") ?? []).some(
      ({ chapter }) => !this.isChapterClaimed(chapter) && this.isPerfect(chapter),
    );
  }
}

export const starRows = () => QueryTools.getTplList("mydb_gemFBstar_tbl") ?? [];

const rowsOf = (chapter: number): readonly GemRow[] =>
  (QueryTools.getTplList("mydb_gemFB_tbl") ?? []).filter(row => row.chapter === chapter);
