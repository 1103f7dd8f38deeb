/*
 * Shows four cards in two columns, one for each entry of the table of elements. The name of an
 * entry is joined into the ids of its controls, as in imgFire, boxCardFire, btnFire and
 * imgTipFire, so renaming one breaks whatever looks these up. The order of the table decides only
 * the place of a card; the emblem is picked by the sign number, so entries can be moved freely.
 */
import { frames, heroSigns } from "#builder/art/names";
import { colors, fonts } from "#builder/art/palette";
import { HeroCell, Mark, OnDark, RedDot, Ribbon } from "#kit";

/** The elements, by the names that their controls have; the numbers are those of their signs. */
const elements = [
  { name: "Fire", sign: 0, label: "火" },
  { name: "Water", sign: 1, label: "水" },
  { name: "Wind", sign: 2, label: "风" },
  { name: "Thunder", sign: 3, label: "雷" },
];
/**
 * The size of a card and of the ground that takes its taps. With gaps of 30, index 3 lands at x 30
 * + 360 = 390 and y 280 + 430 = 710, ending at 720 and 1110. That leaves the same margin of 30 on
 * the right as on the left.
 */
const set = { width: 330, height: 400 };

/** Four times ten heroes for nothing; one of these sets stays. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture
      var="imgBG"
      skin="ui/zhaohuan/bg_zhaohuan.jpg"
      width={750}
      height={1625}
      pin={{ centerX: 0, centerY: 0 }}
    />
    <box width={750} height={1334} mouseThrough pin={{ centerY: 0 }}>
      <Ribbon title="十连自选" x={165} y={110} />
      <OnDark
        var="labHow"
        text="免费召唤四组英雄，到第13关任选一组带走"
        y={212}
        width={750}
        align="center"
        color={colors.gold}
      />
      {elements.map(({ name, sign, label }, index) => (
        <box
          x={30 + (index % 2) * (set.width + 30)}
          y={280 + Math.floor(index / 2) * (set.height + 30)}
          {...set}
          mouseThrough
        >
          <picture var={`img${name}`} skin={frames.shade.skin} sizeGrid={frames.shade.sizeGrid} {...set} mouse />
          <picture {...heroSigns.emblems[sign]} x={105} y={100} width={120} height={120} />
          <OnDark
            text={`${label}系领衔`}
            y={16}
            width={set.width}
            align="center"
            font={fonts.title}
            fontSize={34}
            color={colors.gold}
          />
          <HeroCell var={`boxCard${name}`} x={89} y={84} scale={1.2} signs={null} />
          <button
            var={`btn${name}`}
            skin="ui/baseUI/sbtn_slzx1.png"
            stateNum={1}
            x={95}
            y={252}
            width={140}
            height={140}
          />
          <RedDot var={`imgTip${name}`} x={214} y={252} />
        </box>
      ))}
    </box>
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
