// The page on which the engine is measured beside plain PixiJS.
import { Container, ImageSource, Texture as PixiTexture, Sprite, WebGLRenderer } from "pixi.js";
import { startEngine } from "#engine/browser";
import { Box } from "#engine/controls/Box";
import { List } from "#engine/controls/List";
import { runFrame } from "#engine/frame";
import { Picture } from "#engine/Picture";
import { stage } from "#engine/Stage";
import { Page, Texture } from "#engine/Texture";
import { Label } from "#engine/text/Label";

const count = 3000;
const frames = 60;
/** Drawn so small, a frame costs no more than its script, also where no graphics card helps. */
const view = { width: 75, height: 134, scale: 0.1 };

const canvas = document.createElement("canvas");
canvas.width = canvas.height = 32;
canvas.getContext("2d")!.fillRect(2, 2, 28, 28);

/** Where picture `i` is in a frame; the same for both. */
const place = (i: number, frame: number) => ({
  x: 375 + Math.sin(i + frame / 30) * (i % 370),
  y: 667 + Math.cos(i * 1.7 + frame / 40) * (i % 660),
  turn: (i + frame) % 360,
});

/** The middle time of a frame's script, in milliseconds. */
function timeFrames(draw: (frame: number) => void): number {
  const times: number[] = [];
  for (let frame = 0; frame < frames; frame++) {
    const start = performance.now();
    draw(frame);
    times.push(performance.now() - start);
  }
  return times.slice(frames / 4).sort((a, b) => a - b)[Math.floor((frames * 3) / 8)];
}

async function plainPictures(): Promise<() => number> {
  const renderer = new WebGLRenderer();
  await renderer.init({ width: view.width, height: view.height });
  const texture = new PixiTexture({ source: new ImageSource({ resource: canvas }) });
  const root = new Container({ scale: view.scale });
  const sprites = Array.from({ length: count }, () => root.addChild(new Sprite(texture)));
  return () =>
    timeFrames(frame => {
      for (let i = 0; i < count; i++) {
        const { x, y, turn } = place(i, frame);
        const sprite = sprites[i];
        sprite.x = x;
        sprite.y = y;
        sprite.rotation = (turn * Math.PI) / 180;
      }
      renderer.render(root);
    });
}

function ourPictures(): () => number {
  const texture = new Texture("bench", new Page("bench", 32, 32, canvas));
  const box = new Box();
  const pictures = Array.from({ length: count }, () => {
    const picture = new Picture();
    picture.texture = texture;
    return box.addChild(picture);
  });
  return () => {
    stage.addChild(box);
    const time = timeFrames(frame => {
      for (let i = 0; i < count; i++) {
        const { x, y, turn } = place(i, frame);
        const picture = pictures[i];
        picture.x = x;
        picture.y = y;
        picture.rotation = turn;
      }
      runFrame(performance.now());
    });
    box.removeSelf();
    return time;
  };
}

class Row extends Box<{ name: string; value: number }> {
  private _name = this.addChild(new Label());
  private _value = this.addChild(new Label());
  protected override showData(data?: { name: string; value: number }): void {
    this.size(700, 60);
    this._value.x = 400;
    this._name.text = data?.name;
    this._value.text = data?.value;
  }
}

/** Lets the graphics card, which may be a program on this machine, do what it was given. */
const rest = () => new Promise(resolve => setTimeout(resolve));

/** The longest frame of a list of 10,000 rows that is scrolled fast. */
async function scrollList(): Promise<number> {
  const list = new List();
  list.itemRender = Row;
  list.size(700, 1200);
  list.scroll = "vertical";
  list.array = Array.from({ length: 10_000 }, (_, i) => ({ name: `第${i}名 英雄`, value: i * 37 }));
  stage.addChild(list);
  let longest = 0;
  for (let frame = 0; frame < 600; frame++) {
    const start = performance.now();
    list.scrollBar.value = frame * 70;
    runFrame(performance.now());
    // the first frames draw letters that later ones find
    if (frame > 60) longest = Math.max(longest, performance.now() - start);
    await rest();
  }
  list.destroy();
  return longest;
}

await startEngine();
stage.fit(view.width, view.height);
const plain = await plainPictures();
const ours = ourPictures();
Object.assign(globalThis, {
  measurePictures: () => {
    const rounds = Array.from({ length: 3 }, () => ({ plain: plain(), ours: ours() }));
    return rounds.sort((a, b) => a.ours / a.plain - b.ours / b.plain)[1];
  },
  // what else runs on the machine may hold up a frame, but hardly the same one three times
  scrollList: async () => Math.min(await scrollList(), await scrollList(), await scrollList()),
});
