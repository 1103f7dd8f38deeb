/*
 * Words the records of fights around carts for the list that the base class shows. Opening empties
 * the list and then asks for the records, which arrive later as a message and are dropped if the
 * panel has been closed meanwhile.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { ItemTool } from "../item/ItemTool";
import { hearing } from "../ManagerBase";
import { FightReports, reportWords } from "../Others/runtime/FightReports";
import { EscortCmd } from "./EscortCmd";

type Report = netData.pbEscortRecInfo;

const { plain, rival, things } = reportWords;

/** The player's latest fights around carts. */
export class EscortReport extends FightReports<Report> {
  /**
   * These four numbers are compared with a record's rectype, as keys of the table in tellReport.
   */
  static readonly DEFENSEFAIL = 0;
  static readonly DEFENSESUCCESS = 1;
  static readonly LOOTFAIL = 2;
  static readonly LOOTSUCCESS = 3;

  constructor() {
    super("EscortReport");
  }

  protected override readonly hears = hearing({
    [EscortCmd.MSG_ESCORTREC]: ({ recinfos }) => {
      if (this.isOpen) this.showReports(recinfos);
    },
  });

  override afterOpen(): void {
    this.showReports([]);
    SysRef.escort.ask(EscortCmd.RECS);
  }

  protected override tellReport({ rectype, rectime, quality, targetname }: Report): { time: number; text: string } {
    const who = rival(targetname);
    // The loot is read from the row of the cart's quality, not from the record, so both texts that
    // name it follow the table.
    const loot = things(ItemTool.splitAsItems(SysRef.escort.rowOf(quality)?.lootItem));
    const texts: { readonly [rectype: number]: string } = {
      [EscortReport.DEFENSEFAIL]: `${plain("大事不好！我方镖车被")}${who}${plain("袭击，被掠夺")}${loot}${plain("损失惨重！")}`,
      [EscortReport.DEFENSESUCCESS]: `${plain("前线告急！我方镖车被")}${who}${plain("袭击！一番苦战，还好成功守住了镖车！")}`,
      [EscortReport.LOOTFAIL]: `${plain("出师不利！我方掠夺")}${who}${plain("镖车失败！")}`,
      [EscortReport.LOOTSUCCESS]: `${plain("出师大捷！我方掠夺")}${who}${plain("镖车成功！成功掠夺")}${loot}${plain("收益颇丰！")}`,
    };
    // A rectype outside 0 to 3 keeps its time but gets an empty text.
    return { time: rectime, text: texts[rectype] ?? "" };
  }
}

provideManager("escortReport", EscortReport);
