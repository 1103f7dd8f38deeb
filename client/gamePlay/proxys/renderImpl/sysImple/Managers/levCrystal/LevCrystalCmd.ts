/** Command ids of the resonance crystal. */
export const LevCrystalCmd = {
  /** The whole state, asked for and told. */
  REQ_CRYSTAL_INFO: "3.110",
  UPDATE_CRYSTAL_INFO: "3.110",
  REQ_BREAK_LEV: "3.111",
  REQ_UPGRADE_LEV: "3.112",
  REQ_OPEN_SLOT: "3.113",
  REQ_ADD_CARD: "3.114",
  REQ_REMOVE_CARD: "3.115",
  REQ_RESET_SLOT_CD: "3.116",
  REQ_UPGRADE_BUFF: "3.117",
  REQ_MAKE_STUFF: "3.118",
  UPDATE_STUFF_INFO: "3.119",
  REQ_GET_STUFF: "3.120",
  /** How each of these ended. */
  RET_OPER: "3.121",
} as const;
