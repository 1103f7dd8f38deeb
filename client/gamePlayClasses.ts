import { registerModules } from "./classes";

/** Makes the classes of the game itself and its screens known. */
export function registerGamePlay(): void {
  registerModules(import.meta.glob(["./gamePlay/**/*.ts", "!./**/*.test.ts"], { eager: true }));
  registerModules(import.meta.glob("../build/ui/*.ts", { eager: true }), "gamePlay.ui");
}
