import { device } from "#engine/host/device";

/** The way to the native side of the app. Arguments and replies are texts. */
export interface Bridge {
  call(message: string, argument?: string): void;
  callWithBack(answer: (reply: string) => void, message: string, argument?: string): void;
}

/** What the native app shell gives to the game that runs in it: classes of its own, by name. */
interface AppShell {
  createClass(name: string): Bridge;
  /** The device's back button, when the game has set it. */
  onBack?: () => void;
}

declare global {
  var appShell: AppShell | undefined;
}

/** Makes the bridge to the app shell; nothing on a page. */
export const makeBridge = (): Bridge | undefined =>
  globalThis.appShell?.createClass(device.iOS ? "JSBridge" : "demo.JSBridge");
