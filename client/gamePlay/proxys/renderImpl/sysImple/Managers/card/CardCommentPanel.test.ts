/*
 * Drives the comment panel by taps on its controls and checks what the player reads and which
 * requests go out. Whatever would leave through `SimAPI` is answered by `answerComment` for the
 * player of the local world, so the heroes given to him through `server` decide what the service
 * accepts. `asked` and `message` are shared by the tests and emptied before each one, and each
 * test opens the panel again.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { SimAPI } from "#client/simAPI/SimAPI";
import type { Container } from "#engine/Container";
import { answerComment } from "#server/features/heroes/comments";
import { heroFeatures } from "#test/kit/heroes";
import { know, pass, screenOf, standIn, startScreens, tap, tapAtOnce } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../combat/CombatChlgManager";
import { partsOf } from "../Others/ListCell";
import { CardCommentPanel } from "./CardCommentPanel";
import "./cardBase/CardBagManager";
import { CardTool } from "./cardBase/CardTool";
import "./collect/CardLibraryManager";
import type { HeroComment } from "./comments/CommentService";
import "./format/CardFormatManager";

/**
 * Two forms of one family: the panel is opened for the first, yet holding the second is enough to
 * write and to like.
 */
const [fisher, great] = [20405, 20407];

startScreens();
know(CardCommentPanel);
const server = joinWorld(...heroFeatures);
standIn({ funcopenManager: { sysAvailable: () => true } });
const message = vi.spyOn(SendMsgTools, "message");
const panel = CardCommentPanel.getMe();

/** What has been asked of the service, which is that of the local world. */
const asked: [cmd: string, state?: number][] = [];
// The reply is handed over within the call itself, so a tap's outcome can be checked on the next
// line. A command without a state is noted by its name alone.
vi.spyOn(SimAPI, "sendURLRequest").mockImplementation(async (_url, text, _type, done) => {
  const { cmd, body } = JSON.parse(String(text));
  asked.push(body.state === undefined ? [cmd] : [cmd, body.state]);
  done?.(JSON.stringify({ cmd: "cm_operTip", body: answerComment(server.player, cmd, body) }) as never);
});

beforeEach(() => {
  asked.length = 0;
  message.mockClear();
});

function open() {
  panel.open(CardTool.getNewCard(fisher));
  return screenOf(panel);
}
const said = (): unknown => message.mock.lastCall?.[0];

test("the player writes about a hero whom he has had at seven stars, and likes him", () => {
  const { inputWords, btnSend, btnLike, labNum, labLike, listComment } = open();
  expect(labNum.text).toBe("评论数：0");
  inputWords.text = "好用";
  tap(btnSend);
  // The lone get_comment comes from opening the panel: the refusal was decided without a request.
  expect([said(), asked]).toEqual(["该英雄解锁7星才能评论", [["get_comment"]]]);
  tap(btnLike);
  expect(said()).toBe("未持有该英雄");

  server.change(({ heroes }) => heroes.add(great));
  tap(btnSend);
  const [comment] = listComment.array as HeroComment[];
  expect([said(), labNum.text, comment.comment, comment.fire]).toEqual(["评论成功", "评论数：1", "好用", true]);
  inputWords.text = "";
  tap(btnSend);
  expect(said()).toBe("评论不能为空");
  tap(btnLike);
  expect([labLike.text, btnLike.selected]).toEqual(["1", true]);
  tap(btnLike);
  expect([labLike.text, btnLike.selected]).toEqual(["0", false]);
});

test("a thumb down gives way to a thumb up", () => {
  server.change(({ heroes }) => heroes.add(great));
  const { inputWords, btnSend, listComment } = open();
  inputWords.text = "好用";
  tap(btnSend);
  const cell = () => partsOf<Record<"like" | "dislike", Container & { selected: boolean }>>(listComment.cells[0]);
  const thumbs = () => [cell().like.selected, cell().dislike.selected];
  tap(cell().dislike);
  expect(thumbs()).toEqual([false, true]);
  // Leaves just the requests of the switch: the thumb down is withdrawn with state 0 before the
  // thumb up goes out with state 1.
  asked.length = 0;
  tap(cell().like);
  pass(16);
  expect([thumbs(), asked]).toEqual([
    [true, false],
    [
      ["id_stamp", 0],
      ["id_thumbsup", 1],
    ],
  ]);
  tap(cell().like);
  expect(thumbs()).toEqual([false, false]);
});

test.each([100, 300])("two taps %i ms apart like a hero once", gap => {
  server.change(({ heroes }) => heroes.add(great));
  const { btnLike, labLike } = open();
  tapAtOnce(btnLike);
  pass(gap);
  tapAtOnce(btnLike);
  // A second tap that got through would send state 0 and bring the count back to 0.
  expect([labLike.text, btnLike.selected]).toEqual(["1", true]);
});
