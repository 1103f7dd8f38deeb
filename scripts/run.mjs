// Runs one of the project's TypeScript programs: node scripts/run.mjs builder/build.ts
import { installPackages, script } from "./tools.mjs";

installPackages();
process.exit(script(...process.argv.slice(2)));
