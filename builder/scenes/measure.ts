import type { Container } from "#engine/Container";
import { Button } from "#engine/controls/Button";
import { CheckBox } from "#engine/controls/CheckBox";
import { ProgressBar } from "#engine/controls/ProgressBar";
import { RadioGroup } from "#engine/controls/RadioGroup";
import { TabBar } from "#engine/controls/TabBar";
import { create } from "#engine/create";
import { loader } from "#engine/load/Loader";
import { Picture } from "#engine/Picture";
import { Page, Texture } from "#engine/Texture";
import { timer } from "#engine/Timer";
import { Label } from "#engine/text/Label";
import { drawPicture } from "../art/draw";
import { kitPictures } from "../art/names";
import { measureWithFonts } from "../fonts";
import type { Element } from "./jsx-runtime";

measureWithFonts();

/** Controls that know their size from their content. */
const measured: Record<string, new () => Container> = {
  label: Label,
  picture: Picture,
  button: Button,
  check: CheckBox,
  tabs: TabBar,
  radio: RadioGroup,
  bar: ProgressBar,
};

const layoutOnly = new Set([
  "x",
  "y",
  "width",
  "height",
  "grow",
  "margin",
  "self",
  "pin",
  "mouse",
  "var",
  "name",
  "sample",
]);

const sized = new Set<string>();

/** Lets the controls find a picture's size, as they would find the loaded picture. */
function keepSize(skin: string): void {
  if (loader.find(skin)) return;
  const picture = kitPictures.get(skin) ?? drawPicture(skin);
  const { width, height } = "width" in picture ? picture : { width: 0, height: 0 };
  loader.keep(skin, new Texture(skin, new Page(skin, width, height)));
  sized.add(skin);
}

/** Makes room for the real pictures. */
export function forgetSizes(): void {
  for (const skin of sized) loader.clear(skin);
  sized.clear();
}

/** The size that a control takes by itself; a wrapped text is given its width. */
export function measureControl(element: Element, maxWidth?: number): { width: number; height: number } {
  const Class = measured[element.type];
  if (!Class) return { width: 0, height: 0 };
  const values: Record<string, unknown> = { ...element.props, ...(element.props.sample as object | undefined) };
  if (typeof values.skin === "string") keepSize(values.skin);
  const control = create(Class);
  Object.assign(control, Object.fromEntries(Object.entries(values).filter(([key]) => !layoutOnly.has(key))));
  if (element.props.wordWrap && maxWidth !== undefined) control.width = maxWidth;
  // tab bars make their tabs late in the frame
  timer.runLater();
  return { width: Math.ceil(control.width), height: Math.ceil(control.height) };
}
