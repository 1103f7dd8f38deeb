/*
 * These tests start the game with all manager files loaded and then check what SysRef offers: the
 * managers under their fields, the way out for notices and requests, and the placing of things on
 * layers. The start happens once while the file loads, and the tests share it. The last test puts
 * stubs in place of the connection and leaves them there, so whatever needs the real start has to
 * run before it.
 */
import { readFileSync } from "node:fs";
import { join } from "node:path";
import { expect, test, vi } from "vitest";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { TabNav } from "#client/game/acg/render/sysTools/comp/TabNav";
import { Container } from "#engine/Container";
import { onReport } from "#engine/report";
import { pass, startScreens, tell } from "#test/kit/screens";
import { giveGameTables } from "#test/kit/tables";
import { managerTable } from "./managerTable";
import { SysRef } from "./SysRef";

// A manager gets its field only if its class was provided before the registry is made, and loading
// its file does that. Without this, fields would stay empty and the check of the names would pass
// them over.
import.meta.glob(["./Managers/**/[A-Z]*.ts", "!./Managers/**/*.test.ts"], { eager: true });

/**
 * Listening begins before the start, so that errors thrown while the managers are made are
 * collected too.
 */
const errors: unknown[] = [];
const before = onReport(error => errors.push(error));
startScreens();
giveGameTables();

test("the game starts with every manager that there is", () => {
  for (const notice of ["gamePlayLoaded", "baseLoadingOk", "loginOK"]) tell(notice);
  pass(500);
  onReport(before);
  expect(errors).toEqual([]);
  for (const { field, className } of managerTable) {
    const manager = Reflect.get(SysRef, field) as object | undefined;
    // An empty field is allowed, since an entry may be bound to a condition that doesn't hold
    // here.
    if (manager) expect(manager.constructor.name).toBe(className);
  }
});

test("a bar whose tabs have pages is the only one of its name", () => {
  const scenes = readFileSync(join(import.meta.dirname, "../../../../../build/res/uiCfg/gameUI.json"), "utf8");
  // Splitting the text at the name gives one piece more than there are hits, hence the minus one.
  // The name stands in both arrays so that a failure shows which bar it is.
  for (const name of (Reflect.get(TabNav, "_coInfoDic") as Map<string, unknown>).keys())
    expect([name, scenes.split(`"var":"${name}"`).length - 1]).toEqual([name, 1]);
});

test("requests and notices go out, and things come on the layers", () => {
  const [send, checkSendSes2Srv] = [vi.fn(), vi.fn()];
  ACGRender._this = { send } as never;
  ACGRender.net = { checkSendSes2Srv } as never;
  SysRef.sendNotice("clanupdated", 1);
  SysRef.sendRpcNotice("2.49", {});
  expect(send).toHaveBeenCalledWith("clanupdated", 1);
  expect(checkSendSes2Srv).toHaveBeenCalledWith("2.49", {});

  const [first, under] = [new Container().size(101, 51), new Container()];
  SysRef.addToMain(first, true);
  SysRef.addToMain(under, false, 0);
  SysRef.addToMain(undefined, true);
  const { children } = ACGRender.myMain;
  // The odd sizes make the rounding visible: a stage 750 wide, for example, gives (750 - 101) / 2
  // = 324.5, cut down to 324. Index 0 puts the second child beneath whatever is there, and the
  // undefined one is passed over.
  expect([first.x, first.y, children[0] === under, children.at(-1) === first]).toEqual([324, 641, true, true]);
  SysRef.addToAlert(first);
  // The first child has moved to the alert layer by now, so removing it from the main layer must
  // leave it where it is.
  SysRef.removeFromMain(first);
  SysRef.removeFromMain(under);
  expect([first.parent, under.parent]).toEqual([ACGRender.myAlert, undefined]);
});
