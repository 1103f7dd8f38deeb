import { colors, fonts, sizes } from "#builder/art/palette";
import { Frame, OnDark, SkipStory, Strong } from "#kit";

/** One side's speaker: his figure behind the box, and his name over its edge. */
const Speaker = ({ foe }: { foe?: boolean }) => (
  <box var={foe ? "boxFoe" : "boxMe"} x={0} y={0} width={750} height={560} visible={!foe} mouseEnabled={false}>
    <box
      var={foe ? "boxFoeModel" : "boxMyModel"}
      x={foe ? 590 : 160}
      y={330}
      width={1}
      height={1}
      scaleX={foe ? -2.2 : 2.2}
      scaleY={2.2}
    />
    <OnDark
      var={foe ? "labFoeName" : "labMyName"}
      x={foe ? 100 : 300}
      y={250}
      width={350}
      align={foe ? "right" : "left"}
      font={fonts.title}
      fontSize={sizes.heading}
      color={colors.gold}
      sample={{ text: foe ? "【石榴姐】" : "【舟不语】" }}
    />
  </box>
);

/** Somebody speaks to the player: in a story, or as his guide. A click anywhere goes on. */
export default (
  <scene width={750} height={1334}>
    <box var="imgAdptBg" x={0} y={0} width={750} height={1334} mouseEnabled={false} />
    <box var="imgShield" x={0} y={0} width={750} height={1334} mouse pin={{ left: 0, right: 0, top: 0, bottom: 0 }} />
    <box x={0} y={774} width={750} height={560} mouseEnabled={false} pin={{ bottom: 0 }}>
      <Speaker />
      <Speaker foe />
      <Frame kind="dialog" x={15} y={300} width={720} height={240} />
      <Strong
        var="labContent"
        x={60}
        y={372}
        width={630}
        height={140}
        wordWrap
        leading={10}
        fontSize={30}
        sample={{ text: "名字有什么用！灯一灭，谁还记得谁？就剩桥头那一盏了，还是空的，连个名字都没有，谁会心疼？" }}
      />
    </box>
    <SkipStory visible={false} />
  </scene>
);
