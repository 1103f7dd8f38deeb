import { type Container, WebGLRenderer } from "pixi.js";
import "pixi.js/filters";
import "pixi.js/graphics";
import "pixi.js/mesh";
import "pixi.js/sprite-nine-slice";
import type { Painter, View } from "../Painter";
import { PixiGlow } from "./PixiGlow";
import { PixiSkeleton } from "./PixiSkeleton";
import { PixiText } from "./PixiText";
import { freeTexture } from "./textures";
import { BoxView, PixiPicture, PixiShape } from "./views";

/** Draws the stage with WebGL. */
export async function makePixiPainter(canvas: HTMLCanvasElement): Promise<Painter> {
  const renderer = new WebGLRenderer();
  await renderer.init({
    canvas,
    width: canvas.width,
    height: canvas.height,
    backgroundAlpha: 0,
    antialias: false,
    powerPreference: "high-performance",
    manageImports: false,
  });
  const { astc, etc } = renderer.context.extensions;
  let scale = 1;
  return {
    compressed: { astc: Boolean(astc), etc2: Boolean(etc) },
    box: () => new BoxView(),
    picture: () => new PixiPicture(),
    shape: () => new PixiShape() as PixiShape & View,
    text: () => new PixiText(),
    skeleton: () => new PixiSkeleton(),
    freeTexture,
    render(root) {
      root.scale.x = scale;
      root.scale.y = scale;
      renderer.render(root as unknown as Container);
    },
    resize(width, height, pixels) {
      const density = window.devicePixelRatio || 1;
      scale = pixels;
      PixiText.resolution = pixels;
      PixiGlow.scale = pixels;
      renderer.resize(Math.round(width * density), Math.round(height * density));
      canvas.style.width = `${width}px`;
      canvas.style.height = `${height}px`;
    },
  };
}
