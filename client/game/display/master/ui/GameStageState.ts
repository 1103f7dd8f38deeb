/** What the whole game shows: which layers are visible, and whether they take clicks. */
export const GameStageState = {
  PRELOADING: "preloading",
  LOGIN: "login",
  MAPLOADING: "maploading",
  LOCK: "lock",
  ALERT: "alert",
  LOCK_ALERT: "lockalert",
  NORMAL: "normal",
  DEBUG_CONSOLE: "debugConsole",
} as const;
