import { runFrame } from "./frame";
import { sound } from "./host/sound";
import { setPainter } from "./Painter";
import { pointer } from "./Pointer";
import { stage } from "./Stage";
import { timer } from "./Timer";
import { pageField } from "./text/PageField";

/** Starts the engine on a page: canvas, size, pointer, keys and the frame loop. */
export async function startEngine(): Promise<void> {
  const canvas = document.createElement("canvas");
  document.body.prepend(canvas);
  const { makePixiPainter } = await import("./pixi/PixiPainter");
  setPainter(await makePixiPainter(canvas));
  stage.usePainter();
  followPage();
  followPointer(canvas);
  followKeys();
  const loop = (time: number): void => {
    requestAnimationFrame(loop);
    runFrame(time);
  };
  requestAnimationFrame(loop);
}

function followPage(): void {
  const fitPage = (): void => {
    // on some phones the keyboard makes the page smaller; the game stays as it is behind it
    if (!pageField.isOpen) stage.fit(window.innerWidth, window.innerHeight, window.devicePixelRatio || 1);
  };
  window.addEventListener("resize", () => timer.callLater(stage, fitPage));
  fitPage();
  for (const type of ["focus", "blur"])
    window.addEventListener(type, () => {
      stage.focused = type === "focus";
      stage.event(type);
    });
  document.addEventListener("visibilitychange", () => {
    stage.pageVisible = !document.hidden;
    stage.event("visibility", stage.pageVisible);
  });
}

function followPointer(canvas: HTMLCanvasElement): void {
  const at = (event: MouseEvent): [number, number] => [
    event.offsetX / stage.pageScale,
    event.offsetY / stage.pageScale,
  ];
  canvas.addEventListener("pointerdown", event => {
    if (!event.isPrimary) return;
    canvas.setPointerCapture(event.pointerId);
    pointer.down(...at(event));
  });
  canvas.addEventListener("pointermove", event => event.isPrimary && pointer.move(...at(event)));
  canvas.addEventListener("pointerup", event => {
    sound.unlock();
    if (event.isPrimary) pointer.up(...at(event));
  });
  canvas.addEventListener("pointercancel", event => event.isPrimary && pointer.cancel());
  canvas.addEventListener("wheel", event => pointer.wheel(...at(event), event.deltaY), { passive: true });
  canvas.addEventListener("contextmenu", event => event.preventDefault());
}

function followKeys(): void {
  window.addEventListener("keydown", event =>
    stage.event("keydown", { keyCode: event.keyCode, ctrlKey: event.ctrlKey }),
  );
}
