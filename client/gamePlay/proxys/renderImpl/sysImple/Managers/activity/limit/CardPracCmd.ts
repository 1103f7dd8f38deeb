/** Messages of the hero trial. */
export const CardPracCmd = { MSG_INFO: "28.107", REQ_CHA: "28.108" } as const;
