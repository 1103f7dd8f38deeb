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
    mydb_shenqi_tbl: { icon: string; name: string; nameRes: string; eff: string; sceneEff: string; skill: number };
    mydb_shenqipifu_tbl: { name: string; eff: string; sceneEff: string; skillIDOff: number };
    mydb_racebot_tbl_utf8: { head: string; card: string };
    mydb_tiantijiqiren_tbl_utf8: { id: number; name: string; head: string; card: string };
    mydb_baoshishuxing_tbl: {
      id: number;
      name: string;
      lev: number;
      quality: number;
      icon: string;
      score: number;
      attr: readonly Pair[];
      /** What the line's last level adds. */
      specialAttr: readonly Pair[];
      skill: readonly { baseInfo?: GemSkill }[];
    };
    /** A treasure may be bound to a camp, or to the family `card`. */
    mydb_yibao_tbl_utf8: { id: number; card: number; type: number; camp: number };
    mydb_yibaoqianghua_tbl_utf8: { [level: number]: { attrs: string } };
    mydb_xianqiqianghua_tbl: {
      id: number;
      lev: number;
      con: number;
      expd: number;
      score: number;
      attr: readonly Pair[];
    };
    /** Bonds between heroes; the groups of the war gods. */
    mydb_jiban_tbl: { name: string };
    mydb_wushentanfenzu_tbl: { name: string };
    mydb_mingwen_tbl: { gid: number; lev: number };
  }
}
