import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Picture } from "#engine/Picture";
import { ChatType } from "../chat/ChatType";
import { MyClanData } from "../clan/MyClanData";
import { partsOf } from "../Others/ListCell";
import { RowMenu } from "../Others/RowMenu";
import { FightType } from "./FightType";
import type { ListedFight } from "./VideoBox";

type Fight = netData.pbFightBriefing;

/** What the screens with fights have for it. */
interface Screen extends Container {
  listVideo: List;
  imgOpt: Picture;
  btnjob1: Container;
  btnjob2: Container;
  btnjob3: Container;
}

/** The window's place beside the button that asks for it, and its height with and without the channel of all servers. */
const place = { x: 30, y: 10 };
const heights = { three: 260, two: 175 };
const BUTTON = "btnShare";

/** Offers the channels in which a fight can be shared. */
export class ShareMenu extends RowMenu<Fight> {
  constructor(
    private readonly _ui: Screen,
    private readonly _share: (fight: Fight, channel: number) => void,
  ) {
    super(_ui.imgOpt, _ui.listVideo, ({ fightindex }) => fightindex);
  }

  /** Opens beside the row of a fight. */
  show(fight: Fight): void {
    const { listVideo, imgOpt, btnjob3 } = this._ui;
    const index = (listVideo.array as ListedFight[]).findIndex(one => one.fight.fightindex === fight.fightindex);
    const cell = listVideo.getCell(index);
    if (!cell) return;
    btnjob3.visible = fight.resulttype === FightType.LADDER;
    imgOpt.height = btnjob3.visible ? heights.three : heights.two;
    const { x, y } = this._ui.globalToLocal(partsOf<Record<string, Container>>(cell)[BUTTON].localToGlobal(place));
    imgOpt.pos(x, Math.min(y, this._ui.height - imgOpt.height));
    this.open(fight, index);
  }

  /** A click somewhere on the screen; one beside the menu closes it. */
  clicked(target: Container): void {
    const { imgOpt, btnjob1, btnjob2, btnjob3 } = this._ui;
    if (target === btnjob1) this.shareIn(ChatType.WORLD);
    else if (target === btnjob3) this.shareIn(ChatType.CS);
    else if (target === btnjob2) {
      if (MyClanData.ClanName) this.shareIn(ChatType.GUILD);
      else SendMsgTools.message("暂无家族");
    } else if (target.name !== BUTTON && !imgOpt.contains(target)) this.close();
  }

  private shareIn(channel: number): void {
    if (this.entry) this._share(this.entry, channel);
  }
}
