/** Command ids of deputies. */
export const CardFukushoCmd = {
  MSG_SISCARD: "2.88",
  REQ_SISCARD: "2.89",
  RET_SISCARD: "2.90",
  REQ_CANCELSIS: "2.91",
  RET_CANCELSIS: "2.92",
} as const;
