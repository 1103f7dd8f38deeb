/*
 * Shows one fate in a column of blocks: head, experience, attributes, skill, description and
 * buttons. Each block is a box with its own `var` or `name`, and its children are placed relative
 * to it, so a block can be moved or hidden without touching the others. `boxBtn` holds alternative
 * button rows, `btn1`, `btn2`, `btn3` and `btn5`, which lie on top of one another. `btn1` starts
 * visible and the rest hidden, so whoever shows another row has to hide `btn1` too.
 */
import { bars } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, Frame, Heading, Html, IconRoom, Mark, OnDark, Small, Strong } from "#kit";
import { attrRow, NightPlate, Power } from "../_fates";

/**
 * Shared by the scene, its frame and the blocks, but the insets inside are plain numbers chosen
 * for 560: the bar runs from 44 to 44 + 472 = 516, which leaves 44 on the right as well. A new
 * width needs those numbers changed too. The night plate in `boxSkill` is pinned 4 from top and
 * bottom, so it follows the box when a longer text makes it taller. Buttons that do the same in
 * different rows, such as `btnTakeOff` and `btnTakeOff1`, need separate `var`s, as they are in the
 * scene together.
 */
const width = 560;

/** The tip of a fate. Its blocks stand one below the other, and those that have nothing to say are hidden. */
export default (
  <scene width={width} height={760} pin={{ centerX: 0, centerY: 0 }}>
    <Frame kind="dialog" name="backGround" width={width} height={760} mouse />
    <box name="boxHead" x={0} y={0} width={width} height={164}>
      <IconRoom var="imgCtn" name="imgCtn" x={44} y={44} />
      <control
        is="gamePlay.proxys.renderImpl.sysImple.Managers.fate.runtime.FateGrid"
        var="boxFate"
        x={44}
        y={44}
        width={106}
        height={106}
      >
        <box name="ctn" width={106} height={106} />
      </control>
      <Strong var="labName" x={170} y={46} width={320} fontSize={28} sample={{ text: "武曲当空.8级" }} />
      <Small var="labMaster" x={170} y={84} sample={{ text: "穿戴：慕容雪" }} />
      <Power var="boxCP" x={166} y={112} />
      <picture var="imgProp" width={1} height={1} visible={false} />
      <label var="labLev" width={1} height={1} text="" />
      <Mark kind="close" var="btnClose" x={484} y={-10} />
    </box>
    <box var="boxExp" x={0} y={170} width={width} height={44}>
      <bar
        var="barVal"
        skin={bars.blue.skin}
        sizeGrid={bars.blue.sizeGrid}
        x={44}
        y={8}
        width={472}
        height={26}
        value={0.4}
      />
      <OnDark
        var="labVal"
        x={44}
        y={8}
        width={472}
        height={26}
        align="center"
        valign="middle"
        fontSize={sizes.small}
        sample={{ text: "2600/3235" }}
      />
    </box>
    <box var="boxAttr" x={0} y={220} width={width} height={96}>
      <Heading title="属 性" x={120} y={6} />
      <list
        var="listAttr1"
        x={60}
        y={54}
        width={440}
        height={32}
        repeatX={1}
        scroll=""
        cell={attrRow("Others.AttrCell", 440)}
      />
    </box>
    <box var="boxSkill" x={0} y={330} width={width} height={80}>
      <NightPlate x={40} y={4} width={480} height={72} pin={{ top: 4, bottom: 4 }} />
      <Html var="htmlSkill" x={60} y={22} width={440} color={colors.white} sample={{ html: "10级觉醒：物理吸血4%" }} />
    </box>
    <box var="boxDesc" x={0} y={420} width={width} height={60}>
      <Html var="htmlDesc" x={44} y={10} width={472} sample={{ html: "将星高悬，拳头比道理先到。" }} />
    </box>
    <box var="boxBtn" x={0} y={500} width={width} height={80}>
      <hbox var="btn1" height={80} space={30} pin={{ centerX: 0 }}>
        <Btn var="btnDevour" label="吞 噬" color="blue" />
        <Btn var="btnTakeOn" label="穿 戴" />
      </hbox>
      <hbox var="btn2" y={0} height={80} space={24} pin={{ centerX: 0 }} visible={false}>
        <Btn var="btnTakeOff" label="卸 下" color="blue" size="small" />
        <Btn var="btnDevour2" label="吞 噬" color="green" size="small" />
        <Btn var="btnChange" label="更 换" size="small" />
      </hbox>
      <row var="btn3" x={0} y={0} width={width} height={80} justify="center" visible={false}>
        <Btn var="btnGet" label="收 取" color="green" />
      </row>
      <hbox var="btn5" y={0} height={80} space={30} pin={{ centerX: 0 }} visible={false}>
        <Btn var="btnTakeOff1" label="卸 下" color="blue" />
        <Btn var="btnDevour5" label="吞 噬" />
      </hbox>
    </box>
  </scene>
);
