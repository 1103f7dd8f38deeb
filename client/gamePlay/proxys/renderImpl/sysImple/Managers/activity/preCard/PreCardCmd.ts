/** What the server tells of the packs that are sold before a hero comes. */
export const PreCardCmd = { MSG_INFO: "28.94" } as const;
