import { beingOf, beings, lookOfBeing } from "./beings";
import { type EffectPlan, effects } from "./effects/catalogue";
import { motionsOf } from "./effects/effect";
import { feetOf } from "./effects/numbered";
import { actsOf, heightOf } from "./figures/figure";
import { frameMiddle } from "./frames";
import { relicMotion } from "./relic";

type Row = (string | number)[];

/** The row for monsters whose model has none of its own. */
const anyMonster = "99999993";
/** Motions whose times the game reads from the table. */
const timed = [
  ...["attack", "attack1_1", "attack1_2", "attack1_3", "attack2", "hit", "idle", "skill", "beaten", "bored", "die"],
  ...["cast1", "cast2", "cast3", "cast4", "run"],
];
const modelHeadings = [
  ...["id", "锚点x轴心点", "锚点y轴心点", "脚底x轴心点", "脚底y轴心点", "模型身高", "点击矩形宽", "点击矩形高"],
  ...timed,
];
const effectHeadings = ["特效编号", "特效子名称", "x轴心点", "y轴心点", "周期", "使用叠加效果"];
/** Motions of effects that are shown picture by picture, and their time. */
const frameMotions = ["start", "bomb"];
const frameTime = 800;

const toFile = (rows: Row[]): string => `${rows.map(row => row.join()).join("\n")}\n`;

/** Feet stand at 0, 0, so that only the chest, the height and the times are left to tell. */
function modelRow(id: string): Row {
  const being = beingOf(id);
  const row = (height: number, times: number[]): Row => [id, 0, -80, 0, 0, height, 100, height, ...times];
  if (being.relic)
    return row(
      180,
      timed.map(name => relicMotion(name).duration),
    );
  const look = lookOfBeing(being);
  const acts = actsOf(look);
  return row(
    heightOf(look),
    timed.map(name => acts[name].duration),
  );
}

/** The table of the models: one row for each that the other tables name, and for some more. */
export function modelTable(more: readonly string[]): string {
  const ids = new Set([...beings().keys(), ...more, anyMonster]);
  return toFile([modelHeadings, ...[...ids].filter(id => /^\d+$/.test(id)).map(modelRow)]);
}

function effectRows(id: string, plan: EffectPlan): Row[] {
  const skeleton = motionsOf(plan).map(({ name, duration }): Row => [id, name, 0, feetOf(id), duration, 0]);
  const pictures = frameMotions.map((name): Row => [id, name, frameMiddle, frameMiddle, frameTime, 0]);
  return [...skeleton, ...pictures];
}

/** The table of the effects: a row for each motion of all that are written down or named. */
export const effectTable = (): string =>
  toFile([effectHeadings, ...[...effects()].flatMap(([id, plan]) => effectRows(id, plan))]);
