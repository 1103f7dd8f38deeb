/*
 * Opens the card screens with a made-up roster and writes a picture of each to /tmp/hs, checking
 * nothing by itself. The setup calls and the prepared answers come first, since the screens draw
 * from them. Then the entries of PICS are worked through in order on one shared stage. This loop
 * closes nothing between two entries, so each picture builds on what the earlier ones left open.
 */
import { test } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { registerClass } from "#client/vudra/tools/classes";
import { stage } from "#engine/Stage";
import { SysRef } from "#sys/SysRef";
import { startAvatars } from "#test/kit/battle";
import { takePicture } from "#test/kit/picture";
import { startPlayer } from "#test/kit/player";
import { answer, know, open, pass, screenOf, standIn, startScreens, tap } from "#test/kit/screens";
import { giveGameTables } from "#test/kit/tables";
import { packages } from "../../found";
import "../cardBase/CardBagManager";
import "../format/CardFormatManager";
import { SkillTips } from "../../tips/SkillTips";
import { CardAttrPanel } from "../CardAttrPanel";
import { CardPanel } from "../CardPanel";
import { CardupTip } from "../CardupTip";
import { CardTool } from "../cardBase/CardTool";
import { MonsCardPanel } from "../MonsCardPanel";

startScreens();
startPlayer();
giveGameTables();
startAvatars();
know(CardPanel, MonsCardPanel, SkillTips);
/**
 * Each row holds cardid, lev, insqua and, where given, task. A hero's own id is his position
 * counted from 1, so reordering the rows changes whom "hero:2" or the team below means.
 */
const heroes: [number, number, number, number?][] = [
  [10605, 100, 5],
  [20412, 120, 6, 0],
  [30510, 100, 5],
  [40613, 260, 6, 7],
  [50507, 85, 5],
  [60407, 60, 3],
  [70617, 340, 6, 31],
  [10101, 1, 0],
  [20203, 20, 0],
  [30406, 160, 6],
  [40311, 120, 6],
  [50302, 1, 0],
  [60615, 300, 6, 3],
  [70304, 12, 1],
  [10405, 30, 2],
  [20505, 30, 2],
  [30605, 30, 2],
  [40505, 30, 2],
  [50605, 30, 2],
  [60305, 30, 2],
  [70505, 30, 2],
  [10208, 30, 2],
  [20308, 30, 2],
  [30314, 30, 2],
  [10205, 1, 0],
  [20605, 1, 0],
  [30105, 1, 0],
  [40204, 1, 0],
  [50404, 1, 0],
  [60506, 1, 0],
];
if (process.env.ALL) {
  const no = () => false,
    yes = () => true;
  // These managers give fixed answers, so that panels asking them can be drawn without their real
  // modules.
  standIn({
    fateManager: { openGrid: {}, openByOnly: no, getFateTip: yes },
    cardFukushoManager: { showPanel: no, checkTipGrid: no },
    chipManager: { getItemByCard: () => [], openCard: no, checkTip: yes },
    szManager: { openCard: no, checkTip: no },
    graphMan: { openMe: no, checkTip: yes },
    pelletManager: { itemID: 0, openCard: no, checkTipCard: yes },
    cardFeatureTip: { getModelU: (r: any) => r.uiModel, getModelS: no, open: no },
    funcopenManager: { sysAvailable: yes, panelCanOpen: yes },
    cardRiseMan: { openByOnly: no, checkTpl: (id: number) => id % 100 > 12, checkTipCard: yes },
  });
  // The class is registered under its package and name as found in the packages table. Both ways
  // of getting the instance lead to the same object.
  const fake = (name: string, me: object) =>
    registerClass(
      `${(packages as any)[name]}.${name}`,
      Object.assign(class {}, { getMe: () => me, getInstance: () => me }) as never,
    );
  fake("CardReborn", {});
  fake("CardResolve", { isResolve: yes });
  fake("CardCommentPanel", {});
  fake("CardLegendTip", {});
  fake("CardSkill", { checkTipGrid: no, refresh: no, openMe: no });
  fake("CardGem", { showMe: no, checkTipGem: no });
}
/**
 * PICS is a list like "roster,hero:3,attr:3"; without it just the roster is taken.
 */
const pics = (process.env.PICS ?? "roster").split(",");
test("look", async () => {
  answer("3.45", {
    cards: heroes.map(([cardid, lev, insqua, task = 0], i) => ({ cardonlyid: i + 1, cardid, lev, insqua, task })),
    heroExp: 123456,
  });
  // By position in the list above, ids 1, 2 and 7 are the heroes 10605, 20412 and 70617.
  answer("7.1", {
    teams: [{ infos: [{ cardonlyid: 1 }, { cardonlyid: 2, postype: 1 }, { cardonlyid: 7, postype: 2 }] }],
  });
  answer("3.123", { alllockedcards: [2, 5] });
  world.data.wealth.sv(3, 12345678);
  world.data.BagSize = 100;
  pass(100);
  for (const pic of pics) {
    // "hero:3" gives the name "hero" and the argument "3"; "roster" has no argument.
    const [name, arg] = pic.split(":");
    if (name === "tall") stage.fit(750, 1625);
    // The argument names a member of the card panel's view, so an entry like "hero:3" has to open
    // that panel before.
    if (name === "page") {
      tap((CardPanel.getMe().View as any)[arg!]);
      pass(1000);
    }
    // Here the argument is a template number, from which a new card is made, not the id of a hero
    // in the roster.
    if (name === "mons") {
      MonsCardPanel.getMe().openCard(CardTool.getNewCard(Number(arg), true));
      screenOf(MonsCardPanel.getMe());
    }
    if (name === "roster") {
      open(SysRef.cardBagManager);
      pass(1500);
    }
    if (name === "hero") {
      CardPanel.getMe().openCard(SysRef.cardBagManager.CardDic.get(Number(arg)));
      screenOf(CardPanel.getMe());
      pass(1000);
    }
    if (name === "id") {
      CardPanel.getMe().openID(Number(arg));
      screenOf(CardPanel.getMe());
    }
    if (name === "attr") {
      CardAttrPanel.getMe().open({ card: SysRef.cardBagManager.CardDic.get(Number(arg)) });
      screenOf(CardAttrPanel.getMe());
    }
    if (name === "up") {
      CardupTip.getMe().open(SysRef.cardBagManager.CardDic.get(Number(arg))!);
      screenOf(CardupTip.getMe());
    }
    // The colon is dropped from the file's name: "hero:3" becomes s-hero3.png.
    await takePicture(`/tmp/hs/s-${pic.replace(":", "")}.png`);
  }
}, 120000);
