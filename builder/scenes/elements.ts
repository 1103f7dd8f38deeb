import type { Children, Element } from "./jsx-runtime";

/** Where a control stands and how it shares the room with its neighbours. Lengths are design pixels. */
export interface Layout {
  /** A fixed place in the parent, out of the flow. */
  x?: number;
  y?: number;
  width?: number | "100%";
  height?: number | "100%";
  /** Share of the parent's free room. */
  grow?: number;
  margin?: Sides;
  /** Its place across the parent's direction, when it differs from its neighbours'. */
  self?: "start" | "center" | "end" | "stretch";
  /** Distances to the parent's edges and centre that hold at run time, when a tall screen gives the parent more height. */
  pin?: { left?: number; right?: number; top?: number; bottom?: number; centerX?: number; centerY?: number };
}

/** One number for all sides, or [top, right, bottom, left], of which the last may be missing as in a style sheet. */
export type Sides = number | [number, number] | [number, number, number] | [number, number, number, number];

/** How a control arranges its children. */
export interface Flow {
  /** Its children stand side by side or one below the other. */
  direction?: "row" | "column";
  gap?: number;
  padding?: Sides;
  align?: "start" | "center" | "end" | "stretch";
  justify?: "start" | "center" | "end" | "between" | "around" | "evenly";
  wrap?: boolean;
}

/** What every control takes. */
export interface Common extends Layout {
  /** The screen's field that holds it, and its name. */
  var?: string;
  /** Its name, when the screen needs no field. */
  name?: string;
  /** Takes clicks of its own. Needed for pictures and labels that a manager asks for in `mouse_click`. */
  mouse?: boolean;
  visible?: boolean;
  alpha?: number;
  rotation?: number;
  scale?: number;
  scaleX?: number;
  scaleY?: number;
  anchorX?: number;
  anchorY?: number;
  zOrder?: number;
  disabled?: boolean;
  gray?: boolean;
  mouseThrough?: boolean;
  /** Each tap counts, also in haste: it asks for the next level, or the page tells that a draw is still under way. */
  goesInSteps?: boolean;
  mouseEnabled?: boolean;
  tag?: string | number;
  /** Values that only pictures of the scene show, as the game would fill them in. */
  sample?: Record<string, unknown>;
  /** Script components: full class name and its properties. */
  scripts?: Record<string, Record<string, unknown>>;
  children?: Children;
}

interface TextLook {
  text?: string;
  font?: string;
  fontSize?: number;
  color?: string;
  bold?: boolean;
  align?: Flow["align"] | "left" | "right";
  valign?: "top" | "middle" | "bottom";
  leading?: number;
  stroke?: number;
  strokeColor?: string;
  wordWrap?: boolean;
  underline?: boolean;
}

interface ListLook {
  /** The cell for each entry. */
  cell: Element | Children;
  repeatX?: number;
  repeatY?: number;
  /** The words in its middle when there are no entries. */
  nothing?: string;
  /** Their colour, on dark ground. */
  nothingColor?: string;
  spaceX?: number;
  spaceY?: number;
  /** "vertical", "horizontal", or "" for no scrolling. */
  scroll?: "vertical" | "horizontal" | "";
  selectEnable?: boolean;
}

interface ButtonLook {
  skin?: string;
  sizeGrid?: string;
  label?: string;
  labelSize?: number;
  labelColors?: string;
  labelStroke?: number;
  labelStrokeColor?: string;
  labelFont?: string;
  stateNum?: number;
}

type Skin = { skin?: string; sizeGrid?: string };
type Bar = Skin & { value?: number; min?: number; max?: number };

/** The controls that scenes are written with. */
export interface Elements {
  /**
   * The root: one for each scene. What is seen before the game itself is there says `atLogin`, and what even the loading
   * of layouts can't wait for `inProgram`.
   */
  scene: Common &
    Flow & { width?: number; height?: number; inProgram?: boolean; atLogin?: boolean; cacheImg?: boolean };
  /** Children at their own places. */
  box: Common & Flow;
  /** Children side by side. */
  row: Common & Flow;
  /** Children one below the other. */
  column: Common & Flow;
  /** Like row and column, but arranged anew at run time when children come, go or change. */
  hbox: Common & Flow & { space?: number };
  vbox: Common & Flow & { space?: number };
  picture: Common & Flow & Skin;
  label: Common & TextLook;
  /** Text with colours, links and pictures inside. */
  html: Common & TextLook & { html?: string };
  /** Text in a picture font. */
  bmp: Common & { text?: string; font?: string; align?: "left" | "center" | "right" };
  input: Common &
    TextLook &
    Skin & { prompt?: string; promptColor?: string; maxChars?: number; restrict?: string; type?: string };
  area: Common & TextLook & Skin & { prompt?: string; editable?: boolean };
  /** The game's button, which shrinks when it is pressed. */
  button: Common & Flow & ButtonLook;
  /** A button that keeps its size and may stay chosen, with a look of its own for that. */
  choice: Common & Flow & ButtonLook & { selected?: boolean };
  check: Common & ButtonLook & { selected?: boolean };
  tabs: Common & Flow & { space?: number; selectedIndex?: number; labels?: string } & ButtonLook;
  radio: Common & Flow & { space?: number; selectedIndex?: number; labels?: string } & ButtonLook;
  list: Common & ListLook;
  panel: Common & Flow & { scroll?: "vertical" | "horizontal" };
  slider: Common & Bar;
  bar: Common & Bar;
  /** A picture by the id of its resource: items, portraits, marks. */
  icon: Common & { resID?: string; baseUI?: boolean; resize2Text?: boolean; sizeGrid?: string };
  /**
   * Any class of the game, by its full dotted name. A `late` one comes with a feature that may not be there yet: the screen
   * is made without it, and finds it when it makes the control.
   */
  control: Common & Flow & { is: string; late?: boolean } & Record<string, unknown>;
}

/** How an element becomes a control: its name in `ui.json`, and the module and class for the screen's fields. */
export interface ControlKind {
  type: string;
  module: string;
  /** The screen class registers it before it builds its children. */
  registered?: boolean;
  /** Arranges its children in this direction. */
  flow?: "row" | "column";
  /** Arranges them again at run time when they come, go or change. */
  live?: boolean;
  /** Stands with its centre at x, y. */
  centred?: boolean;
}

const comp = "game.acg.render.sysTools.comp";
const engine = (folder: string, name: string, more: Partial<ControlKind> = {}): ControlKind => ({
  type: name,
  module: `#engine/${folder}${name}`,
  ...more,
});

export const controlKinds: Record<Exclude<keyof Elements, "control" | "scene">, ControlKind> = {
  box: engine("controls/", "Box"),
  row: engine("controls/", "Box", { flow: "row" }),
  column: engine("controls/", "Box", { flow: "column" }),
  hbox: engine("controls/", "HBox", { flow: "row", live: true }),
  vbox: engine("controls/", "VBox", { flow: "column", live: true }),
  picture: engine("", "Picture"),
  label: engine("text/", "Label"),
  html: engine("text/", "HtmlText"),
  bmp: { type: "BmpFontLabel", module: "#client/customUI/BmpFontLabel", registered: true },
  input: engine("text/", "TextInput"),
  area: engine("text/", "TextArea"),
  button: { type: "ScaleButton", module: "#client/customUI/ScaleButton", registered: true, centred: true },
  choice: engine("controls/", "Button"),
  check: engine("controls/", "CheckBox"),
  tabs: {
    type: `${comp}.TabNav`,
    module: `#client/${comp.replaceAll(".", "/")}/TabNav`,
    registered: true,
    flow: "row",
    live: true,
  },
  radio: engine("controls/", "RadioGroup", { flow: "row", live: true }),
  list: engine("controls/", "List"),
  panel: engine("controls/", "Panel", { flow: "column" }),
  slider: engine("controls/", "Slider"),
  bar: engine("controls/", "ProgressBar"),
  icon: { type: `${comp}.EditorImg`, module: `#client/${comp.replaceAll(".", "/")}/EditorImg`, registered: true },
};
