/*
 * Checks the opening story: the timing of its pictures, presses that hurry or skip them, pictures
 * that load too late, and failures on the way to naming a role. Time is moved by hand, and the
 * closing callback is counted to prove that the story ends once.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { loader } from "#engine/load/Loader";
import { onReport } from "#engine/report";
import { Page, Texture } from "#engine/Texture";
import { startAvatars } from "#test/kit/battle";
import { pass, startScreens, tap } from "#test/kit/screens";
import { giveGameTables } from "#test/kit/tables";
import { juqingUI } from "#ui/juqingUI";
import "../combat/adventure/StageFieldManager";
import "../combat/CombatInfoManager";
import "../guide/GuideManager";
import { CreateRolePanel } from "../level/CreateRolePanel";
import { OpeningStory } from "./OpeningStory";
import { StoryDescPanel } from "./StoryDescPanel";
import { StoryField } from "./StoryField";

startScreens();
giveGameTables();
startAvatars();
// The pictures are put into the loader beforehand, so they are there at once and timing depends on
// the story alone.
for (const name of ["lanterns", "nameless", "wind", "supper", "traveller", "brush"]) {
  const url = `ui/common/story_${name}.jpg`;
  loader.keep(url, new Texture(url, new Page(url, 750, 1625, {})));
}

const closed = vi.fn();
/**
 * The role panel isn't really opened; the tests count the calls.
 */
const roles = vi.spyOn(CreateRolePanel.getMe(), "openMe").mockReturnValue(true);
beforeEach(() => vi.clearAllMocks());

/**
 * Starts the story and lets 50 ms pass before handing out its view; the times in the tests come on
 * top of that.
 */
function tellPictures(): juqingUI {
  const panel = StoryDescPanel.showDesc(juqingUI, "juqing", closed);
  pass(50);
  return panel.uiLoader!.view as juqingUI;
}
const seen = ({ img1, img2, img3 }: juqingUI): boolean[] => [img1, img2, img3].map(({ visible }) => visible);

test("pictures follow each other in their own time, then all fades", () => {
  const ui = tellPictures();
  expect(seen(ui)).toEqual([true, false, false]);
  pass(4900);
  expect(seen(ui)).toEqual([true, false, false]);
  pass(5300);
  // After about 10 seconds the third picture is up and nothing fades yet.
  expect([seen(ui)[2], ui.alpha]).toEqual([true, 1]);
  pass(4500);
  expect(ui.alpha).toBe(1);
  pass(700);
  // The fade has begun, but the callback waits until the view has left the stage.
  expect([ui.alpha < 1, closed.mock.calls.length]).toEqual([true, 0]);
  pass(1000);
  expect([ui.onStage, closed.mock.calls.length]).toEqual([false, 1]);
});

test("a press shows a picture wholly, the next one the next picture; only the way out ends it early, once", () => {
  const ui = tellPictures();
  tap(ui.imgAdptBg);
  // The first press completes the running picture without moving on.
  expect([ui.img1.alpha, ui.img2.visible]).toEqual([1, false]);
  tap(ui.imgAdptBg);
  expect(ui.img2.visible).toBe(true);
  // Two presses on the way out must close the story once, and after a fade, not at once.
  tap(ui.btnSkip, ui.btnSkip);
  expect(ui.onStage).toBe(true);
  pass(1100);
  expect([ui.onStage, closed.mock.calls.length]).toEqual([false, 1]);
});

test("a picture that comes when the player has left isn't shown any more", () => {
  // Keeps the story's pictures from being found or loaded, while other textures are found as
  // usual.
  const find = loader.findTexture.bind(loader);
  const slow = vi
    .spyOn(loader, "findTexture")
    .mockImplementation(url => (url.includes("story_") ? undefined : find(url)));
  const line = vi.spyOn(loader, "load").mockReturnValue();
  const ui = tellPictures();
  tap(ui.btnSkip);
  pass(500);
  // The picture arrives after the player has skipped; it must stay hidden and mustn't close the
  // story a second time.
  ui.img1.texture = new Texture("late", new Page("late", 750, 1625, {}));
  pass(20_000);
  expect([ui.img1.visible, closed.mock.calls.length]).toEqual([false, 1]);
  slow.mockRestore();
  line.mockRestore();
});

test("whatever fails, the player names his role in the end", () => {
  const reported = vi.fn();
  const before = onReport(reported);
  const pictures = vi.spyOn(StoryDescPanel, "showDesc").mockImplementation(() => {
    throw new Error("no pictures");
  });
  const field = vi.spyOn(StoryField.getMe(), "play");
  // First the battle declines to start, then it throws; both ways must still lead to the role
  // panel.
  field.mockReturnValueOnce(false);
  OpeningStory.play();
  expect(roles).toHaveBeenCalledTimes(1);
  field.mockImplementationOnce(() => {
    throw new Error("no battle");
  });
  OpeningStory.play();
  expect(roles).toHaveBeenCalledTimes(2);
  expect(reported).toHaveBeenCalledTimes(5);
  // Puts back the receiver of reports that was set before this test.
  onReport(before);
  pictures.mockRestore();
});
