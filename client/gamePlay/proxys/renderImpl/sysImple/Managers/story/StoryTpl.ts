import { readInts } from "#client/game/resource/format/lists";
import { column, int, type RowOf, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** Whom a skill hits, and how hard. */
export interface StoryHit {
  id: number;
  critical: boolean;
  amount: number;
}

const readHits = (cell: string): StoryHit[] =>
  cell && cell !== "0"
    ? cell.split("|").map(entry => {
        const [id, critical, amount] = readInts(entry);
        return { id, critical: Boolean(critical), amount };
      })
    : [];

/** A part of "template_position_level". */
const fellow = (part: number) => column("角色卡牌id", cell => readInts(cell)[part] ?? 0);

/** The steps of stories that are played as battles, in the order of their ids. */
export class StoryTpl extends rowsOf({
  id: int("序号"),
  step: int("步骤"),
  storyID: int("剧情id"),
  /** The battle whose field the story has; that of the first row counts. */
  insID: int("副本id"),
  /** One of `StepType`. */
  type: int("类型"),
  /** By which the story names somebody. */
  actorID: int("角色id"),
  fellowID: fellow(0),
  fellowPos: fellow(1),
  fellowLev: fellow(2),
  isFoe: int("敌方角色"),
  actorMaxHP: int("角色血量"),
  portRes: text("对话半身像"),
  words: text("对话内容"),
  /** "0" for none. */
  sound: text("音效"),
  /** "effect_x_y" */
  effID: text("播放特效id"),
  lastTime: int("持续时间"),
  skillID: int("释放技能"),
  skillLev: int("释放技能等级"),
  isPlayer: int("是否主角"),
  targetInfos: column("受击者", readHits),
}) {}

export type StoryRow = RowOf<StoryTpl>;

declare global {
  interface TplRows {
    mydb_jiazhandou_tbl: StoryRow;
  }
}
