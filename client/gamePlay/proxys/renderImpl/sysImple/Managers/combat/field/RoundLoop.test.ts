/*
 * Plays whole battles on one real field and checks in which order the round loop takes its steps.
 * The actions are mocked: each writes its fighter's id into `told`, then hands control back to the
 * loop after the time the field asks for. `begin` feeds in a record, `play` lets time go by, and
 * `take` gives what was told since the last look. The tests share the field, so the clean-up after
 * each has to end its battle.
 */
import { afterEach, expect, test, vi } from "vitest";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { giveBattleTables, play, record, startAvatars, unit } from "#test/kit/battle";
import { answer, pass, startScreens, takeRequests, tell } from "#test/kit/screens";
import { giveGameTables } from "#test/kit/tables";
import { MapActType } from "../../Others/MapActType";
import type { ActionBase } from "../action/ActionBase";
import { CombatFieldBase } from "../CombatFieldBase";
import type { ActionInfo } from "../FightRecord";

type Body<T> = netData.Body<T>;

const told: string[] = [];
const take = () => told.splice(0).join(" ");

/** Stands for an action, so that only the order of the steps counts: type 9 is a triggered skill. */
vi.mock("../action/createAction", () => ({
  createAction: (field: CombatFieldBase, actInfo: ActionInfo, _iso: boolean, ofStatus = false): Partial<ActionBase> => {
    const toggled: number[] = [];
    return {
      actInfo,
      isPreRound: actInfo.actiontype === 1 || actInfo.actiontype === 3,
      isToggle: actInfo.actiontype === 9,
      // Triggered skills gather here and are told with the action that carries them: 2 with 3
      // reads "2+3".
      addToggleAct: action => void toggled.push(action.actInfo.tmpid),
      getActor: () => undefined,
      run() {
        this.finish!(0);
      },
      // Writes first, then waits for the time that `finishStep` gives. `ofStatus` chooses which
      // chain of steps goes on, and adds the "s" to the id.
      finish() {
        told.push([actInfo.tmpid, ...toggled].join("+") + (ofStatus ? "s" : ""));
        field.timeRun(field.finishStep(actInfo), field.rounds, () =>
          ofStatus ? field.rounds.checkProcessRoundBuffStep() : field.rounds.checkNextDrivingStep(),
        );
      },
    };
  },
}));

startScreens();
giveGameTables();
giveBattleTables({}, [], [{ id: 1 }, { id: 2, noAtkRet: 1 }]);
startAvatars();
const field = create(CombatFieldBase);
SysRef.combatChlgManager.registerChlgField(MapActType.CHAPTER, field);
tell("baseLoadingOk");
pass(100);

/** Begins a battle of three against three and stops when the fighters stand there. */
async function begin(rounds: Body<netData.pbSingleRound>[], more?: Body<netData.pbFightResult>): Promise<void> {
  const units = [0, 1, 2].flatMap(place => [unit("left", place), unit("right", place)]);
  answer("7.11", record(units, rounds, more));
  while (field.curRound === 0) await play(16);
}

const acts = (...actions: Body<netData.pbSingleCardAction>[]): Body<netData.pbCardActions> => ({ actions });
const changes = (...changeInfo: Body<netData.pbStatusChangeDetail>[]) => ({ changeInfo });

// Ending a battle can send a request of its own, so both logs are emptied after it, not before.
afterEach(() => {
  field.checkFinishChlg();
  take();
  takeRequests();
});

// Ids 99 and 77 leave no trace in the expected order. Fighter 1 with type 1 comes first, then the
// status actions marked "s", then the rest; the empty second round tells nothing, and the last "3"
// is from round three.
test("a round begins with what comes before it, goes on with the statuses and ends with the actions", async () => {
  await begin([
    {
      allaction: acts(
        { tmpid: 99, actiontype: 9 },
        { tmpid: 1, actiontype: 1 },
        { tmpid: 2 },
        { tmpid: 3, actiontype: 9 },
        { tmpid: 11, actiontype: 3 },
        { tmpid: 12 },
      ),
      statuseffects: [
        { tmpid: 77 },
        { tmpid: 13, statusactions: acts({ tmpid: 13 }, { tmpid: 1 }) },
        { tmpid: 2, statusactions: acts({ tmpid: 2 }) },
      ],
    },
    {},
    { allaction: acts({ tmpid: 3 }) },
  ]);
  await play(600);
  // a spell behind ordinary actions doesn't bring the statuses back
  expect([take(), field.curRound]).toEqual(["1 13s 1s 2s 2+3 11 12 3", 3]);
  // The last round has been reached, but the battle isn't closed yet: its request comes in the
  // next second, and the record is gone by then.
  expect(takeRequests()).toEqual([]);
  await play(1000);
  expect([takeRequests(), field.chlgInfo]).toEqual([[["7.12", { fighttype: 1 }]], undefined]);
});

test("the next step waits for deaths by a status, and for those who come in", async () => {
  const hurt = { changetype: 0, statusid: 1 };
  await begin(
    [
      {
        statuseffects: [{ tmpid: 11, selfstatuschange: changes({ ...hurt, changehp: -1000, finalhp: 0 }) }],
        allaction: acts(
          { tmpid: 1, switchs: [{ listtype: 1, pos: 0, statusgot: [1], statusgotlev: [1] }] },
          { tmpid: 2 },
        ),
      },
    ],
    { backobjs: [unit("right", 0, { tmpid: 21, nowhp: 500 })] },
  );
  const dying = field.getRightStage(0)!.model!.doll.getMotionT("die");
  // Longer than 300, so the check after 100 surely falls within the dying.
  expect(dying).toBeGreaterThan(300);
  await play(100);
  expect([take(), field.getRightStage(0)?.cret?.curHP]).toEqual(["", 0]);
  await play(dying);
  // With the death over, fighter 1 has acted and 21 stands in the place of 11, while 2 still waits
  // for the newcomer.
  expect([take(), field.getRightStage(0)?.cret?.tmpID]).toEqual(["1", 21]);
  expect([field.getCombatStage(11), field.getCombatStage(21)?.cret?.curHP]).toEqual([undefined, 500]);
  await play(500);
  expect(take()).toBe("2");
});

test("with a status that ends early, shields and energy stay as they are", async () => {
  const added = { changetype: 1, statusid: 1, statuslv: 1, shield: 200, xsenergy: 2500 };
  // The status comes and goes within one list of changes: none is left, yet the 200 and the 2500
  // it brought remain.
  await begin([{ statuseffects: [{ tmpid: 1, selfstatuschange: changes(added, { changetype: 3, statusid: 1 }) }] }]);
  await play(100);
  const { curShield, curFury, states } = field.getLeftStage(0)!.cret!;
  expect([curShield, curFury, states.size]).toEqual([200, 2500, 0]);
});

test("at the end, and when another battle begins, nothing of the old one goes on", async () => {
  await begin([{ allaction: acts({ tmpid: 1, switchs: [] }, { tmpid: 2 }) }, {}]);
  field.checkFinishChlg();
  // Drops what was told before the end, so anything found after the next 3000 would come from the
  // old battle running on.
  take();
  await play(3000);
  expect([take(), field.curRound, field.stageDic.size, field.combating]).toEqual(["", 0, 0, false]);
  expect(takeRequests()).toHaveLength(1);
});
