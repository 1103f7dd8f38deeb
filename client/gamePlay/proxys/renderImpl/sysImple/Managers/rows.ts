import type { Pair } from "#client/game/resource/format/lists";

interface GemSkill {
  readonly name: string;
  readonly level: number;
  readonly quality: number;
  readonly resID: string;
  readonly effDesc: string;
}

declare global {
  /** What the shared cells read of tables whose row classes are not built yet; each line goes when its class lands. */
  interface TplRows {
    mydb_racebot_tbl_utf8: { head: string; card: string };
    mydb_yingxiongka_tbl: { star: number };
    mydb_fuwenshuxing_tbl: { star: number; isExp: number };
    mydb_baoshishuxing_tbl: {
      id: number;
      name: string;
      lev: number;
      icon: string;
      attr: readonly Pair[];
      /** What the line's last level adds. */
      specialAttr: readonly Pair[];
      skill: readonly { baseInfo?: GemSkill }[];
    };
    mydb_zhenfaact_tbl: { type: number; name: string; wordRes: string; bigRes: string; res: string };
    mydb_yunshi_tbl: { [level: string]: { eff: string } };
  }
}
