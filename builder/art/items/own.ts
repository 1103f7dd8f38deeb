/*
 * Gives single items, looked up by their exact name, a glyph of their own. Glyphs come from the
 * sibling modules as they are, from factories such as `tokenOf`, or through two wrappers. `dyed`
 * drops the caller's tint and lays its own over `tints[0]`: with just `main` and `second` given,
 * `metal` still comes from there. Entries that are not dyed receive the tint of whoever draws
 * them. The wrappers nest, so dyeing a `withSmall` colours both of its parts. The map is built
 * once, when the module loads.
 */
import { placed } from "../brush";
import { astrolabe, starlight } from "./astrology";
import { dice } from "./dice";
import { finds } from "./finds";
import { type Glyph, inks, type Tint, tints } from "./Glyph";
import { lamps } from "./lamps";
import { cardOf, coinOf, sealOf, talismanOf, ticketOf, tokenOf } from "./marked";
import { gourdOf, nature } from "./nature";
import { pinwheel } from "./pinwheel";
import { keyOf, treasures } from "./treasures";
import { weapons } from "./weapons";

/** A thing in colours of its own. */
const dyed =
  (glyph: Glyph, tint: Partial<Tint>): Glyph =>
  pen =>
    glyph(pen, { ...tints[0], ...tint });

/** A thing with a smaller one before it. */
const withSmall =
  (glyph: Glyph, small: Glyph): Glyph =>
  (pen, tint) => {
    // Must come first, since the smaller thing is meant to cover part of this one.
    glyph(pen, tint);
    // Scaled to 0.58, a square of 100 becomes 58 wide. Placed at 44, 42 it ends at 102, 100, which
    // is the lower right corner.
    placed(pen, 44, 42, 0.58, 0, () => small(pen, tint));
  };

/** Things that look like no other: those that lie beside others of their kind, and have to be found at a glance. */
export const ownLooks: ReadonlyMap<string, Glyph> = new Map(
  Object.entries({
    龙鳞: finds.scales,
    逆鳞: finds.reverseScale,
    云梦琥珀: finds.amber,
    玫瑰: finds.rose,
    许愿风车: pinwheel,
    星盘: astrolabe,
    星辉: starlight,
    冒险骰子: dice,
    转盘金叶: finds.goldenLeaf,
    转盘玉珠: finds.jadeBead,
    星砂: finds.starSand,
    升星砂: finds.risingStar,
    灵元: finds.breath,
    绝学残页: finds.tornPage,
    绝学真解: finds.openBook,
    神石精华: finds.essence,
    乾坤石: finds.heavenAndEarth,
    觉醒石: finds.awake,
    淬锋石: finds.whetstone,
    重铸石: dyed(withSmall(treasures.ore, weapons.hammer), tints[0]),
    混沌玄铁: finds.darkIron,
    草鞋: finds.strawSandals,
    竹剑: finds.bambooSword,

    莲花灯: lamps.lotus,
    鲤鱼灯: lamps.carp,
    玉兔灯: lamps.rabbit,
    鹊桥灯: lamps.bridge,
    祈愿灯: lamps.wish,
    朱雀灯芯: lamps.bird,

    山河玺印: sealOf("山"),
    星辰玺印: sealOf("星"),
    日月玺印: sealOf("日"),

    招募令: dyed(tokenOf("招", inks.steel), tints[1]),
    高级招募令: dyed(tokenOf("高"), tints[0]),
    寻宝令: dyed(tokenOf("寻"), tints[5]),
    征讨令: dyed(tokenOf("征"), tints[0]),
    金龙令: dyed(tokenOf("龙"), tints[4]),
    段位令牌: tokenOf("段"),
    战令积分: tokenOf("战"),
    限时战令积分: tokenOf("限"),
    英雄战令积分: tokenOf("英"),
    回归战令积分: tokenOf("归"),
    自选战令积分: tokenOf("选"),

    护城符: talismanOf("城"),
    护器符: talismanOf("器"),
    置换符: talismanOf("换"),
    未赎当符: talismanOf("当"),

    挑战券: ticketOf("战"),
    抽奖券: dyed(ticketOf("奖"), tints[0]),
    兑换券: ticketOf("兑"),
    订单刷新券: ticketOf("单"),

    金票: dyed(ticketOf("金"), tints[4]),

    翻牌令: dyed(cardOf("?"), tints[3]),
    福卡: dyed(cardOf("福"), tints[0]),

    欢庆币: coinOf("庆", "#f0825a", "#a8402a"),
    挂机币: coinOf("挂", inks.steel, "#7c88a8"),
    寻宝币: coinOf("宝"),
    福缘币: coinOf("福", "#f3a0b4", "#b85a78"),

    仙丹: dyed(nature.pill, tints[5]),
    九转金丹: dyed(nature.pill, { main: "#ffcf3f", second: inks.red }),
    紫金葫芦: gourdOf("#9a5fd0"),
    沧浪葫芦: gourdOf("#4f9fe0"),
    惊雷小鼓: withSmall(treasures.drum, nature.lightning),
    铜钥匙: keyOf("#cf7440"),
    木宝箱: dyed(treasures.chest, { main: inks.wood, second: inks.steel }),
    金宝箱: dyed(treasures.chest, { main: "#f5b53a", second: inks.red }),
  }),
);
