/*
 * Shows three champions on pedestals, one above two, with tabs for the groups below and a season
 * chooser above. The seats use the same cell class and differ in var, title, colour and place. In
 * a seat the title comes first and boxStage, with model and name, is laid over it. The season list
 * and its frame imgSeason are separate siblings that both start hidden under btnChoose, so they
 * have to be shown and hidden together.
 */
import { titles } from "#builder/art/names";
import { colors, fonts, sizes } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import { Frame, OnDark, Sign, Tabs, Text } from "#kit";
import { AltarPage, screens } from "./_altar";

/**
 * Sizes the cell and the stage inside it, and centres the model at x 115. The places of the seats
 * rely on the width: 260 + 115 = 375 puts the first in the middle of 750, and the other two keep
 * 24 from the screen's edges.
 */
const seat = { width: 230, height: 420 };

/** A pedestal with its champion; its own name stands on it. */
const Seat = ({ title, color, ...props }: Common & { title: string; color: string }) => (
  <control is={`${screens}.wargod.top.Top3Cell`} {...seat} {...props}>
    <Frame kind="row" x={5} y={290} width={220} height={128} />
    <OnDark
      name="labNoTip"
      text={title}
      y={346}
      width={seat.width}
      align="center"
      font={fonts.title}
      fontSize={34}
      color={color}
    />
    <box name="boxStage" {...seat} mouseEnabled={false}>
      <box name="boxModel" x={seat.width / 2} y={308} width={1} height={1} scale={0.95} />
      <picture skin={titles.purse.skin} sizeGrid={titles.purse.sizeGrid} x={3} y={302} width={224} height={40}>
        <OnDark
          name="labName"
          width={224}
          height={40}
          align="center"
          valign="middle"
          fontSize={sizes.small}
          sample={{ text: "s2.慕容雪" }}
        />
      </picture>
    </box>
  </control>
);

/**
 * Cell of listSeason. At 36 high, five of them fill the list's 180 exactly; a list with more
 * seasons has to scroll.
 */
const season = (
  <box width={220} height={36} mouse>
    <Text
      name="desc"
      width={220}
      height={36}
      align="center"
      valign="middle"
      sample={{ text: "第3赛季", color: "#b6a198" }}
    />
  </box>
);

/** The hall of the champions of all seasons. */
export default (
  <AltarPage picture="ui/wushentan/bg_wushendian.jpg" title="武神殿" help={false}>
    <box x={0} y={112} width={750} height={1120} mouseThrough pin={{ centerY: 5 }}>
      <Seat var="boxTop1" title="天下至尊" color={colors.gold} x={260} y={170} />
      <Seat var="boxTop2" title="天榜榜首" color="#ffd9a8" x={24} y={520} />
      <Seat var="boxTop3" title="地榜榜首" color="#ffd9a8" x={496} y={520} />
      <Tabs var="tabType" labels="精锐组,英武组,神威组" x={182} y={1000} />
      <box x={255} y={20} width={240} height={60} mouseThrough>
        <picture
          var="btnChoose"
          skin={titles.purse.skin}
          sizeGrid={titles.purse.sizeGrid}
          width={240}
          height={50}
          mouse
        >
          <OnDark var="labCon" width={200} height={50} align="center" valign="middle" sample={{ text: "第3赛季" }} />
        </picture>
        <Sign kind="drop" var="btnArrow" x={198} y={15} anchorX={0.5} anchorY={0.5} mouse />
        <Frame kind="input" x={0} y={56} width={240} height={180} var="imgSeason" visible={false} />
        <list
          var="listSeason"
          x={10}
          y={56}
          width={220}
          height={180}
          repeatX={1}
          scroll=""
          selectEnable
          visible={false}
          cell={season}
        />
      </box>
    </box>
  </AltarPage>
);
