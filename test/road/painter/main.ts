// One thing of each kind that the painter draws in a way of its own, in flat colours.
import { startEngine } from "#engine/browser";
import { Container } from "#engine/Container";
import { Drawing } from "#engine/Drawing";
import { ColorFilter, GlowFilter } from "#engine/filters";
import { networkSource } from "#engine/load/fetching";
import { Picture } from "#engine/Picture";
import { stage } from "#engine/Stage";
import { Texture } from "#engine/Texture";
import { Label } from "#engine/text/Label";

/** A red, a green and a blue stripe, each 10 wide. */
async function loadStripes(): Promise<Texture> {
  const canvas = new OffscreenCanvas(30, 30);
  const pen = canvas.getContext("2d")!;
  for (const [index, color] of ["#ff0000", "#00ff00", "#0000ff"].entries()) {
    pen.fillStyle = color;
    pen.fillRect(index * 10, 0, 10, 30);
  }
  // The blob is a PNG by default, which loses nothing, so the flat colours survive the way through
  // the loader.
  const url = URL.createObjectURL(await canvas.convertToBlob());
  return new Texture("stripes", await networkSource.picture(url, "stripes"));
}

await startEngine();
const stripes = await loadStripes();

/**
 * Each row starts 100 from the left and 100 below the one before, so row 3 lies at 100, 300. The
 * test looks for its colours at these places.
 */
function show(row: number, width = 30, borders?: string, parent: Container = stage): Picture {
  const picture = parent.addChild(new Picture());
  picture.texture = stripes;
  picture.sizeGrid = borders;
  picture.pos(100, row * 100).size(width, 30);
  return picture;
}

/**
 * Both lie in row 0 beneath `plain`, which is added later and covers them.
 */
const [hidden, maskOfHidden] = [show(0, 0), show(0, 0)];
hidden.mask = maskOfHidden;
const plain = show(0);
/**
 * The borders keep 10 at the left and the right, so the middle stripe grows from 10 to 210: red up
 * to 10, green up to 220, then blue.
 */
const stretched = show(1, 230, "0,10,0,10");
const gray = stage.addChild(new Container());
gray.gray = true;
show(2, 30, undefined, gray);
show(3).clip = { x: 0, y: 0, width: 15, height: 30 };
// The mask is only 15 wide, so the red stripe and half of the green one remain.
show(4).mask = show(4, 15);
const [window, ball] = [0, 1].map(() => stage.addChild(new Drawing()).pos(100, 600) as Drawing);
window.draw([{ kind: "rect", x: 0, y: 0, width: 15, height: 30, color: "#000000" }]);
// Covers 20 to 30, to the right of the window's 15, and so shows that only the picture is cut by
// the window and not the other drawing.
ball.draw([{ kind: "circle", x: 25, y: 15, radius: 5, color: "#0000ff" }]);
show(6).mask = window;
const text = stage.addChild(new Label("█"));
Object.assign(text, { color: "#ff0000", fontSize: 30 });
text.pos(100, 700);
const glow = new GlowFilter("#00ff00", 1);
show(5).filters = [glow];
await new Promise(requestAnimationFrame);
// Changed after a frame was drawn with a blur of 1, so the painter has to notice it. The test
// looks for the glow 8 to the left of the picture.
glow.blur = 20;
// for a frame it is whole
stretched.sizeGrid = undefined;
await new Promise(requestAnimationFrame);
stretched.sizeGrid = "0,10,0,10";
// its mask goes on changing, and isn't drawn
hidden.visible = false;
for (const width of [1, 0]) {
  await new Promise(requestAnimationFrame);
  maskOfHidden.width = width;
}

Object.assign(globalThis, {
  loseGraphicsCard() {
    const canvas = document.querySelector("canvas")!;
    // Asking again for the same kind returns the context in use, while asking for another kind
    // gives null. So the second call finds the card where WebGL 2 is unknown.
    const card = (canvas.getContext("webgl2") ?? canvas.getContext("webgl"))!.getExtension("WEBGL_lose_context")!;
    // The filter set next has ones on its diagonal and zeros elsewhere, so it leaves the colours
    // of `plain` as they are.
    card.loseContext();
    // what is first drawn meanwhile
    plain.filters = [new ColorFilter([1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0])];
    setTimeout(() => card.restoreContext(), 100);
  },
});
