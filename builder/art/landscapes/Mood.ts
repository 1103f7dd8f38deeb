/** The light and the land of a background. */
export interface Mood {
  /** From the top of the sky to the horizon. */
  sky: readonly string[];
  /** What the distance fades into. */
  mist: string;
  /** Lit and shaded side of the nearest hills; far ones take the mist's colour. */
  hill: readonly [string, string];
  /**
   * Position and sizes are in the 750 by 1625 view that `landscape` scales to. `size` is the
   * radius of the disc and `glow` that of its wide halo, so evening has a disc of 84 inside a halo
   * of 420. `moon` adds darker spots to the disc.
   */
  light: { color: string; x: number; y: number; size: number; moon?: boolean; glow: number };
  /**
   * How many stars are scattered over the sky; left out, there are none.
   */
  stars?: number;
  /**
   * Colours the banks in the sky and the smoke over the volcano. The banks between rows of hills
   * take `mist` instead.
   */
  cloud: string;
  /**
   * Without it there is no lake, and no lotus leaves either, even where `leaves` is set.
   */
  water?: string;
  /** Trees on the hills. */
  leaves?: string;
  /** The near bank, where it isn't green like the trees. */
  bank?: string;
  /** What stands on the hills and hangs before them. */
  town?: boolean;
  /**
   * Wood first, then blossom. The blossom colour also serves the flowers in the meadow, on the
   * lotus and around the arena; without a branch these fall back to `mist`.
   */
  branch?: readonly [string, string];
  /**
   * Colour of the pieces that drift through the air in front of the view; left out, the air stays
   * empty.
   */
  falling?: string;
  /**
   * Left out, it means the same as "peaks". "dunes" also drops the meadow, the framing leaves and
   * the growth around the arena.
   */
  land?: "peaks" | "dunes" | "volcano";
}

/**
 * Sky colours run from the top down, and their number may differ, since they are spread into the
 * gradient. Checking with `satisfies` instead of annotating keeps the names exact for MoodName.
 */
export const moods = {
  evening: {
    sky: ["#35346f", "#6a4f94", "#c46a8c", "#f6a07a", "#ffd59a"],
    mist: "#ffc79a",
    hill: ["#8a5a86", "#4c3a6b"],
    light: { color: "#fff1b8", x: 520, y: 560, size: 84, glow: 420 },
    cloud: "#ffb59a",
    water: "#8a5f8f",
    leaves: "#5d5a7c",
    town: true,
    branch: ["#3d2a48", "#ff9db4"],
    falling: "#ffc0cf",
  },
  night: {
    sky: ["#141b45", "#22306a", "#3a519a", "#6f8ac9"],
    mist: "#7f9bd6",
    hill: ["#405a9c", "#1d2a5c"],
    light: { color: "#fdf6d2", x: 545, y: 330, size: 96, moon: true, glow: 330 },
    stars: 130,
    cloud: "#6f88c8",
    water: "#2f4688",
    leaves: "#2c4a78",
    town: true,
    branch: ["#141a3c", "#b7c8ff"],
    falling: "#fff2a8",
  },
  morning: {
    sky: ["#5fb4ea", "#95d4f3", "#d3f0f2", "#fff3d0"],
    mist: "#eef8ee",
    hill: ["#7cc48a", "#3f8a74"],
    light: { color: "#fffbe2", x: 180, y: 330, size: 70, glow: 360 },
    cloud: "#ffffff",
    water: "#7fc6d8",
    leaves: "#4b9a62",
    town: true,
    branch: ["#5a3b38", "#ffc2d4"],
    falling: "#ffd5e2",
  },
  palace: {
    sky: ["#7a2b3f", "#b8463f", "#ec8046", "#ffc56a", "#ffe9ab"],
    mist: "#ffdc94",
    hill: ["#b8583f", "#6b2a3c"],
    light: { color: "#fff8cf", x: 375, y: 560, size: 130, glow: 480 },
    cloud: "#ffd28a",
    water: "#c9694a",
    leaves: "#8d3f3a",
    town: true,
    branch: ["#4a1d2a", "#ffd36a"],
    falling: "#ffe6a0",
  },
  forest: {
    sky: ["#2f7f7a", "#5fb08c", "#b0dca0", "#f4f5c0"],
    mist: "#dff2c0",
    hill: ["#5ba868", "#235c50"],
    light: { color: "#fffde0", x: 470, y: 420, size: 74, glow: 420 },
    cloud: "#e6f7d2",
    water: "#4f9c92",
    leaves: "#2f7a52",
    branch: ["#274034", "#8fd06a"],
    falling: "#d8f2a0",
  },
  desert: {
    sky: ["#4f8fc0", "#9fc4cc", "#f5dca8", "#ffcf8a"],
    mist: "#ffe0ac",
    hill: ["#eaa85c", "#a85f3a"],
    light: { color: "#fffbe0", x: 560, y: 420, size: 82, glow: 380 },
    cloud: "#fff2d8",
    town: true,
    land: "dunes",
  },
  snow: {
    sky: ["#4c7fc4", "#8fb9e6", "#cfe5f5", "#f8f4ea"],
    mist: "#eef6fc",
    hill: ["#eaf4ff", "#86a8d4"],
    light: { color: "#fffdf0", x: 200, y: 380, size: 72, glow: 340 },
    cloud: "#ffffff",
    water: "#a9cce8",
    leaves: "#5a86a8",
    bank: "#e3eefa",
    town: true,
    branch: ["#4a5078", "#ffffff"],
    falling: "#ffffff",
  },
  fire: {
    sky: ["#2a1430", "#5c1c36", "#a8302e", "#ee6a2e", "#ffb45a"],
    mist: "#f5803a",
    hill: ["#8a3434", "#33142c"],
    light: { color: "#ffd08a", x: 375, y: 520, size: 110, glow: 460 },
    cloud: "#7a2a36",
    water: "#f0602c",
    falling: "#ffc45a",
    land: "volcano",
  },
  river: {
    sky: ["#1c5fae", "#3f93d6", "#8ccdf0", "#dff5f4"],
    mist: "#d2eef6",
    hill: ["#62b3cc", "#23628f"],
    light: { color: "#fffdf0", x: 540, y: 400, size: 74, glow: 400 },
    cloud: "#f2fbff",
    water: "#3f9bd0",
    leaves: "#2f86a0",
    town: true,
    branch: ["#24406a", "#e6f6ff"],
    falling: "#e6f8ff",
  },
  thunder: {
    sky: ["#1f1748", "#45307f", "#7d57b8", "#c79be0"],
    mist: "#c3a2e6",
    hill: ["#6d4fa6", "#2c1f5c"],
    light: { color: "#f6e8ff", x: 260, y: 380, size: 78, moon: true, glow: 380 },
    stars: 60,
    cloud: "#7f62b8",
    water: "#5a41a0",
    leaves: "#48357e",
    town: true,
    branch: ["#1e1540", "#d9b4ff"],
    falling: "#f0d8ff",
  },
  chaos: {
    sky: ["#160f2e", "#3c1a52", "#7a2a78", "#d0588c", "#ffab9a"],
    mist: "#e07a9c",
    hill: ["#7a3a80", "#2a1544"],
    light: { color: "#ffe9f4", x: 375, y: 430, size: 120, moon: true, glow: 460 },
    stars: 120,
    cloud: "#8a3f86",
    water: "#6b2a72",
    leaves: "#5c2c78",
    branch: ["#1a0f30", "#ff8ac0"],
    falling: "#ffb4dc",
  },
} satisfies Record<string, Mood>;

/**
 * Follows the keys above, so a new mood is accepted as soon as it is added, and a renamed one
 * fails to compile wherever its old name is still written, as in the `journey` of the battlefield.
 */
export type MoodName = keyof typeof moods;
