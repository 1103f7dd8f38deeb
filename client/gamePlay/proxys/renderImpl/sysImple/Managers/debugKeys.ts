/*
 * Turns a pressed key into a developers' action: screens to open, facts in an alert, tools that
 * write to the console or draw on the stage, and the two volumes. The exported function makes a
 * name out of the key code, picks one of two tables by whether Ctrl is held, and runs what it
 * finds under that name. The volume levels are the only state kept here, and they are not read
 * back from the sound engine.
 */
import { world } from "#client/game/acg/logic/world";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { formatDate } from "#client/game/resource/format/times";
import { page } from "#engine/host/page";
import { sound } from "#engine/host/sound";
import { SysRef } from "#sys/SysRef";
import { countErrors, listStage, reportPlay, showFonts, showVideo } from "./debugTools";
import { GameAction } from "./Others/GameAction";

type Keys = { readonly [key: string]: (() => unknown) | undefined };

const WHEEL = 66;
const GIFTS = 3;
/** Asks the server for the developers' commands. */
const COMMANDS = 1;

/**
 * Arrow codes need names of their own, because as characters 37 to 40 would give "%", "&", "'" and
 * "(".
 */
const arrows: { readonly [code: number]: string } = { 37: "Left", 38: "Up", 39: "Right", 40: "Down" };

/** How loud things are, in hundredths, as the engine starts with them. */
const music = { name: "音乐音量：", level: 90, set: (volume: number) => (sound.musicVolume = volume) };
const effects = { name: "音效音量：", level: 100, set: (volume: number) => (sound.soundVolume = volume) };

/**
 * The level is kept in whole hundredths, so repeated steps add no rounding errors, and the engine
 * gets a fraction: music at 90 turned by 1 becomes 91 and is set as 0.91. At 0 or 100 a further
 * step changes nothing but still shows the message.
 */
const turn = (volume: typeof music, by: number) => () => {
  volume.level = Math.min(100, Math.max(0, volume.level + by));
  volume.set(volume.level / 100);
  SendMsgTools.message(volume.name + volume.level / 100);
};

function tellTime(): void {
  const { srvSysSec, CreateRole, openSrvDay } = world.data;
  const now = formatDate(srvSysSec);
  page.alert(`系统时间：${now}\r\n创角天数：${CreateRole}\r\n开服天数${openSrvDay}`);
}

function tellExperience(): void {
  const { curExp, maxExp } = world.data.wealth;
  page.alert(`经验：${curExp}/${maxExp}`);
}

/**
 * Letters stand in upper case, since the code of a letter key is that of its capital: 66 finds B.
 */
const withCtrl: Keys = {
  B: () => page.alert(LoginInfo.loginRole),
  2: () => SysRef.divineManager?.openMe(),
  C: () => SysRef.skEditor?.openMe(),
  0: tellTime,
  A: listStage,
  Left: turn(music, -1),
  Right: turn(music, 1),
  Up: turn(effects, 1),
  Down: turn(effects, -1),
};

const alone: Keys = {
  Z: () => SysRef.sendRpcNotice("9.9", { nIndex: COMMANDS }),
  D: () => SysRef.rebate?.openMe(),
  E: () => page.alert("object"),
  F: countErrors,
  G: () => GameAction.doAction(WHEEL),
  H: tellExperience,
  I: showFonts,
  J: () => SysRef.welfareManager?.openID(GIFTS),
  K: () => SysRef.combatChlgManager?.curField?.checkFinishChlg?.(),
  L: reportPlay,
  M: () => SysRef.krManager?.openMe(),
  N: () => SysRef.worShipManager?.openMe(),
  O: () => SysRef.openActivityManager?.openMe(),
  P: () => SysRef.wbInfoManager?.openMe(),
  Q: () => SysRef.krManager?.openMe(),
  R: () => SysRef.csBossManager?.openMe(),
  S: () => SysRef.conferGodManager?.openMe(),
  T: () => SysRef.liveManager?.changeLive?.(false),
  U: () => SysRef.liveManager?.changeLive?.(true),
  W: () => SysRef.zhuwang?.openMe(),
  X: () => SysRef.teamArenaManager?.openMe(),
  Y: showVideo,
};

/** The developers' short ways to screens and facts. */
export function pressDebugKey(code: number, ctrl: boolean): void {
  // A key without an entry does nothing, as an arrow without Ctrl.
  (ctrl ? withCtrl : alone)[arrows[code] ?? String.fromCharCode(code)]?.();
}
