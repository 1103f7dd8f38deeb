/** Lines that stand for something else than their text. */
export const ChatSpecialType = { NORMAL: 0, RECORD_SHARE: 1 } as const;
