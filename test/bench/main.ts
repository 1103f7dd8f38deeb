// Runs the measurements: npm run bench, or npm run bench -- tables wire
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

for (const name of names) {
  const module = (await import(`./${name}`)) as Record<string, () => Promise<Figure[]>>;
  for (const { name: figure, ours, plain, unit } of await module[name]()) {
    const beside = plain === undefined ? "" : `, plain ${plain.toFixed(2)} ${unit}, ratio ${(ours / plain).toFixed(2)}`;
    console.log(`${figure}: ${ours.toFixed(2)} ${unit}${beside}`);
  }
}
