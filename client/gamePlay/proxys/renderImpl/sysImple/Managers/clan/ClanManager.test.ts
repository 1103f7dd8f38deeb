/*
 * Plays a player's dealings with guilds through the screens, against a server world that the tests
 * can also change directly. It covers joining, founding, applicants, ranks, expulsion, leaving,
 * adverts and guild chat. Other players are neighbours who send raw requests and collect what the
 * server tells them. Time is moved by hand, so a step that waits for a reply needs a pass before
 * its result is looked at. The spies on messages and question boxes show what the player is told
 * and give the box to confirm.
 */
import { expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import { EmClanRet } from "#messages/codes";
import { WealthType } from "#server/feature";
import { applications } from "#server/features/guild/applications";
import { founding } from "#server/features/guild/founding";
import { Guild, memberOf } from "#server/features/guild/Guild";
import { livingGuilds } from "#server/features/guild/living";
import { membership } from "#server/features/guild/membership";
import { neighbours } from "#server/features/neighbours";
import { role } from "#server/features/role";
import { chat } from "#server/features/social/chat";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { answer, ask, day, know, open, pass, screenOf, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { ChatType } from "../chat/ChatType";
import { MessageBox } from "../messageBox/MessageBox";
import { GameAction } from "../Others/GameAction";
import { partsOf } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { ClanApplyListPanel } from "./ClanApplyListPanel";
import { ClanCreatePanel } from "./ClanCreatePanel";
import { ClanJobType } from "./ClanJobType";
import { ClanJoinReqPanel } from "./ClanJoinReqPanel";
import { ClanListPanel } from "./ClanListPanel";
import { ClanMemberPanel } from "./ClanMemberPanel";
import { ClanRecruitPanel } from "./ClanRecruitPanel";
import "./ClanManager";
import { MyClanData } from "./MyClanData";

startScreens();
const server = joinWorld(role, ...heroFeatures, neighbours, chat, applications, founding, livingGuilds, membership);
const message = vi.spyOn(SendMsgTools, "message");
vi.spyOn(MessageBox, "showMsg");
know(ClanMemberPanel);
// Founding takes 200 YB, so most cases needn't care about the price.
server.change(({ wallet }) => {
  wallet.set(WealthType.LEVEL, 20);
  wallet.set(WealthType.YB, 1000);
});

const list = () => screenOf(ClanListPanel.getMe());
const members = () => screenOf(ClanMemberPanel.getMe());

/** Founds a guild through the screens; gives what the player is told. */
function found(name: string): string | undefined {
  // Opens just what isn't open yet, so that a new attempt after a refusal goes on in the same
  // window.
  if (!ClanListPanel.getMe().isOpen) SysRef.clanManager.openMe();
  if (!ClanCreatePanel.getMe().isOpen) tap(list().btnCreate);
  const ui = screenOf(ClanCreatePanel.getMe());
  ui.iName.text = name;
  // Otherwise a message from an earlier attempt could pass for the answer to this one.
  message.mockClear();
  tap(ui.btnCreate);
  // Leaves time for the check of the name and for the server's reply.
  pass(1000);
  return message.mock.lastCall?.[0];
}

/** Another player who wants to join the player's guild. */
function apply(name: string): Neighbour {
  // Whether he becomes a member at once or waits as an applicant depends on the guild's
  // needsApproval, and the cases below use both.
  const other = server.join(name);
  server.world.change(() => other.player.wallet.set(WealthType.LEVEL, 15));
  other.ask("6.6", { clanID: Guild.of(server.player)!.id });
  pass(100);
  return other;
}

/** Confirms a question whose button is locked for a while. */
function confirm(): void {
  // The spy keeps what showMsg returned, and the last result is the box now asking.
  const box = vi.mocked(MessageBox.showMsg).mock.results.at(-1)!.value as MessageBox;
  screenOf(box);
  // The box is brought up first, then its lock runs out. A tap before that would do nothing.
  pass(5000);
  tap(screenOf(box).btnConfirm);
}

test("whoever has no guild comes to the list, and with his first guild into the hall", () => {
  SysRef.clanManager.openMe();
  const { listGuild } = list();
  // Opening the hall without a guild leaves it shut and shows the list, here with three guilds.
  expect([SysRef.clanManager.isOpen, listGuild.array!.length]).toEqual([false, 3]);
  const rows = listGuild.array as netData.stClanSynopsisForApply[];
  // A guild that asks for no approval, so that one tap is enough to be in.
  const free = rows.findIndex(({ ClanInfo }) => !Guild.find(server.world, ClanInfo!.clanID)!.state.needsApproval);
  tap(partsOf<{ btnApply: Container }>(listGuild.cells[free]).btnApply);
  const { labName, labNum, btnNotice } = screenOf(SysRef.clanManager);
  const { strClanName, clanMember, clanMemberMax } = rows[free].ClanInfo!;
  // The row was read before he joined, so the hall must count one more than it says.
  expect([labName.text, labNum.text]).toEqual([strClanName, `${clanMember + 1}/${clanMemberMax}`]);
  // The list gives way to the hall, where a plain member sees no button for the notice.
  expect([ClanListPanel.getMe().isOpen, btnNotice.visible]).toEqual([false, false]);
});

test("a leader who is asked answers after a while, and the mark goes with his answer", () => {
  SysRef.clanManager.openMe();
  const rows = list().listGuild.array as netData.stClanSynopsisForApply[];
  // This time a guild whose leader has to agree.
  const asked = rows.findIndex(({ ClanInfo }) => Guild.find(server.world, ClanInfo!.clanID)!.state.needsApproval);
  // Looked up anew at each call, so that it shows the cell as it is after the list was drawn
  // again.
  const cell = () => partsOf<{ btnApply: Container }>(list().listGuild.cells[asked]);
  tap(cell().btnApply);
  expect([message.mock.lastCall, cell().btnApply.disabled]).toEqual([["申请已发送，请等待审核"], true]);
  // A minute and a half is enough for the leader to answer; he takes the player in, and the hall
  // opens by itself.
  pass(90_000);
  expect([MyClanData.ClanName, SysRef.clanManager.isOpen]).toEqual([rows[asked].ClanInfo!.strClanName, true]);
});

test("a guild needs a name that nobody has or minds, and its price", () => {
  expect(found("听雨楼")).toBe("这个家族名已被使用");
  expect(found("")).toBe("家族名须为1至7个汉字");
  // One less than the price. With exactly 200 it works and leaves 0, as the last line checks.
  server.change(({ wallet }) => wallet.set(WealthType.YB, 199));
  expect(found("长风阁")).toBe("元宝不足，无法创建家族");
  server.change(({ wallet }) => wallet.set(WealthType.YB, 200));
  expect(found("长风阁")).toBe("家族创建成功");
  // Success shuts the founding window and opens the hall.
  expect([SysRef.clanManager.isOpen, ClanCreatePanel.getMe().isOpen]).toEqual([true, false]);
  expect([MyClanData.ClanPower, world.data.wealth.yb]).toEqual([ClanJobType.MASTER, 0]);
});

test("what leaders write shows in the hall as they typed it", () => {
  found("长风阁");
  // Written to the server raw, not escaped as the notice window would do it. The hall still has to
  // show the tags as letters and not as bold type.
  server.change(player => Guild.of(player)!.change({ notice: "<b>大</b> & 小" }));
  const { htmlNotice } = open(SysRef.clanManager);
  // The text may be broken into lines and pieces, so they are joined before comparing.
  const text = htmlNotice.lines.flatMap(({ pieces }) => pieces.map(piece => piece.text)).join("");
  expect(text).toBe("<b>大</b> & 小");
});

test("applicants are told by a dot, and taken in or turned down", () => {
  found("长风阁");
  // From here on newcomers wait as applicants.
  server.change(player => Guild.of(player)!.change({ needsApproval: true }));
  const others = ["晚霞", "朝露"].map(apply);
  expect(RDBinder.tipType(RDType.CLAN_APPLY)).toBe(true);
  tap(open(ClanMemberPanel.getMe()).btnApp);
  const { listApply, labAppNum } = screenOf(ClanApplyListPanel.getMe());
  expect(labAppNum.text).toBe("申请者：2/100");
  tap(partsOf<{ btnYes: Container }>(listApply.cells[0]).btnYes);
  pass(100);
  // The first answer has taken its row away, so cell 0 now holds the other applicant.
  tap(partsOf<{ btnNo: Container }>(listApply.cells[0]).btnNo);
  // The one taken in has the lowest rank, 0; the one turned down is no member and has none.
  expect(others.map(({ player }) => memberOf(player)?.rank)).toEqual([0, undefined]);
  // Nobody is waiting any more, so the dot is gone.
  expect(RDBinder.tipType(RDType.CLAN_APPLY)).toBe(false);
});

test("open screens follow a new rank, new settings and new members", () => {
  found("长风阁");
  const { btnNotice } = open(SysRef.clanManager);
  const { btnApp, btnLeave, listMass } = open(ClanMemberPanel.getMe());
  const settings = open(ClanJoinReqPanel.getMe());
  settings.boxVerify.selectedIndex = 1;
  tap(settings.btnConfirm);
  ClanJoinReqPanel.getMe().closeMe();
  // Opening fills the choices from the guild's data, so a 1 here means that the data has followed
  // the new setting.
  expect(open(ClanJoinReqPanel.getMe()).boxVerify.selectedIndex).toBe(1);
  ClanJoinReqPanel.getMe().closeMe();

  // Three apply; the third needs no name, since nothing is asked of him alone.
  const [other, mate] = ["晚霞", "朝露", "远山"].map(apply);
  tap(btnApp);
  const { listApply, btnAgree } = screenOf(ClanApplyListPanel.getMe());
  // somebody has thought better of it
  other.ask("6.30", { clanID: MyClanData.CalnId });
  pass(100);
  // One of three has withdrawn, and the open list follows without being asked for again.
  expect(listApply.array).toHaveLength(2);
  tap(btnAgree);
  pass(100);
  // The leader and the two who were taken in.
  expect(listMass.array).toHaveLength(3);

  // A new applicant, who stays unanswered to the end, so that the dot depends on the player's rank
  // alone.
  apply("长风");
  pass(100);
  const look = () => [btnNotice.visible, btnApp.visible, btnLeave.label, RDBinder.tipType(RDType.CLAN_APPLY)];
  expect(look()).toEqual([true, true, "解散", true]);
  // Hands the leadership to the mate. The player's screens lose the leader's buttons, "disband"
  // becomes "leave", and the dot goes although somebody still waits.
  ask("6.16", { onlyId: mate.player.id, btClanPower: 2 });
  pass(100);
  expect(look()).toEqual([false, false, "退出", false]);
  // The mate gives it back, and everything must return without opening a screen again.
  mate.ask("6.16", { onlyId: server.player.id, btClanPower: 2 });
  pass(100);
  expect(look()).toEqual([true, true, "解散", true]);
});

test("the leader gives ranks and expels; whoever is expelled has no guild on his screen", () => {
  found("长风阁");
  const other = apply("晚霞");
  const { listMass, btnjob2, btnfire } = open(ClanMemberPanel.getMe());
  // Row 0 is the leader himself, so the other member stands in row 1.
  const operate = () => tap(partsOf<{ btnOper: Container }>(listMass.cells[1]).btnOper);
  operate();
  tap(btnjob2);
  pass(100);
  expect([memberOf(other.player)?.rank, members().labViceNum.text]).toEqual([1, "副族长:1/2"]);
  operate();
  // He has this rank already, so it can't be given again.
  expect(btnjob2.disabled).toBe(true);
  // Drops what he heard on joining and rising, so that what is left comes from the expulsion.
  other.hear();
  tap(btnfire);
  confirm();
  expect(other.hear().map(([id]) => id)).toEqual(["6.1", "2.15"]);
  // The leader's open list has shrunk to himself.
  expect(listMass.array).toHaveLength(1);
});

test("what can be done with a member never stands beside another one", () => {
  found("长风阁");
  // The string is walked character by character: seven players, eight members with the leader.
  for (const name of "甲乙丙丁戊己庚") apply(name);
  const { listMass, imgOpt, btnjob2 } = open(ClanMemberPanel.getMe());
  const operate = () => tap(partsOf<{ btnOper: Container }>(listMass.cells[1]).btnOper);
  const members = listMass.array as netData.simpleClanMember[];
  operate();
  // The last member is gone, but the chosen one is still in row 1, so his options stay.
  answer("6.27", { msg: members.slice(0, -1) });
  pass(100);
  expect([imgOpt.visible, btnjob2.disabled]).toEqual([true, false]);
  // He rises himself and keeps his row. The options stay, with the button for his new rank locked.
  answer("6.27", { msg: members.with(1, { ...members[1], power: ClanJobType.SUBMASTER }) });
  expect([imgOpt.visible, btnjob2.disabled]).toEqual([true, true]);
  // the last one comes before him
  answer("6.27", { msg: members.with(-1, { ...members.at(-1)!, power: ClanJobType.SUBMASTER }) });
  expect(imgOpt.visible).toBe(false);
  operate();
  // Scrolling moves the rows under the options too, so it has to hide them.
  listMass.scrollBar.value = 20;
  expect(imgOpt.visible).toBe(false);
});

test("who was expelled while he was offline has no guild any more once he is refused as a stranger", () => {
  found("长风阁");
  // The refusal alone has to be enough: the client forgets the guild and shuts the hall.
  answer("2.6", { maincmd: 6, subcmd: 1, code: EmClanRet.EC_NOT_CLAN_MEMBER });
  expect([MyClanData.ClanName, SysRef.clanManager.isOpen]).toEqual(["", false]);
});

test("who leaves has to wait, the first time only until he can found a guild", () => {
  // Two guilds that take anybody at once, so that a refusal below can come only from the waiting
  // time.
  const [one, two] = Guild.all(server.world).filter(({ guild }) => !guild.state.needsApproval);
  const leave = (): void => {
    tap(open(ClanMemberPanel.getMe()).btnLeave);
    confirm();
    pass(100);
  };
  ask("6.6", { clanID: one.guild.id });
  leave();
  expect([MyClanData.ClanName, RDBinder.tipType(RDType.CLAN)]).toEqual(["", false]);
  // After the first leaving he can't found a guild, but the next request shows that he can still
  // join one.
  expect(found("长风阁")).toBe("退出家族不久，还需等待12小时");
  ask("6.6", { clanID: two.guild.id });
  expect(MyClanData.ClanName).toBe(two.guild.state.name);
  // the hall comes by itself, the first time only when it is loaded
  screenOf(SysRef.clanManager);
  leave();
  ask("6.6", { clanID: one.guild.id });
  // After the second leaving joining is refused as well.
  expect([MyClanData.ClanName, message.mock.lastCall]).toEqual(["", ["退出家族不久，还需等待12小时"]]);
  // other servers don't say how long
  SendMsgTools.msgByOper("6.1", EmClanRet.EC_CREATE_WAIT, { nParam1: 0 });
  expect(message).toHaveBeenLastCalledWith("退出家族不久，暂时不能加入或创建家族");
  // Half a day is the 12 hours that the message named.
  pass(day / 2);
  ask("6.6", { clanID: one.guild.id });
  expect(MyClanData.ClanName).toBe(one.guild.state.name);
});

test("an advert brings people, and its link leads into the guild", () => {
  const other = server.join("晚霞");
  server.world.change(() => {
    other.player.wallet.set(WealthType.LEVEL, 15);
    other.player.wallet.set(WealthType.YB, 1000);
  });
  // Founded by a raw request, since it is another player's guild; level 1 is enough to join.
  other.ask("6.2", { szClanName: "长风阁", szNotice: "来吧", levLimit: 1 });
  other.hear();
  other.ask("6.31");
  const line = other.hear().find(([id]) => id === "2.9")?.[1] as netData.stCretChat;
  // The link carries two numbers: the first says which action it starts, the second is handed to
  // it as its value.
  const [, action, value] = /\{~申请加入\|(\d+)\|(\d+)~\}/.exec(line.szChatMsg)!;
  // Does what a tap on the link in the chat would do.
  GameAction.doAction(Number(action), { value });
  pass(300_000);
  expect(MyClanData.ClanName).toBe("长风阁");
  // More than the founder and the player, so the advert has brought others too.
  expect(Guild.of(other.player)!.members.length).toBeGreaterThan(2);
});

test("an advert costs what its window says, also after another leader's", () => {
  found("长风阁");
  const other = apply("晚霞");
  // Gives the other one the rank he needs to advertise as well.
  ask("6.16", { onlyId: other.player.id, btClanPower: ClanJobType.SUBMASTER });
  server.change(({ wallet }) => wallet.set(WealthType.YB, 100));
  server.world.change(() => other.player.wallet.set(WealthType.YB, 100));
  open(ClanMemberPanel.getMe());
  // His advert comes first, and the price that the window then shows must hold for the player's
  // own.
  other.ask("6.31");
  const { labCostDesc, btnConfirm } = open(ClanRecruitPanel.getMe());
  expect(labCostDesc.text).toBe("30发布招募广告");
  tap(btnConfirm);
  // 100 less the 30 shown.
  expect(world.data.wealth.yb).toBe(70);
});

test("lines of the guild reach its members only", () => {
  found("长风阁");
  const [mate, stranger] = [apply("晚霞"), server.join("朝露")];
  // Clears what both heard before, so that the counts below are of the one line.
  for (const one of [mate, stranger]) one.hear();
  ask("2.9", { btChatType: ChatType.GUILD, szChatMsg: "大家好" });
  // The member hears the line once, the stranger not at all.
  expect([mate, stranger].map(one => one.hear().length)).toEqual([1, 0]);
  // He can't speak in the guild's channel either, and gets a code instead.
  stranger.ask("2.9", { btChatType: ChatType.GUILD, szChatMsg: "我也来" });
  expect(stranger.hear()[0]).toMatchObject(["2.6", { code: 4 }]);
});

test("whoever comes back asks for his guild when nobody tells of it: he may have lost it meanwhile", () => {
  found("长风阁");
  // Lets what founding set off settle before the spy starts to listen.
  pass(2000);
  const asked = vi.spyOn(SysRef, "sendRpcNotice");
  tell("2.47");
  pass(2000);
  // Nothing about a guild came within two seconds of the return, so the client has asked by
  // itself.
  expect(asked.mock.lastCall?.[0]).toBe("6.28");
  // An answer without a guild in it means that he has none, and the hall closes.
  tell("6.29", {});
  expect([MyClanData.ClanName, SysRef.clanManager.isOpen]).toEqual(["", false]);
});
