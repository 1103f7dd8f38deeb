// The page on which playing skeletons are measured beside the same pictures in plain PixiJS.
import { Container, ImageSource, Texture as PixiTexture, Rectangle, Sprite, WebGLRenderer } from "pixi.js";
import { startEngine } from "#engine/browser";
import { Box } from "#engine/controls/Box";
import { runFrame } from "#engine/frame";
import { stage } from "#engine/Stage";
import { partSize } from "#engine/skeleton/bake";
import { SkeletonPlayer } from "#engine/skeleton/SkeletonPlayer";
import { SkeletonTemplate } from "#engine/skeleton/SkeletonTemplate";

const count = 100;
/** Drawn so small, the figures cost no more than their script, also where no graphics card helps. */
const view = { width: 15, height: 27, scale: 0.02 };
const frames = 240;
const motions = ["idle", "run", "attack", "skill"];
/**
 * Ten figures stand in a row, 70 apart, with 120 between rows: figure 23 is at 60 + 3 * 70 = 270
 * and 200 + 2 * 120 = 440.
 */
const place = (i: number): [x: number, y: number] => [60 + (i % 10) * 70, 200 + Math.floor(i / 10) * 120];

/** The middle time of a frame's script, in milliseconds. */
function timeFrames(draw: (frame: number) => void): number {
  const times: number[] = [];
  for (let frame = 0; frame < frames; frame++) {
    const start = performance.now();
    draw(frame);
    times.push(performance.now() - start);
  }
  // The first 60 of the 240 times are dropped before sorting, so that warming up doesn't count. Of
  // the 180 left, index 720 / 8 = 90 is the middle.
  return times.slice(frames / 4).sort((a, b) => a - b)[Math.floor((frames * 3) / 8)];
}

/**
 * Makes the players once and returns a run that can be repeated. The box is on the stage only
 * during a run.
 */
function ourFigures(templates: SkeletonTemplate[]): () => number {
  const box = new Box();
  const players = Array.from({ length: count }, (_, i) => {
    const player = box.addChild(new SkeletonPlayer());
    player.init(templates[i % templates.length]);
    player.pos(...place(i));
    return player;
  });
  return () => {
    stage.addChild(box);
    // Five templates and four motions share no factor, so if all templates have loaded, 100
    // figures show each of the 20 pairs five times.
    for (const [i, player] of players.entries()) player.play(motions[i % motions.length], true, true, i * 37);
    // The frames follow one another without a pause, so 16 ms are added for each: frame 10 gets
    // the present time plus 160.
    const time = timeFrames(frame => runFrame(performance.now() + frame * 16));
    box.removeSelf();
    return time;
  };
}

/** The same parts as plain sprites, moved by hand with each frame. */
async function plainFigures(templates: SkeletonTemplate[]): Promise<() => number> {
  const renderer = new WebGLRenderer();
  await renderer.init({ width: view.width, height: view.height });
  const root = new Container({ scale: view.scale });
  const sources = templates.map(({ parts }) => new ImageSource({ resource: parts[0].page.bitmap as ImageBitmap }));
  const figures = Array.from({ length: count }, (_, i) => {
    const template = templates[i % templates.length];
    const source = sources[i % templates.length];
    const figure = root.addChild(new Container());
    figure.position.set(...place(i));
    const sprites = template.parts.map(({ frame }) =>
      figure.addChild(
        new Sprite(new PixiTexture({ source, frame: new Rectangle(frame.x, frame.y, frame.width, frame.height) })),
      ),
    );
    const motion = template.motions[template.motionIndex(motions[i % motions.length])];
    return { sprites, baked: template.baked(motion) };
  });
  return () =>
    timeFrames(frame => {
      for (const { sprites, baked } of figures) {
        // Each drawn frame takes the next baked one, and the motion begins again after its last.
        const values = baked.at(frame % baked.frames);
        for (let i = 0; i < sprites.length; i++) {
          // A part's first four numbers are its two axes, taken apart here into a turn and two
          // lengths: 0, 2, -2, 0 gives a quarter turn and a scale of 2 by 2.
          const [a, b, c, d, x, y, alpha] = values.subarray(i * partSize);
          const sprite = sprites[i];
          sprite.position.set(x, y);
          sprite.rotation = Math.atan2(b, a);
          sprite.scale.set(Math.hypot(a, b), Math.hypot(c, d));
          sprite.alpha = alpha;
        }
      }
      renderer.render(root);
    });
}

await startEngine();
stage.fit(view.width, view.height, 1);
const ids = ["1001", "1002", "1003", "1004", "1005"];
const loaded = await Promise.all(ids.map(id => SkeletonTemplate.load(`/avatar/${id}/${id}.sk`)));
/**
 * Templates that come back undefined are left out, and the others share the 100 places.
 */
const templates = loaded.filter(template => template !== undefined);
const plain = await plainFigures(templates);
const ours = ourFigures(templates);
// Set only once everything is loaded and built, since its presence tells the waiting benchmark
// that it may begin.
Object.assign(globalThis, {
  measureSkeletons: () => {
    const rounds = Array.from({ length: 5 }, () => ({ plain: plain(), ours: ours() }));
    // The middle of five rounds by our time. The plain time is from that same round, so it needn't
    // be the middle of its own.
    return rounds.sort((a, b) => a.ours - b.ours)[2];
  },
});
