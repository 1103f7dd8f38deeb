/*
 * Draws a full page of 750 by 1334: a backdrop, three rays on one centre that grow fainter, a
 * strip of summed attributes, four lists of seats and the camp tabs. The lists come from one loop
 * over the row numbers, named `list0` to `list3`, and share the cell `place`. Shade, plus, lock
 * and red dot all lie inside that cell, the first two hidden at first. The tabs start at index -1,
 * so none is chosen.
 */
import { companions, frames, marks } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, CampTabs, HeroCell, Mark, OnDark, RedDot, Sign } from "#kit";

/**
 * Prefix for the classes of the seat, of the hero card within it and of the attribute cell.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
/**
 * Sizes both the cell and the lists around it. Each list is three seats and two gaps of 20 + 26 ×
 * row wide, centred on 375: row 0 is 490 wide from x 130, row 3 is 646 wide from x 52. The rows
 * step down by 152, a number of its own, so a seat higher than that would reach into the next row.
 */
const seat = { width: 150, height: 150 } as const;

/** A seat in the clouds. */
const place = (
  <control is={`${screens}.conferGod.ConferGrid`} {...seat} mouse>
    <picture {...companions.seat} x={10} y={12} />
    <HeroCell is={`${screens}.card.runtime.FlatCardGrid`} name="boxCard" x={22} y={16} scale={0.84} signs={null} />
    <picture
      name="iMask"
      skin={frames.shade.skin}
      sizeGrid={frames.shade.sizeGrid}
      x={24}
      y={18}
      width={102}
      height={102}
      alpha={0.7}
      visible={false}
    />
    <Sign kind="lock" name="imgLock" x={53} y={50} />
    <picture {...marks.plus} name="imgAdd" x={52} y={54} visible={false} />
    <RedDot name="tip" x={112} y={10} />
  </control>
);

/**
 * Four of these fill `listTotalAttr`: 4 × 145 + 3 × 8 = 604. Both labels span the whole cell and
 * are centred, so name and value stay in line whatever their length.
 */
const attribute = (
  <control is={`${screens}.attr.AttrCellM`} width={145} height={60}>
    <OnDark name="labName" width={145} align="center" fontSize={20} sample={{ text: "攻击" }} />
    <OnDark name="labAttr" y={28} width={145} align="center" color={colors.gold} sample={{ text: "120" }} />
  </control>
);

/** The platform of the deified, on a page of the hero frame: three seats in each of four rows, and what all give together. */
export default (
  <scene width={750} height={1334} mouseThrough>
    <picture var="imgAdptBg" skin={companions.heights.skin} width={750} height={1334} mouse />
    <box width={750} height={1334} mouseThrough pin={{ centerY: -19 }}>
      <Sign kind="rays" var="img0" x={375} y={380} anchorX={0.5} anchorY={0.5} alpha={0.5} mouseEnabled={false} />
      <Sign kind="rays" var="img1" x={375} y={380} anchorX={0.5} anchorY={0.5} alpha={0.4} mouseEnabled={false} />
      <Sign kind="rays" var="img2" x={375} y={380} anchorX={0.5} anchorY={0.5} alpha={0.3} mouseEnabled={false} />
      <Mark kind="help" var="btnIntro" x={24} y={132} />
      <picture
        skin={frames.shade.skin}
        sizeGrid={frames.shade.sizeGrid}
        x={30}
        y={306}
        width={690}
        height={70}
        mouseEnabled={false}
      />
      <list
        var="listTotalAttr"
        y={311}
        width={604}
        height={60}
        repeatY={1}
        spaceX={8}
        pin={{ centerX: 0 }}
        cell={attribute}
      />
      <Btn var="btnAttr" label="详情" size="small" color="blue" x={632} y={384} width={96} visible={false} />
      {[0, 1, 2, 3].map(row => (
        <list
          var={`list${row}`}
          x={375 - (3 * seat.width + 2 * (20 + row * 26)) / 2}
          y={390 + row * 152}
          width={3 * seat.width + 2 * (20 + row * 26)}
          height={seat.height}
          repeatY={1}
          spaceX={20 + row * 26}
          cell={place}
        />
      ))}
    </box>
    <CampTabs all={false} chaos={false} var="tabBelong" selectedIndex={-1} y={1010} pin={{ centerX: 0, bottom: 252 }} />
  </scene>
);
