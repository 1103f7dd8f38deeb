import { readFileSync } from "node:fs";
import { dirname, resolve } from "node:path";
import { listFiles } from "#builder/files";
import { TplBase } from "#client/game/resource/pattern/resource/templates/TplBase";

type RowClass = Parameters<typeof TplBase.registerTpl>[1];

/** The row class of a table, and the file in which it stands. */
type Row = readonly [table: string, name: string, file: string];

const rows = listFiles("client/gamePlay")
  .filter(file => /(?<!\.test)\.ts$/.test(file))
  .flatMap((file): Row[] => {
    const text = readFileSync(file, "utf8");
    return Array.from(text.matchAll(/\.registerTplParser\(\s*"(\w+)",\s*(\w+)/g), ([, table, name]) => {
      const from = text.match(new RegExp(`^import [^;]*\\b${name}\\b[^;]* from "([^"]+)";`, "m"))![1];
      return [table, name, from.startsWith(".") ? resolve(dirname(file), `${from}.ts`) : from];
    });
  });

/**
 * Registers the row class of each table, as the game has them all. Without it, rows would have other fields than their types
 * say wherever a test doesn't import the manager whose table it is.
 */
await Promise.all(
  rows.map(async ([table, name, file]) => {
    const module = (await import(/* @vite-ignore */ file)) as Record<string, RowClass>;
    TplBase.registerTpl(table, module[name]);
  }),
);
