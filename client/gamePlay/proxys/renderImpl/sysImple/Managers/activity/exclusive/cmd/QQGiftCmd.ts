/** How often the player has bought each pack of his platform. */
export const QQGiftCmd = { EXCLUSIVE_Gift_SYNC: "28.134" } as const;
