import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { showStamp } from "../../arena/showStamp";
import { makeCard } from "../../Others/DisTool";
import { ListCell } from "../../Others/ListCell";

/** Somebody who has fought, and whether he has won. */
export interface Fighter extends netData.pbFightBriefingPlayer {
  bWin: boolean;
}

interface Parts {
  prgRestHP: Container;
  labRestHP: Label;
  imgRst: Picture;
  labCP: Label;
  listCard: List;
}

/** Which position each cell of the list shows, so that both sides face each other. */
const left = [4, 1, 3, 0, 5, 2];
const right = [1, 4, 0, 3, 2, 5];

/** One of the two who have fought, with his heroes. */
export class KRFightRcdPlayerCell extends ListCell<Fighter, Parts> {
  protected override render({ bWin, fightscore, fightobjs }: Fighter): void {
    const { prgRestHP, labRestHP, imgRst, labCP, listCard } = this.parts;
    prgRestHP.visible = labRestHP.visible = false;
    showStamp(imgRst, bWin);
    labCP.text = `战力：${fightscore}`;
    const order = this.name === "boxLeft" ? left : right;
    listCard.array = order.map(position => {
      const hero = fightobjs.find(({ fightpos }) => fightpos === position);
      return hero && makeCard(hero);
    });
  }
}
