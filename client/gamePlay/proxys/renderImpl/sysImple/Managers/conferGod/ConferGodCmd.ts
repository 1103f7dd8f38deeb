/** Command ids of the platform of the deified. Results come under the id of its state. */
export const ConferGodCmd = { MSG_INFO: "2.129", RET_OPER: "2.129", REQ_OPER: "2.130" } as const;
