/*
 * Plays cases in which the server's state changes while the player looks at an older picture of
 * it: a held cell becomes free, or its holder becomes protected. Both tests share one world and
 * one player. They tap through the real screens from the map to the challenge panel and the team
 * editor, and change the server directly between two taps. The last message and the state of the
 * panels are printed to the console.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { type Player, seconds, WealthType } from "#server/feature";
import { strangersOf } from "#server/features/contests/strangers";
import { parties } from "#server/features/parties";
import { role } from "#server/features/role";
import { territories } from "#server/features/territories";
import { findRow, holdingAt, holdingsOf, occupy, stateOf } from "#server/features/territories/cells";
import { ownOf, tellOwn } from "#server/features/territories/own";
import { attack } from "#server/features/territories/raids";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { answer, day, open, pass, screenOf, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../card/cardBase/CardBagManager";
import "../card/format/CardFormatManager";
import { ChlgSucRetPanel } from "../clan/battle/ChlgSucRetPanel";
import "../combat/CombatInfoManager";
import { ChlgRwdPanel } from "../combat/result/ChlgRwdPanel";
import "../crossServer/CrossServerManager";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { MessageBox } from "../messageBox/MessageBox";
import { partsOf } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { AvoidPanel } from "./AvoidPanel";
import { DomainChaPanel } from "./DomainChaPanel";
import { DomainFormat } from "./DomainFormat";
import { DomainGift } from "./DomainGift";
import { DomainListPanel } from "./DomainListPanel";
import "./DomainManager";
import { DomainTreasure } from "./DomainTreasure";
import { DomainTypePanel } from "./DomainTypePanel";
import { MyDomainPanel } from "./MyDomainPanel";

const AREA = 2;
const hour = 3_600_000;

startScreens();
const server = joinWorld(role, ...heroFeatures, parties, territories);
const { world, player } = server;
startAvatars();
LoginInfo.loginRole = player.role.name;
const { domainManager: manager, domainField: field } = SysRef;
/**
 * The spy records calls and still runs the real function, so lastCall later gives the arguments of
 * the latest message.
 */
const message = vi.spyOn(SendMsgTools, "message");
vi.spyOn(MessageBox, "showMsg");
tell(BASE_LOADED);
pass(14 * day);

const forms = [10305, 20405, 30505, 40605, 50305, 60305];
const arm = (one: Player): number[] => forms.map(form => one.heroes.add(form, { lev: 300, insqua: 10 }).cardonlyid);
let team: number[];
// The player outlives a single test, so heroes, level and entered area are supplied to the same
// player before each one.
beforeEach(() => {
  setChance(() => 0.99);
  server.change(one => {
    team = arm(one);
    one.wallet.set(WealthType.LEVEL, 45);
    ownOf(one).entered.push(AREA);
  });
  // Object.assign changes the shared state object in place, so cells and protection from an
  // earlier test don't carry over. void makes the callback return nothing.
  server.change(() => void Object.assign(stateOf(world), { holdings: [], protection: {} }));
});

function confirm(): void {
  tap(screenOf(vi.mocked(MessageBox.showMsg).mock.results.at(-1)!.value as MessageBox).btnConfirm);
  pass(500);
}
const map = () => screenOf(DomainListPanel.getMe());
const cellParts = (box: Container) => partsOf<Record<string, Container>>(box);
const textOf = (part: Container): string => String((part as Label).text);

function openMap(): ReturnType<typeof map> {
  tap(open(manager).btnFloor);
  // Index 1 is the second row of the area list. The first is the own territory, which would close
  // the map instead of leading to it.
  tap(screenOf(DomainTypePanel.getMe()).listType.cells[1]);
  return map();
}

/** Plays the battle to its end. */
async function fight(): Promise<void> {
  await play(600);
  field.checkFinishChlg();
  await play(600);
}

test("a cell is free when he comes", () => {
  const weakest = strangersOf(world).at(-1)!;
  server.change(() => {
    // Makes two defenders, at places 0 and 1, each with a life of 0.01.
    const defenders = [0, 1].map(pos => ({ hero: 0, pos, life: 0.01 }));
    occupy(world, findRow(world, AREA, 1)!, { holder: weakest.id, defenders });
  });
  const page = openMap();
  pass(500);
  tap(page.box0);
  pass(500);
  // Must come after the tap on box0: the challenge panel was opened for a held cell, and the
  // challenge that follows meets a server on which nobody holds it.
  server.change(() => void Object.assign(stateOf(world), { holdings: [] }));
  tap(screenOf(DomainChaPanel.getMe()).btnCha);
  pass(500);
  const editor = screenOf(DomainFormat.getMe());
  tap(editor.btnAuto);
  tap(editor.btnSave);
  pass(500);
  console.log(message.mock.lastCall, "cha", DomainChaPanel.getMe().isOpen, "fmt", DomainFormat.getMe().isOpen, "map", DomainListPanel.getMe().isOpen, holdingsOf(world, player.id).length);
  // Closes both panels, so that the isOpen printed at the end of the second part can't stem from
  // the first.
  DomainFormat.getMe().closeMe(); DomainChaPanel.getMe().closeMe(); pass(500);
  // detail of a cell that is free now, but shown as held
  server.change(() => {
    const defenders = [0, 1].map(pos => ({ hero: 0, pos, life: 0.01 }));
    occupy(world, findRow(world, AREA, 2)!, { holder: weakest.id, defenders });
  });
  DomainListPanel.getMe().closeMe(); pass(500);
  const again = openMap(); pass(500);
  // The order matters here: the map is opened while the second cell is held, and the holdings are
  // emptied before box1 is tapped. Emptied any earlier, the cell would already be free when the
  // map opens.
  server.change(() => void Object.assign(stateOf(world), { holdings: [] }));
  tap(again.box1); pass(500);
  // noHost is read after the tap and the wait, so it tells how the map shows the cell once the
  // answer has had time to arrive.
  console.log("detail", message.mock.lastCall, DomainChaPanel.getMe().isOpen, cellParts(map().box1).noHost.visible);
});
test("reload: challenge while protected by the other", () => {
  const weakest = strangersOf(world).at(-1)!;
  server.change(() => {
    const defenders = [0, 1].map(pos => ({ hero: 0, pos, life: 0.01 }));
    occupy(world, findRow(world, AREA, 1)!, { holder: weakest.id, defenders });
  });
  const page = openMap();
  pass(500);
  tap(page.box0);
  pass(500);
  // Adds an entry under the holder's id that lies 5000 seconds ahead, and keeps other entries. The
  // cell stays occupied, so unlike in the first test only the protection has changed since the
  // panel was opened.
  server.change(() => void Object.assign(stateOf(world).protection, { [weakest.id]: seconds() + 5000 }));
  tap(screenOf(DomainChaPanel.getMe()).btnCha);
  pass(500);
  const editor = screenOf(DomainFormat.getMe());
  tap(editor.btnAuto);
  // Saving the team comes last, after the protection was set, so whatever the save sends meets the
  // changed state.
  tap(editor.btnSave);
  pass(500);
  console.log("protected", message.mock.lastCall, "cha", DomainChaPanel.getMe().isOpen, "fmt", DomainFormat.getMe().isOpen);
});
