import { runFrame } from "./frame";
import { device } from "./host/device";
import { sound } from "./host/sound";
import { setPainter } from "./Painter";
import { longestTap, pointer, roll } from "./Pointer";
import { makePixiPainter } from "./pixi/PixiPainter";
import { stage } from "./Stage";
import { timer, wallClock } from "./Timer";
import { pageField } from "./text/PageField";

/** How long a phone's keyboard takes to go, in milliseconds. */
const keyboardTime = 500;

/** Starts the engine on a page: canvas, size, pointer, keys and the frame loop. */
export async function startEngine(): Promise<void> {
  const canvas = document.createElement("canvas");
  canvas.style.cssText = "display:block;width:100%;height:100%";
  const layer = document.createElement("div");
  // on an iPhone a long press would select the canvas and offer to copy it
  const unselectable = "-webkit-user-select:none;user-select:none;-webkit-touch-callout:none";
  layer.style.cssText = `position:absolute;left:0;top:0;transform-origin:0 0;${unselectable}`;
  layer.append(canvas);
  document.body.prepend(layer);
  pageField.layer = layer;
  setPainter(await makePixiPainter(canvas));
  stage.usePainter();
  followPage(layer);
  followPointer(canvas);
  followKeys();
  const loop = (time: number): void => {
    requestAnimationFrame(loop);
    runFrame(time);
  };
  requestAnimationFrame(loop);
}

/** Fits the game to the page. It stands upright on a phone, also on one that is held sideways. */
function followPage(layer: HTMLElement): void {
  const fitPage = (): void => {
    // on some phones the keyboard makes the page smaller; the game stays as it is behind it, until that has gone
    if (pageField.isOpen) return timer.once(keyboardTime, stage, fitPage);
    const { innerWidth, innerHeight, devicePixelRatio } = window;
    const isTurned = !device.pc && innerWidth > innerHeight;
    const [width, height] = isTurned ? [innerHeight, innerWidth] : [innerWidth, innerHeight];
    const transform = isTurned ? `translateX(${innerWidth}px) rotate(90deg)` : "";
    Object.assign(layer.style, { transform, width: `${width}px`, height: `${height}px` });
    stage.fit(width, height, devicePixelRatio);
  };
  window.addEventListener("resize", () => {
    pageField.stayInSight();
    timer.callLater(stage, fitPage);
  });
  fitPage();
  for (const type of ["focus", "blur"]) window.addEventListener(type, () => stage.event(type));
  document.addEventListener("visibilitychange", () => stage.event("visibility", !document.hidden));
}

function followPointer(canvas: HTMLCanvasElement): void {
  const at = (event: MouseEvent): [number, number] => [
    event.offsetX / stage.pageScale,
    event.offsetY / stage.pageScale,
  ];
  const timeOf = (event: MouseEvent): number => Math.min(event.timeStamp, wallClock());
  /** Fingers that came down beside the first one, as the second of two quick thumbs does. They only tap. */
  const others = new Map<number, PointerEvent>();
  const liftOther = (event: PointerEvent): void => {
    const down = others.get(event.pointerId);
    others.delete(event.pointerId);
    if (!down || event.timeStamp - down.timeStamp > longestTap) return;
    const way = Math.hypot(event.offsetX - down.offsetX, event.offsetY - down.offsetY);
    if (way < roll) pointer.tapBeside(...at(down), timeOf(event));
  };
  canvas.addEventListener("pointerdown", event => {
    if (!event.isPrimary) return void others.set(event.pointerId, event);
    canvas.setPointerCapture(event.pointerId);
    pointer.down(...at(event), timeOf(event));
  });
  canvas.addEventListener("pointermove", event => event.isPrimary && pointer.move(...at(event)));
  canvas.addEventListener("pointerup", event => {
    sound.unlock();
    if (event.isPrimary) pointer.up(...at(event), timeOf(event));
    else liftOther(event);
  });
  canvas.addEventListener("pointercancel", event => {
    if (event.isPrimary) pointer.cancel();
    else others.delete(event.pointerId);
  });
  canvas.addEventListener("wheel", event => pointer.wheel(...at(event), event.deltaY), { passive: true });
  canvas.addEventListener("contextmenu", event => event.preventDefault());
}

function followKeys(): void {
  window.addEventListener("keydown", event =>
    stage.event("keydown", { keyCode: event.keyCode, ctrlKey: event.ctrlKey }),
  );
}
