import type { Canvas } from "@napi-rs/canvas";
import { makeFigure } from "../../models/figures/figure";
import { type Act, type JointName, type Mood, type Pose, planOf } from "../../models/figures/poses";
import { paintPose } from "../../models/paintPose";
import { clear, linear, type Pen, paint } from "../brush";
import { type Look, lookOf } from "../heroes/Look";

/** Who plays in the opening story, by the numbers of their pictures. */
const cast = {
  pomegranate: ["20102"],
  ember: ["20104"],
  ferryman: ["20203"],
  healer: ["20206"],
  paper: ["20501"],
  king: ["10904", 2, "吹灯大王_风妖"],
} satisfies Record<string, Parameters<typeof lookOf>>;

export type Actor = keyof typeof cast;

export const lookOfActor = (who: Actor): Look => lookOf(...(cast[who] as Parameters<typeof lookOf>));

/** The light that falls on somebody: its colour, the side that it comes from, and what the other side fades into. */
export interface Light {
  side: 1 | -1;
  color: string;
  shade: string;
  /** How much of the shade lies on him, and how wide his bright edge is. */
  depth?: number;
  edge?: number;
  /** The figure stands against the light: the shade is the same all over him. */
  against?: boolean;
}

export interface Stand {
  /** A moment of one of his motions, or a pose of its own. */
  act?: readonly [name: string, share: number];
  pose?: Pose;
  mood?: Mood;
  /** Looks to the left. */
  turned?: boolean;
  /** How far hair, cloak and hem fly back, in degrees. */
  wind?: number;
  /** Joints that aren't seen, with all that hangs on them. */
  hidden?: readonly JointName[];
  light?: Light;
  look?: Partial<Look>;
}

/** Room for a figure and its weapon, and where its feet are in it. */
const room = { width: 420, height: 400, x: 200, y: 330 };

/** Puts light on a picture from one side, and leaves the other in the shade. */
function lit(picture: Canvas, { side, color, shade, depth = 0.4, edge = 3, against }: Light): Canvas {
  const { width, height } = picture;
  const rim = paint(width, height, pen => {
    pen.drawImage(picture, 0, 0);
    pen.globalCompositeOperation = "source-in";
    pen.fillStyle = color;
    pen.fillRect(0, 0, width, height);
    pen.globalCompositeOperation = "destination-out";
    pen.drawImage(picture, -side * edge, edge * 0.7);
  });
  return paint(width, height, pen => {
    pen.drawImage(picture, 0, 0);
    pen.globalCompositeOperation = "source-atop";
    const [near, far] = side > 0 ? [width * 0.75, width * 0.2] : [width * 0.25, width * 0.8];
    pen.fillStyle = linear(
      pen,
      [near, height * 0.3, far, height * 0.8],
      against ? clear(shade, depth) : clear(color, 0.16),
      clear(shade, against ? depth : depth * 0.6),
      clear(shade, depth),
    );
    pen.fillRect(0, 0, width, height);
    pen.globalAlpha = 0.85;
    pen.drawImage(rim, 0, 0);
  });
}

/** Alpha doesn't pass on to what hangs on a joint. */
const unseen = { alpha: [0, 0] };

function actOf({ pose = {}, mood, wind = 0, hidden = [] }: Stand): Act {
  const fly = { rotation: [0, wind] };
  return {
    duration: 1000,
    poses: [
      [0, pose],
      [1000, pose],
    ],
    moods: mood ? [[2, mood]] : undefined,
    more: {
      ...(wind && { mane: fly, cape: { rotation: [0, wind * 1.6] }, hem: { rotation: [0, wind * 0.4] }, tail: fly }),
      ...Object.fromEntries(hidden.map(joint => [joint, unseen])),
    },
  };
}

/** Somebody with his feet at x, y; `size` is how many pixels one of his own takes. */
export function actor(pen: Pen, who: Actor, x: number, y: number, size: number, stand: Stand = {}): void {
  const rig = makeFigure({ ...lookOfActor(who), ...stand.look });
  if (!stand.act) rig.motion("pose", planOf(actOf(stand)));
  const [name, share] = stand.act ?? ["pose", 1];
  const model = rig.make(Math.max(1, size / 2));
  const figure = paint(room.width * size, room.height * size, own => {
    own.scale(size, size);
    own.translate(room.x, room.y);
    if (stand.turned) own.scale(-1, 1);
    paintPose(own, model, name, share);
  });
  pen.drawImage(stand.light ? lit(figure, stand.light) : figure, x - room.x * size, y - room.y * size);
}
