/*
 * Starts the engine, loads the fonts and shows one page at a time, chosen on a tab bar and
 * mirrored in the address, so a reload comes back to it.
 */
import { startEngine } from "#engine/browser";
import { TabBar } from "#engine/controls/TabBar";
import { stage } from "#engine/Stage";
import { loadFonts } from "#engine/text/fonts";
import { controlPages } from "./controls";
import { textPage } from "./text";

// Every control of the engine on pages of its own, to look at and to play with.
await startEngine();
await loadFonts();

const pages = { ...controlPages(), text: textPage() };
const names = Object.keys(pages);

const tabs = new TabBar();
Object.assign(tabs, { skin: "sheet/tab.png", stateNum: 2, labelSize: 20, space: 4, bottom: 8, centerX: 0 });
tabs.scale(0.68);
tabs.labels = names.join();
tabs.selectHandler = index => {
  for (const page of Object.values(pages)) page.removeSelf();
  stage.addChildAt(pages[names[index] as keyof typeof pages], 0);
  history.replaceState(null, "", `?page=${names[index]}`);
};
stage.addChild(tabs);
// A missing or unknown name gives -1, which Math.max turns into the first page.
tabs.selectedIndex = Math.max(0, names.indexOf(new URLSearchParams(location.search).get("page") ?? ""));
