import { type Container, DOMAdapter, getMaxFragmentPrecision, Ticker, WebGLRenderer } from "pixi.js";
import "pixi.js/filters";
import "./ShapePipe";
import type { Painter } from "../Painter";
import { PixiGlow } from "./PixiGlow";
import { PixiSkeleton } from "./PixiSkeleton";
import { PixiText } from "./PixiText";
import { freeTexture } from "./textures";
import { BoxView, PixiPicture, PixiShape } from "./views";

/**
 * PixiJS asks a second context, made only for that and never given back, how precisely the graphics card counts.
 * That takes long, and ours knows it as well.
 */
function askOnly(context: WebGL2RenderingContext): void {
  const adapter = DOMAdapter.get();
  DOMAdapter.set({ ...adapter, createCanvas: () => ({ getContext: () => context }) as never });
  getMaxFragmentPrecision();
  DOMAdapter.set(adapter);
}

/** PixiJS would ask the browser for frames of its own, only to look now and then for what nobody uses any more. */
function tickSeldom(): void {
  Ticker.system.autoStart = false;
  Ticker.system.stop();
  setInterval(() => Ticker.system.update(), 5000);
}

/** Pictures that nobody has seen for so many milliseconds leave the graphics card; a battle is over by then. */
const patience = 180_000;

/** The browser gives no WebGL: it is too old, or its settings forbid it. */
export class NoWebGL extends Error {}

/** Draws the stage with WebGL. */
export async function makePixiPainter(canvas: HTMLCanvasElement): Promise<Painter> {
  const wishes = { antialias: false, stencil: true, powerPreference: "high-performance" } as const;
  // PixiJS sees by itself that an older browser's context is of the first kind
  const context = (canvas.getContext("webgl2", wishes) ??
    canvas.getContext("webgl", wishes)) as WebGL2RenderingContext | null;
  if (!context) throw new NoWebGL();
  askOnly(context);
  const renderer = new WebGLRenderer();
  await renderer.init({
    canvas,
    context,
    width: canvas.width,
    height: canvas.height,
    backgroundAlpha: 0,
    gcMaxUnusedTime: patience,
    manageImports: false,
  });
  tickSeldom();
  const { astc, etc } = renderer.context.extensions;
  let scale = 1;
  return {
    compressed: { astc: Boolean(astc), etc2: Boolean(etc) },
    box: () => new BoxView(),
    picture: () => new PixiPicture(),
    shape: () => new PixiShape(),
    text: () => new PixiText(),
    skeleton: () => new PixiSkeleton(),
    freeTexture,
    render(root) {
      // what PixiJS first draws while the graphics card is lost would stay invisible
      if (context.isContextLost()) return;
      root.scale.x = scale;
      root.scale.y = scale;
      renderer.render(root as unknown as Container);
    },
    resize(width, height, pixels) {
      scale = pixels;
      PixiText.resolution = pixels;
      PixiGlow.scale = pixels;
      renderer.resize(width, height);
    },
  };
}
