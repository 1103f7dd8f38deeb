/*
 * Lays out one shared scene for draws that centre on a single hero, while the caller supplies the
 * pictures, the side buttons and the content of three optional slots. The hero card starts hidden
 * and the button for choosing a hero lies inside the same area, so the page opens in its state of
 * no choice until other code shows the card. Sibling order sets the layers: backdrop, back slot,
 * card, front slot, then the choosing button. The main area is pinned to the middle, the draw area
 * and the back button to the bottom, so they shift apart when the height changes.
 */
import { frames, heroSigns } from "#builder/art/names";
import { colors, fonts, sizes } from "#builder/art/palette";
import type { Children } from "#builder/scenes/jsx-runtime";
import { Mark, OnDark, StarList, TimeLeft } from "#kit";
import { Draw, DrawGoal } from "../_lottery";

/**
 * Slots do not share one origin. The two light slots sit in the 750 by 1334 main box, while the
 * children sit in the lower box, which starts at y 890. There the tip bar ends at y 46 and the
 * draw buttons begin at y 192, so content must fit between them.
 */
type WishProps = {
  /** The pictures of its place and of its name. */
  place: string;
  /**
   * Drawn at 500 by 120 from x 125, which leaves 125 on both sides of the 750 page. A picture of
   * another shape would be stretched to that size.
   */
  title: string;
  /** The side buttons, from above. */
  buttons: Children;
  /** What shines behind the hero, and before him. */
  behind?: Children;
  /**
   * Comes after the hero card but ahead of the choosing button, so an effect here covers the hero
   * and still leaves the button on top.
   */
  before?: Children;
  /** Below the line that tells when he comes. */
  children?: Children;
};

/** Draws for a hero whom the player has chosen. He steps out of the light in the middle of the page. */
export const WishPage = ({ place, title, buttons, behind, before, children }: WishProps) => (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture skin={place} width={750} height={1625} pin={{ centerX: 0, centerY: 0 }} />
    <box width={750} height={1334} mouseThrough pin={{ centerY: 0 }}>
      <picture skin={title} x={125} y={22} width={500} height={120} />
      <Mark kind="help" var="btnIntro" x={24} y={152} />
      <TimeLeft x={458} y={152} />
      <DrawGoal label="累计招募" progress="labPro" dot="imgTip" x={22} y={212} />
      <column x={594} y={212} gap={8}>
        {buttons}
      </column>
      {behind}
      <box var="boxCard" x={175} y={400} width={400} height={480} mouseThrough visible={false}>
        <box var="boxPmodel" x={60} y={90} width={280} height={370} mouse />
        <box var="boxModel" x={200} y={440} width={1} height={1} scale={1.7} mouseEnabled={false} />
        <picture skin={frames.shade.skin} sizeGrid={frames.shade.sizeGrid} x={50} y={0} width={300} height={50} />
        <picture var="imgType" x={62} y={4} width={36} height={42} sample={{ skin: heroSigns.flags[0].skin }} />
        <OnDark
          var="labName"
          x={100}
          width={200}
          height={50}
          align="center"
          valign="middle"
          font={fonts.title}
          fontSize={sizes.heading}
          color={colors.gold}
          sample={{ text: "金小乌" }}
        />
        <picture var="imgJob" x={304} y={6} width={38} height={38} />
        <StarList var="listStar" size={40} x={100} y={54} />
      </box>
      {before}
      <box var="btnAdd" x={255} y={560} width={240} height={240} mouse>
        <Mark kind="plus" x={70} y={50} width={100} height={100} mouseEnabled={false} />
        <OnDark text="选择心仪英雄" y={170} width={240} align="center" color={colors.gold} font={fonts.title} />
      </box>
    </box>
    <box y={890} width={750} height={330} mouseThrough pin={{ bottom: 114 }}>
      <picture skin={frames.shade.skin} sizeGrid={frames.shade.sizeGrid} x={75} y={0} width={600} height={46} />
      <html
        var="htmlTip"
        x={75}
        y={9}
        width={600}
        align="center"
        sample={{ html: "<span color='#e8e2b6'>累计一定召唤次数必出指定英雄</span>" }}
      />
      {children}
      <Draw
        x={110}
        y={192}
        cost="boxCost1"
        button="btnOne"
        isSilent
        label="招募一次"
        color="green"
        free={{ label: "labFree", dot: "imgTipFree" }}
      />
      <Draw x={390} y={192} cost="boxCost10" button="btnTen" isSilent label="招募十次" />
    </box>
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
