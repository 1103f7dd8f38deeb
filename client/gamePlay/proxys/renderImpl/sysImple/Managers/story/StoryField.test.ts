/*
 * Checks stories on two levels: the record that a script makes of its rows, and the field that
 * plays such a record while time is moved on by hand. `tell` writes rows into tables and returns
 * the id of the new story, which goes either to `effects` or to the field. The field is one object
 * for all tests, so a test that plays must also let it clean up, or the next `play` is refused.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { Logger } from "#client/vudra/tools/log/Logger";
import { giveBattleTables, INSTANCE, play, startAvatars } from "#test/kit/battle";
import { pass, startScreens, tap } from "#test/kit/screens";
import { giveGameTables, giveTables } from "#test/kit/tables";
import type { zhandou2UI } from "#ui/zhandou2UI";
import "../combat/CombatInfoManager";
import "../guide/GuideManager";
import { MapActType } from "../Others/MapActType";
import { StepType } from "./StepType";
import { StoryField } from "./StoryField";
import { StoryScript } from "./StoryScript";
import { StorySpeakPanel } from "./StorySpeakPanel";

const { SPEAK, RESPAWN, RES_ALTER, CAST_SKILL, BB_SPEAK } = StepType;
const OPENING = 100;
/** Skills that hurt, heal and do neither; the first also puts a status on. */
const [blow, cure, sign] = [1, 2, 3];
const [hero, foe, friend] = [1, 11, 2];

startScreens();
giveGameTables();
startAvatars();

const headings =
  "序号,剧情id,副本id,类型,角色id,角色卡牌id,敌方角色,角色血量,对话内容,音效,持续时间,释放技能,释放技能等级,受击者".split(
    ",",
  );
/** Somebody of the game, whoever he plays here. */
const person = (actor: number): string => `${actor === foe ? 1_000_001 : 10_405}_${actor % 10}_5`;

let stories = 1000;

/** Gives a story with tables of its own: each row is a type, an actor, and what else its columns hold. */
function tell(...rows: [type: number, actor: number, more?: Record<string, string | number>][]): number {
  // Rows are numbered from the story's own id, and the script sorts by that number, so they play
  // in the order given. The first story is 1100 with rows 1100, 1101 and so on; a hundred rows fit
  // before the next story's.
  const story = (stories += 100);
  const records = rows.map(([type, actor, more = {}], index) => {
    const row: Record<string, string | number> = {
      ...{ 序号: story + index, 剧情id: story, 副本id: INSTANCE, 类型: type, 角色id: actor, 角色卡牌id: person(actor) },
      ...{ 敌方角色: Number(actor === foe), 角色血量: 100, 持续时间: 1000, 释放技能等级: 1 },
      ...more,
    };
    // A column that no row fills reads "0".
    return headings.map(heading => String(row[heading] ?? 0));
  });
  // The script takes type 0 for damage and 1 for healing; 2 is in neither of its lists and leaves
  // life alone.
  giveBattleTables({ mapActType: MapActType.STORY }, [
    { id: blow, affectType: 0, addBufInfo: "801001_1" },
    { id: cure, affectType: 1 },
    { id: sign, affectType: 2 },
  ]);
  giveTables({ name: "mydb_jiazhandou_tbl", headings, records });
  return story;
}

/**
 * Each target is an actor, 1 for a critical hit or else 0, and an amount; "|" parts the hits. So
 * "11_1_120" is a critical hit of 120 on actor 11.
 */
const strike = (skill: number, targets: string) => ({ 释放技能: skill, 受击者: targets });
const effects = (story: number) =>
  new StoryScript(story)
    .makeRecord()
    .rounds[0].allaction!.actions.flatMap(({ castskills }) => castskills?.targets ?? [])
    .map(({ maineffect }) => maineffect!);

const complaints = vi.spyOn(Logger.getMe(), "error").mockReturnValue();
beforeEach(() => complaints.mockClear());

test("the opening story knows all its people and skills", () => {
  const { insID, cast, newcomers } = new StoryScript(OPENING);
  expect([insID > 0, cast.length, newcomers.length, complaints.mock.calls]).toEqual([true, 7, 1, []]);
});

test("a cast takes and gives what the script says, and life stays within its bounds", () => {
  const story = tell(
    [RESPAWN, hero],
    [RESPAWN, foe],
    [CAST_SKILL, hero, strike(blow, `${foe}_0_10|${foe}_0_10`)],
    [CAST_SKILL, foe, strike(cure, `${foe}_0_50`)],
    [CAST_SKILL, hero, strike(sign, `${foe}_0_50`)],
    [CAST_SKILL, hero, strike(blow, `${foe}_1_120`)],
  );
  // The foe starts with 100. Two hits of 10 leave 80, and only the first brings the status;
  // healing 50 stops at the full 100. The sign changes nothing in spite of its 50. The last hit
  // leaves 0 but still reports -120, and as a new cast it brings the status again.
  expect(
    effects(story).map(({ changehp, finalhp, damagemask, statuschange }) => [
      changehp,
      finalhp,
      damagemask,
      statuschange?.changeInfo.length,
    ]),
  ).toEqual([
    [-10, 90, 1, 1],
    [-10, 80, 1, 0],
    [50, 100, 1, 0],
    [0, 100, 1, 0],
    [-120, 0, 5, 1],
  ]);
});

test("what nobody knows is left out, and the story goes on", () => {
  const story = tell(
    [RESPAWN, hero],
    [RESPAWN, friend, { 角色卡牌id: "77_1_1" }],
    [CAST_SKILL, hero, strike(999, `${hero}_0_10`)],
    [CAST_SKILL, friend, strike(blow, `${hero}_0_10`)],
    [CAST_SKILL, hero, strike(blow, `${hero}_0_10|${foe}_0_10`)],
  );
  expect(effects(story).map(({ tmpid }) => tmpid)).toEqual([hero]);
  // One each for the friend's unknown card, skill 999, the friend as caster, and the foe, who
  // never came. The last costs only that one hit, so the hero's remains.
  expect(complaints).toHaveBeenCalledTimes(4);
});

test("people come and speak; lines that follow each other share a panel, and a press ends one", async () => {
  const field = StoryField.getMe();
  const next = { openMe: vi.fn() };
  const story = tell(
    [RESPAWN, hero],
    [SPEAK, hero, { 对话内容: "谁在那儿？", 持续时间: 60_000 }],
    [SPEAK, hero, { 对话内容: "没人？" }],
    [RES_ALTER, foe],
    [BB_SPEAK, foe, { 对话内容: "是我" }],
  );
  field.endOpenPanel = next;
  // The second call is refused because the first is still playing.
  expect([field.play(story), field.play(story)]).toEqual([true, false]);
  await play(4000);
  const panel = StorySpeakPanel.getMe();
  const view = panel.uiLoader!.view as zhandou2UI;
  expect([panel.isOpen, view.labContent.text, field.getLeftStage(1)?.visible]).toEqual([true, "谁在那儿？", true]);
  // The line would last a minute, so only the press can end it within this test.
  tap(view.imgShield);
  await play(200);
  expect([panel.isOpen, view.labContent.text]).toEqual([true, "没人？"]);
  await play(1200);
  expect([panel.isOpen, field.getRightStage(1)?.cret?.tmpID]).toEqual([false, foe]);
  expect(next.openMe).not.toHaveBeenCalled();
  await play(3500);
  expect(next.openMe).toHaveBeenCalledOnce();
  // The field stays for 1000 ms under the screen that follows, and only then forgets its story.
  pass(1000);
  expect([field.isOpen, field.chlgInfo]).toEqual([false, undefined]);
});

test("whoever skips it goes on at once", async () => {
  const field = StoryField.getMe();
  const next = { openMe: vi.fn() };
  field.endOpenPanel = next;
  field.play(tell([RESPAWN, hero], [SPEAK, hero, { 对话内容: "说来话长……", 持续时间: 60_000 }]));
  await play(3000);
  // Taken before the skip, since that disposes of the panel and `getMe` would then make another.
  const panel = StorySpeakPanel.getMe();
  tap((panel.uiLoader!.view as zhandou2UI).btnSkip);
  expect([next.openMe.mock.calls.length, field.isOpen, panel.isOpen]).toEqual([1, true, false]);
  pass(1000);
  expect([field.isOpen, field.combating]).toEqual([false, false]);
});

test("nobody speaks any more when it is skipped before the first line", async () => {
  const field = StoryField.getMe();
  field.endOpenPanel = { openMe: vi.fn() };
  field.play(tell([SPEAK, hero, { 对话内容: "说来话长……", 持续时间: 60_000 }]));
  await play(1200);
  // Shows that the skip really comes before the first line; otherwise the rest would prove
  // nothing.
  expect(StorySpeakPanel.getMe().isOpen).toBe(false);
  field.checkFinishChlg();
  // Long enough for the line to have begun, and for the field to clean up before the next test
  // plays.
  await play(3000);
  expect(StorySpeakPanel.getMe().isOpen).toBe(false);
});

test("a story that nobody has written can't be played", () => {
  const message = vi.spyOn(SendMsgTools, "message").mockReturnValue();
  // No rows have this id, so the script's battle is 0 and `prepare` finds no field to play on.
  expect(StoryField.getMe().play(8)).toBe(false);
  expect(message).toHaveBeenCalledWith("暂未配置表现内容");
});
