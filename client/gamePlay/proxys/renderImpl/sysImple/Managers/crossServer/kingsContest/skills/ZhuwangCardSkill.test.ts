import { beforeEach, expect, test, vi } from "vitest";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { List } from "#engine/controls/List";
import { kingsContest } from "#server/features/kingsContest";
import { standingOf } from "#server/features/kingsContest/standing";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { beginContest, enlist } from "#test/kit/kingsContest";
import { open, pass, screenOf, standIn, startScreens, takeRequests, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../../../card/cardBase/CardBagManager";
import "../../../Rune/RuneForgePanel";
import "../ZhuwangFmtManager";
import "../ZhuwangHeroPool";
import "../ZhuwangManager";
import "./ZhuwangCardSkill";
import "./ZhuwangDefault";
import "./ZhuwangDefaultSkill";
import "./ZhuwangSelectSkill";
import { takePicture } from "#test/kit/picture";

startScreens();
const server = joinWorld(role, ...heroFeatures, kingsContest);
standIn({
  funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true },
  actEntranceManager: { setBtnState: () => {}, setEndTime: () => {} },
});
tell(BASE_LOADED);
beginContest(server);
const message = vi.spyOn(SendMsgTools, "message");
const { zhuwang, zhuwangCardSkill: skills } = SysRef;

test("look", async () => {
  server.change(player => enlist(player, 7, false));
  const page = open(zhuwang);
  pass(500);
  tap(page.btnSkill);
  pass(500);
  await takePicture("/tmp/kingsMatches/t1.png");
  const ui = screenOf(skills);
  const part = (list: List, row: number, name: string) => list.cells[row].getChildByName(name)!;
  tap(part(ui.listCardSkill, 1, "btnChange"));
  await takePicture("/tmp/kingsMatches/t2.png");
  SysRef.zhuwangSelectCard.closeMe();
  pass(500);
  tap(ui.btnPrefab);
  await takePicture("/tmp/kingsMatches/t3.png");
  tap(screenOf(SysRef.zhuwangDefault).btnRename);
  await takePicture("/tmp/kingsMatches/t4.png");
});
