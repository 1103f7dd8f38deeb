/*
 * Fills the name table from which scene nodes find their classes with the engine's own controls,
 * merged with those that the caller hands in.
 */
import { Container } from "../Container";
import { Box } from "../controls/Box";
import { Button } from "../controls/Button";
import { CheckBox } from "../controls/CheckBox";
import { HBox } from "../controls/HBox";
import { List } from "../controls/List";
import { Panel } from "../controls/Panel";
import { ProgressBar } from "../controls/ProgressBar";
import { RadioGroup } from "../controls/RadioGroup";
import { Slider } from "../controls/Slider";
import { TabBar } from "../controls/TabBar";
import { VBox } from "../controls/VBox";
import { Picture } from "../Picture";
import { HtmlText } from "../text/HtmlText";
import { Label } from "../text/Label";
import { TextArea } from "../text/TextArea";
import { TextInput } from "../text/TextInput";
import { type ControlClass, registerControl } from "./components";

/**
 * The keys are the names a scene node's `type` may use. `HTMLDivElement` and `Text` are second
 * names for `HtmlText` and `Label`.
 */
const controls = {
  Container,
  Box,
  Button,
  CheckBox,
  HBox,
  HtmlText,
  HTMLDivElement: HtmlText,
  Label,
  List,
  Panel,
  Picture,
  ProgressBar,
  RadioGroup,
  Slider,
  TabBar,
  Text: Label,
  TextArea,
  TextInput,
  VBox,
};

/** Makes the engine's controls known to scenes; the game may put classes of its own in the place of some. */
export function registerEngineControls(own: Record<string, ControlClass> = {}): void {
  // `own` is spread last, so its class replaces the engine's under the same key before anything is
  // registered; registering both would throw, since a name keeps its first class.
  for (const [name, Class] of Object.entries({ ...controls, ...own })) registerControl(name, Class);
}
