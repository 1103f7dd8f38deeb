// Draws a scene without the game: npm run scene -- youjian [out.png] [page height]
import { readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { Canvas, loadImage } from "@napi-rs/canvas";
import type { Container } from "#engine/Container";
import { Box } from "#engine/controls/Box";
import { Button } from "#engine/controls/Button";
import { Slider } from "#engine/controls/Slider";
import { TabBar } from "#engine/controls/TabBar";
import { runFrame } from "#engine/frame";
import type { Source } from "#engine/load/fetching";
import { loader } from "#engine/load/Loader";
import { setPainter } from "#engine/Painter";
import { Picture } from "#engine/Picture";
import { stage } from "#engine/Stage";
import { buildNode } from "#engine/scene/build";
import { setControlFinder } from "#engine/scene/components";
import { registerEngineControls } from "#engine/scene/engineControls";
import type { SceneNode } from "#engine/scene/SceneNode";
import { Page } from "#engine/Texture";
import { drawPicture } from "../art/draw";
import { buildContent } from "../build";
import { root } from "../files";
import { measureWithFonts, openFonts } from "../fonts";
import { CanvasPainter } from "./CanvasPainter";
import { forgetSizes } from "./measure";

/** An icon by its id, as the game shows it. */
class Icon extends Picture {
  baseUI = false;

  get resID(): string {
    return this.skin;
  }
  set resID(id: string) {
    // where it comes from is known once all properties are set
    queueMicrotask(() => {
      this.skin = this.baseUI ? `ui/baseUI/${id}` : `icon/${id}`;
    });
  }
}

const stand: Record<string, new () => Container> = {
  "game.acg.render.sysTools.comp.EditorImg": Icon,
  "gamePlay.proxys.renderImpl.sysImple.Managers.tips.MinSlider": Slider,
  Scene: Box,
  ScaleButton: Button,
  "game.acg.render.sysTools.comp.TabNav": TabBar,
};

/** Pictures straight from the art kit, the rest from the built files. */
const source: Source = {
  async bytes() {
    return new ArrayBuffer(0);
  },
  async text() {
    return "";
  },
  async picture(url, name) {
    const drawn = await drawPicture(url);
    const bitmap = drawn instanceof Canvas ? drawn : await loadImage(drawn);
    return new Page(name, bitmap.width, bitmap.height, bitmap);
  },
  async fontFace() {},
};

/** Gives each control the values that the source offers for pictures, and lists as many cells as they have room for. */
function withSamples(node: SceneNode): SceneNode {
  const { sample, ...props } = node.props ?? {};
  const cell = node.cell && withSamples(node.cell);
  const entries = cell && { array: Array(cellsIn(props, cell.props)).fill({}) };
  return {
    ...node,
    ...(cell && { cell }),
    props: { ...props, ...entries, ...(sample as object) },
    children: node.children?.map(withSamples),
  };
}

type Size = { width?: number; height?: number; spaceX?: number; spaceY?: number; repeatX?: number };

function cellsIn({ width = 0, height = 0, spaceX = 0, spaceY = 0, repeatX }: Size, cell: Size = {}): number {
  const howMany = (room: number, size = 1, space = 0): number =>
    Math.max(1, Math.floor((room + space) / (size + space)));
  return (repeatX ?? howMany(width, cell.width, spaceX)) * howMany(height, cell.height, spaceY);
}

/** Draws one scene of `build/cache/scenes` as a phone would show it. */
export async function drawScene(node: SceneNode, height = 1334): Promise<Buffer> {
  const painter = new CanvasPainter();
  setPainter(painter);
  stage.usePainter();
  stage.fit(750, height);
  const view = buildNode<Container>(withSamples(node));
  view.centerX = 0;
  view.centerY = 0;
  // a screen with a background of its own is as high as the phone
  const background = view.getChildByName("imgAdptBg");
  if (background) view.height = background.height = height;
  stage.addChild(view);
  for (let frame = 1; frame < 12; frame++) {
    runFrame(frame * 16);
    await new Promise(resolve => setTimeout(resolve, 4));
  }
  stage.removeChildren();
  return painter.canvas.toBuffer("image/png");
}

export function prepareDrawing(): void {
  forgetSizes();
  openFonts();
  measureWithFonts();
  registerEngineControls();
  // controls of the game are drawn as what they are made from
  setControlFinder(name => stand[name] ?? Box);
  loader.source = source;
}

/** The compiled scene of this name. */
export function readScene(name: string): SceneNode {
  return JSON.parse(readFileSync(join(root, "build/cache/scenes", `${name}.json`), "utf8")).scene.node;
}

if (process.argv[1] === join(root, "builder/scenes/picture.ts")) {
  const [name, file = `${name.replaceAll("/", "-")}.png`, height] = process.argv.slice(2);
  await buildContent({ types: true });
  prepareDrawing();
  writeFileSync(file, await drawScene(readScene(name), Number(height) || undefined));
  console.log(file);
}
