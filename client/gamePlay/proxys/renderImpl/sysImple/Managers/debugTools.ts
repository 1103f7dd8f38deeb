import { world } from "#client/game/acg/logic/world";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { SimAPI } from "#client/simAPI/SimAPI";
import { GameArgs } from "#client/vudra/tools/GameArgs";
import type { Container } from "#engine/Container";
import { stage } from "#engine/Stage";
import { timer } from "#engine/Timer";
import { Label } from "#engine/text/Label";
import { LimitFunPanel } from "./funEntrance/LimitFunPanel";

const ERROR_LOG = "/dqlAPI/errorlog/2021-12-02.txt";
const errorMark = "--->MiniProgramError";

const fonts =
  "楷体 微软雅黑 华文楷体 华文中宋 华文宋体 华文仿宋 仿宋 华文细黑 黑体 隶书 宋体 新宋体 方正舒体 幼圆 华文彩云 华文隶书 华文新魏 华文行楷 华文琥珀 华文姚体";

let videoShown = false;

/** Lists the errors of a log of the platform, the most frequent first. */
export function countErrors(): void {
  const { dataHost } = GameArgs;
  if (!dataHost) return;
  void SimAPI.sendURLRequest<string>(dataHost + ERROR_LOG, undefined, "text", log => {
    const counts = new Map<string, number>();
    for (const line of log.split("\n")) {
      const start = line.indexOf(errorMark);
      if (start < 0) continue;
      const error = line.slice(start);
      counts.set(error, (counts.get(error) ?? 0) + 1);
    }
    const sorted = [...counts].sort(([, a], [, b]) => b - a);
    for (const [error, count] of sorted) console.log(`error:${error} cnt:${count}`);
  });
}

let meter: Label | undefined;

/** Shows how many frames a second are drawn, or no longer. */
export function toggleFrameMeter(): void {
  if (meter) {
    timer.clearAll(meter);
    meter.destroy();
    meter = undefined;
    return;
  }
  let frames = 0;
  const label = new Label();
  Object.assign(label, { color: "#00ff00", fontSize: 28, zOrder: 10_000 });
  timer.frameLoop(1, label, () => frames++);
  timer.loop(1000, label, () => {
    label.text = `${frames} FPS`;
    frames = 0;
  });
  meter = stage.addChild(label.pos(10, 10));
}

/** Shows which of the usual fonts the device has. */
export function showFonts(): void {
  ACGRender.myMain.visible = ACGRender.myFloat.visible = false;
  fonts.split(" ").forEach((font, index) => {
    const label = new Label(`${font}:这个字体牛不牛皮，好不好看，1234567890,abcdefgh,ABCDEFGH`);
    Object.assign(label, { font, color: "#00ff00" });
    stage.addChild(label.size(750, 30).pos(0, 200 + 35 * index));
  });
}

/** Plays the video of the page's settings over the game, once. */
export function showVideo(): void {
  const address = GameArgs.args?.["demoVideo"];
  if (videoShown || !address) return;
  videoShown = true;
  const frame = document.createElement("div");
  const video = document.createElement("video");
  const close = document.createElement("button");
  Object.assign(frame.style, { position: "fixed", inset: "0", margin: "auto", height: "fit-content" });
  Object.assign(video, { src: String(address), autoplay: true, width: innerWidth });
  close.textContent = "X";
  close.onclick = () => frame.remove();
  frame.append(close, video);
  document.body.append(frame);
}

/** How long a play that is reported here is still to come, in seconds. */
const SOON = 60;
let reported = 0;

/** Reports the next play of certain hours, one that runs and one that is about to open by turns; after the last all are over. */
export function reportPlay(): void {
  const plays = TplTable.getTbl("mydb_xianshiwanfa_tbl").getTplUnits();
  const panel = LimitFunPanel.getMe();
  const play = plays[reported++];
  if (!play) {
    for (const play of plays) panel.setVis(false, play, play.id);
    reported = 0;
    return;
  }
  // one that is still to come, or too high for the player, is open until the page is loaded anew
  Object.assign(QueryTools.findTpl(play.id, "mydb_FunctionOpen_tbl")!, { openSoon: 0, dwOpenLevel: 0, daysOpen: 0 });
  panel.setVis(true, play, play.id, reported % 2 ? 0 : world.data.srvSysSec + SOON);
}

/** Writes all that stands on the stage to the console, as a tree. */
export function listStage(): void {
  const lines: string[] = [];
  const list = (node: Container, depth: number): void => {
    const { name, x, y, width, height, visible } = node;
    const place = `${Math.round(x)},${Math.round(y)} ${Math.round(width)}x${Math.round(height)}`;
    lines.push(`${"  ".repeat(depth)}${node.constructor.name} ${name} ${place}${visible ? "" : " hidden"}`);
    for (const child of node.children) list(child, depth + 1);
  };
  list(stage, 0);
  console.log(lines.join("\n"));
}
