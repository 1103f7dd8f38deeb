/*
 * Sets up the rose event on a test server with the client's screens joined to it, and logs whether
 * a player of level 2 has the festival page open to him. The helpers work on the same server: one
 * brings in other players, one starts the event and opens its page, and one picks out what others
 * heard of gifts.
 */
import { expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { pbSendFlowerRet as codes } from "#messages/codes";
import { WealthType } from "#server/feature";
import { activities } from "#server/features/activities/activities";
import { common } from "#server/features/common";
import { strangersOf } from "#server/features/contests/strangers";
import { developers } from "#server/features/developers";
import { role } from "#server/features/role";
import { roses, startRoses } from "#server/features/roses/roses";
import { befriend } from "#server/features/social/acquaintance";
import { friends } from "#server/features/social/friends";
import { rankings } from "#server/features/social/rankings";
import { setChance } from "#server/world/chance";
import { mailbox } from "#server/world/letters";
import { SysRef } from "#sys/SysRef";
import { answer, ask, day, know, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { openNews } from "../../../Others/atHome";
import { GameAction } from "../../../Others/GameAction";
import { partsOf } from "../../../Others/ListCell";
import { RDBinder } from "../../../Others/RDBinder";
import { RDType } from "../../../Others/RDType";
import type { TabEntry } from "../../listTabs";
import "../FestActManager";
import { RoseBackTip } from "./RoseBackTip";
import { RosePalPanel } from "./RosePalPanel";
import { RoseRwdPanel } from "./RoseRwdPanel";
import { RoseUsePanel } from "./RoseUsePanel";
import "./RoseAct";

const ROSE = 702015;
const SEND = 116;
const minute = 60_000;

startScreens();
know(RosePalPanel, RoseUsePanel);
const server = joinWorld(role, activities, common, developers, friends, rankings, roses);
tell("baseLoadingOk");
/**
 * The spy only records; the real message is still shown.
 */
const message = vi.spyOn(SendMsgTools, "message");
const { festActManager: fair, roseAct } = SysRef;
// Level 60 is the least that the message in RoseUsePanel names for a receiver, and meet gives it
// to others by default.
server.change(player => player.wallet.set(WealthType.LEVEL, 60));

const count = (): number => server.player.bag.count(ROSE);
/**
 * A list can have more cells than entries, so only as many cells as the array is long are read.
 */
const rows = <Parts extends object>({ cells, array }: { cells: readonly Container[]; array: readonly unknown[] }) =>
  cells.slice(0, array.length).map(cell => partsOf<Parts>(cell));

/** Somebody else who can get roses. */
function meet(name: string, level = 60): Neighbour {
  const other = server.join(name);
  server.world.change(() => other.player.wallet.set(WealthType.LEVEL, level));
  other.hear();
  return other;
}

/** Starts the event and opens its page. */
function begin() {
  startRoses(server.world);
  // Time has to pass here for the start of the event to reach the client before the page is
  // opened.
  pass(100);
  open(fair);
  pass(500);
  // The rose tab must be the only one, so the page that opens with the festival is the one of
  // roseAct.
  expect((fair.ActList!.array as TabEntry[]).map(({ tpl }) => tpl.btnRes)).toEqual(["tab_meigui.png"]);
  return screenOf(roseAct);
}

/** What another player has heard of roses that he got. */
const gifts = (other: Neighbour) =>
  other
    .hear()
    .filter(([id]) => id === "16.72")
    .map(([, body]) => body as netData.pb520GotMeili);


test("young", () => {
  // Replaces the level 60 set above before the event starts, so the start already meets a low
  // level.
  server.change(player => player.wallet.set(WealthType.LEVEL, 2));
  startRoses(server.world);
  pass(100);
  console.log("R level 2 sees hub", fair.actIsOpen);
});
