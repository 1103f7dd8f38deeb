import { defineConfig } from "vitest/config";

export default defineConfig({
  test: {
    projects: [
      {
        test: {
          name: "unit",
          include: ["{engine,client,builder,server,scripts}/**/*.test.ts"],
          globalSetup: "./test/prepare.ts",
          setupFiles: "./test/setup.ts",
        },
      },
      {
        test: {
          name: "road",
          include: ["test/road/**/*.test.ts"],
          globalSetup: "./test/prepare.ts",
          testTimeout: 60_000,
          hookTimeout: 60_000,
          fileParallelism: false,
        },
      },
    ],
  },
});
