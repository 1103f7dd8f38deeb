declare global {
  /** What the shared cells read of tables whose row classes are not built yet; each line goes when its class lands. */
  interface TplRows {
    mydb_FunctionOpen_tbl: { dwOpenLevel: number };
    mydb_hecheng_tbl: { reddotCost: string; lev: number; cost: string };
    mydb_yingxiongka_tbl: { star: number };
    mydb_fuwenshuxing_tbl: { star: number; isExp: number };
    mydb_baoshishuxing_tbl: { lev: number; icon: string };
    mydb_zhenfaact_tbl: { type: number; name: string; wordRes: string; bigRes: string; res: string };
    mydb_yunshi_tbl: { [level: string]: { eff: string } };
  }
}

export {};
