import { device } from "#engine/host/device";

/** What the native app shell gives to the game that runs in it: classes of its own, by name. */
interface AppShell {
  createClass(name: string): object;
}

declare global {
  var appShell: AppShell | undefined;
}

/** Makes the bridge to the app shell; nothing on a page. */
export const makeBridge = (): object | undefined =>
  globalThis.appShell?.createClass(device.iOS ? "JSBridge" : "demo.JSBridge");
