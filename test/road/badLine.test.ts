/*
 * Puts the page into bad surroundings and checks that a player can still go on. The first test
 * breaks the connection during the opening story and changes the size of the screen while a name
 * is typed. The second takes away storage and fonts and answers one request as if the files were
 * gone. Each visits with a page of its own and closes it at the end.
 */
import type { WebSocketRoute } from "playwright-core";
import { expect, test } from "vitest";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open({ beginners: true });

test("a new player sees nothing of a broken line, and may turn his phone while he types", async () => {
  const game = await road.visit();
  const lines: WebSocketRoute[] = [];
  // Lines are passed on to the server untouched, but kept so that they can be cut. Only
  // connections opened after this are caught, hence the reload.
  await game.page.routeWebSocket("**", line => {
    line.connectToServer();
    lines.push(line);
  });
  await game.page.reload();
  for (const button of ["btnConfirmNotice", "btnEnterGame"]) await game.tap(button);
  await game.see("btnSkip");
  // The list is emptied first, so a line that the page opens in answer is not cut as well. Code
  // 1011 stands for an error on the server.
  for (const line of lines.splice(0)) await line.close({ code: 1011 });
  await game.skipStory();

  const size = game.page.viewportSize()!;
  await game.tap("inputName");
  // so much a keyboard leaves
  await game.page.setViewportSize({ width: size.width, height: 300 });
  const isInSight = () =>
    game.page.evaluate(() => document.activeElement!.getBoundingClientRect().bottom < window.innerHeight);
  await expect.poll(isInSight).toBe(true);
  // Width and height change places, as when a phone is turned; the stage must then be as wide as
  // the screen was high.
  await game.page.setViewportSize({ width: size.height, height: size.width });
  await game.page.keyboard.press("Enter");
  const width = () =>
    game.page.evaluate(() => document.querySelector<HTMLElement>("canvas")!.parentElement!.style.width);
  await expect.poll(width).toBe(`${size.height}px`);
  await game.page.setViewportSize(size);
  await expect.poll(width).toBe(`${size.width}px`);

  await game.tap("btnConfirm");
  await game.enter();
  await game.close();
});

test("the login comes without fonts and storage, and a page from before an update loads anew", async () => {
  const game = await road.visit(() => {
    Storage.prototype.getItem = () => {
      throw new Error("SecurityError");
    };
  });
  // A handler that does nothing leaves the request open: the fonts neither come nor fail.
  await game.page.route("**/font/**", () => {});
  let updates = 0;
  // The first request gets 410, and later ones pass. Two requests in the end mean that the page
  // loaded anew once.
  await game.page.route("**/resCfg/**", file => (updates++ ? file.continue() : file.fulfill({ status: 410 })));
  // by its address, and not by loading it anew
  await game.page.goto(game.page.url());
  await game.see("btnEnterGame");
  expect(updates).toBe(2);
  await game.close();
});
