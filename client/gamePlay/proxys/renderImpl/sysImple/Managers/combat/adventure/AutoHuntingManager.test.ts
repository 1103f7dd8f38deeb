/*
 * Runs the hunt against a server joined in the same process and checks who stands on the field as
 * the player comes, goes and changes his line-up. Heroes are sent on the server's side, the mode
 * is switched on the client's, and look reads the life of the visible fighters after some time has
 * been played. The tests share server and managers, so what one leaves open reaches the next.
 */
import { expect, test, vi } from "vitest";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { adventure } from "#server/features/adventure/adventure";
import { battles } from "#server/features/battles";
import { ADVENTURE, lineUpsOf, tellLineUps } from "#server/features/heroes/formations";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { startScreens, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { zhandou1UI } from "#ui/zhandou1UI";
import "../../card/cardBase/CardBagManager";
import "../../card/format/CardFormatManager";
import { MapActType } from "../../Others/MapActType";
import { MapSwitchTool } from "../../Others/MapSwitchTool";
import "../CombatInfoManager";
import type { CombatStage } from "../CombatStage";
import "./AutoHuntingManager";
import "./HuntHeadManager";
import "./StageFieldManager";
import "./StageRwdManager";

startScreens();
const server = joinWorld(role, ...heroFeatures, battles, adventure);
startAvatars();

const { autoHuntingManager: hunt, combatInfoManager: controls, funEntranceManager: modes, stageField } = SysRef;

// A fixed value makes each run of the fights go the same way.
vi.spyOn(Math, "random").mockReturnValue(0.5);

const view = () => hunt.uiLoader!.view as zhandou1UI;

/** Sends these heroes on the hunt. */
const send = (...heroes: number[]): void =>
  server.change(player => {
    // The index becomes the position in the line-up, and the heroes are added anew on each call.
    // The new list replaces the old one.
    lineUpsOf(player)[ADVENTURE].heroes = heroes.map((template, pos) => {
      const { cardonlyid: id } = player.heroes.add(template, { lev: 60 });
      return { id, pos };
    });
    tellLineUps(player);
  });

/** The life of everybody on the left and on the right by his position. */
function look(): Record<string, number>[] {
  return ["boxSelfStage", "boxTarStage"].map(side =>
    Object.fromEntries(
      [0, 1, 2, 5].flatMap(place => {
        // A stage counts only while it has a fighter and is visible, so an empty side gives {}.
        const { cret, visible } = Reflect.get(view(), side + place) as CombatStage;
        return cret && visible ? [[place, cret.curHP]] : [];
      }),
    ),
  );
}

test("each hero has a monster to fell, wave after wave", async () => {
  send(10405, 20605);
  modes.changeUI2CombatMode();
  await play(900);
  // The keys are places on the field, not positions in the line-up: two heroes stand at 0 and 2,
  // and only a third fills 1.
  const standing = { 0: 100, 2: 100 };
  expect(look()).toEqual([standing, standing]);
  expect([controls.isOpen, SysRef.huntHeadManager.isOpen, MapSwitchTool.mapActID]).toEqual([
    true,
    true,
    MapActType.AUTO_HUNT,
  ]);
  /** Waits until all monsters have so much life. */
  const until = async (life: number): Promise<void> => {
    for (let time = 0; time < 9000 && Object.values(look()[1]).some(left => left !== life); time += 100)
      await play(100);
    // Also checks that the heroes have lost no life in the meantime.
    expect(look()).toEqual([standing, { 0: life, 2: life }]);
  };
  await until(0);
  // what has fallen lies there, then flies into the box
  const { boxWordLayer } = view();
  expect(boxWordLayer.children.length).toBeGreaterThan(3);
  await until(100);
  await until(0);

  // The hunt is open, so the new line-up restarts the show at once, without waiting for the wave
  // to end.
  send(10405, 20605, 30305);
  expect(Object.keys(look()[0])).toEqual(["0", "1", "2"]);
  modes.changeUI2HomeMode();
  expect([look(), boxWordLayer.children.length]).toEqual([[{}, {}], 0]);
  // Time goes on after closing to show that nothing left running brings a fighter back.
  await play(3000);
  expect([look(), SysRef.huntHeadManager.isOpen, MapSwitchTool.mapActID]).toEqual([
    [{}, {}],
    false,
    MapActType.MAIN_TOWN,
  ]);
});

test("nobody in the line-up, nobody on the field", async () => {
  send();
  modes.changeUI2CombatMode();
  await play(2500);
  expect(look()).toEqual([{}, {}]);
});

test("whoever left a battle for the stage comes back to it", async () => {
  send(10405, 20605);
  modes.changeUI2CombatMode();
  await play(500);
  tap(controls.view!.btnChlg);
  await play(3000);
  expect([hunt.isOpen, stageField.isOpen]).toEqual([false, true]);
  tap(controls.view!.btnClose);
  // The battle for the stage still runs, so beforeOpen refuses the hunt and that battle opens in
  // its place.
  modes.changeUI2CombatMode();
  await play(3000);
  expect([hunt.isOpen, stageField.isOpen, controls.isOpen]).toEqual([false, true, true]);
  // Ends the battle; otherwise it would open instead of the hunt in the next test.
  stageField.checkFinishChlg();
});

test("the free summon is offered where the game has it", async () => {
  modes.changeUI2CombatMode();
  await play(500);
  const { btnFree } = view();
  // The version is set first because the button reads it only when the summon's state is set. The
  // array below is evaluated from left to right, so its first entry shows the button before any
  // state came.
  const offer = (version: string): boolean => {
    LoginInfo.varsiontype = version;
    hunt.setFreeSummonVis({ show: true, res: "free.png" });
    return btnFree.visible;
  };
  expect([btnFree.visible, offer("0"), offer("1")]).toEqual([false, true, false]);
});
