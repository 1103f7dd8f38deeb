declare global {
  /** What the shared cells read of tables whose row classes are not built yet; each line goes when its class lands. */
  interface TplRows {
    /** Bonds between heroes. */
    mydb_jiban_tbl: { name: string };
  }
}

export {};
