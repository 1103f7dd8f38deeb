import { defineConfig } from "vitest/config";

// where the players are, so that a time read in the wrong zone is seen
process.env.TZ = "Asia/Shanghai";

/** What was said about requests of features that a test leaves out. */
const unanswered = new Set<string>();

export default defineConfig({
  test: {
    onConsoleLog(log) {
      const lines = log.trim().split("\n");
      const isKnown = lines.every(line => unanswered.has(line));
      for (const line of lines) if (line.startsWith("no feature answers")) unanswered.add(line);
      return !isKnown;
    },
    // what hasn't changed is not translated again
    experimental: { fsModuleCache: true },
    projects: [
      {
        test: {
          name: "unit",
          include: ["{engine,client,builder,server,scripts}/**/*.test.ts"],
          globalSetup: "./test/prepare.ts",
          setupFiles: "./test/setup.ts",
          // some start a server of their own, which takes its time on a busy machine
          testTimeout: 30_000,
          // a process for each file would take four times as long; setup.ts lets each begin anew all the same
          isolate: false,
        },
      },
      {
        test: {
          name: "road",
          include: ["test/road/**/*.test.ts"],
          globalSetup: "./test/prepare.ts",
          // the files of a process share its browser
          isolate: false,
          testTimeout: 120_000,
          hookTimeout: 60_000,
          // as patient as the kit is with what it taps
          expect: { poll: { timeout: 40_000 } },
          // each file has a world of its own and each process a browser, which needs more than a core to answer in time
          maxWorkers: process.argv.includes("--maxWorkers=1") ? 1 : "60%",
          sequence: { groupOrder: 1 },
        },
      },
    ],
  },
});
