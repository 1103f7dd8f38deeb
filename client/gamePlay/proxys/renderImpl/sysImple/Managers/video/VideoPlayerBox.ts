import { CretType } from "#client/gamePlay/proxys/logicImpl/types/CretType";
import type { List } from "#engine/controls/List";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import type { Partner } from "../arena/PartnerItem";
import { showStamp } from "../arena/showStamp";
import { CardCamp } from "../card/type/CardCamp";
import { faceEachOther } from "../chapionship/raceSides";
import { ListCell } from "../Others/ListCell";

/** Somebody who has fought, and how that went for him. */
export interface VideoPlayer extends netData.pbFightBriefingPlayer {
  win: boolean;
  /** The player stands at the left side. */
  left: boolean;
  /** The player has fought in the arena, where his place counts. */
  arena: boolean;
}

interface Parts {
  name: Label;
  lev: Label;
  /** How the fight has ended for him. */
  state: Picture;
  card: List;
  cp?: Label;
  rank?: Label;
  /** The word of the formation array. */
  imgZhenfa: Picture;
}

/** From the name to the level behind it. */
const GAP = 5;

/** One of the two who have fought, with his heroes. */
export class VideoPlayerBox extends ListCell<VideoPlayer, Parts> {
  protected override render(player: VideoPlayer): void {
    const { name, lev, state, card, cp, rank, imgZhenfa } = this.parts;
    name.text = player.name;
    lev.text = `${player.level}级`;
    lev.x = name.x + name.textWidth + GAP;
    showStamp(state, player.win);
    if (cp) cp.text = player.fightscore;
    if (rank) rank.text = this.tellRank(player);
    imgZhenfa.skin = CardCamp.getWordRes(player.zhenfatype);
    card.array = faceEachOther(player.left ? 0 : 1, heroesOf(player));
  }

  protected tellRank({ arena, racerank }: VideoPlayer): string {
    if (!arena) return "";
    return racerank ? `排名：${racerank}` : "暂未上榜";
  }
}

/** His heroes by their positions; what stands beside them is a relic. */
function heroesOf({ onlyid, fightobjs }: VideoPlayer): Partner[] {
  const heroes: Partner[] = [];
  for (const { fightpos, cardid, cardlev, iscrystalslothero } of fightobjs)
    if (fightpos >= 0)
      heroes[fightpos] = {
        tpl: CretType.getTpl(cardid),
        onlyId: onlyid > 0 ? onlyid : 0,
        lev: cardlev,
        iscrystalslothero,
      };
  return heroes;
}
