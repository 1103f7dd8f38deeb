/*
 * Builds small trees of controls and checks how data reaches named children, how line boxes place
 * theirs, and when a script wakes. The layout is read only after a frame has run. The last test
 * uses the shared stage and takes its control off again.
 */
import { expect, test } from "vitest";
import { Container } from "../Container";
import { runFrame } from "../frame";
import { Picture } from "../Picture";
import { stage } from "../Stage";
import { Label } from "../text/Label";
import { Box } from "./Box";
import { HBox } from "./HBox";
import { List } from "./List";
import { ProgressBar } from "./ProgressBar";
import { type Hung, ScriptComponent } from "./ScriptComponent";
import { VBox } from "./VBox";

/**
 * The control comes back with its own type, so trees nest while their parts stay in variables.
 */
const named = <T extends Container>(name: string, control: T, ...children: Container[]): T => {
  control.name = name;
  control.addChildren(...children);
  return control;
};

test("data fills the children of its names, each in its own way", () => {
  const text = named("text", new Label());
  const icon = named("icon", new Picture());
  const bar = named("bar", new ProgressBar());
  const list = named("list", new List());
  list.itemRender = Label;
  const price = named("price", new Label("12"));
  const inner = named("inner", new Box(), price);
  // a group without a name only holds others together
  const box = named("cell", new Box(), named("", new Box(), text, icon), bar, list, inner);
  // A plain value becomes what the control shows, so 7 turns into "7"; an object sets properties,
  // except nonsense, which a picture lacks. An undefined price is still a key, so it empties the
  // label that held "12".
  box.dataSource = {
    text: 7,
    icon: { skin: "a.png", alpha: 0.5, nonsense: 1 },
    bar: 0.5,
    list: ["x"],
    inner: { price: undefined },
    name: "not the cell's",
  };
  expect([text.text, icon.skin, icon.alpha, "nonsense" in icon]).toEqual(["7", "a.png", 0.5, false]);
  expect([bar.value, (list.getCell(0) as Label).text, price.text, box.name]).toEqual([0.5, "x", "", "cell"]);
  box.dataSource = undefined;
  expect(text.text).toBe("7");
});

test.each([HBox, VBox])("%o keeps its children in line as they come, grow, hide and go", LineBox => {
  const along = LineBox === HBox ? "x" : "y";
  const box = new LineBox();
  box.space = 10;
  const [a, b, c] = [50, 60, 70].map(size => box.addChild(new Container().size(size, size)));
  b.anchorX = b.anchorY = 0.5;
  const places = () => {
    runFrame(0);
    return [a, b, c].map(child => child[along]);
  };
  // b starts at 50 + 10 = 60, and its middle anchor puts it at 60 + 30 = 90; c follows at 60 + 60
  // + 10 = 130.
  expect(places()).toEqual([0, 90, 130]);
  a.size(100, 100);
  expect(places()).toEqual([0, 140, 180]);
  a.visible = false;
  box.changeLater();
  expect(places()).toEqual([0, 30, 70]);
  c.zOrder = -1;
  box.countHidden = true;
  // c comes first, so hidden a, counted again, starts at 70 + 10 = 80 and b lands at 190 + 30 =
  // 220.
  expect(places()).toEqual([80, 220, 0]);
  c.removeSelf();
  expect(places().slice(0, 2)).toEqual([0, 140]);
  expect(along === "x" ? box.width : box.height).toBe(170);
});

test("a script component is found from its control and awakes once, when that comes on the stage", () => {
  class Icon extends ScriptComponent {
    itemID = 0;
    shown: number[] = [];
    protected override awake(): void {
      this.shown.push(this.itemID);
    }
  }
  // Set before the control comes on the stage, so awake records 5, not 0.
  const script = Object.assign(new Icon(), { itemID: 5 });
  const control = new Container() as Container & Hung<Icon>;
  script.owner = control;
  expect([Icon.of(control), script.shown]).toEqual([script, []]);
  stage.addChild(control);
  stage.removeChild(control);
  stage.addChild(control).removeSelf();
  expect(script.shown).toEqual([5]);
});
