/*
 * Gives a docked list three, one and no entries in turn, and checks its cells and width after each
 * late render.
 */
import { expect, test } from "vitest";
import { Container } from "#engine/Container";
import { List } from "#engine/controls/List";
import { stage } from "#engine/Stage";
import { timer } from "#engine/Timer";
import { ListDocker } from "./ListDocker";

test("a list is as wide as its cells, also when their number changes", () => {
  const list = new List();
  list.itemRender = class extends Container {
    override measureWidth = () => 106;
    override measureHeight = () => 106;
  };
  list.spaceX = 10;
  new ListDocker().owner = stage.addChild(list);
  // The number of gaps never falls below zero; otherwise the empty list would come to -10 instead
  // of 0.
  for (const [count, width] of [
    [3, 338],
    [1, 106],
    [0, 0],
  ]) {
    list.array = Array.from({ length: count });
    timer.runLater();
    expect([list.cells.length, list.width]).toEqual([count, width]);
  }
});
