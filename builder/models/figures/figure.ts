/*
 * Assembles a figure: a tree of bones, the painted pieces hung on them, and the motions that move
 * them. makeFigure needs this order, because pieces and motions refer to bones by name and pieces
 * hung later cover earlier ones. The look chooses the pieces and, through the style of its weapon,
 * the fighting acts; the bones are the same for everyone. planOf turns each act into keys per
 * bone, counted from the rest set here.
 */
import { clear, type Pen, radial } from "../../art/brush";
import type { Look } from "../../art/heroes/Look";
import { makePiece, type Piece, Rig, type Room } from "../Rig";
import { drawCape, drawForearm, drawShin, drawTail, drawThigh, drawTrunk, drawUpperArm, dresses } from "./body";
import { fightingActs } from "./fights";
import { headHeight, headPieces } from "./head";
import { drawLights } from "./lights";
import { commonActs } from "./motions";
import { type Act, armRest, lights, moods, planOf } from "./poses";
import { Splendour } from "./Splendour";
import { holdOf, weaponPiece } from "./weapons";

/**
 * planOf writes alpha only for the faces and lights that an act uses, so the others depend on this
 * to stay hidden.
 */
const unseen = { alpha: 0 };
/** How large the body is on the field, the legs' length, and how far the neck lies above the hip. */
const size = 1.08;
const hipHeight = 52;
const neck = 48;

/** Joints from the ground up: where each sits on its parent, and how it is turned there. The feet stand at 0, 0. */
export function setBones(rig: Rig): void {
  rig.bone("ground");
  rig.bone("root");
  rig.bone("tumble", "root", 0, -60);
  // The hip ends up at -60 + 8 = -52, its height above the ground, while tumble lies 60 up so that
  // a roll turns about the middle of the body. The scale passes on to everything below the hip.
  rig.bone("hip", "tumble", 0, 60 - hipHeight, { scaleX: size, scaleY: size });
  rig.bone("hem", "hip");
  rig.bone("tail", "hip", -14, -4);
  rig.bone("body", "hip", 0, -2);
  rig.bone("cape", "body", -6, -42);
  // The body already sits 2 above the hip, so 2 - 48 = -46 puts the neck 48 above it.
  rig.bone("head", "body", 5, 2 - neck);
  rig.bone("mane", "head");
  for (const mood of moods) rig.bone(mood, "head", 0, 0, mood === "calm" ? {} : unseen);
  rig.bone("backArm", "body", -15, -40, { rotation: 24 });
  rig.bone("backHand", "backArm", 0, 18, { rotation: -44 });
  // reach subtracts these same rest angles, so they must come from armRest, or aimed poses would
  // miss.
  rig.bone("arm", "body", 19, -39, { rotation: armRest.arm });
  rig.bone("hand", "arm", 0, 19, { rotation: armRest.hand });
  rig.bone("weapon", "hand", 0, 19, { rotation: armRest.weapon });
  // The turns of thigh and shin cancel out, -8 with 8 here and 6 with -6 below, so both shins
  // stand upright at rest.
  rig.bone("farLeg", "hip", 9, 2, { rotation: -8 });
  rig.bone("farFoot", "farLeg", 0, 22, { rotation: 8 });
  rig.bone("leg", "hip", -9, 2, { rotation: 6 });
  rig.bone("foot", "leg", 0, 22, { rotation: -6 });
  // The traces lean with the body, glow follows the weapon, and circle keeps to the ground when
  // root leaps.
  rig.bone("cut", "body", 16, -34, unseen);
  rig.bone("rise", "body", 16, -34, unseen);
  rig.bone("jab", "body", 44, -38, unseen);
  rig.bone("glow", "weapon", 0, -58, unseen);
  rig.bone("circle", "ground", 0, 0, unseen);
}

const limb: Room = [-24, -24, 24, 34];

/**
 * Only the drawing is stretched, not the room: at a height of 1.36, a hem may be drawn down to
 * about 44 before it passes the 60 of its room.
 */
const scaled = (room: Room, x: number, y: number, draw: (pen: Pen) => void): Piece =>
  makePiece(room, pen => {
    pen.scale(x, y);
    draw(pen);
  });

/** What is drawn, from the back to the front; the peaceful have neither weapons nor the lights of fights. */
export function hangPieces(rig: Rig, look: Look, peaceful = false): void {
  const dress = dresses[look.outfit];
  const head = headPieces(look);
  rig.hang("ground", shadow);
  if (!peaceful) rig.hang("circle", drawLights.circle(look));
  if (dress.cape)
    rig.hang(
      "cape",
      makePiece([-60, -20, 40, 100], pen => drawCape(pen, look)),
    );
  rig.hang("mane", head.back);
  if (look.kind !== "human")
    rig.hang(
      "tail",
      makePiece([-80, -60, 20, 40], pen => drawTail(pen, look)),
    );
  // The far leg comes first, so the near one covers it.
  for (const near of [false, true]) {
    rig.hang(
      near ? "leg" : "farLeg",
      makePiece(limb, pen => drawThigh(pen, look, near)),
    );
    rig.hang(
      near ? "foot" : "farFoot",
      makePiece(limb, pen => drawShin(pen, look, near)),
    );
  }
  const shape = look.woman ? { hem: [1.04, 1.36], body: 0.93 } : { hem: [1, 0.86], body: 1.03 };
  rig.hang(
    "hem",
    scaled([-50, -20, 54, 60], shape.hem[0], shape.hem[1], pen => dress.hem(pen, look)),
  );
  rig.hang(
    "body",
    scaled([-40, -66, 44, 16], shape.body, 1, pen => drawTrunk(pen, look)),
  );
  // One piece serves both arms. Each forearm is hung before its upper arm, which then covers the
  // elbow.
  const upperArm = makePiece(limb, pen => drawUpperArm(pen, look));
  const forearm = makePiece(limb, pen => drawForearm(pen, look));
  rig.hang("backHand", forearm);
  rig.hang("backArm", upperArm);
  for (const mood of peaceful ? (["calm", "shut"] as const) : moods) rig.hang(mood, head[mood]);
  rig.hang("head", head.front);
  // Hung before the hand, so that the forearm is drawn over the weapon.
  if (!peaceful) rig.hang("weapon", weaponPiece(look));
  rig.hang("hand", forearm);
  rig.hang("arm", upperArm);
  // The circle was hung near the start, beneath the figure, and must not be hung again.
  if (!peaceful) for (const light of lights) if (light !== "circle") rig.hang(light, drawLights[light](look));
}

/**
 * Painted once and shared by all figures. The squeeze turns the radius of 44 into a height of
 * about 10.6, within the room's 14.
 */
const shadow = makePiece(
  [-50, -14, 50, 14],
  pen => {
    pen.scale(1, 0.24);
    pen.fillStyle = radial(pen, 0, 0, 44, clear("#1d1030", 0.5), clear("#1d1030", 0.34), clear("#1d1030", 0));
    pen.fillRect(-50, -50, 100, 100);
  },
  1,
);

/** What somebody of this look can do. */
export const actsOf = (look: Look): Record<string, Act> => ({
  ...commonActs,
  ...fightingActs[holdOf(look).style],
});

/** Everybody can do the same. */
export const actNames = Object.keys({ ...commonActs, ...fightingActs.slash });

/**
 * The hip's height lies outside the scaled part, so only neck and head are multiplied: a head of
 * 60 gives 52 + 108 * 1.08, rounded to 169.
 */
export const heightOf = (look: Look): number => Math.round(hipHeight + (neck + headHeight(look)) * size);

/** Heroes and monsters: the same joints and motions, so that all can do all; everything else is theirs. */
export function makeFigure(look: Look, quality = 0): Rig {
  const rig = new Rig();
  setBones(rig);
  const splendour = new Splendour(quality);
  splendour.hangBehind(rig);
  hangPieces(rig, look);
  splendour.hangBefore(rig);
  for (const [name, act] of Object.entries(actsOf(look))) {
    const plan = planOf(act);
    // planOf returns fresh moves on each call, so adding to them leaves the shared acts unchanged.
    // Where both name a bone, the added moves replace its keys whole.
    if (act.loop) Object.assign(plan.moves, splendour.moves(plan.duration));
    rig.motion(name, plan);
  }
  return rig;
}
