/*
 * Shows a scrolling road with positions on it, between a header with both scores and a footer with
 * the remaining challenges. One list serves both guilds: the tabs choose whose positions it shows
 * and start at index 1, the enemy's. The header and footer come after the list and lie over it,
 * taking the taps on their ground. The art's `battle` is renamed to `signs` here because `_war`
 * exports a `battle` too, the package of the cell classes. `Score` mirrors its right half: 750 -
 * 426 - 300 = 24, the margin at the left.
 */
import { frames, battle as signs } from "#builder/art/names";
import { colors, fonts, sizes } from "#builder/art/palette";
import { Btn, Choice, Frame, Html, Mark, OnDark, Tabs } from "#kit";
import { Backdrop } from "../_places";
import { battle, picture } from "./_war";

/**
 * One cell of the list, holding eight positions. Its height is four rows of docks, 4 * 190 = 760,
 * and also the step at which the road picture repeats, so the road joins without a seam only if
 * all three stay in agreement.
 */
const stretch = { width: 750, height: 760 } as const;
/**
 * Rows are a dock's height apart and odd docks sit 30 higher. Dock 6 gets x 100 and y 3 * 190 =
 * 570, ending exactly at 760; dock 7 gets x 420 and y 540. Dock 1 gets y -30 and thus reaches into
 * the stretch above, which is drawn earlier and does not hide it.
 */
const dock = { width: 230, height: 190 } as const;
/** Along the road: at its left and its right side by turns. None reaches below the stretch, where the next one covers it. */
const docks = [0, 1, 2, 3, 4, 5, 6, 7].map(index => ({
  x: [76, 444, 100, 420][index % 4],
  y: Math.floor(index / 2) * dock.height - (index % 2) * 30,
}));

/**
 * Makes one dock, named `boxDock0` to `boxDock7` by its index in `docks`; the order there decides
 * which dock bears which name. The building and the three stars share the middle of the dock: 45 +
 * 70 = 115, and the stars run from 70 to 160. The shade ends at 142 + 48 = 190, the dock's full
 * height, so nothing hangs below it. `boxIndex` is a child of the name and stands left of it, at
 * 46 - 44 = 2.
 */
const position = (name: string, place: { x: number; y: number }) => (
  <control is={`${battle}.CBMemCell`} name={name} {...place} {...dock} mouse>
    <picture name="imgState" skin={picture("img_jianzhu")} x={45} y={-14} width={140} height={140} />
    {[0, 1, 2].map(star => (
      <picture name={`imgStar${star}`} skin={picture("img_star2")} x={70 + star * 30} y={112} width={30} height={30} />
    ))}
    <picture {...frames.shade} x={0} y={142} width={dock.width} height={48} />
    <OnDark
      name="labName"
      x={46}
      y={142}
      width={dock.width - 50}
      height={26}
      valign="middle"
      fontSize={19}
      sample={{ text: "s2.独孤长风", color: "#fa5050" }}
    >
      <box name="boxIndex" x={-44} y={2} width={40} height={44}>
        <picture name="imgFlag" skin="ui/baseUI/di_jzzxl1.png" width={40} height={44} />
        <OnDark name="labIndex" y={8} width={40} align="center" fontSize={20} sample={{ text: "12" }} />
      </box>
    </OnDark>
    <OnDark name="labCP" x={46} y={166} width={dock.width - 50} fontSize={17} sample={{ text: "战力70000" }} />
  </control>
);

/** The road goes on behind the last stretch, where a tall phone looks further than there are positions. */
const bundle = (
  <control is={`${battle}.CBBundleCell`} {...stretch}>
    {[0, 1].map(piece => (
      <picture skin={picture("img_daolu")} x={0} y={piece * stretch.height} {...stretch} />
    ))}
    {docks.map((place, index) => position(`boxDock${index}`, place))}
  </control>
);

/** A guild's name and the stars that it has won. */
const Score = ({ right, name, stars, sign }: { right?: boolean; name: string; stars: string; sign: string }) => (
  <box x={right ? 426 : 24} y={46} width={300} height={96}>
    <OnDark
      var={name}
      width={300}
      align="center"
      font={fonts.title}
      fontSize={sizes.heading}
      color={right ? colors.badBright : colors.blueBright}
      sample={{ text: right ? "s2.清风寨" : "长风阁" }}
    />
    <picture var={sign} skin={picture("img_star1")} x={98} y={46} width={40} height={40} />
    <OnDark var={stars} x={148} y={44} fontSize={34} color={colors.gold} sample={{ text: right ? "3" : "8" }} />
  </box>
);

/** The battlefield with the positions of one of both guilds. */
export default (
  <scene width={750} height={1334}>
    <Backdrop skin="ui/guildWar/bg_zhandi.jpg" color={picture("di_yese")} />
    <list
      var="listMember"
      x={0}
      y={0}
      width={750}
      height={1190}
      repeatX={1}
      scroll="vertical"
      cell={bundle}
      pin={{ top: 0, bottom: 144 }}
    />
    <Frame kind="tip" x={0} y={-20} width={750} height={276} mouse>
      <Score name="labMyClanName" stars="labMyStar" sign="imgMyStar" />
      <picture {...signs.versus} x={327} y={64} />
      <Score right name="labFoeClanName" stars="labFoeStar" sign="imgFoeStar" />
      <Tabs var="tabTargetType" x={172} y={170} width={406} height={54} gap={6} selectedIndex={1}>
        <Choice name="item0" label="我方据点" kind="pill" width={200} height={54} />
        <Choice name="item1" label="敌方据点" kind="pill" width={200} height={54} />
      </Tabs>
    </Frame>
    <picture {...frames.tip} x={-10} y={1190} width={770} height={160} pin={{ bottom: -16 }} mouse>
      <Mark kind="back" var="btnClose" x={28} y={46} />
      <picture var="imgBuffBg" {...frames.shade} x={170} y={18} width={360} height={52}>
        <icon var="imgBuff" x={8} y={6} width={40} height={40} sample={{ resID: "buff_drum_1_65002.png" }} />
        <Html
          var="labBuffDesc"
          x={58}
          y={12}
          width={420}
          fontSize={20}
          color={colors.pale}
          sample={{ html: "连败不馁，攻击提高5%" }}
        />
      </picture>
      <OnDark text="剩余挑战次数" x={180} y={88} />
      <OnDark var="labChlgT" x={334} y={82} fontSize={30} color={colors.gold} sample={{ text: "2/2" }} />
      <Btn var="btnChlgRcd" label="战 报" color="blue" x={546} y={44} />
    </picture>
  </scene>
);
