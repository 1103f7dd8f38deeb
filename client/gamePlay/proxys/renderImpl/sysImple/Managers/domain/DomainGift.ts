/*
 * Lists the fights over cells as lines of text. Opening empties the list and asks the server
 * through the domain manager; the answer arrives as MSG_WARREPORT, and each record becomes a time
 * and a sentence chosen by its rectype.
 */
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../item/ItemTool";
import { hearing } from "../ManagerBase";
import { FightReports, reportWords } from "../Others/runtime/FightReports";
import { single } from "../Others/single";
import { findCell } from "./cells";
import { DomainGiftCmd } from "./DomainGiftCmd";
import { DomainOperType } from "./DomainOperType";

type Report = netData.pbTerritoryRec;

const { plain, rival, things } = reportWords;

const [LOST, HELD, FAILED, ROBBED] = [0, 1, 2, 3];

/** What has happened between the player and others who want his cells, or have those that he wants. */
export class DomainGift extends FightReports<Report> {
  static readonly getMe = single(() => create(DomainGift));

  constructor() {
    super("DomainGift");
  }

  protected override readonly hears = hearing({
    [DomainGiftCmd.MSG_WARREPORT]: ({ infos }) => {
      // Reports that come while the panel is closed are dropped, since every opening asks again.
      if (this.isOpen) this.showReports(infos);
    },
  });

  showPanel(): void {
    this.openMe();
  }

  override afterOpen(): void {
    this.showReports([]);
    SysRef.domainManager.ask(DomainOperType.REQ_RES);
    // Opening counts as reading: the setter puts out the dots for news here and on the map.
    SysRef.domainManager.hasNews = false;
  }

  protected override tellReport({ rectype, time, targetname, areatype, cellindex, items }: Report) {
    const cell = plain(`[${findCell(areatype, cellindex)?.name}]`);
    const who = rival(targetname);
    // Without items the sentence ends in a blank, so a fight that moved nothing names no loot.
    const loot = (before: string, after: string): string =>
      items.length ? plain(before) + things(ItemTool.querySrvItems(items)) + plain(after) : " ";
    const texts: { readonly [rectype: number]: () => string } = {
      [LOST]: () =>
        `${plain("大事不好！我方城池 ")}${cell}${plain(" 被 ")}${who}${plain(" 攻陷 ")}${loot("被掠夺走", "损失惨重！")}`,
      [HELD]: () =>
        `${plain("前线告急！我方城池")}${cell}${plain("被 ")}${who}${plain("袭击！一番苦战，还好成功守住了城池！")}`,
      [FAILED]: () => `${plain("出师不利！我方掠夺 ")}${who}${plain("城池")}${cell}${plain("失败！")}`,
      [ROBBED]: () =>
        `${plain("出师大捷！我方掠夺 ")}${who}${plain(" 城池")}${cell}${plain(" 成功！")}${loot("掠夺到", "收益颇丰！")}`,
    };
    // A rectype outside 0 to 3 gives an empty text instead of an error.
    return { time, text: texts[rectype]?.() ?? "" };
  }
}
