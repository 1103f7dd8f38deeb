/*
 * Plays one player through a championship on a simulated server and takes a picture of the screens
 * at chosen moments. The set-up makes him strong enough to matter and moves the clock to a fixed
 * hour of the week; from there the single test goes forward from betting through the podium and
 * the later rounds to the closed state. The clock and the open windows are shared by all steps, so
 * each step relies on the ones before it, and windows are closed before the next is opened.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { seconds, WealthType } from "#server/feature";
import { arena } from "#server/features/arena";
import { setPoints } from "#server/features/arena/season";
import { championship } from "#server/features/championship";
import { contest } from "#server/features/championship/contest";
import { inWeek } from "#server/features/contests/timetable";
import { lineUpsOf } from "#server/features/heroes/formations";
import { role } from "#server/features/role";
import { chat } from "#server/features/social/chat";
import { profiles } from "#server/features/social/profiles";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { open, pass, screenOf, startScreens, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../arena/ArenaManager";
import { CsChpionBarrage } from "../csChapion/CsChpionBarrage";
import { partsOf } from "../Others/ListCell";
import { BarrageChild } from "./BarrageChild";
import { ChapionReportPanel } from "./ChapionReportPanel";
import { ChapionRwdPanel } from "./ChapionRwdPanel";
import "./ChapionShipManager";
import { ChapionTop3Panel } from "./ChapionTop3Panel";
import { QuizPanel } from "./QuizPanel";
import { QuizRecordPanel } from "./QuizRecordPanel";

startScreens();
const server = joinWorld(role, ...heroFeatures, profiles, arena, championship, chat);
startAvatars();
const message = vi.spyOn(SendMsgTools, "message");
const { chapionShipManager: manager, chapionQuizPanel: betting, chapionTop32Panel: bracket } = SysRef;

/** Lets time go by until a part of a round begins. */
function goTo(stage: number, round: number, part: number): void {
  // Each turn jumps to the end of the phase that runs and reads the next one, until stage, round
  // and part agree, compared as text such as "2,1,1". The goal should still lie ahead, as time
  // only goes forward.
  for (
    let now = contest.phase(server.world)!;
    [now.stage, now.round, now.part].join() !== [stage, round, part].join();
  ) {
    pass((now.to - seconds()) * 1000);
    now = contest.phase(server.world)!;
  }
  pass(500);
}

beforeEach(() => {
  server.change(player => {
    player.wallet.set(WealthType.LEVEL, 30);
    const strong = [70307, 30407, 10205, 30607].map(id => player.heroes.add(id, { lev: 60 }));
    // The line-up names heroes by their own ids, not by the template ids above. Their positions
    // follow the list: 70307 stands at 0 and 30607 at 3.
    lineUpsOf(player)[1].heroes = strong.map(({ cardonlyid }, pos) => ({ id: cardonlyid, pos }));
    setPoints(player.world, player.id, 1300);
  });
  // The timetable and the clock count seconds while `pass` takes milliseconds, hence the factor.
  pass((inWeek(server.world, 0, 3, 9.5) - seconds()) * 1000);
  message.mockClear();
});

const partOf = (list: List, cell: number, name: string) =>
  partsOf<Record<string, Button & Label>>(list.cells[cell] as never)[name];


import { takePicture } from "#test/kit/picture";
import { ChapionOpenPanel } from "./ChapionOpenPanel";
import { ChapionTopPanel } from "./ChapionTopPanel";
const shot = (name: string) => takePicture(`/tmp/championship/r_${name}.png`);
test("pictures", async () => {
  const page = open(manager);
  await shot("page");
  tap(page.btnQuiz); screenOf(betting); pass(1500);
  await shot("quiz");
  tap(screenOf(betting).btnQuizRight);
  const dialog = screenOf(QuizPanel.getMe());
  for (let step = 0; step < 5; step++) tap(dialog.btnAdd);
  await shot("bet");
  tap(dialog.btnConfim); pass(500);
  betting.closeMe(); pass(500);
  goTo(1,1,1); tap(page.btnDazen); screenOf(ChapionTop3Panel.getMe()); pass(1000);
  await shot("podium");
  ChapionTop3Panel.getMe().closeMe(); pass(500);
  goTo(2, 1, 1);
  tap(page.btnTop); tap(screenOf(bracket).tabTop.items[1]); pass(500);
  await shot("last4");
  bracket.closeMe(); pass(500);
  // Goes one second past the end of the phase. The next line does the same again and has to read
  // the phase anew, because its end is a different one by then.
  pass((contest.phase(server.world)!.to - seconds()) * 1000 + 1000);
  pass((contest.phase(server.world)!.to - seconds()) * 1000 + 1000);
  await shot("closed");
  ChapionTopPanel.getMe().showPanel(server.world.online.length ? (await import("#server/features/championship/contest")).contest.standings(server.world).slice(0,3).map(x => ({...(awaitShow(x)) })) as never : [], seconds()); screenOf(ChapionTopPanel.getMe());
  await shot("top");
  ChapionTopPanel.getMe().closeMe(); SysRef.pvpParent.closeMe(); pass(500);
  ChapionOpenPanel.getMe().showMe(true); screenOf(ChapionOpenPanel.getMe());
  await shot("notice");
}, 60000);
import { showStanding } from "#server/features/championship/contest";
/**
 * Declared below the test that uses it, which works because the test's body runs only after the
 * whole module has been evaluated.
 */
const awaitShow = (x: never) => showStanding(server.world, x);
