import type { Order } from "#client/pf/PfApi";

/** How the portals take a payment: each has an SDK of its own, which its build puts into `LoginInfo.pfSDK`. */
export interface PaySdk<Answer extends unknown[] = []> {
  pay(order: Order, hear: (...answer: Answer) => void): void;
}

/** XHB, 168 */
export interface NotedPaySdk {
  pay(order: Order, note: string, hear: (answer: { code: number }) => void): void;
}

/** 360 */
export interface EventSdk {
  readonly BUY_START: string;
  emit(event: string, order: Order): void;
}

export interface BearSdk {
  goToPay(appID: string, product: unknown, account: string, roleName: string, extra: unknown): void;
}

export interface ChangDuSdk {
  /** Application, account, item, amount, server, time, extra text, kind of client. */
  paygame(...values: unknown[]): void;
}

/** SGH5 */
export interface ChargeSdk {
  pay: { charge(order: Order): void };
}

export interface VivoSdk {
  call(operation: "pay", order: Order, hear: (answer: string) => void): void;
}

/** SWH5 */
export interface CodeSdk {
  init(order: Order, hear: (answer: { code: number; qrcode: string }) => void): void;
}

interface FloatingWindow {
  title: string;
  url: string;
  /** In page pixels; without them it covers the page. */
  width?: number;
  height?: number;
}

declare global {
  /** What the pages of some portals bring beside the SDK. */
  var portalPage:
    | {
        payObject?: { activatePay(amount: unknown, product: unknown, orderId: unknown, extra: unknown): void };
        gameBox?: { sogouPay(amount: unknown, product: unknown, orderId: string): void };
        showQRCode?(code: string): void;
        openWindow?(window: FloatingWindow): void;
      }
    | undefined;
}
