// Builds what has changed, then runs the local world until Ctrl+C.
import { installPackages, script, startScript } from "./tools.mjs";

installPackages();
const built = script("builder/build.ts", "--client");
if (built !== 0) process.exit(built);
const world = startScript("server/main.ts");
for (const signal of ["SIGINT", "SIGTERM"]) process.on(signal, () => world.kill(signal));
world.on("exit", code => process.exit(code ?? 1));
// npm ends without telling when somebody ends it
const parent = process.ppid;
if (process.env.npm_lifecycle_event) setInterval(() => process.ppid === parent || world.kill(), 1000).unref();
