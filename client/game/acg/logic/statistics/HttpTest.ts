import type { HttpTestValue } from "./HttpTestValue";

/** Tells the statistics of one event. Nobody waits for the answer, and a failure is forgotten. */
export class HttpTest {
  constructor(private readonly _value: HttpTestValue) {}

  send(): void {
    // the event may be the last thing that the page does
    fetch(this._value.getResult(), { mode: "no-cors", keepalive: true }).catch(() => {});
  }
}
