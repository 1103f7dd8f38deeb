/** The notices that the boot bundle takes. */
export const BootNotice = {
  PRE_LOADING: "preLoading",
  MAP_LOADING: "mapLoading",
  SHOW_PROGRESS: "showProgress",
  SHOW_PROGRESS_PIC: "showProgressPic",
  /** Another background; this loading screen keeps its own. */
  CHANGE_VIEW_BG: "changeViewBg",
  RES_VER_OK: "resVerOk",
  SERVER_CHOSEN: "serverChosen",
} as const;
