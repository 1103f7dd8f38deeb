import { createHash } from "node:crypto";
import { existsSync, readFileSync, rmSync } from "node:fs";
import { join, relative } from "node:path";
import { pathToFileURL } from "node:url";
import type { SceneNode } from "#engine/scene/SceneNode";
import { listFiles, out, root, writeFile } from "../files";
import { ContentError, type Step } from "../Step";
import { contentOf, sourcesOf } from "../Workshop";
import { type CompiledScene, compileScene } from "./compile";
import { screenName, writeCellChecks, writeScreenClass } from "./screenClass";

const sources = "content/scenes";
const cache = join(root, "build/cache/scenes");
const tools = ["builder/scenes", "builder/art/names.ts", "builder/art/palette.ts", "engine/text"];
/** A list that only the scenes read which show it: a new line compiles no other scene. */
const lists = ["builder/art/entrances.ts"];
/** Files that begin with an underscore are parts of scenes, not scenes. */
const isPart = (file: string): boolean => /\/_\w+\.tsx$/.test(file);

const hash = (...texts: string[]): string => createHash("sha1").update(texts.join("\0")).digest("hex");

/** The folders are for people; only a prefab's is part of its name. */
export const nameOf = (file: string): string => file.replace(/^.*?\/((prefab\/)?\w+)\.tsx$/, "$1");

const keptFile = (file: string): string => join(cache, `${nameOf(file)}.json`);

/** The scene as it was before the mistake in it. */
const lastScene = (file: string): CompiledScene[] =>
  existsSync(keptFile(file)) ? [JSON.parse(readFileSync(keptFile(file), "utf8")).scene] : [];

/** Compiles a scene, or takes what came out last time when neither the source nor the tools have changed. */
async function compileFile(file: string, toolMark: string): Promise<CompiledScene> {
  const name = nameOf(file);
  const mark = hash(contentOf(sourcesOf(relative(root, file), tools)), toolMark);
  const kept = keptFile(file);
  if (existsSync(kept)) {
    const { mark: old, scene } = JSON.parse(readFileSync(kept, "utf8")) as { mark: string; scene: CompiledScene };
    if (old === mark) return scene;
  }
  const source = await import(pathToFileURL(file).href);
  const scene = compileScene(name, relative(root, file), source.default);
  writeFile(kept, JSON.stringify({ mark, scene }));
  return scene;
}

/** Takes the sample values out of a scene; only pictures of it show them. */
function withoutSamples(node: SceneNode): SceneNode {
  const { sample: _sample, ...props } = node.props ?? {};
  return {
    ...node,
    props,
    ...(node.children ? { children: node.children.map(withoutSamples) } : {}),
    ...(node.cell ? { cell: withoutSamples(node.cell) } : {}),
  };
}

/** Writes what screens are made of: their classes for the compiler, and the configuration for the client. */
function writeScreens(scenes: CompiledScene[]): void {
  const classes = new Set(scenes.map(scene => `${screenName(scene.name)}.ts`));
  for (const scene of scenes) writeFile(join(out.ui, `${screenName(scene.name)}.ts`), writeScreenClass(scene));
  for (const file of listFiles(out.ui)) if (!classes.has(relative(out.ui, file))) rmSync(file);

  const write = (file: string, isWanted: (scene: CompiledScene) => boolean): void => {
    const layouts = scenes.filter(isWanted).map(({ name, node }) => [name, withoutSamples(node)]);
    writeFile(join(out.res, "uiCfg", file), JSON.stringify(Object.fromEntries(layouts)));
  };
  write("ui.json", ({ inProgram, atLogin }) => !inProgram && atLogin);
  write("gameUI.json", ({ inProgram, atLogin }) => !inProgram && !atLogin);
}

/** Writes a file for each prefab: "prefab/ChatItemL.prefab". */
function writePrefabs(prefabs: CompiledScene[]): void {
  const files = new Set(prefabs.map(({ name }) => `${out.res}/${name}.prefab`));
  for (const { name, node } of prefabs)
    writeFile(join(out.res, `${name}.prefab`), JSON.stringify(withoutSamples(node)));
  for (const file of listFiles(join(out.res, "prefab"))) if (!files.has(file)) rmSync(file);
}

/** Screen classes for the compiler, the scene configuration and the prefabs for the client. */
export const scenesStep: Step = {
  name: "scenes",
  reads: [sources, ...tools, ...lists],
  async run() {
    const parts = listFiles(sources).filter(isPart);
    const toolMark = hash(...[...tools.flatMap(listFiles), ...parts].map(file => readFileSync(file, "utf8")));
    const errors: unknown[] = [];
    const scenes: CompiledScene[] = [];
    const files = new Map<string, string>();
    for (const file of listFiles(sources).filter(name => name.endsWith(".tsx") && !isPart(name)))
      try {
        const other = files.get(nameOf(file));
        if (other) throw new ContentError(`${relative(root, other)} has the same name`, relative(root, file));
        files.set(nameOf(file), file);
        scenes.push(await compileFile(file, toolMark));
      } catch (error) {
        errors.push(error instanceof ContentError ? error : new ContentError(String(error), relative(root, file)));
        scenes.push(...lastScene(file));
      }

    writeFile(join(out.types, "cells.ts"), writeCellChecks(scenes));
    writeScreens(scenes.filter(({ isPrefab }) => !isPrefab));
    writePrefabs(scenes.filter(({ isPrefab }) => isPrefab));
    if (errors.length) throw new AggregateError(errors, "scenes");
  },
};
