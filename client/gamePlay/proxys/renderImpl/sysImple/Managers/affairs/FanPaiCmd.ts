/** Messages of the flip-card shop. */
export const FanPaiCmd = {
  UPDATE_FANPAI_INFO: "28.58",
  REQ_REFRESH_OR_TURN: "28.59",
  REQ_BUY_GOODS: "28.60",
} as const;
