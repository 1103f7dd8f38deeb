import { compileScene } from "#builder/scenes/compile";
import type { Children } from "#builder/scenes/jsx-runtime";
import type { Container } from "#engine/Container";
import { stage } from "#engine/Stage";
import { buildNode } from "#engine/scene/build";
import { registerControl } from "#engine/scene/components";
import { keepForTests } from "./tests";

const parts: Container[] = [];
let first = 0;

// a part that a test has made would lie over the screens of the next one
keepForTests({
  keep: () => void (first = parts.length),
  restore: () => {
    for (const part of parts.splice(first)) part.removeSelf();
  },
});

/**
 * Makes a part of the scene kit by itself and puts it on the stage, to test its class before a screen has it:
 * `await makePart<RankCell>(RankPlace({ width: 600 }))`. Called after `startScreens`.
 */
export async function makePart<Part extends Container>(element: Children): Promise<Part> {
  const { node, controls } = compileScene("prefab/part", "", element);
  for (const { type, module } of controls) {
    const classes = await import(/* @vite-ignore */ module);
    registerControl(type, classes[module.slice(module.lastIndexOf("/") + 1)]);
  }
  const part = stage.addChild(buildNode<Part>(node));
  parts.push(part);
  return part;
}
