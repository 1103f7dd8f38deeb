// Builds what has changed, then runs the local world until Ctrl+C.
import { spawnSync } from "node:child_process";
import { installPackages, script, startScript } from "./tools.mjs";

installPackages();
const built = script("builder/build.ts", "--client");
if (built !== 0) process.exit(built);
const world = startScript("server/main.ts");
for (const signal of ["SIGINT", "SIGTERM"]) process.on(signal, () => world.kill(signal));
world.on("exit", code => process.exit(code ?? 1));
// npm can't tell when somebody kills it
const npm = findNpm();
if (process.env.npm_lifecycle_event) setInterval(() => isThere(npm) || world.kill(), 1000).unref();

/** The shell in which npm has started this stays when it is gone. */
function findNpm() {
  const { stdout } = spawnSync("ps", ["-o", "ppid=,comm=", "-p", process.ppid], { encoding: "utf8" });
  const [, starter, name] = stdout?.match(/(\d+) (.*)/) ?? [];
  return /sh$/.test(name) ? Number(starter) : process.ppid;
}

function isThere(id) {
  try {
    return process.kill(id, 0);
  } catch {
    return false;
  }
}
