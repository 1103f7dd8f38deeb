// The packs that are picked out for a day: in a server's first week by its days, then by the day of the week.

/** Which packs are offered, as the columns 类型 and 天数 number them. `weekday` is 0 on Sundays. */
export function picksOf(serverDay: number, weekday: number): { type: number; day: number } {
  if (serverDay <= 7) return { type: 1, day: serverDay - 1 };
  const type = serverDay <= 14 ? 2 : serverDay <= 90 ? 4 : 5;
  return { type, day: weekday };
}
