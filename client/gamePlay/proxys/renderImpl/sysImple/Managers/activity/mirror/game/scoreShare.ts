/** How far the bar of a score is filled: a third for each star that is won, and a quarter on the way to the next. */
export function scoreShare(point: number, goals: readonly number[]): number {
  const won = goals.filter(goal => point >= goal).length;
  if (won === goals.length) return 1;
  const from = won ? goals[won - 1] : 0;
  return won * 0.33 + (point - from) / (goals[won] - from) / 4;
}
