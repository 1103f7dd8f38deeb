/*
 * Registers the entrance of the packet rain under the name hongbao, tying its activity family,
 * button and dot to the page that HongbaoManager draws.
 */
import { provideManager } from "#sys/SysRef";
import { BtnID } from "../../funEntrance/BtnID";
import { RDType } from "../../Others/RDType";
import { ActivityType } from "../ActivityType";
import { Entrance } from "../Entrance";
import { HongbaoManager } from "./HongbaoManager";

/** The entrance of the packet rain. */
export class HongbaoAct extends Entrance<HongbaoManager> {
  constructor() {
    super({
      families: [ActivityType.HONGBAO],
      button: BtnID.HONGBAO,
      dot: RDType.HONGBAO,
      kind: 1,
      panel: HongbaoManager,
    });
  }
}

provideManager("hongbao", HongbaoAct);
