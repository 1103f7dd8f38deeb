import { getFullResUrl } from "#client/game/resource/utils/resUrls";

const NONE = -1;

/** A column of the quality table: without quality, then green to red, then everything above; `below` for what is less. */
const byQuality =
  (values: readonly string[], below = values[0]) =>
  (quality: number): string =>
    quality < NONE ? below : values[Math.min(quality + 1, values.length - 1)];

/** By the stars of a hero: 3, 4, 5, and 6 or more. */
const byStar =
  (values: readonly string[]) =>
  (star: number): string =>
    values[Math.min(star, 6) - 3] ?? "";

/** What the qualities of items and heroes look like. Pictures lie in the base atlas. */
export class QualityType {
  static readonly NONE = NONE;
  static readonly GREEN = 0;
  static readonly BLUE = 1;
  static readonly PURPLE = 2;
  static readonly ORANGE = 3;
  static readonly RED = 4;

  static get Max(): number {
    return QualityType.RED;
  }

  /** For texts on dark ground. */
  static readonly getColor = byQuality(["#fff5c2", "#50bc83", "#6c8bd5", "#9e6fc1", "#c98a45", "#fa5050", "#fa5050"]);
  /** For texts on the night sky. */
  static readonly getNightColor = byQuality([
    "#fff5c2",
    "#8fe0b0",
    "#a8c6ff",
    "#d8b4ff",
    "#ffc784",
    "#ff9c90",
    "#ff9c90",
  ]);
  /** For texts on parchment. */
  static readonly getDeepColor = byQuality([
    "#6d4226",
    "#3b9063",
    "#516baa",
    "#7742ae",
    "#a57610",
    "#bc3131",
    "#bc3131",
  ]);
  static readonly getName2 = byQuality(["", "绿色", "蓝色", "紫色", "橙色", "红色", ""]);

  /** The head of a tip, and the tag on it. */
  static readonly getTipsHeadRes = byQuality(["", "lvse.png", "lanse.png", "", "chengse.png", "hongse.png", ""]);
  static readonly getTipsTitleRes = byQuality([
    "",
    "lvbiao.png",
    "lanbiao.png",
    "",
    "chengbiao.png",
    "hongbiao.png",
    "",
  ]);

  /** The plate of an item's cell. */
  static readonly getGridBg = byQuality(
    ["", "icon1.png", "icon2.png", "icon3.png", "icon4.png", "icon5.png", "icon5.png"],
    "icon1.png",
  );
  static readonly getBigGridBg = byQuality(
    ["icon.png", "icon1.png", "icon2.png", "icon3.png", "icon4.png", "icon5.png", ""],
    "",
  );
  /** The frame of a hero's head. */
  static readonly getHeadIcon = byQuality(
    [
      "headicon1.png",
      "headicon5.png",
      "headicon4.png",
      "headicon3.png",
      "headicon1.png",
      "headicon2.png",
      "headicon2.png",
    ],
    "",
  );
  /** The frame of a round cell. */
  static readonly getRingQBg = byQuality(
    ["", "yicon1.png", "yicon2.png", "yicon3.png", "yicon4.png", "yicon5.png", "yicon5.png"],
    "",
  );

  /** A hero's card: its frame, what lies behind the hero, and the plate under the camp. */
  static readonly getCardQualityBox = byQuality([
    "cardquality4.png",
    "cardquality1.png",
    "cardquality2.png",
    "cardquality3.png",
    "cardquality4.png",
  ]);
  static readonly getCardQualityBG = byQuality([
    "",
    "cardquality1_bg.png",
    "cardquality2_bg.png",
    "cardquality3_bg.png",
    "cardquality4_bg.png",
    "cardquality5_bg.png",
    "",
  ]);
  static readonly getCampBg = byQuality([
    "img_mingkedi4.png",
    "img_mingkedi4.png",
    "img_mingkedi4.png",
    "img_mingkedi4.png",
    "img_mingkedi3.png",
    "img_mingkedi1.png",
  ]);

  /** The address of the plate under the gem of orange and red equipment; round cells have a set of their own. */
  static getGemRes(quality: number, round = false): string {
    const plates = { 3: ["img_baoshidi1.png", "img_baoshidi3.png"], 4: ["img_baoshidi2.png", "img_baoshidi4.png"] };
    const names = plates[quality as keyof typeof plates];
    return names ? getFullResUrl("uiACBase", names[Number(round)]) : "";
  }

  /** The head and its frame that stand for any hero of so many stars. */
  static readonly getStarIcon = byStar(["icon_head1.png", "icon_head2.png", "icon_head3.png", "icon_head4.png"]);
  static readonly getStarColor = byStar(["headicon4.png", "headicon3.png", "headicon1.png", "headicon2.png"]);
}
