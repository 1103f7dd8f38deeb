/*
 * Puts heroes on the platform by way of its panel and the tip that offers the candidates, with a
 * server world answering in the same process. Before each test the heroes are replaced, so the
 * platform starts without those of the test before. The tests read the summed attributes, the
 * masks on the seats and the place of a hero, and advance the clock after requests so that the
 * answers can arrive.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Pair } from "#client/game/resource/format/lists";
import { camps } from "#client/gamePlay/rules/camps";
import type { Container } from "#engine/Container";
import { type Hero, WealthType } from "#server/feature";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { companionFeatures, heroFeatures, raiseCrystal } from "#test/kit/heroes";
import { ask, open, pass, screenOf, standIn, startScreens, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { CardTool } from "../card/cardBase/CardTool";
import "../card/cardBase/CardBagManager";
import "../card/cardBase/CardFrameManager";
import "../card/format/CardFormatManager";
import "../levCrystal/LevCrystalManager";
import { MessageBox } from "../messageBox/MessageBox";
import { partsOf } from "../Others/ListCell";
import "../palace/CardPalaceManager";
import { ConferBagTip } from "./ConferBagTip";
import "./ConferGodManager";

startScreens();
standIn({ funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true } });
const server = joinWorld(role, ...heroFeatures, ...companionFeatures);
const message = vi.spyOn(SendMsgTools, "message");
const question = vi.spyOn(MessageBox, "showMsg");
const platform = SysRef.conferGodManager;
const choice = ConferBagTip.getMe();

let great: Hero;

beforeEach(() => {
  server.change(({ heroes, wallet }) => {
    heroes.remove(heroes.all);
    wallet.set(WealthType.LEVEL, 70);
    great = heroes.add(20613, { lev: 200, insqua: 6 });
    // The first of these has the same template as the great hero, which gives his family a second
    // member.
    for (const template of [20613, 70613, 10613, 20612]) heroes.add(template);
  });
  raiseCrystal(server.player, 100);
  ask("3.110", {});
  pass(100);
});

const total = () => (screenOf(platform).listTotalAttr.array as Pair[]).map(({ value }) => value);
/** Where on the platform of the water he stands, 0 for nowhere. */
const placeOf = ({ cardonlyid }: Hero) =>
  [1, 2, 3].find(index => platform.heroAt(camps.WATER, index)?.OnlyID === cardonlyid) ?? 0;
const isMasked = (seat: Container) => partsOf<{ iMask: Container }>(seat).iMask.visible;

/**
 * The candidate is a position in the tip's list, not a template or an id.
 */
function place(seat: Container, candidate: number): void {
  tap(seat);
  const { listCard, btnSure } = screenOf(choice);
  tap(listCard.cells[candidate]);
  tap(btnSure);
  pass(1500);
}

test("great heroes of a camp and of chaos stand there, and one of each family counts", () => {
  const { list0, list1, list3 } = open(platform);
  tap(list1.cells[0]);
  expect(message.mock.lastCall?.[0]).toBe("共鸣结界120级解锁");
  tap(list3.cells[2]);
  expect(message.mock.lastCall?.[0]).toBe("敬请期待");

  place(list0.cells[0], 0);
  const alone = total();
  // Standing on the platform makes him busy, with 9 as the reason.
  expect(CardTool.getCard(great.cardonlyid)!.disOper()).toBe(9);
  place(list0.cells[1], 1);
  // A second hero of the family adds nothing to the sum, and his seat is the masked one; the first
  // keeps counting.
  expect([total(), isMasked(list0.cells[0]), isMasked(list0.cells[1])]).toEqual([alone, false, true]);
  place(list0.cells[2], 2);
  // The third is of another family and brings the same values, so a value v goes from v over v to
  // 2v.
  expect(total()).toEqual(alone.map(value => 2 * value));
});

test("whoever stands there comes down first", () => {
  const { list0 } = open(platform);
  place(list0.cells[0], 0);
  tap(list0.cells[1]);
  const { listCard, btnSure, labName } = screenOf(choice);
  // He still stands on the first place, so the tap brings up a question and the tip drops the
  // selection, which empties the name.
  tap(listCard.cells[0]);
  // The box is what the latest call of showMsg returned.
  const [box] = question.mock.results.slice(-1);
  expect(labName.text).toBe("");
  pass(4000);
  tap(screenOf(box.value as MessageBox).btnConfirm);
  pass(500);
  expect(placeOf(great)).toBe(0);
  // The tip stayed open, and now that he has come down the same tap selects him without a
  // question.
  tap(listCard.cells[0]);
  tap(btnSure);
  pass(500);
  expect(placeOf(great)).toBe(2);
});
