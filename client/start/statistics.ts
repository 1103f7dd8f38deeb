import type { Container } from "#engine/Container";
import { stage } from "#engine/Stage";
import { timer, wallClock } from "#engine/Timer";
import { Label } from "#engine/text/Label";

const PERIOD = 1000;

const count = (node: Container): number => node.children.reduce((sum, child) => sum + count(child), 1);

/** Shows developers how many frames a second are drawn, and how many nodes stand on the stage. */
export function showStatistics(): void {
  const label = stage.addChild(new Label());
  Object.assign(label, {
    color: "#7dff9a",
    stroke: 2,
    fontSize: 18,
    left: 10,
    bottom: 10,
    mouseEnabled: false,
    zOrder: 1e6,
  });
  let frame = timer.frame;
  let time = wallClock();
  timer.loop(PERIOD, label, () => {
    const passed = wallClock() - time;
    label.text = `${Math.round(((timer.frame - frame) * 1000) / passed)} FPS  ${count(stage)} nodes`;
    frame = timer.frame;
    time += passed;
  });
}
