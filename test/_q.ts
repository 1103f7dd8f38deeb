/*
 * Searches, for 15 stages of progress, the attack at which a boss leaves the expected team about
 * 35% of its life, and writes attack, defence and level of each as JSON. Every candidate meets the
 * same 12 seeds, so results differ by attack alone.
 */
import { join } from "node:path";
import { writeFileSync } from "node:fs";
import { ExpectedTeams } from "#server/battle/expected";
import { fight } from "#server/battle/fight";
import { monster } from "#server/battle/teams";
import { root } from "#server/settings";
import { Tables } from "#server/world/tables";
const tables = new Tables(join(root, "build/server/tables"));
const t = ExpectedTeams.of(tables);
const days = [0.8, 2, 3, 4, 5, 7, 9, 12, 16, 21, 28, 36, 46, 60, 80];
const out: number[][] = [];
days.forEach((d, i) => {
  const { power, level } = t.progressAt(d * 24);
  const id = 1018001 + i;
  const def = Math.round(power / 400);
  const run = (atk: number) => {
    let dmg = 0, left = 0, rounds = 0; const n = 12;
    for (let s = 0; s < n; s++) {
      const boss = monster(tables, id, 1);
      const attrs = boss.attrs.map(a => a.type === 2 ? { type: 2, value: atk } : a.type === 3 ? { type: 3, value: def } : a);
      const r = fight(tables, { seed: s, insid: 18001 + i, left: t.make(power, s * 7 + 1), right: { units: [{ ...boss, attrs }] } });
      dmg += (1 - r.life.right[0]) * boss.attrs.find(a => a.type === 1)!.value / n;
      left += r.life.left.reduce((a, b) => a + b, 0) / r.life.left.length / n; rounds += r.rounds / n;
    }
    return { dmg: Math.round(dmg), left, rounds };
  };
  let lo = 50, hi = 400000;
  // Halves the range by ratio, not by difference: the first `mid` is about 4,472, and 14 rounds
  // narrow a ratio of 8,000 to under 0.1%. This relies on `left` falling as attack rises.
  for (let k = 0; k < 14; k++) { const mid = Math.sqrt(lo * hi); if (run(mid).left > 0.35) lo = mid; else hi = mid; }
  const atk = Math.round(lo / 10) * 10;
  console.log(i + 1, d, power, level, atk, def, JSON.stringify(run(atk)));
  out.push([atk, def, Math.min(level + 5, 99)]);
});
writeFileSync("/tmp/guildwar/boss.json", JSON.stringify(out));
