/*
 * Tests the statistics window against fights whose numbers are known. The first record is written
 * by hand, so that thorns, leech, a burning status and a relic each leave a trace in the expected
 * rows. The second comes from a fight that the test server works out, and its sums are compared
 * with the blows found in the record itself. The last test switches between the fights of a match.
 */
import { expect, test } from "vitest";
import type { Button } from "#engine/controls/Button";
import { monstersOf } from "#server/battle/teams";
import { battles, training } from "#server/features/battles";
import { SysRef } from "#sys/SysRef";
import { cast, play, record, startAvatars, unit } from "#test/kit/battle";
import { answer, screenOf, startScreens, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../../card/format/CardFormatManager";
import "../adventure/StageFieldManager";
import "../CombatInfoManager";
import type { HeroStatistics } from "./CombatStatisticsCell";
import { CombatStatisticsPanel } from "./CombatStatisticsPanel";

startScreens();
const server = joinWorld(battles);
startAvatars();

const dummies = 90_002;
const panel = CombatStatisticsPanel.getMe();
/**
 * Reads the lists anew on each call, own side first, as showStatistics fills them again.
 */
const lists = () => {
  const { listSelf, listTarget } = screenOf(panel);
  return [listSelf, listTarget].map(list => list.array as HeroStatistics[]);
};
/**
 * Flattens a row to damage, healing, suffering and whether he is the best.
 */
const look = ({ dmgMVP, values }: HeroStatistics) => [...values.map(({ value }) => value), dmgMVP];

/**
 * Both effects hang on the first blow: 12 takes 30 from his attacker, and 1 heals himself by 20.
 */
const thorns = { tmpid: 1, attackertmpid: 12, changehp: -30, finalhp: 970, damagemask: 64 };
const leech = { tmpid: 1, attackertmpid: 1, changehp: 20, finalhp: 990, damagemask: 32 };
const hit = cast(1, 900_011, 12, -400, 600);
hit.castskills!.targets![0].specialeffects = [thorns, leech];
/**
 * Has no attacker, so the 50 appear in nobody's row but do count in the total damage.
 */
const burn = { changetype: 0, statusid: 801_001, statuslv: 1, changehp: -50, finalhp: 550 };
// The reply has to be laid ready before time runs. Its units are out of order on purpose for the
// rows: position 1 stands before position 0.
answer(
  "7.11",
  record(
    [unit("left", 1), unit("left", 0), unit("right", 1), unit("right", -1, { tmpid: 30 }), unit("right", 0)],
    [
      { allaction: { actions: [hit, cast(30, 900_011, 1, -500, 490), cast(2, 900_011, 12, -400, 200)] } },
      { statuseffects: [{ tmpid: 12, selfstatuschange: { changeInfo: [burn] } }] },
    ],
    { insid: dummies },
  ),
);
await play(50);
/** The record as the battle screens get it. */
const fight = SysRef.stageField.lastChlgInfo!;

test("damage, healing and suffering count for who caused and who bore them", () => {
  panel.showStatistics(fight);
  // of the two with the same damage the later one in the record is the best; the relic counts for nobody
  expect(lists().map(side => side.map(look))).toEqual([
    [
      [400, 20, 30, true],
      [400, 0, 0, false],
    ],
    [
      [0, 0, 0, false],
      [30, 0, 800, true],
    ],
  ]);
  // The life lost on the right side: 400 + 400 from blows and 50 from the burn. The 500 of the
  // relic and the 30 of the thorns hit the left.
  expect(panel.getTotalDmg(fight)).toBe(850);
});

test("the sums of a whole fight are those of its record", async () => {
  server.change(player =>
    training.start(player, { insid: dummies, left: monstersOf(server.world.tables, 10_014), data: {} }),
  );
  await play(50);
  const whole = SysRef.stageField.lastChlgInfo!;
  // every blow stands in the record as a change of life, whatever it belongs to
  const changes: { tmpid: number; changehp: number }[] = [];
  // The replacer is used just to visit the nested values; handing each one back unchanged lets the
  // walk go on into it.
  JSON.stringify(whole.rounds, (_, value) => {
    if (value?.damagemask !== undefined) changes.push(value);
    return value;
  });
  const blows = changes.filter(({ changehp }) => changehp < 0);
  const sum = (values: readonly number[]) => values.reduce((total, value) => total + value, 0);

  panel.showStatistics(whole);
  const heroes = lists().flat();
  const total = (kind: number) => sum(heroes.map(({ values }) => values[kind].value));
  // Losses are negative in the record but positive in the window, hence the sign.
  expect(total(0)).toBe(-sum(blows.map(({ changehp }) => changehp)));
  expect(total(1)).toBe(sum(changes.map(({ changehp }) => Math.max(changehp, 0))));
  // What one hero causes another bears, so both sums must agree here.
  expect(total(2)).toBe(total(0));
  // Guards against a fight with hardly a blow, where the sums would agree without proving much.
  expect(blows.length).toBeGreaterThan(10);
});

test("of a match the player chooses the fight", () => {
  // The same fight under another name, so that the label shows which one is chosen; the part
  // before the dot is left out there.
  const other = { ...fight, attackername: "s1.燕归" };
  panel.showStatisticses([fight, other, fight].map(fightresult => ({ fresult: { fightresult } })));
  const { listBattle, labMyName } = screenOf(panel);
  const buttons = () => listBattle.cells.map(cell => cell.getChildByName("btn") as Button);
  expect(buttons().map(({ label, selected }) => [label, selected])).toEqual([
    ["1", true],
    ["2", false],
    ["3", false],
  ]);
  tap(buttons()[1]);
  expect([labMyName.text, buttons().map(({ selected }) => selected)]).toEqual(["燕归", [false, true, false]]);
  // A single fight after a match must take the row of buttons away again.
  panel.showStatistics(fight);
  expect(screenOf(panel).listBattle.visible).toBe(false);
});
