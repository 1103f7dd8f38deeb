import { startEngine } from "#engine/browser";
import { pointer } from "#engine/Pointer";
import { NoWebGL } from "#engine/pixi/PixiPainter";
import { loadGamePlay, loadScreens, registerClasses } from "./classes";
import { showFailure } from "./game/acg/bootstrap/failure";
import { ResLoader } from "./game/resource/loader/ResLoader";
import { Orvenna } from "./Orvenna";
import { findClass } from "./vudra/tools/classes";

declare global {
  /** For developers and tests: gives any class by its full name. */
  var classes: typeof findClass | undefined;
  /** For tests: tells whether a tap would count. */
  var gamePointer: typeof pointer | undefined;
}

async function start(): Promise<void> {
  // what goes wrong from here on, the game tells by itself
  document.querySelector("dialog")?.remove();
  registerClasses();
  if (globalThis.gameArgs?.debug === "true") Object.assign(globalThis, { classes: findClass, gamePointer: pointer });
  await startEngine();
  Object.assign(ResLoader, { loadGamePlay, loadScreens });
  new Orvenna();
}

start().catch((error: Error) => {
  if (error instanceof NoWebGL)
    showFailure("游戏需要浏览器支持 WebGL\n请在浏览器设置中开启硬件加速，或换用新版的 Chrome、Edge 或 Firefox");
  else showFailure("游戏无法启动，请重试", `${error.message}\n${error.stack}`);
});
