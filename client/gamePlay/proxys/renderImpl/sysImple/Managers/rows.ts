declare global {
  /** What announcements read of tables that only other servers have. */
  interface TplRows {
    /** Bonds between heroes. */
    mydb_jiban_tbl: { name: string };
  }
}

export {};
