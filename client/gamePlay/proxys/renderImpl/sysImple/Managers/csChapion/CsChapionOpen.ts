import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { chapionship8UI } from "#ui/chapionship8UI";
import { ContestNotice, championPrize } from "../chapionship/ContestNotice";
import { single } from "../Others/single";

/** The texts for an opening, and for pairs on which one can bet. */
const [OPENING, BETTING] = [1151, 1152];

/** Tells that the championship across servers has opened, or that bets are taken. */
export class CsChapionOpen extends ContestNotice {
  static readonly getMe = single(() => create(CsChapionOpen, chapionship8UI, undefined, undefined, false));

  protected override get prize() {
    return championPrize("mydb_kuaguanjiangli_tbl_utf8");
  }

  /** Nothing happens as long as the server is too young. */
  showMe(isOpening = true): boolean {
    return SysRef.csChapion.funcOpen && this.tell(isOpening ? OPENING : BETTING);
  }

  protected override go(): void {
    SysRef.csChapion.openMe();
  }
}
