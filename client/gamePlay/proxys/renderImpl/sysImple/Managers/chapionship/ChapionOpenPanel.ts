import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { chapionship8UI } from "#ui/chapionship8UI";
import { FunID } from "../Others/FunID";
import { single } from "../Others/single";
import { ContestNotice, championPrize } from "./ContestNotice";

/** The texts for an opening, and for matches on which one can bet. */
const [OPENING, BETTING] = [1053, 1054];

/** Tells that the championship has opened, or that bets are taken. */
export class ChapionOpenPanel extends ContestNotice {
  static readonly getMe = single(() => create(ChapionOpenPanel, chapionship8UI, undefined, undefined, false));

  /** Nothing happens while the championship's page is open. */
  showMe(isOpening = true): boolean {
    const isNews = SysRef.funcopenManager.sysAvailable(FunID.CHAPIONSHIP) && !SysRef.chapionShipManager.isOpen;
    return isNews && this.tell(isOpening ? OPENING : BETTING);
  }

  protected override get prize() {
    return championPrize("mydb_guanjunsaijiangli_tbl_utf8");
  }

  protected override go(): void {
    SysRef.pvpParent.openIndex(SysRef.chapionShipManager);
  }
}
