
/*
 * Lets teams of five powers fight four monsters with four seeds each, and appends a line of damage
 * and rounds for each pair. It checks nothing; the numbers are for reading.
 */
import { appendFileSync } from "node:fs";
import { test } from "vitest";
import { fight } from "#server/battle/fight";
import { ExpectedTeams } from "#server/battle/expected";
import { monster } from "#server/battle/teams";
import { startScreens } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
startScreens();
const server = joinWorld();
test("x", { timeout: 60000 }, () => {
  const { tables } = server.world;
  for (const power of [130000, 184000, 260000, 370000, 500000]) for (const id of [1020001, 1020002, 1020003, 1020004]) {
    const pool = tables.get("mydb_monster_tbl").find(id)!.pairs("怪物属性")[0].value;
    // With a quarter of a pool of 2,000,000 left, the damage is written as 1500, in thousands.
    const all = [1,2,3,4].map(seed => { const left = ExpectedTeams.of(tables).make(power, seed); const o = fight(tables, { seed, insid: 20000 + (id % 10), left, right: { units: [monster(tables, id, 0)] } }); return [Math.round((1 - o.life.right[0]) * pool / 1000), o.rounds]; });
    // Appending keeps the lines of earlier runs, and the folder has to exist already.
    appendFileSync("/tmp/hub/dmg.txt", [power, id, all.map(a => a.join("/")).join(" ")].join(" ") + "\n");
  }
});
