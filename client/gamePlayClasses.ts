import screens from "classes:build/ui";
import gamePlay from "classes:client/gamePlay";
import { registerModules } from "./classes";

/** Makes the classes of the game itself and its screens known. */
export function registerGamePlay(): void {
  registerModules(gamePlay);
  registerModules(screens, "gamePlay.ui");
}
