// The columns of the match-3 event's stages, which the client's row class is made of and the server reads them by.
import { amounts, int, pairs, type RowFrom, text } from "#client/game/resource/format/columns";

/** Stages of an edition; their ids go on from one edition to the next. */
export const STAGES = 30;
/** Stages of a chapter. */
export const CHAPTER = 6;

export const matchStage = {
  id: int("序号"),
  stage: int("关卡数"),
  chapter: int("章节"),
  reverse: int("是否反转"),
  /** So many moves. */
  steps: int("关卡步数"),
  /** The scores that one, two and three stars ask for. */
  goal1: int("1星达标分数"),
  goal2: int("2星达标分数"),
  goal3: int("3星达标分数"),
  /** What a line of three, four and five tiles is worth. */
  pt3: int("基础3消分数"),
  pt4: int("基础4消分数"),
  pt5: int("基础5消分数"),
  /** What each further wave of a move adds, in thousandths. */
  ptCombo: int("连续消除系数"),
  ptIce: int("基础冰块消除分数"),
  /** What a tile is worth that goes with its row or column, with a bomb, with its kind, or with two specials. */
  ptAll: int("基础列/横消分数"),
  ptBomb: int("基础炸弹消除分数"),
  ptSameType: int("基础同元素消除分数"),
  ptSeries: int("基础连携消除分数"),
  ptmagic1: text("魔法时间点亮分数"),
  /** What each move that is left brings, by its number. */
  ptMagic: amounts("魔法时间点亮分数"),
  ptmagic2: int("魔法时间消除分数"),
  /** How likely a new tile comes beside one of its kind, and where it makes a line; in hundredths. */
  diff2: int("关卡2连系数"),
  diff3: int("关卡3连系数"),
  name: text("关卡名称文本"),
  /** Where its button stands on the map. */
  pos: text("位置坐标"),
  map: text("关卡初始样式"),
  goal: pairs("关卡目标"),
  rwds: text("关卡奖励"),
  /** The edition of the event. */
  ver: int("期数"),
};
export type MatchStage = RowFrom<typeof matchStage>;

/** The place of a stage in its edition, from 1. */
export const placeInEdition = (stage: number): number => stage % STAGES || STAGES;
