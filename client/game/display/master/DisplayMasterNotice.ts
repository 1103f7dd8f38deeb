/** The notices that the display bundle takes. */
export const DisplayMasterNotice = {
  CHANGE_STATE: "changeState",
  SHOW_MODULE: "showModule",
  HIDE_MODULE: "hideModule",
  REGISTER_MODULE: "registerModule",
  REMOVE_MODULE: "removeModule",
  Debug_INFO: "debugInfo",
} as const;
