// Starts the local world. PORT moves it, DATA names the file that keeps the players, DEVELOPERS
// the accounts that may run commands ("*" for all); settings.ts tells the rest. Ctrl+C stops it.
import { readSettings } from "./settings";
import { startWorld } from "./start";

try {
  const world = await startWorld(readSettings(process.env));
  console.log(`Play at ${world.address}`);
  await world.game;
  // Ctrl+C comes from the terminal and once more from whoever started this; the second one must not cut off the end
  let stopped: Promise<void> | undefined;
  for (const end of ["SIGINT", "SIGTERM", "disconnect"]) process.on(end, () => void (stopped ??= world.stop()));
  process.channel?.unref();
} catch (error) {
  console.error((error as Error).message);
  process.exit(1);
}
