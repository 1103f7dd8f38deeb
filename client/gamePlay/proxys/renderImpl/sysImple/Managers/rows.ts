declare global {
  /** What the shared cells read of tables whose row classes are not built yet; each line goes when its class lands. */
  interface TplRows {
    /** Bonds between heroes; the groups of the war gods. */
    mydb_jiban_tbl: { name: string };
    mydb_wushentanfenzu_tbl: { name: string };
  }
}

export {};
