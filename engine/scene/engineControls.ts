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
import { Label } from "../text/Label";
import { registerControl } from "./components";

const controls = {
  Container,
  Box,
  Button,
  CheckBox,
  HBox,
  Label,
  List,
  Panel,
  Picture,
  ProgressBar,
  RadioGroup,
  Slider,
  TabBar,
  Text: Label,
  VBox,
};

/** Makes the engine's own controls known to scenes. */
export function registerEngineControls(): void {
  for (const [name, Class] of Object.entries(controls)) registerControl(name, Class);
}
