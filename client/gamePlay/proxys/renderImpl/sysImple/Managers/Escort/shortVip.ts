const MOST_PLAIN = 10;

/** A VIP level in lists: "V10", "SV2". */
export const shortVip = (level: number): string => (level > MOST_PLAIN ? `SV${level - MOST_PLAIN}` : `V${level}`);
