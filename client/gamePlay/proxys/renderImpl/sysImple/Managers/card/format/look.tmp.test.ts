/*
 * Takes pictures of the line-up screens for somebody to look at; it has no expectations. The steps
 * come from the environment variable PICS and run in order on one shared editor, so each begins
 * with the screen as the last one left it.
 */
import { test } from "vitest";
import { stage } from "#engine/Stage";
import { SysRef } from "#sys/SysRef";
import { startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { takePicture } from "#test/kit/picture";
import { ask, drag, know, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { pointer } from "#engine/Pointer";
import { arrays } from "#server/features/heroes/formations";
import "../cardBase/CardBagManager";
import "../../task/DailyTaskManager";
import "../ZhenFaManager";
import "./CardFormatManager";
import { CardPanel } from "../CardPanel";
import { FmtSumPanel } from "./runtime/FmtSumPanel";
import { MultiFmtSumPanel } from "./MultiFmtSumPanel";
import { ZhenFaPanel } from "../ZhenFaPanel";
import { ZhenfaTips } from "../ZhenfaTips";

startScreens();
know(CardPanel);
const server = joinWorld(...heroFeatures);
startAvatars();
standIn({ funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true } });
tell("baseLoadingOk");
const forms = [10605, 20412, 30510, 40613, 50507, 60407, 70617, 10101, 20203, 30406, 40311, 50305, 60615, 70305, 10405, 20505, 30605, 40505, 50605, 60305, 70505, 10208, 20308, 30314];
// Levels run from 20 to 140 by the remainder of the form: 10605 leaves 0 and gets 20, 30510 leaves
// 4 and gets 100. A form that can't be added is logged and left out.
server.change(({ heroes }) => { for (const f of forms) { try { heroes.add(f, { lev: 20 + (f % 7) * 20, insqua: 3 }); } catch { console.log("no", f); } }; });
/**
 * Steps are parted by commas, and an argument follows a colon: "empty:4,auto" opens type 4 and
 * then lets it fill itself.
 */
const pics = (process.env.PICS ?? "empty").split(",");
const lineUps = SysRef.cardFormatManager;
test("look", async () => {
  pass(100);
  for (const pic of pics) {
    const [name, arg] = pic.split(":");
    // Read before the step acts, so a step that taps needs an editor that an earlier step has
    // opened.
    const ui = (lineUps as any)._ui;
    if (name === "tall") stage.fit(750, 1625);
    if (name === "empty") { lineUps.openID(Number(arg ?? 0)); screenOf(lineUps); }
    if (name === "chlg") { lineUps.openID(7, () => {}, undefined, true); screenOf(lineUps); }
    if (name === "auto") { tap(ui.btnAuto); pass(300); }
    if (name === "tap") { tap(ui[arg]); pass(1000); }
    if (name === "cell") { tap(ui.listCard.cells[Number(arg)]); pass(300); }
    if (name === "tab") { ui.tabTeams.selectedIndex = Number(arg); pass(300); }
    if (name === "camp") { ui.tabBelong.selectedIndex = Number(arg); pass(300); }
    if (name === "hold") {
      const box = ui.box1.getChildByName("model").getChildByName("boxDragProxy");
      const p = box.localToGlobal({ x: 70, y: 90 });
      // The pointer isn't lifted, so the picture shows the hero in the middle of the drag.
      pointer.down(p.x, p.y); pass(16); pointer.move(p.x - 100, p.y + 80); pass(100);
    }
    if (name === "page") { open(SysRef.zhenFaManager); pass(1000); }
    // This step and "act" go on to the next one without a picture.
    if (name === "close") { FmtSumPanel.getMe().closeMe(); MultiFmtSumPanel.getMe().closeMe(); ZhenFaPanel.getMe().closeMe(); ZhenfaTips.getMe().closeMe(); lineUps.closeMe(); pass(500); continue; }
    if (name === "act") { server.change(p => { arrays.of(p).active.push(1, 2); arrays.of(p).level = Number(arg); }); ask("2.81", { querytype: 1 }); pass(100); continue; }
    if (name === "tips") { ZhenfaTips.getMe().open({ type: 1, lev: 20 }); screenOf(ZhenfaTips.getMe()); }
    if (name === "kind") { tap((SysRef.zhenFaManager as any)._ui["box" + arg]); pass(300); }
    if (name === "fn") { await (globalThis as any)[arg]?.(); }
    if (name === "zf") { server.change(p => { const k = (p as any); }); }
    // The colon is left out of the name, so "empty:4" gives s-empty4.png. A step that is repeated
    // overwrites its earlier picture.
    await takePicture(`/tmp/lu/s-${pic.replace(":", "")}.png`);
  }
}, 120000);
