import { beforeEach, expect, test, vi } from "vitest";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { encounters } from "#client/gamePlay/rules/dreamland";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { Dice } from "#server/battle/dice";
import { type Player, WealthType } from "#server/feature";
import { battles } from "#server/features/battles";
import { dreamland } from "#server/features/dreamland/dreamland";
import { BOSS, type Encounter, roundOf } from "#server/features/dreamland/round";
import { merchantsShops } from "#server/features/merchants";
import { parties } from "#server/features/parties";
import { role } from "#server/features/role";
import { rankings } from "#server/features/social/rankings";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { day, pass, screenOf, startScreens, takeRequests, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { tongyongquerenkuang1UI } from "#ui/tongyongquerenkuang1UI";
import "../../card/cardBase/CardBagManager";
import "../../card/format/CardFormatManager";
import "../../combat/CombatInfoManager";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { ManagerBase } from "../../ManagerBase";
import "../../mythShop/MythShopManager";
import { CostMessageBox } from "../../Others/CostMessageBox";
import { GameAction } from "../../Others/GameAction";
import { partsOf } from "../../Others/ListCell";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import "../RiftManager";
import type { EventGrid } from "./EventGrid";
import { FRiftBoxPanel } from "./FRiftBoxPanel";
import { FRiftExpelPanel } from "./FRiftExpelPanel";
import { FRiftFloorRwdPanel } from "./FRiftFloorRwdPanel";
import { FRiftGamePanel } from "./FRiftGamePanel";
import { FRiftHealPanel } from "./FRiftHealPanel";
import "./FRiftManager";
import { FRiftMerchantPanel } from "./FRiftMerchantPanel";
import { FRiftMythEventPanel } from "./FRiftMythEventPanel";
import { FRiftQuestPanel } from "./FRiftQuestPanel";
import { FRiftRankPanel } from "./FRiftRankPanel";
import "./FRiftSetOutManager";
import { FRiftShopPanel } from "./FRiftShopPanel";

startScreens();
const server = joinWorld(role, ...heroFeatures, battles, parties, merchantsShops, rankings, dreamland);
startAvatars();
Object.assign(LoginInfo, { loginOnlyID: server.player.id, loginRole: server.player.role.name });
server.change(player => {
  player.wallet.set(WealthType.LEVEL, 45);
  player.wallet.set(WealthType.GOLD, 100_000);
  player.wallet.set(WealthType.YB, 500);
  for (const family of [101, 104, 201, 203, 304, 405, 502, 604])
    player.heroes.add(family * 100 + 5, { lev: 120, insqua: 5 });
});
tell(BASE_LOADED);
const message = vi.spyOn(SendMsgTools, "message");
const { fRiftManager: dream, fRiftSetOutManager: departure, riftManager: hub } = SysRef;
const { PICK, QUESTION, MYTH_EVENT, BOX, GAME, SHOP, HEAL_POT } = encounters;

const map = () => screenOf(dream);
const round = () => roundOf(server.player);
const ways = () => screenOf(hub).listRifts;
const question = () => ManagerBase.getOpenedUI("tongyongquerenkuang1") as tongyongquerenkuang1UI;
const change = (action: (player: Player) => void): void => {
  server.change(action);
  server.ask("2.5");
};

/** From the hub into the dreamland with the six best heroes. */
function fallAsleep(): void {
  GameAction.doAction(30);
  pass(1000);
  tap(ways().cells[0]);
  pass(1000);
  tap(screenOf(departure).btnQuickSetout);
  tap(screenOf(departure).btnConfirm);
  pass(1000);
}

/** The first guard is beaten, and this lies at the first place behind him. */
function find(encounter: Encounter): EventGrid {
  server.change(() => {
    round().foes[0] = 0;
    round().areas[0] = [encounter, ...round().areas[0].slice(1).map(() => ({ kind: encounters.NONE }))];
  });
  server.ask("9.25" as never);
  return map().boxDistrict1_1.children[1] as EventGrid;
}

beforeEach(() => setChance(new Dice(3).source));

test("from the hub into the dreamland", () => {
  fallAsleep();
  expect([dream.isOpen, map().labFloor.text]).toEqual([true, "第1层"]);
});
