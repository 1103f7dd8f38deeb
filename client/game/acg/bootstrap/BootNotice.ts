/** The notices that the boot bundle takes. */
export const BootNotice = {
  PRE_LOADING: "preLoading",
  MAP_LOADING: "mapLoading",
  SHOW_PROGRESS: "showProgress",
  SHOW_PROGRESS_PIC: "showProgressPic",
  RES_VER_OK: "resVerOk",
} as const;
