/*
 * Lays out a wide city map seen through a view 750 wide, with shortcuts at the lower left and the
 * player's bar on top. Six backdrop layers are centred on the map, and the buildings stand on them
 * in map coordinates. Layers and buildings are children of boxImg, so moving that box carries them
 * together, while boxEff1 is its sibling in boxTween and stays put. At 1625 high the map begins at
 * -145.5 in a scene of 1334, losing equal strips above and below. The corner box begins at -330,
 * so its children at 330 touch the screen's left edge.
 */
import { entrances, towns, warGodCity } from "#builder/art/names";
import { colors, fonts } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import type { Children } from "#builder/scenes/jsx-runtime";
import { Entrance, OnDark, PlayerBar, RedDot } from "#kit";

/**
 * Used as a computed key in scripts, with the effect's number as a string in effId. The boxes that
 * carry it are 1 by 1, so they serve as points to place an effect at, not as areas.
 */
const glow = "gamePlay.proxys.renderImpl.sysImple.Managers.Others.runtime.EffBox";
/**
 * Takes the bare picture name, without folder or ending: "wsc_dian" gives
 * ui/kuafuzhucheng/wsc_dian.png.
 */
const skinOf = (name: string) => `ui/kuafuzhucheng/${name}.png`;

/** The map, as tall as the tallest phone, and how much of it is seen at a time. */
const map = { width: warGodCity.ground.width, height: 1625 };
/**
 * Equals the scene's width, and start is worked out from it: a map 1750 wide would begin at -500,
 * with 500 hidden on either side. Inside this module the name hides the browser's global window.
 */
const window = 750;
/** It begins with the altar in the middle; layers that are narrower begin further to the right. */
const start = (window - map.width) / 2;
/**
 * Leaves the same space on both sides of a layer: one 200 narrower than the map begins at 100, and
 * the ground, which gives the map its width, at 0. The result counts from the map's left edge, not
 * the screen's.
 */
const place = ({ width }: { width: number }) => (map.width - width) / 2;

/**
 * Attributes that Building does not take out by name are spread onto its outer picture last, so
 * one given by the caller, such as mouse, wins over the one set there.
 */
type BuildingProps = Common & {
  /**
   * Reaches the outer picture through the remaining props, as Building never reads it itself.
   */
  var: string;
  picture: string;
  title: string;
  /** The middle of its foot. */
  x: number;
  /**
   * The y of the ground line on the map. With foot 790 and height 390 the picture begins at 790 -
   * 390 + 20 = 420 and ends at 810, so 20 of it hang below the foot.
   */
  foot: number;
  width: number;
  /**
   * Also places the name plate, which begins 8 above the picture's lower edge and so hangs out
   * below it.
   */
  height: number;
  /**
   * The var of a red dot at the plate's upper right corner; without it no dot is made. For a width
   * of 330 the plate spans 80 to 250 and the dot begins at 230.
   */
  dot?: string;
  /**
   * Placed from the building's upper left corner and added after plate and dot. The markers of
   * imgBattle, 180 wide at x 120, are thus centred on its width of 420.
   */
  children?: Children;
};

/** How far the foot stands above the picture's lower edge. */
const footing = 20;
/**
 * Spread onto both the plate and the text on it, so they stay the same size; the red dot's place
 * follows from the width too.
 */
const sign = { width: 170, height: 42 };

/** A building with its name below. */
const Building = ({ picture, title, x, foot, dot, children, width, height, ...props }: BuildingProps) => (
  <picture
    skin={skinOf(picture)}
    x={x - width / 2}
    y={foot - height + footing}
    width={width}
    height={height}
    mouse
    {...props}
  >
    <picture {...towns.plate} x={(width - sign.width) / 2} y={height - 8} {...sign}>
      <OnDark
        text={title}
        {...sign}
        align="center"
        valign="middle"
        font={fonts.title}
        fontSize={26}
        color={colors.gold}
      />
    </picture>
    {dot && <RedDot var={dot} x={(width + sign.width) / 2 - 20} y={height - 16} />}
    {children}
  </picture>
);

/** Tells that there are battles in the arena, or that there soon will be. */
const Marker = ({ text, effect, ...props }: Common & { text: string; effect: string }) => (
  <box width={180} height={60} mouseThrough visible={false} {...props}>
    <box x={90} y={30} width={1} height={1} scripts={{ [glow]: { effId: effect } }} />
    <OnDark text={text} width={180} height={60} align="center" valign="middle" font={fonts.title} fontSize={32} />
  </box>
);

/**
 * The place is that of the effect's point on the map. The two fires stand 183 to either side of x
 * 905, the middle of imgWorship, and need to move along with it.
 */
const Fire = ({ x, y, scale = 1 }: { x: number; y: number; scale?: number }) => (
  <box x={x} y={y} width={1} height={1} scale={scale} scripts={{ [glow]: { effId: "1316" } }} />
);

/**
 * Later children are drawn over earlier ones, so the order counts: the smoke f6 lies between the
 * wall f3 and the cliffs f4 in spite of its number, and the buildings come after the ground.
 * boxWill and boxDoing share one spot and both start hidden, so showing one calls for hiding the
 * other.
 */
const city = (
  <box var="boxImg" x={start} y={0} {...map} mouse>
    <picture var="f1" {...warGodCity.sky} x={place(warGodCity.sky)} y={0} />
    <picture var="f2" {...warGodCity.peaks} x={place(warGodCity.peaks)} y={96} />
    <picture var="f3" {...warGodCity.wall} x={place(warGodCity.wall)} y={440} />
    <picture var="f6" {...warGodCity.smoke} x={place(warGodCity.smoke)} y={560} />
    <picture var="f4" {...warGodCity.cliffs} x={place(warGodCity.cliffs)} y={490} />
    <picture var="f5" {...warGodCity.ground} x={place(warGodCity.ground)} y={615} />

    <Building
      var="imgRank"
      picture="wsc_wangdao"
      title="王者之路"
      x={225}
      foot={790}
      width={330}
      height={390}
      dot="imgTipKing"
    />
    <Building var="imgTop" picture="wsc_dian" title="武神殿" x={1560} foot={780} width={410} height={380} />
    <Building var="imgBattle" picture="wsc_zhanchang" title="武神战场" x={560} foot={1010} width={420} height={330}>
      <Marker var="boxWill" text="即将开战" effect="1136" x={120} y={-46} />
      <Marker var="boxDoing" text="激战中" effect="1136" x={120} y={-46} />
    </Building>
    <Building
      var="imgWorship"
      picture="wsc_jisi"
      title="武神祭祀"
      x={905}
      foot={900}
      width={330}
      height={380}
      dot="imgTipWorship"
    />
    <Building
      var="imgBoss"
      picture="wsc_fengyin"
      title="蚩尤封印"
      x={1185}
      foot={1060}
      width={400}
      height={420}
      dot="imgTipBoss"
    />
    <picture var="imgBoss2" skin={skinOf("wsc_fengyin1")} x={1380} y={910} width={150} height={200} mouse />
    <Building var="imgShop" picture="wsc_shangdian" title="段位商店" x={190} foot={1150} width={290} height={240} />
    <RedDot var="imgTipPractice" x={0} y={0} />

    <Fire x={722} y={886} />
    <Fire x={1088} y={886} />
    <box var="boxWalk" x={890} y={1020} width={1} height={1} mouseEnabled={false}>
      <box var="boxEffWalk1" x={-34} y={0} width={1} height={1} scale={0.46} scripts={{ [glow]: { effId: "1308" } }} />
      <box var="boxEffWalk2" x={40} y={14} width={1} height={1} scale={0.46} scripts={{ [glow]: { effId: "1306" } }} />
    </box>
    <box var="boxEnd" x={1010} y={1330} width={1} height={1} />
  </box>
);

/** Shortcuts around the button that folds them, as in the town. */
const corner = (
  <box x={-330} y={850} width={800} height={344} mouseThrough pin={{ bottom: 138 }}>
    <box var="boxLDV" x={330} y={0} width={100} height={284}>
      <Entrance kind="news" var="btnNotice" x={0} y={0} visible={false} />
      <Entrance kind="dailyTask" var="btnDailyTask" dot="imgTipDailyTask" x={0} y={188} />
      <button var="btnFmt" {...entrances.formation} x={0} y={94} visible={false} />
    </box>
    <box var="boxLDH" x={418} y={246} width={370} height={100}>
      <Entrance kind="mail" var="btnMail" dot="imgTipMail" count="labMail" x={0} y={0} />
      <Entrance kind="friend" var="btnFriend" dot="imgTipFriend" x={90} y={0} />
      <Entrance kind="rank" var="btnRank" dot="imgTipRank" x={180} y={0} />
      <Entrance kind="video" var="btnVideo" dot="imgTipVideo" x={270} y={0} />
    </box>
    <button var="btnExpend" {...towns.expand} x={350} y={280} />
    <box var="boxTip" x={390} y={272} width={28} height={28}>
      <RedDot x={0} y={0} visible />
    </box>
    <RedDot var="imgTipExpend" x={390} y={272} />
  </box>
);

/** The city of the war gods. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin={towns.night.skin} x={0} y={0} width={750} height={1334} mouse />
    <box
      var="boxTween"
      x={0}
      y={(1334 - map.height) / 2}
      width={window}
      height={map.height}
      anchorX={0.5}
      anchorY={0.5}
      mouseThrough
      pin={{ centerX: 0, centerY: 0 }}
    >
      {city}
      <box
        var="boxEff1"
        x={375}
        y={700}
        width={1}
        height={1}
        mouseEnabled={false}
        scripts={{ [glow]: { effId: "1313" } }}
      />
    </box>
    {corner}
    <box var="boxHeadInfo" x={0} y={0} width={750} height={112} mouseThrough>
      <PlayerBar var="imgHead" />
    </box>
  </scene>
);
