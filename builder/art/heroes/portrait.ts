import { clear, flat, glow, inside, type Pen, placed, polygon, radial, rounded } from "../brush";
import type { Sketch } from "../pictures/Sketch";
import { type Look, lookOf } from "./Look";
import { drawHero, drawWeapon, heroParts, heroSize } from "./parts";

/** A hero down to the belt, with the weapon over the shoulder. */
function drawBust(pen: Pen, look: Look): void {
  placed(pen, 112, 66, 0.98, 0, () => drawWeapon(pen, look));
  for (const { name, draw } of heroParts) if (name !== "weapon" && !name.endsWith("Leg")) draw(pen, look);
}

/** The light of the hero's camp behind it. */
function ground(pen: Pen, { camp }: Look, width: number, height: number): void {
  pen.fillStyle = radial(
    pen,
    width / 2,
    height * 0.4,
    Math.max(width, height) * 0.75,
    camp.light,
    camp.main,
    camp.dark,
  );
  pen.fillRect(0, 0, width, height);
  const [x, y, far] = [width / 2, height * 0.42, width + height];
  for (let ray = 0; ray < 10; ray++) {
    const [a, b] = [ray - 0.22, ray + 0.22].map(at => (at * Math.PI) / 5);
    flat(
      pen,
      polygon(x, y, x + Math.cos(a) * far, y + Math.sin(a) * far, x + Math.cos(b) * far, y + Math.sin(b) * far),
      "rgba(255,255,255,.13)",
    );
  }
  glow(pen, x, y, width * 0.5, "#fffbe6", 0.55);
}

/** Head and shoulders on the camp's colour, for cells. */
export const portrait =
  (id: string, camp?: number, name?: string): Sketch =>
  (pen, width, height) => {
    const look = lookOf(id, camp, name);
    inside(pen, rounded(0, 0, width, height, Math.min(width, height) * 0.1), () => {
      ground(pen, look, width, height);
      const scale = Math.min(width, height) / 176;
      placed(pen, width / 2 - 100 * scale, height - 176 * scale + (176 - 172) * scale, scale, 0, () =>
        drawBust(pen, look),
      );
      pen.fillStyle = clear(look.camp.dark, 0.25);
      pen.fill(polygon(0, height, width, height, width, height * 0.97, 0, height * 0.97));
    });
  };

/** The whole hero without ground, for cards and large pictures. */
export const figure =
  (id: string, camp?: number, name?: string): Sketch =>
  (pen, width, height) => {
    const look = lookOf(id, camp, name);
    // the weapon in the hand reaches beyond the right side
    const scale = Math.min(width / 290, height / 400);
    placed(pen, width / 2 - 138 * scale, height - (heroSize.height + 4) * scale, scale, 0, () => drawHero(pen, look));
  };
