/** The layers that can be asked for by name. */
export const GameUIType = {
  MAP: "map",
  MAIN: "main",
  MODULE: "module",
  MAPLOADER: "maploader",
  PRELOADER: "preloader",
  ALERT: "alert",
  BOOT: "boot",
  DEBUG_CONSOLE: "debugConsole",
} as const;
