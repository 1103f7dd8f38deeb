/*
 * Puts the fate that grows on top, with its level before and after, then experience, attributes
 * now and next, skill, filters, the bag to choose from and the button. The blocks have a height
 * but no `y`, so their places are not fixed here. The experience block holds two bars on the same
 * rectangle: `barVal` comes after `barVal2` and is drawn over it, so with 0.4 over 0.8 the stretch
 * between them shows the lower bar. Swapping the two would let the longer one cover the shorter.
 */
import { bars } from "#builder/art/names";
import { colors, sizes, strokes } from "#builder/art/palette";
import { Btn, Frame, Html, IconRoom, Mark, Ribbon, Sign, Strong } from "#kit";
import { attrRow, FateCell, Power } from "../_fates";

/**
 * Blocks span this width and keep their own insets, such as 46 + 598 + 46 for the bars. Their
 * heights add up to 934 of the scene's 1010, so 76 is left for gaps, and a taller block uses that
 * up. In the bag, `imgLeft` and `imgRight` are the upper and lower arrows of a list that scrolls
 * vertically, whatever their names suggest.
 */
const width = 690;
/**
 * The position of a label decides its `var` and its place, so reordering them ties a `radio` name
 * to another label. Index 4 becomes `radio4` at x 60 + 1 * 210 = 270 and y 4 + 1 * 46 = 50. Six
 * labels fill two rows; a seventh would start at y 96 and run out of the box, which is 104 high.
 */
const filters = ["红色以下", "经验", "绿色", "蓝色", "紫色", "橙色"];

/** A fate grows by devouring others. Its blocks stand one below the other. */
export default (
  <scene width={width} height={1010} pin={{ centerX: 0, centerY: 0 }}>
    <Frame kind="dialog" name="backGround" width={width} height={1010} mouse />
    <box var="boxItem" width={width} height={190}>
      <Ribbon title="运势吞噬" x={135} y={-30} />
      <Mark kind="close" var="btnClose" x={632} y={-18} />
      <IconRoom var="imgCtn" name="imgCtn" x={46} y={70} />
      <control
        is="gamePlay.proxys.renderImpl.sysImple.Managers.fate.runtime.FateGrid"
        var="boxFate"
        x={46}
        y={70}
        width={106}
        height={106}
      >
        <box name="ctn" width={106} height={106} />
      </control>
      <Strong var="labLev" x={172} y={76} sample={{ text: "武曲当空.3级" }} />
      <Sign kind="up" rotation={90} var="imgArrow" x={408} y={80} width={22} height={24} />
      <Strong var="labLev2" x={420} y={76} color={colors.good} sample={{ text: "武曲当空.5级" }} />
      <Power gain var="boxCP" x={168} y={110} width={360} />
    </box>
    <box var="boxExp" width={width} height={50}>
      <bar
        var="barVal2"
        skin={bars.orange.skin}
        sizeGrid={bars.orange.sizeGrid}
        x={46}
        y={10}
        width={598}
        height={26}
        value={0.8}
      />
      <bar
        var="barVal"
        skin={bars.over.skin}
        sizeGrid={bars.over.sizeGrid}
        x={46}
        y={10}
        width={598}
        height={26}
        value={0.4}
      />
      <Html
        var="htmlVal"
        x={46}
        y={10}
        width={598}
        height={24}
        align="center"
        valign="middle"
        stroke={strokes.title}
        strokeColor={colors.strong}
        sample={{ html: "50(260)/100" }}
      />
    </box>
    <box var="boxAttr" width={width} height={50}>
      <list
        var="listAttr1"
        x={60}
        y={6}
        width={270}
        height={32}
        repeatX={1}
        scroll=""
        cell={attrRow("Others.AttrCell", 270)}
      />
      <box var="boxNext" x={340} y={6} width={300} height={32}>
        <list
          var="listAttr2"
          x={0}
          y={0}
          width={270}
          height={32}
          repeatX={1}
          scroll=""
          cell={attrRow("attr.AttrCellS", 270)}
        />
      </box>
    </box>
    <box var="boxSkill" width={width} height={44}>
      <Html var="htmlSkill" x={60} y={6} width={570} sample={{ html: "升到10级即可觉醒：物理吸血4%" }} />
    </box>
    <box var="boxRadio" width={width} height={104}>
      {filters.map((label, index) => (
        <check
          var={`radio${index}`}
          skin="ui/baseUI/check.png"
          label={label}
          labelSize={sizes.text}
          labelColors={colors.text}
          x={60 + (index % 3) * 210}
          y={4 + Math.floor(index / 3) * 46}
          width={160}
          height={42}
          mouse
        />
      ))}
    </box>
    <box var="imgBottom" width={width} height={412}>
      <Frame kind="tray" x={36} y={0} width={618} height={400} />
      <list
        var="listBag"
        nothing="没有可以吞噬的运势"
        x={60}
        y={18}
        width={570}
        height={366}
        repeatX={4}
        spaceX={12}
        spaceY={8}
        scroll="vertical"
        cell={
          <FateCell is="runtime.FateDevourGrid" label="lev">
            <Sign kind="ticked" name="select" x={37} y={29} visible={false} />
          </FateCell>
        }
      />
      <Sign kind="more" var="imgLeft" x={322} y={4} scaleY={-1} visible={false} />
      <Sign kind="more" var="imgRight" x={322} y={366} visible={false} />
    </box>
    <box name="boxButton" width={width} height={84}>
      <Btn var="btnDevour" label="吞 噬" x={250} y={8} />
    </box>
  </scene>
);
