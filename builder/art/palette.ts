// The look of the game as numbers: whoever draws or lays out a screen takes colours, type sizes and distances from here.

/** Parchment from the top of a window to its foot, the recess that holds cells, and the foot of a row that is chosen. */
export const grounds = {
  light: "#fffaea",
  main: "#fbf0d6",
  deep: "#f5e7c9",
  tray: "#f0e2c6",
  chosen: "#ffe9ad",
} as const;

/** Colours of texts and lines. They can be read on every ground of parchment; pale and bright ones are for dark ground. */
export const colors = {
  text: "#70524a",
  strong: "#493333",
  faint: "#7c5c50",
  good: "#246e45",
  goodBright: "#50bc83",
  bad: "#bc3131",
  badBright: "#fa5050",
  blue: "#4a62a0",
  blueBright: "#8fb4f5",
  purple: "#7742ae",
  gold: "#ffd16d",
  amber: "#855b0a",
  pale: "#fff5c2",
  white: "#ffffff",
  brown: "#5d3820",
  line: "#d9bd92",
} as const;

/** What a quality looks like, from the lit top of its cell to the dark rim. */
export interface Quality {
  light: string;
  main: string;
  dark: string;
  rim: string;
}

const quality = (light: string, main: string, dark: string, rim: string): Quality => ({ light, main, dark, rim });

/** Without quality, then green, blue, purple, orange and red. */
export const qualities = {
  [-1]: quality("#e9dac0", "#c9b291", "#9c8265", "#6d5240"),
  0: quality("#c3eb9b", "#7cc563", "#3f8c48", "#2a5f2c"),
  1: quality("#b5dcfb", "#6aa2ea", "#3766b4", "#234a86"),
  2: quality("#e6c6fb", "#b57de6", "#7340ac", "#4f2880"),
  3: quality("#ffe79f", "#ffb445", "#d1701c", "#8b4312"),
  4: quality("#ffc0a4", "#f56a52", "#b52c25", "#7a1a17"),
} as const;

/** A button's face from top to bottom, its outline, and the text on it. */
export interface ButtonColors {
  top: string;
  bottom: string;
  outline: string;
  text: string;
}

export const buttonColors = {
  orange: { top: "#ffd06a", bottom: "#f18a2c", outline: "#aa471d", text: "#ffffff" },
  green: { top: "#b6e572", bottom: "#55a647", outline: "#2f6829", text: "#ffffff" },
  blue: { top: "#9bccf6", bottom: "#4484ca", outline: "#285a8d", text: "#ffffff" },
  red: { top: "#ff9c7d", bottom: "#d8412e", outline: "#6f2609", text: "#ffffff" },
  grey: { top: "#dcd2c6", bottom: "#a4968a", outline: "#6a5a50", text: "#ffffff" },
} satisfies Record<string, ButtonColors>;

export type ButtonColor = keyof typeof buttonColors;

/** Font families: `Title` for titles, buttons and tabs, `Body` for everything that is read. */
export const fonts = { title: "Title", body: "Body" } as const;

/** Type sizes in pixels of a page 750 wide. */
export const sizes = {
  title: 40,
  heading: 32,
  button: 30,
  buttonSmall: 24,
  tab: 28,
  text: 24,
  small: 20,
  count: 20,
} as const;

/** Width of the outline around texts on buttons, ribbons and pictures. */
export const strokes = { title: 4, button: 3, count: 2 } as const;

/** Distances in pixels. */
export const spacing = { tight: 6, small: 12, normal: 18, wide: 28, page: 24 } as const;
