import { existsSync } from "node:fs";
import { type Browser, chromium, type Page, type Route } from "playwright-core";

const programs = ["/usr/bin/chromium", "/usr/bin/google-chrome", "/usr/bin/chromium-browser"];

/** Starts the installed browser that `npm test` found. */
export function launchBrowser(): Promise<Browser> {
  const executablePath = process.env.CHROME ?? programs.find(existsSync);
  return chromium.launch({
    executablePath,
    args: [
      "--use-gl=angle",
      "--use-angle=swiftshader",
      "--enable-unsafe-swiftshader",
      "--disable-background-networking",
    ],
  });
}

/** A phone's page that collects what goes wrong on it. */
export async function openPhone(browser: Browser, size = { width: 375, height: 667 }) {
  const context = await browser.newContext({ viewport: size, deviceScaleFactor: 2, hasTouch: true, isMobile: true });
  // functions that are sent to the page call this when they were compiled for the command line
  await context.addInitScript("globalThis.__name = value => value");
  context.setDefaultTimeout(60_000);
  const page = await context.newPage();
  const errors: string[] = [];
  page.on("pageerror", error => errors.push(String(error.stack ?? error)));
  page.on("console", message => message.type() === "error" && errors.push(message.text()));
  return { page, errors, close: () => context.close() };
}

declare global {
  /** How quickly a page's time flies; what is prepared before the game runs may change it. */
  var pageSpeed: number;
}

/**
 * Runs on a page before the game does: its time flies, so that nobody waits for what is only to be looked at. On a slow
 * machine it can't fly so quickly: the game would lose patience with its server. It reckons fewer pictures and draws one in
 * three seconds: a browser without a graphics card keeps several cores busy with them.
 */
export function hurry(): void {
  globalThis.pageSpeed = 3;
  // only errors are read
  console.log = () => {};
  const now = performance.now.bind(performance);
  /** How far the page's time is ahead. */
  let ahead = 0;
  performance.now = () => now() + ahead;
  const timeOf = Object.getOwnPropertyDescriptor(Event.prototype, "timeStamp")!.get!;
  Object.defineProperty(Event.prototype, "timeStamp", {
    get(this: Event) {
      return timeOf.call(this) + ahead;
    },
  });
  const pause = 3000;
  /** What flies by in a frame at most. */
  const longest = 100;
  let frame = now();
  let last = 0;
  let draws = true;
  const nextFrame = requestAnimationFrame;
  globalThis.requestAnimationFrame = run =>
    setTimeout(() => {
      nextFrame(time => {
        draws = time === last || time - last > pause;
        if (draws) last = time;
        const passed = Math.max(0, time - frame);
        frame = Math.max(frame, time);
        ahead += Math.max(0, Math.min(globalThis.pageSpeed * passed, longest) - passed);
        run(time + ahead);
      });
    }, 20) as unknown as number;
  const gl = WebGL2RenderingContext.prototype;
  for (const name of ["clear", "drawArrays", "drawElements", "drawArraysInstanced", "drawElementsInstanced"] as const) {
    const draw = gl[name] as (this: WebGL2RenderingContext, ...values: number[]) => void;
    Reflect.set(gl, name, function (this: WebGL2RenderingContext, ...values: number[]): void {
      if (draws) draw.apply(this, values);
    });
  }
}

export type { Browser, Page, Route };
