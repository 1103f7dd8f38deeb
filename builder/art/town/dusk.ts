import {
  clear,
  disc,
  downwards,
  flat,
  glow,
  lighter,
  linear,
  type Pen,
  placed,
  rounded,
  scratch,
  solid,
  svg,
} from "../brush";

// The town's hour: the sun has just gone, and the lanterns are lit.

/** From the top of the sky to the horizon. */
export const sky = ["#2b2a63", "#4d3f8c", "#8a4f97", "#d66f86", "#f9a06f", "#ffd797"];

export const dusk = {
  line: "#40243f",
  mist: "#ffbf94",
  /** Light of windows and lanterns. */
  lamp: "#ffc761",
  flame: "#ff9a3d",
  wood: "#a9603f",
  stone: "#b39aa6",
  gold: "#f8c548",
  blossom: "#ff9fbb",
  /** The ground where no lamp reaches. */
  night: "#1f1740",
} as const;

/** The outline and volume of everything that stands in the town. */
export const edge = { line: 2.6, lineColor: dusk.line, depth: 4, shade: 0.26, light: 0.34 };

/** A red lantern on a string, its top at x, y; `light` is how strongly it shines around it. */
export function lantern(pen: Pen, x: number, y: number, size = 1, light = 0.55): void {
  placed(pen, x, y, size, 0, () => {
    if (light) glow(pen, 0, 13, 34, dusk.flame, light);
    scratch(pen, svg("M0 -6 L0 3"), 2, dusk.line);
    flat(pen, disc(0, 13, 11, 12), dusk.line);
    flat(pen, disc(0, 13, 9, 10), linear(pen, [0, 3, 0, 23], "#ff7a4a", "#ffb95e", "#f25a3c"));
    flat(pen, disc(0, 13, 4, 8), "rgba(255,240,180,.8)");
    for (const top of [2, 21]) flat(pen, rounded(-5, top, 10, 3.5, 1.5), dusk.gold);
    scratch(pen, svg("M-2 25 L-2 31 M2 25 L2 31"), 1.6, "#ffb35a");
  });
}

/** A lamp on a post, its foot at x, y, with its light on the ground. */
export function lampPost(pen: Pen, x: number, y: number, size = 1): void {
  placed(pen, x, y, size, 0, () => {
    pen.save();
    pen.scale(1, 0.34);
    glow(pen, 0, 0, 74, dusk.lamp, 0.5);
    pen.restore();
    scratch(pen, svg("M0 0 L0 -62 Q0 -72 12 -72"), 7, dusk.line);
    scratch(pen, svg("M0 0 L0 -62 Q0 -72 12 -72"), 3, "#8a5a58");
    flat(pen, rounded(-6, -5, 12, 6, 2), dusk.line);
    lantern(pen, 12, -66, 0.9);
  });
}

/** A window with somebody at home, its middle at x, y. */
export function window(pen: Pen, x: number, y: number, width = 18, height = 20): void {
  glow(pen, x, y, width * 1.5, dusk.lamp, 0.5);
  flat(pen, rounded(x - width / 2 - 2, y - height / 2 - 2, width + 4, height + 4, 3), dusk.line);
  const pane = rounded(x - width / 2, y - height / 2, width, height, 2);
  flat(pen, pane, downwards(pen, y - height / 2, y + height / 2, "#fff0b0", dusk.lamp, "#ff9d4a"));
  scratch(pen, svg(`M${x} ${y - height / 2} v${height} M${x - width / 2} ${y} h${width}`), 1.6, "rgba(120,50,40,.75)");
}

/** A roof with eaves that bend upwards: its lower edge at y, its ridge a little narrower than `width`. */
export function roof(pen: Pen, x: number, y: number, width: number, color: string, height = width * 0.3): void {
  const half = width / 2;
  const [out, top] = [half + width * 0.09, -height];
  placed(pen, x, y, 1, 0, () => {
    const path = svg(
      `M${-out} ${top * 0.34} Q${-half * 0.72} ${top * 0.2} ${-half * 0.46} ${top} L${half * 0.46} ${top} Q${half * 0.72} ${top * 0.2} ${out} ${top * 0.34} Q${half * 1.02} ${height * 0.16} ${half * 0.8} ${height * 0.12} L${-half * 0.8} ${height * 0.12} Q${-half * 1.02} ${height * 0.16} ${-out} ${top * 0.34} Z`,
    );
    solid(pen, path, [lighter(color, 0.2), color], { ...edge, depth: height * 0.1 });
    pen.save();
    pen.clip(path);
    const tiles = Math.max(4, Math.round(width / 17));
    for (let tile = 0; tile <= tiles; tile++) {
      const at = (tile / tiles) * 2 - 1;
      const row = svg(
        `M${at * half * 0.44} ${top} Q${at * half * 0.6} ${top * 0.35} ${at * half * 0.98} ${height * 0.16}`,
      );
      scratch(pen, row, 2.2, "rgba(50,15,50,.3)");
    }
    // the last of the daylight lies on the ridge
    pen.fillStyle = downwards(pen, top, top * 0.3, "rgba(255,190,130,.42)", "rgba(255,190,130,0)");
    pen.fillRect(-out, top, out * 2, height);
    pen.restore();
    const ridge = rounded(-half * 0.52, top - height * 0.13, half * 1.04, height * 0.2, height * 0.1);
    solid(pen, ridge, dusk.gold, { ...edge, line: 2.2, depth: 2 });
    for (const side of [-1, 1])
      solid(
        pen,
        svg(
          `M${side * half * 0.5} ${top - height * 0.06} q${side * 10} -2 ${side * 7} -${height * 0.24} q${-side * 12} 4 ${-side * 13} ${height * 0.2} Z`,
        ),
        dusk.gold,
        { ...edge, line: 2, depth: 1 },
      );
  });
}

/** Shade from the evening side over what is drawn so far, and the glow of the west on it. */
export function tintOfEvening(pen: Pen, width: number, height: number): void {
  pen.save();
  pen.globalCompositeOperation = "source-atop";
  pen.fillStyle = linear(
    pen,
    [0, 0, width, height],
    clear("#ffb27a", 0.2),
    clear("#a0557f", 0.1),
    clear("#3a2a6a", 0.36),
  );
  pen.fillRect(0, 0, width, height);
  pen.restore();
}
