import { colors, sizes } from "#builder/art/palette";
import { Btn, Frame, IconCell, Mark, OnDark, Ribbon, Shield, Strong } from "#kit";

/** The end of a game: its stars, its score, what the first victory brings, and the ways on. */
export default (
  <scene width={750} height={1334}>
    <Shield />
    <picture var="imgBg" x={75} y={170} width={600} height={420} />
    <Ribbon title="挑战结束" x={165} y={250} />
    {[0, 1, 2].map(star => (
      <picture
        var={`imgStar${star + 1}`}
        skin="ui/xiaoxiaole/img_xing.png"
        x={195 + star * 125 - (star === 1 ? 10 : 0)}
        y={star === 1 ? 350 : 380}
        width={star === 1 ? 130 : 110}
        height={star === 1 ? 130 : 110}
      />
    ))}
    <Frame kind="shade" var="boxPt" x={195} y={530} width={360} height={90}>
      <OnDark text="本局得分" width={360} y={8} align="center" fontSize={sizes.small} />
      <OnDark
        var="labPt"
        width={360}
        y={34}
        align="center"
        fontSize={40}
        color={colors.gold}
        sample={{ text: "9280" }}
      />
    </Frame>
    <Frame kind="dialog" var="boxItem" x={105} y={650} width={540} height={200}>
      <Strong text="首通奖励" width={540} y={18} align="center" />
      <list var="listItems" x={30} y={60} width={480} height={106} spaceX={12} repeatY={1} cell={<IconCell />} />
    </Frame>
    <box var="boxBtn" x={125} y={890} width={500} height={80} mouseThrough>
      <Btn var="btn1" label="再玩一次" color="green" x={20} width={210} />
      <Btn var="btn3" label="下一关" x={270} width={210} />
    </box>
    <Mark kind="close" var="imgClose" x={620} y={250} />
  </scene>
);
