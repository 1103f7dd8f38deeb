// Runs the measurements: npm run bench, or npm run bench -- tables wire
import { spawnSync } from "node:child_process";
import { readdirSync } from "node:fs";

/** One measurement: ours, beside the plain way in the same run, or a limit, where there is one. */
interface Figure {
  name: string;
  ours: number;
  plain?: number;
  unit: string;
}

const wanted = process.argv.slice(2);
const names = readdirSync(import.meta.dirname)
  .filter(file => /^[a-z]\w*\.ts$/.test(file) && file !== "main.ts")
  .map(file => file.replace(/\.ts$/, ""))
  .filter(name => !wanted.length || wanted.includes(name));

if (!names.length) throw new Error(`nothing is measured under the name ${wanted.join(" or ")}`);

async function measure(name: string): Promise<void> {
  const module = (await import(`./${name}`)) as Record<string, () => Promise<Figure[]>>;
  for (const { name: figure, ours, plain, unit } of await module[name]()) {
    const beside = plain === undefined ? "" : `, plain ${plain.toFixed(2)} ${unit}, ratio ${(ours / plain).toFixed(2)}`;
    console.log(`${figure}: ${ours.toFixed(2)} ${unit}${beside}`);
  }
}

if (names.length === 1) await measure(names[0]);
else
  for (const name of names) {
    // each in a process of its own: what others have done there before changes how quickly the same code runs
    const { status } = spawnSync(process.execPath, [...process.execArgv, import.meta.filename, name], {
      stdio: "inherit",
    });
    if (status) process.exitCode = status;
  }
