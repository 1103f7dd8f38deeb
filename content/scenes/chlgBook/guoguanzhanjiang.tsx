import { frames, heroes, titles } from "#builder/art/names";
import { colors, fonts, sizes } from "#builder/art/palette";
import { Btn, Frame, HeroCell, heroCell, IconCell, Mark, OnDark, Page, Shield, Sign, Strong, Text } from "#kit";

/**
 * Room for four cells and the three gaps of 22 between them; the 22 must stay equal to the
 * `spaceX` of `listItems`, or the fourth cell is cut or a fifth peeps in. The list takes its `x`
 * from this width, (722 - width) / 2, and so stays in the middle of the frame if the cell's size
 * changes.
 */
const bosses = { width: 4 * heroCell.width + 3 * 22, height: heroCell.height + 8 } as const;

/**
 * The cell of `listItems`. `selectBox` starts 4 to the left of and above the cell, so that its
 * border runs around the portrait instead of over it, and it is hidden until a cell is chosen. It
 * is found by `name`, since the cell is repeated and a `var` could stand for one element only.
 */
const boss = (
  <HeroCell is="gamePlay.proxys.renderImpl.sysImple.Managers.chlgBook.ChlgBookBox" signs={null} mouse>
    <picture
      name="selectBox"
      skin="ui/baseUI/img_select.png"
      sizeGrid="40,40,40,40"
      x={-4}
      y={-4}
      width={135}
      height={135}
      visible={false}
    />
  </HeroCell>
);

/** The challenge book: the boss of a stage and what he guards, and all bosses of the round below. */
export default (
  <Page title="挑战之书" background="night">
    <Mark kind="help" var="btnTip" x={680} y={36} />
    <box x={0} y={112} width={750} height={680} mouseThrough pin={{ centerY: -215 }}>
      <Frame kind="row" x={135} y={0} width={480} height={58}>
        <Strong var="labRound" x={24} height={58} valign="middle" sample={{ text: "上卷 · 下山" }} />
        <Sign kind="clock" x={268} y={13} />
        <Strong var="labTime" x={310} height={58} valign="middle" sample={{ text: "71:59:59", color: colors.good }} />
      </Frame>
      <picture {...heroes.beam} x={165} y={90} mouseEnabled={false} />
      <picture {...heroes.dais} x={165} y={520} mouseEnabled={false} />
      <box var="boxModel" x={375} y={598} width={1} height={1} scale={1.8} />
      <picture var="imgHidden" {...titles.tag} x={82} y={92} width={170} visible={false}>
        <OnDark text="隐藏首领" width={150} height={38} align="center" valign="middle" />
      </picture>
      <Btn var="btnRec" label="战报" color="blue" size="small" x={606} y={540} />
      <Btn var="btnFmt" label="阵容" color="green" size="small" x={606} y={602} />
    </box>
    <Frame kind="dialog" x={14} y={806} width={722} height={410} pin={{ bottom: 118 }}>
      <label
        var="labName"
        x={40}
        y={26}
        font={fonts.title}
        fontSize={sizes.heading}
        color={colors.strong}
        sample={{ text: "糊涂河伯" }}
      />
      <row x={430} y={30} width={256} gap={8} justify="end">
        <Text text="推荐战力" />
        <Strong var="labCP" width={110} align="right" sample={{ text: "26000" }} />
      </row>
      <list
        var="listRwds"
        x={40}
        y={78}
        width={440}
        height={106}
        spaceX={10}
        repeatY={1}
        scroll="horizontal"
        cell={<IconCell />}
      />
      <Btn var="btnChlg" label="挑战" color="red" x={498} y={98} />
      <picture skin={frames.tray.skin} sizeGrid={frames.tray.sizeGrid} x={28} y={204} width={666} height={180} />
      <list
        var="listItems"
        x={(722 - bosses.width) / 2}
        y={222}
        {...bosses}
        spaceX={22}
        repeatY={1}
        scroll="horizontal"
        cell={boss}
      />
      <box var="boxArrow" x={0} y={250} width={722} height={72} mouseThrough>
        <Sign kind="left" var="imgPrev" x={34} y={10} width={36} height={48} />
        <Sign kind="right" var="imgNext" x={652} y={10} width={36} height={48} />
      </box>
    </Frame>
    <box var="imgMask" x={0} y={0} width={750} height={1334} mouse visible={false} pin={{ top: 0, bottom: 0 }}>
      <Shield pin={{ left: 0, right: 0, top: 0, bottom: 0 }} />
      <box var="boxEff" x={375} y={620} width={1} height={1} />
    </box>
  </Page>
);
