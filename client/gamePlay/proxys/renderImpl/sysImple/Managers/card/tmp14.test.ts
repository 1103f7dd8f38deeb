/*
 * Opens tabs 0 and 1 of the hero panel for one hero and saves a picture of each. Nothing is
 * compared, so the test fails only on an error or after 60 seconds.
 */
import { test } from "vitest";
import { startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { takePicture } from "#test/kit/picture";
import { know, pass, standIn, startScreens } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../combat/CombatChlgManager";
import { CardPanel } from "./CardPanel";
import "./cardBase/CardBagManager";
import { CardTool } from "./cardBase/CardTool";
import "./format/CardFormatManager";

startScreens();
know(CardPanel);
const server = joinWorld(...heroFeatures);
startAvatars();
standIn({ funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true } });
test("x", async () => {
  let id = 0;
  // Must have run before the panel opens, since it sets the id.
  server.change(({ heroes }) => {
    id = heroes.add(40313, { lev: 270, insqua: 6, task: 127 }).cardonlyid;
  });
  CardPanel.getMe().openCardTabs(id, 0);
  await takePicture("/tmp/d14/a.png", 80);
  CardPanel.getMe().openCardTabs(id, 1);
  await takePicture("/tmp/d14/b.png", 40);
}, 60000);
