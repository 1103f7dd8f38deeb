/*
 * Checks that the close button of every generated screen that has one can be pressed and closes
 * its window. The screens are found by searching the generated sources, so a new one joins the
 * test without being named here.
 */
import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { expect, test } from "vitest";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import type { Scene } from "#engine/scene/Scene";
import { open, pass, startScreens, tap } from "#test/kit/screens";
import { ManagerBase, type ScreenClass } from "./ManagerBase";
import "./found";

const screens = join(import.meta.dirname, "../../../../../../build/ui");
/**
 * Matches a declared field, "btnClose!" or "btnClose:", and not a mere mention of the name. The
 * ending is cut off, so fudaiUI.ts would give the name fudai.
 */
const windows = readdirSync(screens)
  .filter(file => /\bbtnClose[!:]/.test(readFileSync(join(screens, file), "utf8")))
  .map(file => file.replace("UI.ts", ""));

startScreens();

/**
 * A bare manager without any logic of its own, so that the closing comes from ManagerBase alone.
 */
class Window extends ManagerBase<Scene & { btnClose: Container }> {
  protected override readonly keepsOthers = true;
}

test.each(windows)("the close button of %s can be pressed, and closes it", async name => {
  // The module must export its class under the file's name with UI at the end.
  const { [`${name}UI`]: Screen } = (await import(join(screens, `${name}UI.ts`))) as Record<string, unknown>;
  const window = create(Window, Screen as ScreenClass<Scene & { btnClose: Container }>, name, "", false);
  tap(open(window).btnClose);
  // Closing may take a moment, so half a second passes before the state is judged.
  pass(500);
  expect(window.isOpen).toBe(false);
});
