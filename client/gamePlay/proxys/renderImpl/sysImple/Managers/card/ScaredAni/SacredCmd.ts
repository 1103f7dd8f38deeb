/** Command ids of the sacred beasts. */
export const SacredCmd = { REQ_OPER: "14.1", MSG_INFO: "14.2" } as const;
