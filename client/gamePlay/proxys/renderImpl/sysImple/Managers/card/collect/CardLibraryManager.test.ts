import { test, vi } from "vitest";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { know, open, pass, screenOf, standIn, startScreens, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../../combat/CombatChlgManager";
import { CardPanel } from "../CardPanel";
import { CardCommentPanel } from "../CardCommentPanel";
import "../cardBase/CardBagManager";
import "../format/CardFormatManager";
import { LibraCardPanel } from "../LibraCardPanel";
import { CardLegendTip } from "./CardLegendTip";
import "./CardLibraryManager";
import { takePicture } from "#test/kit/picture";

startScreens();
know(CardPanel, CardCommentPanel, CardLegendTip, LibraCardPanel);
const server = joinWorld(...heroFeatures);
standIn({ funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true } });

test("look", async () => {
  server.change(({ heroes }) => { for (const id of [10305, 10405, 20409, 20305, 20101, 20203, 20613]) heroes.add(id); });
  const ui = open(SysRef.cardLibraManager);
  await takePicture("/tmp/e0.png");
  const cells = (ui.boxCard.children[1] as any).cards.cells;
  tap(cells[2]);
  await takePicture("/tmp/e1.png");
  tap(LibraCardPanel.getMe().uiLoader!.view!.getChildByName("boxSis") ?? (screenOf(LibraCardPanel.getMe()).btnLegend));
  await takePicture("/tmp/e2.png");
  CardLegendTip.getMe().closeMe();
  pass(500);
  CardCommentPanel.getMe().open(LibraCardPanel.getMe()["_hero"]!);
  pass(500);
  const panel = CardCommentPanel.getMe() as any;
  panel.take({ cmd: "get_comment", errCode: 0, errMsg: Array.from({ length: 8 }, (_, i) => ({ commentid: i, rolename: "s1.慕容雪", comment: i % 2 ? "好用" : "带上他之后，第四章的首领一次就过了！强烈推荐新手培养呀。", thumbsup: 12 * i, histhumbsup: i === 1 ? 1 : 0, stamp: i, hisstamp: i === 2 ? 1 : 0 })), errHeroMsg: [{ sumlike: 1024, hislike: 1 }] });
  await takePicture("/tmp/e3.png");
});
