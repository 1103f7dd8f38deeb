/*
 * Checks how `Flipper` steps with and without looping, and the width that `ListDocker` gives a
 * list. Both classes do their work late, so the tests call `timer.runLater()` before they read a
 * result.
 */
import { expect, test } from "vitest";
import { Container } from "#engine/Container";
import { Button } from "#engine/controls/Button";
import { List } from "#engine/controls/List";
import { create } from "#engine/create";
import { stage } from "#engine/Stage";
import { timer } from "#engine/Timer";
import { Label } from "#engine/text/Label";
import { Flipper } from "./Flipper";
import { ListDocker } from "./ListDocker";

test("it steps through its texts, round and round or up to the ends", () => {
  const flipper = new Flipper();
  const [previous, next, label] = [new Button(), new Button(), new Label()];
  flipper.addChildren(
    ...["btnPre", "btnNext", "labTxt"].map((name, i) => Object.assign([previous, next, label][i], { name })),
  );
  flipper.childrenMade();
  const shown = (): string => {
    timer.runLater();
    return label.text;
  };
  expect(shown()).toBe("请选择");
  flipper.setSelections(["水", "火", "风"]);
  // The index starts at -1 and goes 0, then -1 wrapped to 2, then 1, 2, and 3 wrapped to 0.
  const steps = [next, previous, previous, next, next].map(button => {
    button.event("click");
    return shown();
  });
  expect(steps).toEqual(["水", "风", "火", "风", "水"]);

  flipper.isloop = false;
  shown();
  expect([previous.disabled, next.disabled]).toEqual([true, false]);
  flipper.selectedIndex = 2;
  // `show` hasn't run since the jump to 2, so "btnNext" is still enabled here; it is the setter
  // that refuses 3.
  next.event("click");
  expect([shown(), previous.disabled, next.disabled]).toEqual(["风", false, true]);
});

test("a docked list is as wide as its cells", () => {
  const list = new List();
  Object.assign(list, { spaceX: 10, repeatY: 1, scroll: "", itemRender: class extends Container {} });
  const docker = create(ListDocker);
  docker.owner = list;
  stage.addChild(list);
  list.array = [1, 2, 3];
  timer.runLater();
  // Three cells of 106 and two gaps of 10 make 338.
  expect(list.width).toBe(338);
});
