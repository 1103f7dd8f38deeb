import { compileScene } from "#builder/scenes/compile";
import type { Children } from "#builder/scenes/jsx-runtime";
import type { Container } from "#engine/Container";
import { stage } from "#engine/Stage";
import { buildNode } from "#engine/scene/build";
import { registerControl } from "#engine/scene/components";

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
  return stage.addChild(buildNode<Part>(node));
}
