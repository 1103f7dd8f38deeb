/*
 * Checks that several managers cope with a player who has no payments, no funds and hardly any
 * data from the server. All of them are loaded together, the notices of a login are told, and then
 * their screens are opened in turn. A manager that relied on a message which never came would fail
 * here.
 */
import { expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { UINotice } from "#client/game/acg/render/UINotice";
import { WealthType } from "#client/gamePlay/proxys/logicImpl/types/WealthType";
import { PfApi } from "#client/pf/PfApi";
import { SysRef } from "#sys/SysRef";
import { startPlayer } from "#test/kit/player";
import { answer, open, pass, screenOf, standIn, startScreens, tell } from "#test/kit/screens";
import { giveGameTables } from "#test/kit/tables";
import type { yueka2UI } from "#ui/yueka2UI";
import "./activity/ActivityManager";
import "./activity/weekCard/WeekCardFrame";
import "./combat/CombatChlgManager";
import "./combat/adventure/HuntHeadManager";
import { BtnID } from "./funEntrance/BtnID";
import "./online/OnlineManager";
import "./pfAct/FollowManager";
import "./pfAct/VIPServiceManager";
import { ReChargeData } from "./recharge/ReChargeData";
import "./recharge/ReChargeManager";
import "./vip/VipManager";
import "./welfare/fund/FundManager";
import { ManagerBase } from "./ManagerBase";

// A server may leave out what is 0 or empty.
startScreens();
startPlayer();
giveGameTables();
tell(BASE_LOADED);
// The same second at which the week card below begins, so the card has just started.
world.data.srvSysSec = 1_900_000_000;

test("what a newcomer has nothing of is there without a word", () => {
  const setBtnState = vi.fn();
  // The entrance buttons are replaced by a spy, so that the follow button can be checked without
  // their screen.
  standIn({ actEntranceManager: { setBtnState, hideByCmder() {} } });
  Object.assign(PfApi.getMe(), { canFollow: true });
  world.data.wealth.sv(WealthType.LEVEL, 60);
  // Told after the level is set, since managers decide on this notice what is open to the player.
  tell(UINotice.FUNC_CONDITION_INITED, undefined, true);
  pass(1500);
  // Nothing paid has to read as 0 and not as undefined, and the next VIP level is then the first.
  expect([ReChargeData.Data?.nMoney, open(SysRef.vipManager).labNextVip.text]).toEqual([0, "VIP1"]);
  SysRef.welfareManager.openTag("fund0");
  expect(screenOf(SysRef.fundManager).listItem.array).not.toHaveLength(0);
  expect(open(SysRef.huntHeadManager).boxOnline.visible).toBe(true);
  expect(setBtnState).toHaveBeenCalledWith(BtnID.FOLLOW, true, SysRef.followManager);

  const [mainid, subid] = [14, 14001];
  SysRef.weekCardFrame2.open();
  // The entry holds no more than its id and that it is open; what else it might have is left out,
  // and the frame must still open the card.
  answer("28.20", { mainid, infos: [{ isopen: 1, subid }] });
  pass(500);
  answer("28.22", { mainid, subid, begintime: 1_900_000_000, duretime: 7 });
  expect((ManagerBase.getOpenedUI("yueka2") as yueka2UI).labTitle.text).toBe("运势周卡");
});
