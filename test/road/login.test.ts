/*
 * Takes a player through the ways into the game: as a guest, after restarts, over a broken line,
 * with an account, and with the client or the server out of reach. The tests depend on their
 * order: the first names the role that later ones expect, and the account test registers the
 * password that later ones type. They share `game`, which is replaced when a test moves to another
 * page.
 */
import { readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { Parts } from "#builder/client/twoParts";
import { listFiles } from "#builder/files";
import { isHeartbeat, readPayload } from "#client/game/acg/netconnection/wire/payloads";
import { readFrames } from "#server/socket/Connection";
import type { Route } from "#test/kit/browser";
import { RoadWorld } from "#test/kit/road";

const world = await RoadWorld.open();
let game = await world.visit();

/** Starts the game from the server screen, which the notices cover at first. */
async function startGame(): Promise<void> {
  await game.tap("btnConfirmNotice");
  await game.tap("btnEnterGame");
}

/** Breaks the line once, as soon as the server has sent this message. */
async function breakLineAfter(id: string): Promise<void> {
  // Kept outside the route's handler, so that the line the game opens next is left whole.
  let isBroken = false;
  await game.page.routeWebSocket("**", line => {
    // Once the server's side has a message handler, Playwright no longer passes its messages on by
    // itself, hence the send below. What the page sends still goes through untouched.
    const server = line.connectToServer();
    server.onMessage(message => {
      line.send(message);
      const isIt = (payload: Uint8Array) => !isHeartbeat(payload) && readPayload(payload).id === id;
      // One message can hold several frames, so each is looked at. Heartbeats are sorted out
      // before readPayload gets to see them.
      if (isBroken || !readFrames(Buffer.from(message)).some(isIt)) return;
      isBroken = true;
      void server.close();
      void line.close({ code: 1011 });
    });
  });
}

/** What the game's first part has taken for its own before it was there, such as a class that was handed to a list. */
async function stillMissing(): Promise<string[]> {
  // Asks the browser's debugger for every object on the heap that inherits from the prototype of
  // gamePlay.Missing, then reads the number `at` of each inside the page. Playwright offers such
  // sessions in Chromium only.
  const browser = await game.page.context().newCDPSession(game.page);
  const { result } = await browser.send("Runtime.evaluate", { expression: 'classes("gamePlay.Missing").prototype' });
  const { objects } = await browser.send("Runtime.queryObjects", { prototypeObjectId: result.objectId! });
  const functionDeclaration = "function () { return this.map(({ at }) => at); }";
  const found = await browser.send("Runtime.callFunctionOn", {
    objectId: objects.objectId,
    functionDeclaration,
    returnByValue: true,
  });
  // The page knows just numbers, which are places in this list, so the parts must be numbered here
  // as they are in the built game.
  const { missing } = new Parts();
  return (found.result.value as number[]).map(at => missing[at]);
}

test("a new player is a guest at once, names his role and is in the game", async () => {
  await startGame();
  await game.skipStory();
  expect((await game.see("inputName")).text).toMatch(/^[\u4e00-\u9fa5]{2,5}$/);
  // The exclamation mark is typed on purpose: the name that the game shows at the end is without
  // it.
  await game.type("inputName", "晨星!");
  await game.tap("btnConfirm");
  expect(await game.enter()).toBe("s1.晨星");
});

test("every manager that the sources provide is there in the built game", async () => {
  // The lookbehind keeps a.ts and drops a.test.ts.
  const sources = listFiles("client/gamePlay").filter(file => /(?<!\.test)\.ts$/.test(file));
  const provided = sources.flatMap(file =>
    Array.from(readFileSync(file, "utf8").matchAll(/\bprovideManager\(\s*"(\w+)"/g), ([, field]) => field),
  );
  const missing = await game.page.evaluate(fields => {
    const managers = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef")!;
    return fields.filter(field => !Reflect.get(managers, field));
  }, provided);
  // Without this lower bound the test would also pass if the pattern found nothing in the sources,
  // as no field would then be missing.
  expect(provided.length).toBeGreaterThan(200);
  expect(missing).toEqual([]);
});

test("he plays on when both the page and the world have started anew", async () => {
  // The world has to be running again before the reload, because it also serves the page.
  await world.stop();
  await world.goOn();
  await game.page.reload();
  await game.tap("btnLoginAsGuest");
  await startGame();
  expect(await game.enter()).toBe("s1.晨星");
});

test("he keeps his role when the browser has lost what the page remembered", async () => {
  await game.page.evaluate(() => localStorage.clear());
  await game.page.reload();
  await startGame();
  expect(await game.enter()).toBe("s1.晨星");
});

test("when the line breaks just as he enters, he is told and plays on", async () => {
  // Set up before the reload, since a route catches only those sockets that are opened after it.
  await breakLineAfter("1.5");
  await game.page.reload();
  await game.tap("btnLoginAsGuest");
  await startGame();
  await game.tap("sureBtn");
  expect(await game.enter()).toBe("s1.晨星");
});

test("with an account of his own he plays the same role on another device", async () => {
  await game.page.reload();
  await game.tap("btnRegBind");
  await game.type("inID", "morningstar");
  await game.type("inPwd", "secret12");
  await game.type("inPwdAgain", "secret12");
  await game.tap("btnRegNBind");
  await game.tap("btnConfirm");
  await startGame();
  await game.enter();
  await game.close();

  game = await world.visit();
  await game.see("btnEnterGame");
  // A first visit gets to the server screen by itself as a guest. The choice of logins appears
  // after a reload.
  await game.page.reload();
  await game.tap("btnUserLogin");
  await game.type("inputID", "morningstar");
  await game.type("inputPwd", "secret12");
  await game.tap("btnLoginAsUser");
  await game.tap("btnConfirm");
  await startGame();
  expect(await game.enter()).toBe("s1.晨星");
});

test("the login works by itself while the game is still on its way", async () => {
  let bringGame = (): void => {};
  const coming = new Promise<void>(resolve => (bringGame = resolve));
  // Holds back the files of the game proper until bringGame is called, while those of the login
  // come through. Requests that were waiting then go on together.
  await game.page.route(/\/(assets\/screens|(template|uiCfg)\/game)/, async answer => {
    await coming;
    await answer.continue();
  });
  // Emptied so that the check at the end counts what happens from here on.
  game.errors.length = 0;
  await game.page.reload();
  await game.tap("labForgotPwd");
  await game.tap("btnConfirm");
  // The wrong password comes first to show that the login can still be used after its refusal is
  // confirmed.
  await game.type("inputPwd", "wrong");
  await game.tap("btnLoginAsUser");
  await game.tap("btnConfirm");
  await game.type("inputPwd", "secret12");
  await game.tap("btnLoginAsUser");
  await game.tap("btnConfirmNotice");
  await game.tap("labSelectOthers");
  await game.tap("btnCloseSelector");
  await game.tap("btnEnterGame");
  // the loading screen is back
  await game.see("labDesc");
  // Called only once the loading screen has been seen, which proves that the player got there
  // before the game did.
  bringGame();
  expect(await game.enter()).toBe("s1.晨星");
  expect([game.errors, await stillMissing()]).toEqual([[], []]);
  // Waits for handlers still at work, so that none reaches into the next test.
  await game.page.unrouteAll({ behavior: "wait" });
});

test("on a device that nobody knows it needs nothing of the game, which comes when the line is back", async () => {
  // The page with the account is put aside and given back at the end, because the next test logs
  // in there with its password.
  const known = game;
  game = await world.visit();
  const files = /\/(assets\/(managers|screens)|protobuf|(template|uiCfg)\/game)/;
  await game.page.route(files, answer => answer.abort("connectionreset"));
  // The visit has already made a guest, so forgetting him and loading anew makes the device
  // unknown again.
  await game.page.evaluate(() => localStorage.clear());
  await game.page.reload();
  await startGame();
  await game.see("labDesc");
  // From here on files come through. The page isn't loaded again, so the game itself must fetch
  // what failed before.
  await game.page.unrouteAll({ behavior: "wait" });
  await game.skipStory();
  await game.see("inputName");
  await game.close();
  game = known;
});

test("when the world is gone, the player is told and can try again", async () => {
  await game.page.reload();
  await game.type("inputPwd", "secret12");
  await game.tap("btnLoginAsUser");
  await game.tap("btnConfirmNotice");
  await world.stop();
  await game.tap("btnEnterGame");
  await game.tap("btnConfirm");
  // without the world there is no page to load anew
  const retry = game.page.getByRole("button", { name: "重 试" });
  // This click is bound to fail, as the world is still stopped. Only when the button is back does
  // the world go on, and the second click succeeds.
  await retry.click();
  // it comes back when he has tried in vain
  await retry.waitFor();
  await world.goOn();
  await retry.click();
  await game.see("btnLoginAsUser");
});

test("when the program itself doesn't come, or not whole, the page says so", async () => {
  const files = "**/assets/*.js";
  const cut = async (answer: Route): Promise<void> => {
    const text = await (await answer.fetch()).text();
    // Half of the text arrives as a complete answer, so the failure shows when the script is read
    // and not on the network.
    await answer.fulfill({ contentType: "text/javascript", body: text.slice(0, text.length / 2) });
  };
  for (const spoil of [(answer: Route) => answer.abort(), cut]) {
    await game.page.route(files, spoil);
    await game.page.reload();
    const retry = game.page.getByRole("button", { name: "重 试" });
    await retry.waitFor();
    // The route must be gone before the click, or the second attempt would be spoilt as well.
    await game.page.unrouteAll({ behavior: "wait" });
    await retry.click();
    await game.see("btnLoginAsUser");
  }
});

test("an older browser gets what it lacks before the program runs", async () => {
  // An init script runs at each later load of this page too, so the last test also starts without
  // these methods.
  await game.page.addInitScript(() => {
    for (const name of ["toSorted", "toReversed", "findLast", "at"]) Reflect.deleteProperty(Array.prototype, name);
  });
  await game.page.reload();
  await game.see("btnLoginAsUser");
  // Evaluated in the page, where both methods were deleted: sorting gives 1, 2, 3, and the last is
  // 3.
  expect(await game.page.evaluate(() => [3, 1, 2].toSorted().at(-1))).toBe(3);
});

test("a browser without WebGL says what the player can do", async () => {
  await game.page.addInitScript(() => {
    // Returns null for every kind of context, so a fallback to an older WebGL fails too.
    HTMLCanvasElement.prototype.getContext = () => null;
  });
  await game.page.reload();
  await game.page.getByText("硬件加速").waitFor();
  expect(await game.page.locator(".failure pre").count()).toBe(0);
});
